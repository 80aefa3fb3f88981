namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>
/// Dusk at the foot of the tree that carries the lands. Light and soft shades lie behind; dark lines and strong colours are
/// left to the fighters.
/// </summary>
internal static class RootForest
{
    private const float Horizon = 448;

    private static readonly SKColor Haze = new(0xffd8968e);
    private static readonly Tone Distant = new(new(0xffb77d92), new(0xff684a7c), new(0xff46325f));
    private static readonly Tone Bark = new(new(0xffa8748a), new(0xff4e3766), new(0xff2a1c45));
    private static readonly Tone Lying = new(new(0xffc08a86), new(0xff6d4c6c), new(0xff3a2850));
    private static readonly Tone Moss = Tone.Of("6f9468", .4f), PaleMoss = Tone.Of("6b6f7c", .3f);
    private static readonly Tone Leaves = new(new(0xff9a8f8c), new(0xff54587a), new(0xff33305c));

    public static void Far(SKCanvas c)
    {
        c.Wash(0, Horizon + 30, new(0xff2a1d4c), new(0xff4a3372), new(0xff81568e), new(0xffcf8a8c), new(0xffffbd84));
        Joined(c, () =>
        {
            c.Glow(480, 390, 460, new(0xffffc07a), .6f);
            foreach (var (x, w) in ((float, float)[])[(40, 54), (196, 30), (300, 46), (452, 28), (566, 50), (676, 30), (1190, 40)])
            {
                Trunk(c, x, w);
            }

            GreatTrunk(c);
        });
        c.Wash(340, Horizon + 40, new SKColor(0xffeaa288).Fade(0), new SKColor(0xffeaa288).Fade(.5f));
    }

    public static void Middle(SKCanvas c)
    {
        Joined(c, () =>
        {
            Root(c, "130,372,0 10,300,40 -60,290,66", Distant, 11, .3f);
            Root(c, "-60,290,66 40,316,50 130,372,38 176,430,42 206,480,80", Distant, 12, .3f);
            Root(c, "50,318,28 120,296,20 190,322,15 232,384,16 252,474,40", Distant, 13, .3f);
            Root(c, "676,478,50 692,420,26 732,378,19 790,362,17 846,384,20 880,432,26 900,478,56", Distant, 14, .3f);
            Root(c, "796,362,13 828,330,9 866,322,6 890,336,2", Distant, 15, .3f);
            Root(c, "1010,470,44 1030,400,26 1080,352,20 1150,336,18 1216,360,20 1262,420,30 1290,474,50", Distant, 16, .3f);
        });
        Joined(c, () =>
        {
            Shafts(c, new(0xffffd09a), 4, .26f, 3);

            // The two sides of one old trunk that stands at the joint, with a branch to each hand.
            Root(c, "-60,60,90 90,64,58 200,88,40 290,74,26 372,88,17 420,126,9 428,170,3", Bark, 22, 0);
            Root(c, "190,86,24 226,120,14 224,164,8 240,196,2", Bark, 23, 0);
            Root(c, "1320,30,90 1200,52,56 1096,46,36 1010,66,24 946,52,14 900,72,6", Bark, 25, 0);
            Root(c, "-34,-60,190 -16,120,170 18,270,140 -10,400,150 -30,490,250", Bark, 21, 0);
            c.Glow(426, 216, 300, new(0xffff9a44), .55f);
            Props.Lantern(c, 426, 166, 74);
            for (var i = 0; i < 26; i++)
            {
                Props.Spark(
                    c, 1280 * Noise.Hash(i, 1, 9), 150 + (300 * Noise.Hash(i, 2, 9)), .8f + (1.1f * Noise.Hash(i, 3, 9)), Hue.Amber);
            }
        });
    }

