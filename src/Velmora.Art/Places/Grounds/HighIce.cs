namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Green light dances over blue teeth of ice; warm lanterns show the path.</summary>
internal static class HighIce
{
    private static readonly Tone Ice = new(new(0xfff0fbff), new(0xff9cc4ee), new(0xff4f5fa8));
    private static readonly Tone Pine = new(new(0xffe6f6ff), new(0xff5f8fb0), new(0xff2e4478));
    private static readonly Tone Slate = new(new(0xffb9c8ec), new(0xff6f7db8), new(0xff35386e));
    private static readonly SKColor Air = new(0xff9db8e8);

    public static void Far(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff141a48), new(0xff2a3a80), new(0xff5f7fc4), new(0xffb8d4f4));
        Joined(c, () =>
        {
            for (var i = 0; i < 60; i++)
            {
                c.Dot(Wide * Noise.Hash(i, 1, 5), 240 * Noise.Hash(i, 2, 5), .7f + Noise.Hash(i, 3, 5), SKColors.White.Fade(.7f));
            }

            // Curtains of light: each a row of beams along a wave.
            foreach (var (y, colour, seed) in ((float, SKColor, int)[])[(230, new(0xff6ff0c0), 3), (170, new(0xff8f9cff), 8)])
            {
                for (var i = 0; i < 32; i++)
                {
                    float x = i * 40, wave = y + 46 * MathF.Sin(x / Wide * MathF.Tau * 2 + seed), tall = 120 + 90 * Noise.Hash(i, 1, seed);
                    c.Beam(
                        Shape.Poly(x - 4, wave - tall, x + 44, wave - tall, x + 40, wave, x, wave), colour.Fade(0),
                        colour.Fade(.34f), colour.Fade(.1f));
                }
            }

            foreach (var (x, w, h, air) in ((float, float, float, float)[])
                [
                    (200, 420, 260, .55f), (640, 520, 330, .5f), (1080, 440, 280, .55f), (400, 300, 190, .3f), (880, 320, 210, .3f),
                    (1240, 280, 170, .3f), (40, 260, 180, .3f),
                ])
            {
                Peak(c, x, 560, w, h, air, (int)x);
            }
        });
        c.Wash(380, 560, new SKColor(0xffd8ecff).Fade(0), new SKColor(0xffd8ecff).Fade(.65f));
    }

    public static void Middle(SKCanvas c)
    {
        Lighting light = new() { Air = Air, Rim = new(0xffbff6ff), RimPower = .8f };
        Joined(c, () =>
        {
            Cliff(c, 160, 532, 1.1f, 4);
            Cliff(c, 930, 534, 1.25f, 9);
            foreach (var (x, s) in ((float, float)[])[(420, 190), (500, 130), (700, 170), (1180, 200), (1100, 120)])
            {
                SnowPine(c, x, 534, s);
            }

            foreach (var x in (float[])[600, 1250])
            {
                new Limb(true, [x, 566, 12, x + 2, 480, 10, x, 404, 9]).Paint(c, Tone.Wood, light, 3, .4f, (int)x);
                c.Cord(Shape.Open(x, 408, x + 20, 402, x + 28, 414), Tone.Wood.Base, 3, 8);
                Props.Lantern(c, x + 28, 412, 36);
            }

            Drift(c, 506, 34, 4, 3);
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xffe4f2ff), new(0xffa4c0ec), new(0xff4a5aa0), new(0xffffffff));
        Joined(c, () =>
        {
            for (var i = 0; i < 12; i++)
            {
                float x = i * 106 + 50 * Noise.Hash(i, 1, 7), y = 560 + 100 * Noise.Hash(i, 2, 7), w = 40 + 46 * Noise.Hash(i, 3, 7);
                var pane = Shape.Pebble(x, y, w, w * .22f, i, .16f, 7);
                c.Fill(pane.Moved(0, 3), new SKColor(0xff6f86c8).Fade(.6f));
                c.Fill(pane, new SKColor(0xffd8f2ff).Mix(new(0xff9cc8f2), Noise.Hash(i, 4, 7)));
                c.Stroke(Shape.Open(x - w * .5f, y - 2, x, y - 5, x + w * .3f, y - 4), SKColors.White.Fade(.8f), 2.4f);
            }

            foreach (var (x, w) in ((float, float)[])[(110, 150), (560, 110), (1010, 170)])
            {
                Props.Crystal(c, x - w * .3f, 708, 26, 66, -.24f, new(0xffa8dcff));
                Props.Crystal(c, x + w * .3f, 708, 20, 48, .28f, new(0xffc8d0ff));
                Props.Rock(c, x, 716, w, w * .34f, Ice, (int)x, 3.5f);
            }

            for (var i = 0; i < 70; i++)
            {
                c.Dot(
                    Wide * Noise.Hash(i, 1, 9), 80 + 600 * Noise.Hash(i, 2, 9), 1.4f + 2.4f * Noise.Hash(i, 3, 9),
                    SKColors.White.Fade(.85f), .6f);
            }
        });
    }

    private static void Peak(SKCanvas c, float x, float foot, float w, float h, float air, int seed)
    {
        float N(int i) => (Noise.Hash(i, 3, seed) - .5f) * w * .08f;
        var top = foot - h;
        var body = Shape.Poly(
            x - w / 2, foot, x - w * .3f + N(1), foot - h * .45f, x - w * .16f, foot - h * .62f + N(2), x, top, x + w * .12f,
            foot - h * .7f + N(3), x + w * .3f + N(4), foot - h * .4f, x + w / 2, foot);
        c.Fill(body, Slate.Base.Mix(Air, air), Slate.Light.Mix(Air, air));
        c.Fill(
            Shape.Poly(
                x, top, x + w * .12f, foot - h * .7f + N(3), x + w * .3f + N(4), foot - h * .4f, x + w / 2, foot, x + w * .08f, foot,
                x + w * .03f, foot - h * .4f),
            Slate.Shade.Mix(Air, air + .12f).Fade(.7f));
        c.Fill(Shape.Poly(
            x, top, x - w * .16f, foot - h * .62f + N(2), x - w * .1f, foot - h * .56f, x - w * .05f, foot - h * .66f, x, foot - h * .54f,
            x + w * .05f, foot - h * .68f, x + w * .12f, foot - h * .7f + N(3)),
            Ice.Light.Mix(Air, air * .5f));
    }

    /// <summary>A block of old ice with young crystals before it and snow on its head.</summary>
    private static void Cliff(SKCanvas c, float x, float foot, float s, int seed)
    {
        Props.Rock(c, x + 70 * s, foot, 190 * s, 170 * s, Slate, seed, 3.5f);
        Props.Rock(c, x - 46 * s, foot, 210 * s, 236 * s, Ice, seed + 2, 3.5f);
        c.Fill(Shape.Cut(
            $"{x - 98 * s},{foot - 186 * s}! {x - 70 * s},{foot - 214 * s} {x - 30 * s},{foot - 242 * s} "
                + $"{x + 6 * s},{foot - 206 * s} {x + 26 * s},{foot - 166 * s}! {x + 4 * s},{foot - 176 * s} "
                + $"{x - 14 * s},{foot - 160 * s} {x - 36 * s},{foot - 186 * s} {x - 62 * s},{foot - 168 * s}"),
            SKColors.White.Fade(.95f), new SKColor(0xffd4e6fc));
        foreach (var (dx, w, h, lean) in ((float, float, float, float)[])
            [(-140, 34, 120, -.2f), (-104, 26, 78, -.06f), (40, 40, 146, .06f), (84, 30, 96, .2f), (140, 26, 74, .28f)])
        {
            Props.Crystal(c, x + dx * s, foot + 2, w * s, h * s, lean, new(0xffa4d4ff));
        }
    }

    private static void SnowPine(SKCanvas c, float x, float y, float s)
    {
        Props.Pine(c, x, y, s, Pine, 2.6f);
        for (var i = 0; i < 3; i++)
        {
            float foot = y - s * (.2f + i * .24f), w = s * (.22f - i * .05f);
            c.Fill(
                Shape.Round(
                    x - w, foot, x - w, foot, x - w * .3f, foot - s * .16f, x + s * .02f, foot - s * .2f, x + w * .5f, foot - s * .06f,
                    x + w * .1f, foot - s * .03f, x - w * .3f, foot - s * .04f),
                SKColors.White.Fade(.85f));
        }
    }

    private static void Drift(SKCanvas c, float top, float height, int waves, int seed)
    {
        var drift = Hills(top, height, waves, seed);
        c.Fill(drift, new SKColor(0xfff4fbff), new SKColor(0xff9cb8e8));
        c.Stroke(drift.Moved(0, 2), SKColors.White.Fade(.8f), 3);
    }
}
