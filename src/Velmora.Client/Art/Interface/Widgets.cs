namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>The parts that screens share: medallions, counters, badges, cloth flags, parchment.</summary>
internal static class Widgets
{
    /// <summary>A round wooden button in a brass ring with a painted thing on it.</summary>
    public static void Medallion(SKCanvas c, float x, float y, float r, Action<SKCanvas>? icon, float size = 1.28f)
    {
        SKPath ring = Shape.Pebble(x, y, r, r, 3, .012f, 14), inner = Shape.Pebble(x, y, r * .86f, r * .86f, 3, .012f, 14);
        c.Soft(ring.Moved(0, r * .14f), Hue.Night.Fade(.6f), r * .14f);
        c.Stroke(ring.Moved(0, r * .08f), Hue.Line, 5);
        c.Fill(ring.Moved(0, r * .08f), Ui.Brass.Shade);
        c.Stroke(ring, Hue.Line, 4);
        c.Fill(ring, Brush.Across(new(x - r, y - r), new(x + r, y + r), Ui.Brass.Light, Ui.Brass.Base, Ui.Brass.Shade));
        c.Stroke(inner, Hue.Line, 2.5f);
        c.Fill(inner, new SKColor(0xff5d4488), new SKColor(0xff2c1d4c));
        c.Inside(inner, () =>
        {
            c.Soft(Shape.Oval(x - r * .2f, y - r * .5f, r * .6f, r * .32f), new SKColor(0xffb793e8).Fade(.4f), r * .14f);
            c.Stroke(inner, Hue.Night.Fade(.35f), r * .12f);
        });
        if (icon is not null) Icons.Draw(c, icon, x, y, r * size);
    }

    public static void Badge(SKCanvas c, float x, float y, string text, float r = 14)
    {
        float half = MathF.Max(r, Lettering.Measure(text, r * 1.25f) / 2 + r * .5f);
        SKPath seal = Shape.Board(new(x - half, y - r, x + half, y + r), r * .95f, 2, .6f);
        c.Stroke(seal, Hue.Line, 5);
        c.Fill(seal, new SKColor(0xffff8a5c), new SKColor(0xffd8383f));
        c.Stroke(Shape.Open(x - half * .5f, y - r * .6f, x, y - r * .72f, x + half * .4f, y - r * .62f), SKColors.White.Fade(.55f), 2);
        c.Write(text, x, y + r * .46f, r * 1.25f, SKColors.White, .5f, new SKColor(0xff7a1f35));
    }

    /// <summary>A sunken trough with a number in it; the thing that is counted sits on its left end.</summary>
    public static void Counter(SKCanvas c, SKRect r, Action<SKCanvas> icon, string text, float filled = 0)
    {
        SKPath trough = Shape.Board(r, r.Height / 2, 2, .6f);
        c.Soft(trough.Moved(0, 4), Hue.Night.Fade(.5f), 5);
        c.Stroke(trough, Hue.Line, 7);
        c.Stroke(trough, Ui.Brass.Base, 3);
        c.Stroke(trough.Moved(.4f, 1), Ui.Brass.Shade, 1.6f);
        c.Fill(trough, new SKColor(0xff1d1236), new SKColor(0xff38275c));
        if (filled > 0)
            c.Inside(trough, () =>
            {
                SKPath sap = Shape.Board(new(r.Left - 20, r.Top + 2, r.Left + r.Width * filled, r.Bottom - 2), r.Height / 2.2f, 2, .5f);
                c.Fill(sap, new SKColor(0xffffc65e), new SKColor(0xffd9602f));
                c.Stroke(Shape.Open(r.Left + 10, r.Top + 8, r.Left + r.Width * filled - 14, r.Top + 8), SKColors.White.Fade(.5f), 4);
            });
        c.Write(text, r.MidX + r.Height * .3f, r.MidY + r.Height * .2f, r.Height * .56f, Hue.Parchment, .5f, Hue.Line);
        Icons.Draw(c, icon, r.Left + 2, r.MidY, r.Height * 1.5f);
    }

    public static void Parchment(SKCanvas c, SKRect r, float corner = 12, int seed = 2)
    {
        SKPath sheet = Shape.Board(r, corner, seed, 1.6f);
        c.Stroke(sheet.Moved(0, 1.5f), Hue.Line.Fade(.8f), 3.5f);
        c.Fill(sheet, new SKColor(0xfffdf2d8), new SKColor(0xffeccf9f));
        c.Inside(sheet, () =>
        {
            c.Soft(Frame(sheet, r), new SKColor(0xffb0764a).Fade(.5f), 7);
            for (int i = 0; i < 26; i++)
            {
                float x = r.Left + r.Width * Noise.Hash(i, 1, seed), y = r.Top + r.Height * Noise.Hash(i, 2, seed), l = 6 + 16 * Noise.Hash(i, 3, seed);
                c.Stroke(Shape.Open(x, y, x + l * .5f, y + 1, x + l, y - .5f), new SKColor(0xffb98a5c).Fade(.22f), 1.1f);
            }
        });
    }

    /// <summary>Everything around a shape, so that a blur of it darkens the shape's edge.</summary>
    static SKPath Frame(SKPath p, SKRect r)
    {
        using var b = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        b.AddRect(r.Inset(-30));
        b.AddPath(p);
        return b.Detach();
    }

    /// <summary>A cloth flag with a forked end that hangs from a brass pin.</summary>
    public static void Flag(SKCanvas c, float x, float y, string text, float size, Tone cloth)
    {
        float half = Lettering.Measure(text, size, true) / 2 + size * .9f, h = size * 1.75f;
        SKPath flag = Shape.Round(x - half, y, x - half, y, x, y + 2, x + half, y, x + half, y, x + half - h * .32f, y + h / 2, x + half - h * .32f, y + h / 2,
            x + half, y + h, x + half, y + h, x, y + h + 3, x - half, y + h, x - half, y + h, x - half + h * .32f, y + h / 2, x - half + h * .32f, y + h / 2);
        c.Soft(flag.Moved(0, 4), Hue.Night.Fade(.5f), 4);
        c.Body(flag, cloth, 4, 2.6f, Hue.Sap);
        c.Write(text, x, y + h * .7f, size, Hue.Parchment, .5f, cloth.Shade.Mix(Hue.Line, .5f), true);
    }
}
