namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What the creatures are made of.</summary>
internal static class Creature
{
    public static readonly Tone Moss = Tone.Of("7fb567"), DarkMoss = Tone.Of("4c8060"), Bark = Tone.Of("8f6750"), DarkBark = Tone.Of("64475a");
    public static readonly Tone Pale = Tone.Of("e2c99e"), Brass = Tone.Of("e0a248", .65f), Autumn = Tone.Of("ef7f45");

    public static void Grain(this SKCanvas c, Tone wood, params Points[] lines)
    {
        foreach (var line in lines)
        {
            c.Stroke(line, wood.Shade.Fade(.75f), 2.2f);
        }
    }

    /// <summary>An eye that shines in the dark: the pupil is dark, the ring around it is the light.</summary>
    public static void LitEye(this Figure f, float x, float y, float rx, float ry, SKColor colour, float look = -.25f) => f.Mark(c =>
    {
        c.Dot(x, y, rx + 2.4f, ry + 2.4f, Hue.Line);
        c.Dot(x, y, rx, ry, colour);
        c.Dot(x, y + ry * .35f, rx * .7f, ry * .5f, colour.Mix(SKColors.White, .5f), 1);
        c.Dot(x + rx * look, y, rx * .5f, ry * .62f, Hue.Hex("1a1030"));
        c.Dot(x + rx * (look - .2f), y - ry * .4f, rx * .27f, ry * .22f, SKColors.White);
        c.Glow(x, y, rx * 2.6f, colour, .3f);
    });

    /// <summary>An eye pressed shut in pain.</summary>
    public static void ShutEye(this Figure f, Points line, float width) => f.Mark(c =>
    {
        c.Stroke(line, Hue.Line, width + 5);
        c.Stroke(line, Hue.Sap, width);
    });

    /// <summary>A lid closed for a moment.</summary>
    public static void Blink(this Figure f, float x, float y, float rx, Tone lid) => f.Mark(c =>
    {
        c.Dot(x, y, rx + 2, rx + 2, lid.Base.Mix(lid.Shade, .4f));
        c.Stroke($"{x - rx},{y} {x},{y + rx * .5f} {x + rx},{y}", Hue.Line, 3.4f);
    });
}
