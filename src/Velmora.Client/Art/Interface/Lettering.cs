namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Letters as solid things: rounded by a stroke in their own colour, on a dark edge that keeps them readable anywhere.</summary>
internal static class Lettering
{
    static readonly SKTypeface Plain = SKTypeface.FromFamilyName("Noto Sans", SKFontStyle.Bold);
    static readonly SKTypeface Story = SKTypeface.FromFamilyName("Noto Serif", SKFontStyle.Bold);

    public static float Measure(string text, float size, bool story = false)
    {
        using var font = new SKFont(story ? Story : Plain, size);
        return font.MeasureText(text);
    }

    /// <summary>Align: 0 starts at x, .5 is centred on it, 1 ends there.</summary>
    public static void Write(this SKCanvas c, string text, float x, float y, float size, SKColor colour, float align = 0, SKColor? edge = null,
        bool story = false, float fat = .018f)
    {
        using var font = new SKFont(story ? Story : Plain, size) { Subpixel = true, Hinting = SKFontHinting.None };
        SKPath letters = font.GetTextPath(text, new SKPoint(x - font.MeasureText(text) * align, y));
        if (edge is { } dark)
        {
            float w = MathF.Max(2.4f, size * .17f);
            c.Stroke(letters.Moved(0, size * .06f), dark, w);
            c.Stroke(letters, dark, w);
        }
        c.Stroke(letters, colour, size * fat);
        c.Fill(letters, colour);
    }
}
