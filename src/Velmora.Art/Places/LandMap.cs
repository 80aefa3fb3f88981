namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// The lands from above. Each is painted twice, asleep and awake: the map shows as much of the second as the hero has won.
/// The road is a vein of sap through twenty stones.
/// </summary>
internal static class LandMap
{
    /// <summary>Where the stones of a page lie.</summary>
    public static readonly SKPoint[] Stones =
    [
        new(176, 452), new(222, 532), new(314, 578), new(416, 568), new(516, 584), new(618, 608), new(722, 588), new(826, 578),
        new(928, 588), new(1024, 550), new(1096, 486), new(1112, 398), new(1036, 324), new(952, 292), new(852, 268), new(750, 254),
        new(648, 262), new(548, 284), new(466, 340), new(612, 424),
    ];

    private static readonly Tone Bark = new(new(0xffb8808c), new(0xff5a3c64), new(0xff271a48));

    /// <summary>Places that trees leave free: x, y, half width, half height.</summary>
    private static readonly (float X, float Y, float Rx, float Ry)[] Clearings =
    [
        (612, 420, 150, 92), (322, 500, 112, 60), (868, 452, 128, 56), (882, 530, 40, 70), (700, 500, 54, 34),
        (268, 366, 84, 40), (180, 400, 50, 50),
        (734, 366, 66, 36), (968, 520, 56, 30), (420, 226, 66, 34),
    ];

    public static void Draw(SKCanvas c, int world, int page, bool awake)
    {
        var flora = Flora.Of(world);
        Lighting light = new() { Air = new(0xff6f4f8e), Rim = new(0xffffa06a), RimPower = .55f };
        Sky(c, flora);
        Vines(c, light);
        Underside(c, light);
        Meadow(c, flora, awake);
        Water(c, flora, awake);
        Road(c);
        Growth(c, light, flora, page, awake);
        if (!awake)
        {
            Slumber(c);
        }

        Picture.Bloom(c, .66f, awake ? .4f : .3f);
        Picture.Vignette(c, 640, 400, 850, .7f);
    }

    /// <summary>The road as far as the sap runs: through so many stones.</summary>
    public static void Vein(SKCanvas c, int stones)
    {
        if (stones < 2)
        {
            return;
        }

        var won = Shape.Through(false, Stones[..stones]);
        c.Haze(won, Hue.Amber.Fade(.75f), 34, 11);
        c.Stroke(won, new(0xff7f3430), 20);
        c.Stroke(won, new(0xfff5923a), 13);
        c.Stroke(won.Moved(0, -1), new(0xffffe38f), 5.5f);
    }

    /// <summary>How much of the land is awake when so many stones are won: fully beside them, not at all far from them.</summary>
    public static void Mask(SKCanvas c, int stones)
    {
        foreach (var stone in Stones.Take(stones))
        {
            using var wake = Ink.Pool(
                stone.X, stone.Y, 196, [SKColors.White, SKColors.White, SKColors.White.Fade(.5f), SKColors.White.Fade(0)],
                [0, .5f, .74f, 1]);
            c.DrawCircle(stone.X, stone.Y, 196, wake);
        }
    }

    /// <summary>What is around a land that does not fill the screen.</summary>
    public static void Evening(SKCanvas c, int world)
    {
        Sky(c, Flora.Of(world));
        Picture.Vignette(c, 640, 400, 850, .7f);
    }

    /// <summary>Lets the edges of a land's picture go over into the evening around it.</summary>
    public static void Mist(SKCanvas c) => c.Soft(Shape.Box(new(64, 160, 1216, 650), 150), SKColors.White, 30);

    private static void Sky(SKCanvas c, Flora flora)
    {
        c.Wash(0, 720, flora.Sky);
        for (var i = 0; i < 70; i++)
        {
            c.Fill(Shape.Circle(Noise.Hash(i, 1, 5) * 1280, Noise.Hash(i, 2, 5) * 400, .6f + Noise.Hash(i, 3, 5)), Hue.Sap.Fade(.5f));
        }

        for (var i = 0; i < 9; i++)
        {
            float x = Noise.Hash(i, 1, 8) * 1280, y = 520 + Noise.Hash(i, 2, 8) * 190, w = 130 + Noise.Hash(i, 3, 8) * 200;
            c.Soft(
                Shape.Round(x - w, y, x - w, y, x, y - 14, x + w, y, x + w, y, x, y + 7),
                flora.Sky[^1].Mix(SKColors.White, .2f).Fade(.4f), 5);
        }
    }

