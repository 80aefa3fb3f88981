namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>The one place where it is still day.</summary>
internal static class BrightMeadow
{
    private static readonly Tone Grass = new(new(0xfff8f09a), new(0xffa2c661), new(0xff569270));
    private static readonly Tone Crown = new(new(0xfff2ee8a), new(0xff94be5c), new(0xff4c8a6c));
    private static readonly SKColor DayAir = new(0xffb4cdf0);

    public static void Far(SKCanvas c)
    {
        var light = new Lighting { Air = DayAir, Rim = Hue.Sap };
        c.Wash(0, 560, new(0xff4a78cc), new(0xff7fb0ea), new(0xffcfe0f0), new(0xffffe2b4), new(0xffffd49a));
        Joined(c, () =>
        {
            c.Glow(150, 210, 520, new(0xfffff0c0), .85f);
            GreatTree(c, light, 840, 470);
            var cloud = new Tone(new(0xfffffcf2), new(0xfff0dfe6), new(0xffa9b0e0));
            foreach (var (x, y, w) in ((float, float, float)[])
                [(330, 372, 360), (230, 344, 220), (470, 350, 190), (1150, 330, 300), (1040, 352, 190),
                    (640, 250, 170)])
            {
                Props.Cloud(c, x, y, w, cloud, (int)x);
            }

            HangingLand.Draw(c, 7, 480, 236, 84, light, .42f, true);
        });
        SKPath far = Hills(404, 60, 4, 8), near = Hills(440, 54, 3, 5);
        c.Fill(far, new SKColor(0xff9ab4d8), new SKColor(0xffc8d8c8));
        c.Fill(near, new SKColor(0xff8cbc9e), new SKColor(0xffcfdc96));
        c.Inside(near, () => Joined(c, () =>
        {
            SKColor[] crops = [new(0xfff0cf7a), new(0xffb59ad8), new(0xffa8cc78)];
            for (var i = 0; i < 9; i++)
            {
                float x = i * 142 + 30 * Noise.Hash(i, 1, 6), y = 484 + 10 * Noise.Hash(i, 2, 6);
                var field = Shape.Poly(x, y, x + 92, y - 6, x + 128, y + 24, x - 12, y + 30);
                c.Fill(field, crops[i % 3].Fade(.75f));
                for (var row = 1; row < 6; row++)
                {
                    c.Stroke(Shape.Open(x + row * 15, y - row, x - 12 + row * 23, y + 30 - row), Hue.Heather.Fade(.22f), 2);
                }
            }
        }));
        Joined(c, () =>
        {
            for (var i = 0; i < 30; i++)
            {
                Foliage.Clump(c, i * 42.7f, 486 + 18 * Noise.Hash(i, 1, 2), 19, 13 + 7 * Noise.Hash(i, 2, 2), 6, Crown, light, i, .36f);
            }
        });
    }

    /// <summary>Wherever one stands, the great tree is at the end of the view.</summary>
    private static void GreatTree(SKCanvas c, Lighting light, float x, float y)
    {
        var pale = new Tone(new(0xffd8c8e8), new(0xff8f90c8), new(0xff6f78b8));
        float[][] limbs =
        [
            [-90, 0, 10, -30, -60, 34, -14, -170, 30, -90, -262, 20, -190, -290, 6],
            [90, 0, 10, 34, -60, 36, 14, -170, 32, 84, -256, 20, 190, -282, 6],
            [0, 10, 50, 0, -120, 40, 4, -260, 28, 10, -330, 10],
        ];
        foreach (var joints in limbs)
        {
            Limb.Placed(joints, x, y).Paint(c, pale, light, 0, .3f, 4, .5f);
        }

        foreach (var (dx, dy, rx, ry) in ((float, float, float, float)[])
            [(-190, -296, 80, 40), (190, -290, 84, 42), (-96, -330, 96, 50), (100, -332, 96, 50),
                (0, -362, 110, 54)])
        {
            Foliage.Clump(c, x + dx, y + dy, rx, ry, 13, new(new(0xffd4ecc8), new(0xff94b8c0), new(0xff7a94c4)), light, (int)rx, .5f);
        }
    }

