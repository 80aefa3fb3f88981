namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Panels, buttons and tags: dark plum wood, brass, parchment and cloth.</summary>
internal static class Ui
{
    public static readonly Tone Brass = new(new(0xffffe3a0), new(0xffd0924f), new(0xff74422f));

    public static SKRect Box(float x, float y, float w, float h) => new(x, y, x + w, y + h);


    /// <summary>A board of dark wood in a brass rim.</summary>
    public static void Panel(SKCanvas c, SKRect r, float corner = 20, int seed = 1, float rim = 5)
    {
        SKPath outer = Shape.Board(r, corner, seed);
        c.Soft(outer.Moved(0, 7), Hue.Night.Fade(.55f), 9);
        c.Stroke(outer, Hue.Line, 6);
        BrassRim(c, outer, r);
        SKPath inner = Shape.Board(r.Inset(rim), corner - rim * .8f, seed);
        c.Stroke(inner, Hue.Line, 3);
        c.Fill(inner, new SKColor(0xff45306a), new SKColor(0xff251840));
        c.Inside(inner, () =>
        {
            Grain(c, r, seed);
            c.Stroke(inner, new SKColor(0xff8f6ac0).Fade(.22f), 14);
            c.Stroke(inner.Moved(0, -1.5f), new SKColor(0xffc9a0e8).Fade(.3f), 3);
        });
    }

    static void BrassRim(SKCanvas c, SKPath path, SKRect r) =>
        c.Fill(path, SKShader.CreateLinearGradient(new(r.Left, r.Top), new(r.Left + r.Height * .9f, r.Bottom),
            [Brass.Light, Brass.Base, Brass.Shade, Brass.Base, Brass.Shade], [0, .3f, .62f, .82f, 1], SKShaderTileMode.Clamp));

    /// <summary>Long wavy lines with a lit lower lip.</summary>
    static void Grain(SKCanvas c, SKRect r, int seed)
    {
        for (float y = r.Top + 6; y < r.Bottom; y += 11)
        {
            var p = new SKPoint[9];
            for (int i = 0; i < 9; i++)
                p[i] = new(r.Left + r.Width * i / 8, y + (Noise.At(i * .8f, y * .05f, seed) - .5f) * 14);
            SKPath line = Shape.Through(false, p);
            c.Stroke(line.Moved(0, 1.4f), new SKColor(0xff9a78c8).Fade(.1f), 1);
            c.Stroke(line, Hue.Night.Fade(.32f), 1.4f);
        }
    }

    /// <summary>A push button: a face that stands on a darker lip. The one main button of a screen gets a brass setting.</summary>
    public static void Button(SKCanvas c, SKRect r, Tone t, float corner = 22, float lip = 8, bool setting = false)
    {
        SKRect face = new(r.Left, r.Top, r.Right, r.Bottom - lip);
        SKPath top = Shape.Board(face, corner, 4, 1), foot = Shape.Board(new(r.Left, r.Top + lip, r.Right, r.Bottom), corner, 4, 1);
        if (setting)
        {
            SKRect outer = r.Inset(-8);
            SKPath bed = Shape.Board(outer, corner + 7, 5, 1);
            c.Soft(bed.Moved(0, 7), Hue.Night.Fade(.6f), 9);
            c.Stroke(bed, Hue.Line, 6);
            BrassRim(c, bed, outer);
        }
        else c.Soft(foot.Moved(0, 6), Hue.Night.Fade(.6f), 8);
        c.Stroke(foot, Hue.Line, 7);
        c.Stroke(top, Hue.Line, 7);
        c.Fill(foot, t.Shade, t.Shade.Mix(Hue.Line, .35f));
        c.Fill(top, t.Light, t.Base);
        c.Inside(top, () =>
        {
            c.Soft(Shape.Oval(face.MidX, face.Top + face.Height * .12f, face.Width * .46f, face.Height * .3f), SKColors.White.Fade(.38f), 5);
            c.Stroke(top.Moved(0, 1), SKColors.White.Fade(.5f), 3);
            c.Stroke(top.Moved(0, -1.2f), t.Shade.Fade(.5f), 3);
        });
    }

    public static readonly Tone AmberButton = new(new(0xffffd984), new(0xfff79a35), new(0xffa64a2c));
}