    public static void Near(SKCanvas c)
    {
        Shrubs(c, 476, .42f, 1);
        Bank(c, 464, new(0xff8d7f7c), new(0xff5d5a72), 5);
        Shrubs(c, 500, .16f, 2);
        Bank(c, 494, new(0xff8a8a72), new(0xff55566c), 6);
        Path(c);
        Joined(c, () =>
        {
            Root(c, "-20,536,26 110,524,20 230,530,14 330,518,9 400,520,2", Lying, 31, .1f);
            Root(c, "1300,538,30 1190,534,22 1060,540,15 950,524,9 890,526,2", Lying, 32, .1f);
            Root(c, "560,520,3 610,526,10 680,520,12 740,528,8 790,522,2", Lying, 33, .1f);
            foreach (var (x, y, s) in ((float, float, float)[])
                [(82, 508, 20), (98, 508, 34), (114, 510, 24), (1222, 510, 26), (1240, 508, 38)])
            {
                Props.Mushroom(c, x, y, s, new(new(0xfff0ffff), new(0xff8fe0fa), new(0xff3f86c8)), true);
            }

            for (var i = 0; i < 30; i++)
            {
                FallenLeaf(c, 1280 * Noise.Hash(i, 1, 40), 532 + (126 * Noise.Hash(i, 2, 40)), i);
            }
        });
        Bank(c, 674, new(0xff6f7a66), new(0xff2c2748), 7);
    }