    public static void Middle(SKCanvas c)
    {
        var light = new Lighting { Air = DayAir, Rim = Hue.Sap, RimPower = .5f };
        var hill = Hills(432, 84, 2, 12);
        c.Stroke(hill, new SKColor(0xff4a6a72), 4);
        c.Fill(hill, Brush.Down(440, 560, new(0xffe8e284), new(0xffb4cc68), new(0xff7fb070)));
        Joined(c, () =>
        {
            c.Inside(hill, () =>
            {
                for (var i = 0; i < 60; i++)
                {
                    Foliage.Grass(c, i * 21.4f, 478 + 66 * Noise.Hash(i, 1, 8), 11, 3, Grass, i);
                }
            });
            Props.Windmill(c, 330, 500, 250, false);
            Props.Tree(c, 120, 528, 190, Crown, light, 4);
            Props.Tree(c, 730, 530, 210, Crown, light, 9);
            Props.Tree(c, 846, 536, 140, Crown, light, 15);
            Props.Tree(c, 1130, 530, 180, Crown, light, 22);
            foreach (var (x, y, s) in ((float, float, float)[])[(214, 520, 40), (256, 528, 48), (980, 522, 46), (1024, 530, 40)])
            {
                Props.Sheaf(c, x, y, s);
            }

            Fence(c, 420, 516, 6);
            for (var i = 0; i < 20; i++)
            {
                Foliage.Clump(c, i * 64 + 20, 542 + 8 * Noise.Hash(i, 1, 4), 36, 15, 9, Crown, light, i);
            }
        });
    }

    private static void Fence(SKCanvas c, float x, float y, int posts)
    {
        var wood = new Tone(new(0xfff0c898), new(0xffb07f68), new(0xff6a4660));
        for (var i = 0; i < posts; i++)
        {
            float px = x + i * 52, py = y + 5 * MathF.Sin(i * 1.5f);
            c.Body(Shape.Board(new(px, py - 13, px + 54, py - 8), 2, i, 1.5f), wood, 2, 2);
            c.Body(Shape.Board(new(px - 4, py - 26, px + 4, py + 8), 3, i), wood, 3, 2);
        }
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xffb4cc68), new(0xff8ab868), new(0xff3f7a68), new(0xfff5e0a4));
        Track(c, 566, 642, new(0xfff3dcaa), new(0xffd9b47c));
        Joined(c, () =>
        {
            for (var i = 0; i < 128; i++)
            {
                Foliage.Grass(c, i * 10, Floor + 13, 17 + 12 * Noise.Hash(i, 1, 4), 4, Grass, i);
            }

            SKColor[] petals = [new(0xfffff6e0), new(0xffff8a6a), new(0xffffd24a), new(0xffc99af5)];
            for (var i = 0; i < 46; i++)
            {
                Flower(c, i * 27.8f + 14 * Noise.Hash(i, 3, 3), Floor + 4 + 16 * Noise.Hash(i, 2, 3), 5.5f, petals[i % 4]);
            }

            var blade = new Tone(new(0xffb8d878), new(0xff5f9a68), new(0xff38706c));
            for (var i = 0; i < 22; i++)
            {
                Foliage.Grass(c, i * 58.2f, 706, 40 + 20 * Noise.Hash(i, 1, 7), 7, blade, i + 40);
            }

            for (var i = 0; i < 26; i++)
            {
                Flower(c, i * 49.2f + 30 * Noise.Hash(i, 3, 5), 654 + 22 * Noise.Hash(i, 2, 5), 11, petals[(i * 3 + 1) % 4]);
            }
        });
    }

    /// <summary>A dirt road with two ruts; both its edges repeat with the screen.</summary>
    private static void Track(SKCanvas c, float top, float foot, SKColor earth, SKColor rut)
    {
        var road = Hills(top, 12, 7, 31).Op(Hills(foot, 14, 6, 32), SKPathOp.Difference);
        c.Fill(road.Moved(0, 3), Grass.Shade.Fade(.6f));
        c.Fill(road, earth, earth.Mix(rut, .45f));
        c.Inside(road, () => Joined(c, () =>
        {
            for (var i = 0; i < 90; i++)
            {
                var back = i % 2 == 0;
                c.Dab(
                    i * 14.2f, (back ? Noise.Lerp(top, foot, .36f) : Noise.Lerp(top, foot, .78f)) + 4 * Noise.Hash(i, 1, 5),
                    40, back ? 3 : 4.5f,
                    rut.Fade(.5f));
            }
            for (var i = 0; i < 26; i++)
            {
                c.Dab(i * 49.2f, Noise.Lerp(top, foot, Noise.Hash(i, 1, 6)) + 6, 9 + 8 * Noise.Hash(i, 2, 6), 2.5f,
                    i % 2 == 0 ? SKColors.White.Fade(.4f) : Tone.Hide.Light.Fade(.5f));
            }
        }));
    }

    private static void Flower(SKCanvas c, float x, float y, float r, SKColor petal)
    {
        c.Stroke(Shape.Open(x, y + r * 2.4f, x + 1, y), Grass.Shade, r * .4f);
        for (var i = 0; i < 5; i++)
        {
            var a = i * MathF.Tau / 5 - 1.57f;
            c.Fill(Shape.Circle(x + MathF.Cos(a) * r * .62f, y + MathF.Sin(a) * r * .5f, r * .52f), petal);
        }
        c.Fill(Shape.Circle(x, y, r * .36f), Hue.Amber);
    }
}