    /// <summary>The land hangs from the great tree like all others.</summary>
    private static void Vines(SKCanvas c, Lighting light)
    {
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(X(660), -30, 36, X(618), 120, 30, X(560), 230, 26, X(500), 330, 40).Paint(c, Bark, light, 3, .45f, 4 + side);
            new Limb(X(600), -30, 18, X(632), 110, 16, X(586), 220, 15, X(530), 340, 24).Paint(c, Bark, light, 3, .45f, 7 + side);
            for (var i = 0; i < 9; i++)
            {
                Foliage.Leaf(
                    c, X(634 - i * i * .9f), 84 + i * 19, 26, 90 + (i % 2 == 0 ? 62 : -62),
                    i % 3 == 0 ? Flora.Asleep.Light : Flora.Asleep.Base);
            }

            float X(float fromMiddle) => 640 + side * fromMiddle;
        }
    }

    private static SKPath Rim(float grow = 0)
    {
        var p = new SKPoint[36];
        for (var i = 0; i < 36; i++)
        {
            float a = i * MathF.Tau / 36, cos = MathF.Cos(a), sin = MathF.Sin(a), r = 1 + .05f * (Noise.At(i * .5f, 1, 4, 18) - .5f) * 2;
            var boxy = 1 / MathF.Pow(MathF.Pow(MathF.Abs(cos), 2.6f) + MathF.Pow(MathF.Abs(sin), 2.6f), 1 / 2.6f);
            p[i] = new(640 + cos * (586 + grow) * r * boxy, 412 + sin * (232 + grow) * r * boxy);
        }

        return Shape.Through(true, p);
    }

    private static void Underside(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < 34; i++)
        {
            float
                s = (i - 16.5f) / 16.5f, x = 640 + s * 548, foot = 618 - 30 * s * s - 130 * MathF.Pow(s, 8),
                deep = 118 - 60 * s * s + 70 * Noise.Hash(i, 1, 3);
            new Limb(
                x, foot - 20, 74 - 34 * MathF.Pow(s, 8), x - s * 22, foot + deep * .45f, 50,
                x - s * 64 + 24 * (Noise.Hash(i, 2, 3) - .5f), foot + deep, 7)
                .Paint(c, Bark, light, 3, .5f, i);
        }
    }

    private static void Meadow(SKCanvas c, Flora flora, bool awake)
    {
        var top = Rim();
        var (low, high) = awake ? flora.Turf : (new SKColor(0xff463a6c), new(0xff6a5a92));
        c.Stroke(top, Hue.Line, 7);
        c.Fill(top, low.Mix(high, .4f));
        c.Inside(top, () =>
        {
            for (var gy = 0; gy < 22; gy++)
            {
                for (var gx = 0; gx < 42; gx++)
                {
                    float x = gx * 31 + 18 * Noise.Hash(gx, gy, 1), y = 160 + gy * 24 + 14 * Noise.Hash(gx, gy, 2);
                    c.Soft(Shape.Pebble(x, y, 38, 18, gx + gy * 40), low.Mix(high, Noise.At(gx * .33f, gy * .45f, 9)).Fade(.8f), 5);
                }
            }

            for (var i = 0; i < 420; i++)
            {
                Foliage.Grass(
                    c, 1280 * Noise.Hash(i, 1, 31), 190 + 450 * Noise.Hash(i, 2, 31), 8 + 5 * Noise.Hash(i, 3, 31), 3,
                    awake ? flora.Grass : Flora.Asleep, i);
            }
        });
        Fringe(c, top, awake ? flora.Grass : Flora.Asleep);
    }

    /// <summary>Grass hangs over the front edge.</summary>
    private static void Fringe(SKCanvas c, SKPath rim, Tone t)
    {
        using SKPathMeasure measure = new(rim);
        for (var pass = 0; pass < 2; pass++)
        {
            for (float d = 0; d < measure.Length; d += 7)
            {
                if (!measure.GetPosition(d, out var p) || p.Y < 430)
                {
                    continue;
                }

                float front = (p.Y - 430) / 190, n = Noise.Hash((int)d, 1, 1);
                float
                    turn = 90 - (p.X - 640) / 586 * 52 * (1.3f - front) + 40 * (n - .5f),
                    size = (14 + 18 * n) * (.5f + .5f * MathF.Min(1, front * 2));
                if (pass == 0)
                {
                    Foliage.Leaf(c, p.X, p.Y - 6, size + 6, turn, Hue.Line);
                }
                else
                {
                    Foliage.Leaf(
                        c, p.X, p.Y - 5, size, turn, n > .8f ? t.Light.Mix(t.Base, .45f) : n > .35f ? t.Base : t.Base.Mix(t.Shade, .6f));
                }
            }
        }
    }

    /// <summary>A pond in the middle of the land; its brook leaves over the edge.</summary>
    private static void Water(SKCanvas c, Flora flora, bool awake)
    {
        var pond = Shape.Round(770, 452, 800, 424, 868, 418, 940, 430, 966, 456, 930, 482, 868, 490, 800, 482);
        var brook = Shape.Round(
            852, 480, 852, 480, 900, 480, 900, 480, 894, 524, 908, 570, 900, 640, 900, 640, 852, 640, 852, 640, 858, 574, 846, 524);
        var water = Shape.Join(pond, brook);
        var t = awake ? flora.Water : new(new(0xff8f86c4), new(0xff54508c), new(0xff3a3468));
        c.Stroke(water, t.Shade.Mix(Hue.Line, .5f), 11);
        c.Stroke(water.Moved(0, -2), (awake ? flora.Grass : Flora.Asleep).Light.Mix(Hue.Heather, .3f), 5);
        c.Fill(water, Brush.Down(418, 640, t.Light, t.Base, t.Shade));
        c.Inside(water, () =>
        {
            for (var i = 0; i < 15; i++)
            {
                float x = 790 + 160 * Noise.Hash(i, 1, 6), y = 432 + 46 * Noise.Hash(i, 2, 6), l = 12 + 22 * Noise.Hash(i, 3, 6);
                c.Stroke(Shape.Open(x - l, y, x, y - 2, x + l, y), SKColors.White.Fade(.4f), 2);
            }

            for (var i = 0; i < 4; i++)
            {
                c.Stroke(Shape.Open(864 + i * 9, 500, 862 + i * 9, 560, 866 + i * 9, 640), SKColors.White.Fade(.35f), 2);
            }
        });
        c.Fill(Shape.Round(850, 634, 850, 634, 902, 634, 902, 634, 908, 680, 904, 740, 846, 740, 844, 680),
            Brush.Down(630, 730, t.Light.Mix(SKColors.White, .5f), t.Base.Mix(t.Light, .4f), t.Base.Fade(.55f)));
        for (var i = 0; i < 5; i++)
        {
            c.Stroke(Shape.Open(856 + i * 10, 636, 855 + i * 10, 680, 852 + i * 12, 730), SKColors.White.Fade(.5f), 3);
        }

        c.Mist(876, 636, 40, 9, SKColors.White, .8f);
    }

    private static void Road(SKCanvas c)
    {
        var all = Shape.Through(false, Stones);
        c.Stroke(all.Moved(0, 4), Hue.Night.Fade(.5f), 24);
        c.Stroke(all, new(0xff2f2450), 20);
        c.Stroke(all, new(0xff5a4a84), 12);
        c.Stroke(all.Moved(0, -2), new SKColor(0xff7a68a8).Fade(.5f), 4);
    }

    private static void Growth(SKCanvas c, Lighting light, Flora flora, int page, bool awake)
    {
        List<(float Y, Action Paint)> things = [];
        foreach (var p in Woods(77 + page))
        {
            things.Add((p.Y, () =>
            {
                var size = 58 + 24 * Noise.Hash((int)p.X, 3, 3);
                c.Shadow(p.X + 5, p.Y + 1, size * .36f, size * .1f, .45f);
                flora.Plant(new(c, light, p.X, p.Y, size, (int)p.X, awake, .2f * (1 - (p.Y - 180) / 440)));
            }));
        }

        foreach (var (x, y, s) in ((float, float, float)[])[(276, 490, 56), (332, 476, 50), (370, 512, 62), (180, 396, 50)])
        {
            things.Add((y, () =>
            {
                c.Shadow(x, y, s * .5f, s * .1f, .5f);
                flora.Home(new(c, light, x, y, s, (int)x, awake, 0));
            }));
        }

        foreach (var (x, y, s) in ((float, float, float)[])
            [(684, 502, 44), (716, 512, 30), (1176, 470, 30), (356, 362, 46), (800, 344, 40), (1010, 420, 42), (244, 470, 28)])
        {
            things.Add((y, () => flora.Wonder(new(c, light, x, y, s, (int)x, awake, 0))));
        }

        foreach (var (x, y, s) in ((float, float, float)[])[(262, 372, 62), (734, 372, 54), (968, 526, 44), (420, 232, 56)])
        {
            things.Add((y, () => RootArch(c, light, x, y, s, awake ? flora.Grass : Flora.Asleep)));
        }

        things.Add((560, () => Bridge(c)));
        foreach (var (_, paint) in things.OrderBy(thing => thing.Y))
        {
            paint();
        }
    }

    /// <summary>Mist lies where the hero has not been.</summary>
    private static void Slumber(SKCanvas c)
    {
        foreach (var (x, y, rx) in ((float, float, float)[])
            [
                (400, 236, 190), (640, 196, 230), (880, 216, 200), (420, 312, 150), (590, 336, 150), (790, 346, 170), (300, 520, 200),
                (1080, 420, 180), (700, 560, 220),
            ])
        {
            c.Mist(x, y, rx, rx * .26f, new(0xff8672bc), .42f);
        }
    }

    private static List<SKPoint> Woods(int seed)
    {
        var inside = Rim(-30);
        using SKPathMeasure measure = new(Shape.Through(false, Stones));
        List<SKPoint> road = [], spots = [];
        for (float d = 0; d < measure.Length; d += 12)
        {
            if (measure.GetPosition(d, out var p))
            {
                road.Add(p);
            }
        }

        for (var i = 0; i < 2600 && spots.Count < 190; i++)
        {
            SKPoint p = new(40 + 1200 * Noise.Hash(i, 1, seed), 186 + 440 * Noise.Hash(i, 2, seed));
            if (inside.Contains(p.X, p.Y)
                && !road.Any(q => MathF.Abs(q.X - p.X) < 44 && p.Y > q.Y - 30 && p.Y < q.Y + 78)
                && !spots.Any(q => MathF.Abs(q.X - p.X) < 34 && MathF.Abs(q.Y - p.Y) < 20)
                && !Clearings.Any(k => MathF.Pow((p.X - k.X) / k.Rx, 2) + MathF.Pow((p.Y - k.Y) / k.Ry, 2) < 1))
            {
                spots.Add(p);
            }
        }

        return spots;
    }

    /// <summary>Roots of the great tree break through the turf and dive again.</summary>
    private static void RootArch(SKCanvas c, Lighting light, float x, float y, float s, Tone green)
    {
        c.Shadow(x, y, s * 1.1f, s * .14f, .4f);
        Limb arch = new(
            x - s, y + 2, s * .5f, x - s * .66f, y - s * .7f, s * .34f, x + s * .1f, y - s * 1.12f, s * .3f, x + s * .74f, y - s * .6f,
            s * .32f, x + s * .96f, y + 4, s * .46f);
        new Limb(x - s * .3f, y - s * .96f, s * .18f, x - s * .5f, y - s * 1.34f, s * .1f, x - s * .36f, y - s * 1.6f, s * .02f)
            .Paint(c, Bark, light, 2.4f, .5f, (int)x);
        arch.Paint(c, Bark, light, 3, .5f, (int)x);
        foreach (var t in (float[])[.36f, .5f, .64f])
        {
            var p = arch.At(t, .5f);
            Foliage.Clump(c, p.X, p.Y, s * .26f, s * .13f, 6, green, light, (int)(t * 50), 0, 1.4f);
        }

        foreach (var side in (int[])[-1, 1])
        {
            for (var i = -1; i <= 1; i++)
            {
                Foliage.Grass(c, x + side * s * .98f + i * s * .2f, y + 7, s * .32f, 5, green, i + 4);
            }
        }
    }

    private static void Bridge(SKCanvas c)
    {
        Tone wood = new(new(0xfff0b880), new(0xffa8685a), new(0xff5a344c));
        for (var i = 0; i < 7; i++)
        {
            c.Body(Shape.Board(new(836 + i * 12, 562 + 2 * MathF.Abs(i - 3), 847 + i * 12, 602 + 2 * MathF.Abs(i - 3)), 3, i), wood, 3, 2);
        }
    }
}
