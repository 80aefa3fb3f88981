namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>Cold crystal light behind, warm lanterns in front.</summary>
internal static class DeepMines
{
    private static readonly Tone Rock = new(new(0xff9a90c8), new(0xff4f4682), new(0xff241c4a));
    private static readonly Tone Timber = new(new(0xffe0a070), new(0xff8a5650), new(0xff452844));
    private static readonly SKColor CaveAir = new(0xff4a5fae);

    public static void Far(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff1b1640), new(0xff2d3478), new(0xff4a78b8), new(0xff6fb0d0));
        Joined(c, () =>
        {
            c.Glow(640, 420, 420, new(0xff8fe8f5), .7f, .8f);
            for (var depth = 0; depth < 3; depth++)
            {
                for (var i = 0; i < 12; i++)
                {
                    float
                        x = i * 106.7f + 60 * Noise.Hash(i, depth, 3), w = 26 + 40 * Noise.Hash(i, depth, 4),
                        mid = MathF.Abs(x - 640) / 640,
                        deep = 90 + 200 * mid * Noise.Hash(i, depth, 5) + depth * -20 + 50;
                    var tone = new SKColor(0xff4a68b0).Mix(new(0xff241c50), depth / 2f);
                    c.Fill(Shape.Round(
                        x - w, -20, x - w, -20, x - w * .4f, deep * .6f, x, deep, x, deep, x + w * .5f, deep * .55f,
                        x + w, -20, x + w, -20),
                        tone);
                    c.Fill(Shape.Round(
                        x - w, 600, x - w, 600, x - w * .5f, 540 - deep * .3f, x + 4, 520 - deep * .45f, x + 4,
                        520 - deep * .45f, x + w * .4f,
                        540 - deep * .25f, x + w, 600, x + w, 600), tone);
                }
            }

            Props.Crystal(c, 560, 540, 50, 200, -.12f, new SKColor(0xff7fd0f0).Mix(CaveAir, .35f));
            Props.Crystal(c, 640, 540, 64, 270, .05f, new SKColor(0xff9be4ff).Mix(CaveAir, .3f));
            Props.Crystal(c, 716, 540, 40, 150, .2f, new SKColor(0xff8f9cf5).Mix(CaveAir, .35f));
        });
        c.Wash(330, 560, new SKColor(0xff8fd8f0).Fade(0), new SKColor(0xff8fd8f0).Fade(.4f));
    }

    public static void Middle(SKCanvas c)
    {
        var light = new Lighting { Air = CaveAir, Rim = new SKColor(0xff8fe8f5), RimPower = .8f };
        light.Lamps.Add(new Lamp(300, 330, 210, Hue.Amber, 1.2f));
        light.Lamps.Add(new Lamp(1010, 350, 200, Hue.Amber, 1.1f));
        Joined(c, () =>
        {
            Frame(c, light, 150, 450, 250);
            Frame(c, light, 880, 1140, 270);
            c.Body(Shape.Board(new(130, 400, 1160, 414), 4, 3, 3), Timber, 4, 3, new SKColor(0xff8fe8f5));
            for (var i = 0; i < 10; i++)
            {
                c.Stroke(Shape.Open(470 + i * 42, 400, 470 + i * 42, 384), Hue.Line, 7);
            }

            for (var i = 0; i < 10; i++)
            {
                c.Stroke(Shape.Open(470 + i * 42, 400, 470 + i * 42, 384), Timber.Base, 3);
            }

            c.Cord(Shape.Open(452, 386, 660, 382, 870, 386), Timber.Light, 3.5f, 8);
            Bucket(c, 598, 160); // beside the head of the hero who gets ready here
            Props.Lantern(c, 300, 274, 40);
            Props.Lantern(c, 1010, 296, 40);
            Props.Rock(c, 40, 560, 230, 150, Rock, 3, 3.5f);
            Props.Rock(c, 1240, 560, 240, 190, Rock, 5, 3.5f);
            Props.Rock(c, 700, 560, 260, 84, Rock, 8, 3.5f);
            Props.Crystal(c, 620, 556, 34, 120, -.16f, new(0xff7fd8f5));
            Props.Crystal(c, 662, 558, 26, 78, .1f, new(0xffa98cf5));
            Props.Crystal(c, 1150, 556, 36, 130, .16f, new(0xffa98cf5));
            Props.Crystal(c, 1108, 558, 24, 76, -.12f, new(0xff7fd8f5));
        });
    }

    /// <summary>Two posts, a beam and braces hold the roof up.</summary>
    private static void Frame(SKCanvas c, Lighting light, float left, float right, float top)
    {
        new Limb(left, 570, 34, left + 4, 400, 30, left + 2, top, 32).Paint(c, Timber, light, 3.5f, .5f, 3);
        new Limb(right, 570, 34, right - 4, 400, 30, right - 2, top, 32).Paint(c, Timber, light, 3.5f, .5f, 5);
        new Limb(left + 8, top + 80, 16, left + 40, top + 44, 16, left + 76, top + 8, 16).Paint(c, Timber, light, 3, .5f, 7);
        new Limb(right - 8, top + 80, 16, right - 40, top + 44, 16, right - 76, top + 8, 16).Paint(c, Timber, light, 3, .5f, 8);
        new Limb(left - 50, top + 2, 34, (left + right) / 2, top - 5, 32, right + 50, top + 2, 34).Paint(c, Timber, light, 3.5f, .5f, 9);
    }

    private static void Bucket(SKCanvas c, float x, float y)
    {
        c.Cord(Shape.Open(x, -20, x + 3, (y - 54) / 2, x, y - 34), new SKColor(0xffc9a07a), 3, 7);
        c.Cord(Shape.Open(x - 26, y, x - 20, y - 24, x, y - 36, x + 20, y - 24, x + 26, y), Tone.Brass.Base, 3, 7);
        for (var i = -1; i <= 1; i++)
        {
            Props.Crystal(c, x + i * 15, y + 10, 17, 36 + i * 6, i * .14f, i == 0 ? new SKColor(0xffa98cf5) : new(0xff7fd8f5));
        }

        c.Body(
            Shape.Round(x - 32, y, x - 32, y, x + 32, y, x + 32, y, x + 24, y + 46, x + 24, y + 46, x - 24, y + 46, x - 24, y + 46),
            Timber, 8, 3.5f,
            new SKColor(0xff8fe8f5));
        c.Body(Shape.Board(new(x - 33, y + 12, x + 33, y + 21), 3), Tone.Brass, 3, 2.5f);
    }

    private static void Cart(SKCanvas c, float x, float y)
    {
        for (var i = 0; i < 5; i++)
        {
            Props.Crystal(c, x - 40 + i * 20, y - 50, 20, 34 + 26 * Noise.Hash(i, 1, 5), (i - 2) * .12f,
                i % 2 == 0 ? new SKColor(0xff7fd8f5) : new(0xffa98cf5));
        }

        c.Body(Shape.Round(
            x - 66, y - 62, x - 66, y - 62, x + 66, y - 62, x + 66, y - 62, x + 48, y - 10, x + 48, y - 10, x - 48, y - 10, x - 48, y - 10),
            new(new(0xffb8b4dc), new(0xff6a6498), new(0xff332c5c)), 9, 3.5f, Hue.Amber);
        c.Body(Shape.Board(new(x - 72, y - 70, x + 72, y - 56), 5), Tone.Brass, 4, 3);
        foreach (var side in (int[])[-1, 1])
        {
            c.Body(Shape.Circle(x + side * 32, y - 6, 15), new(new(0xffb8b4dc), new(0xff5a5488), new(0xff2b2450)), 5, 3.5f, Hue.Amber);
            c.Body(Shape.Circle(x + side * 32, y - 6, 5), Tone.Brass, 2, 2);
        }
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xff6a60a0), new(0xff4f4684), new(0xff1f1740), new(0xffb0a4dc));
        Joined(c, () =>
        {
            for (var i = 0; i < 32; i++)
            {
                c.Body(Shape.Board(new(i * 40 + 4, 540, i * 40 + 20, 560), 3, i, 1.5f), Timber, 3, 2);
            }
        });
        foreach (var y in (float[])[543, 554])
        {
            c.Cord(Shape.Open(-20, y, 1300, y), new(0xffa9a4d4), 3.4f, 7);
        }
        Joined(c, () =>
        {
            Cart(c, 420, 542);
            Slabs(c, 13, new(0xff8f86bc), new(0xff2b2354), 8);
            foreach (var (x, w) in ((float, float)[])[(170, 150), (700, 120), (1090, 170)])
            {
                Props.Crystal(c, x - w * .3f, 704, 22, 62, -.25f, new(0xff7fd8f5));
                Props.Crystal(c, x + w * .34f, 704, 18, 46, .3f, new(0xffa98cf5));
                Props.Rock(c, x, 712, w, w * .38f, Rock, (int)x, 3.5f);
            }
        });
    }
}