    /// <summary>A trunk that stands on its own roots and fades into the haze towards the ground.</summary>
    private static void Trunk(SKCanvas c, float x, float w)
    {
        const float foot = Horizon + 14;
        using var shape = Shape.Cut(
            $"{x - w * .5f},-30! {x - w * .36f},{foot * .3f} {x - w * .44f},{foot * .74f} {x - w * .8f},{foot * .93f} "
                + $"{x - w * 1.7f},{foot + 12}! {x + w * 1.5f},{foot + 12}! {x + w * .8f},{foot * .92f} {x + w * .5f},{foot * .74f} "
                + $"{x + w * .3f},{foot * .34f} {x + w * .5f},-30!");
        using var paint = Ink.Slope(new(0, 0), new(0, foot), new SKColor(0xff41305f), new SKColor(0xff7c5a78), new SKColor(0xffc88a92));
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f);
        paint.MaskFilter = soft;
        c.DrawPath(shape, paint);
    }

    /// <summary>The great trunk, so wide that it hardly fits. Stairs with lanterns wind up around it: the way ahead.</summary>
    private static void GreatTrunk(SKCanvas c)
    {
        using var trunk = Shape.Cut(
            "776,-40! 800,120 786,240 744,330 650,410 540,474! 1330,474! 1240,414 1150,336 1110,240 1098,120 1124,-40!");
        c.Fill(trunk, Brush.Down(0, Horizon, new(0xff33244f), new(0xff5c4076), new(0xffa8718c)));
        c.Inside(trunk, () =>
        {
            using (var lit = Ink.Slope(new(740, 0), new(880, 24), new SKColor(0xffffb98a).Fade(.7f), new SKColor(0xffffb98a).Fade(0)))
            {
                c.DrawPaint(lit);
            }

            for (var i = 0; i < 26; i++)
            {
                float
                    u = i / 25f, x = 806 + (u * 290), spread = (u - .46f) * 2, from = -40 + (240 * Noise.Hash(i, 1, 3)),
                    to = 230 + (230 * Noise.Hash(i, 2, 3));
                using var crack = Shape.Ribbon(
                    $"{x + spread * from * .02f},{from},1 {x + spread * 8},{(from + to) / 2},{4 + 5 * Noise.Hash(i, 3, 3)} "
                        + $"{x + spread * MathF.Pow(to / 460, 4) * 250},{to},1");
                c.Soft(crack, new SKColor(0xff2c1d4a).Fade(.42f), 1);
            }
        });
        Stair(c, "650,424 740,384 860,356 1000,312 1126,246");
        Stair(c, "790,236 880,212 1000,166 1100,112");
        Stair(c, "800,92 890,66 1000,22 1060,-10");
    }

    private static void Stair(SKCanvas c, Points way)
    {
        using var path = Shape.Line(way);
        c.Stroke(path, new SKColor(0xff231640).Fade(.8f), 8);
        c.Stroke(path.Moved(0, -4.4f), new SKColor(0xfff3b08a).Fade(.75f), 2);
        using var measure = new SKPathMeasure(path);
        for (var d = 16f; d < measure.Length; d += 44)
        {
            measure.GetPosition(d, out var at);
            c.Stroke($"{at.X},{at.Y} {at.X},{at.Y - 15}", new(0xff231640), 1.8f);
            c.Glow(at.X, at.Y - 17, 20, Hue.Amber, 1);
            c.Dot(at.X, at.Y - 17, 2.6f, 3.2f, new(0xfffff3cf));
        }
    }

    /// <summary>A root with moss on its back; the further away, the more of the evening lies before it.</summary>
    private static void Root(SKCanvas c, Points bone, Tone bark, int seed, float air)
    {
        var near = air < .2f;
        Limb root = new(bone);
        root.Paint(
            c, bark, new() { Air = Haze, Rim = new(0xffffb080), RimPower = near ? .5f : .2f }, near ? 2.6f : 0,
            near ? .32f : .2f, seed, air);
        if (near)
        {
            root.Carve(c, 9, bark.Shade.Fade(.6f), bark.Light.Fade(.14f), 4, seed);
        }

        root.Overgrow(c, near ? Moss : PaleMoss, seed, near ? 2.4f : 0);
    }

    /// <summary>A rise of moss with a lit edge that sinks into its own shade.</summary>
    private static void Bank(SKCanvas c, float y, SKColor lit, SKColor deep, int seed)
    {
        using var bank = Hills(y - 6, 12, 9, seed);
        c.Fill(bank, Brush.Down(y - 8, y + 60, lit, lit.Mix(deep, .7f), deep));
        Joined(c, () =>
        {
            Tone grass = new(lit.Mix(Hue.Sap, .2f), lit, lit.Mix(deep, .5f));
            for (var i = 0; i < 100; i++)
            {
                Foliage.Grass(c, i * 12.8f, y + 8 + (8 * Noise.Hash(i, 1, seed)), 10 + (14 * Noise.Hash(i, 2, seed)), 4, grass, i);
            }
        });
    }

    private static void Shrubs(SKCanvas c, float y, float air, int seed) => Joined(c, () =>
    {
        for (var i = 0; i < 7; i++)
        {
            float x = (i * Wide / 7f) + (110 * Noise.Hash(i, 1, seed)), w = 44 + (34 * Noise.Hash(i, 2, seed));
            Foliage.Clump(c, x, y, w, w * .62f, 9, Leaves, new() { Air = Haze }, i + (seed * 10), air);
            for (var light = 0; light < 3; light++)
            {
                Props.Spark(
                    c, x + (w * (Noise.Hash(i, light + 3, seed) - .5f)), y - (w * .5f * Noise.Hash(i, light + 6, seed)), 1.9f, Hue.Amber);
            }
        }
    });

    /// <summary>Trodden earth, warm where the lantern reaches.</summary>
    private static void Path(SKCanvas c)
    {
        using var path = Hills(512, 14, 5, 31).Without(Hills(666, 14, 6, 32));
        c.Soft(path.Moved(0, -5), new SKColor(0xff3a2f55).Fade(.55f), 5);
        c.Fill(path, Brush.Down(512, 680, new(0xffc59382), new(0xff94707e), new(0xff5a4568)));
        c.Inside(path, () => Joined(c, () =>
        {
            c.Glow(430, 590, 330, new(0xffffb060), .42f);
            for (var i = 0; i < 190; i++)
            {
                float y = 516 + (160 * Noise.Hash(i, 2, 50)), size = (y - 440) / 90;
                c.Dot(1280 * Noise.Hash(i, 1, 50), y, (10 + (26 * Noise.Hash(i, 3, 50))) * size, (1.6f + (3 * Noise.Hash(i, 4, 50))) * size,
                    (i % 3 == 0 ? new SKColor(0xfff0bd9a) : new(0xff5c4468)).Fade(.16f), 1.2f);
            }
        }));
    }

    private static void FallenLeaf(SKCanvas c, float x, float y, int seed)
    {
        var size = (y - 420) / 12;
        c.At(x, y, 1, () =>
        {
            c.Scale(1, .5f);
            Foliage.Leaf(c, 0, 3, size, seed * 57, new SKColor(0xff2a1c44).Fade(.5f));
            Foliage.Leaf(c, 0, 0, size, seed * 57, new(seed % 3 == 0 ? 0xfff0a050 : 0xffa8584c));
        });
    }
}
