namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>The first land from above. Its road is a vein of sap: bright as far as the hero has come, dark beyond.</summary>
internal static class WorldMap
{
    const int Next = 12;

    static readonly SKPoint[] Stones =
    [
        new(176, 452), new(222, 532), new(314, 578), new(416, 566), new(516, 594), new(618, 578), new(722, 598), new(826, 578), new(928, 588), new(1024, 550),
        new(1096, 486), new(1112, 398), new(1036, 324), new(952, 292), new(852, 268), new(750, 254), new(648, 262), new(548, 284), new(466, 340), new(612, 436),
    ];

    static readonly int[] Stars = [3, 3, 2, 3, 3, 3, 2, 3, 3, 1, 2];

    static readonly Tone AwakeLeaves = new(new(0xffe3d878), new(0xff7aa85e), new(0xff38665c));
    static readonly Tone AsleepLeaves = new(new(0xff8f7ab0), new(0xff52467c), new(0xff2a2150));
    static readonly Tone Bark = new(new(0xffb8808c), new(0xff5a3c64), new(0xff271a48));

    /// <summary>Places that trees leave free: x, y, half width, half height.</summary>
    static readonly (float X, float Y, float Rx, float Ry)[] Clearings =
        [(612, 420, 150, 92), (322, 500, 112, 60), (868, 452, 128, 56), (882, 530, 40, 70), (700, 500, 54, 34), (268, 366, 84, 40), (180, 400, 50, 50),
            (734, 366, 66, 36), (968, 520, 56, 30), (420, 226, 66, 34)];

    /// <summary>How awake the land is at a place: fully beside the stones that are won, not at all far from them.</summary>
    static float Awake(float x, float y)
    {
        float best = 0;
        for (int i = 0; i < Next; i++) best = MathF.Max(best, 1 - SKPoint.Distance(Stones[i], new(x, y)) / 200);
        return Noise.Step(.08f, .6f, best);
    }

    static Tone Between(Tone asleep, Tone awake, float a) => new(asleep.Light.Mix(awake.Light, a), asleep.Base.Mix(awake.Base, a),
        asleep.Shade.Mix(awake.Shade, a));

    public static void Draw(SKCanvas c)
    {
        var light = new Lighting { Air = new SKColor(0xff6f4f8e), Rim = new SKColor(0xffffa06a), RimPower = .55f };
        Sky(c, light);
        Vines(c, light);
        Underside(c, light);
        Meadow(c);
        Water(c);
        Road(c);
        Growth(c, light);
        Slumber(c);
        Picture.Bloom(c, .66f, .35f);
        Picture.Vignette(c, 640, 400, 850, .7f);
        foreach (int i in Enumerable.Range(0, Stones.Length).OrderBy(i => Stones[i].Y))
            if (i == Next - 1) NextStone(c);
            else if (i == Stones.Length - 1) BossStone(c, light);
            else Stone(c, i);
        Tabs(c, light);
        Titles(c);
    }

    static void Sky(SKCanvas c, Lighting light)
    {
        c.Wash(0, 720, new(0xff1b1233), new(0xff3d2a63), new(0xff7a4c86), new(0xffc8707c), new(0xfff09a72));
        for (int i = 0; i < 70; i++)
            c.Fill(Shape.Circle(Noise.Hash(i, 1, 5) * 1280, Noise.Hash(i, 2, 5) * 400, .6f + Noise.Hash(i, 3, 5)), Hue.Sap.Fade(.5f));
        for (int i = 0; i < 9; i++)
        {
            float x = Noise.Hash(i, 1, 8) * 1280, y = 520 + Noise.Hash(i, 2, 8) * 190, w = 130 + Noise.Hash(i, 3, 8) * 200;
            c.Soft(Shape.Round(x - w, y, x - w, y, x, y - 14, x + w, y, x + w, y, x, y + 7), new SKColor(0xffffb48a).Fade(.4f), 5);
        }
    }

    /// <summary>The land hangs from the great tree like all others.</summary>
    static void Vines(SKCanvas c, Lighting light)
    {
        foreach (int side in (int[])[-1, 1])
        {
            float X(float fromMiddle) => 640 + side * fromMiddle;
            new Limb(X(660), -30, 36, X(618), 120, 30, X(560), 230, 26, X(500), 330, 40).Paint(c, Bark, light, 3, .45f, 4 + side);
            new Limb(X(600), -30, 18, X(632), 110, 16, X(586), 220, 15, X(530), 340, 24).Paint(c, Bark, light, 3, .45f, 7 + side);
            for (int i = 0; i < 9; i++)
                Foliage.Leaf(c, X(634 - i * i * .9f), 84 + i * 19, 26, 90 + (i % 2 == 0 ? 62 : -62), i % 3 == 0 ? AsleepLeaves.Light : AsleepLeaves.Base);
        }
    }

    static SKPath Rim(float grow = 0)
    {
        var p = new SKPoint[36];
        for (int i = 0; i < 36; i++)
        {
            float a = i * MathF.Tau / 36, cos = MathF.Cos(a), sin = MathF.Sin(a), r = 1 + .05f * (Noise.At(i * .5f, 1, 4, 18) - .5f) * 2;
            float boxy = 1 / MathF.Pow(MathF.Pow(MathF.Abs(cos), 2.6f) + MathF.Pow(MathF.Abs(sin), 2.6f), 1 / 2.6f);
            p[i] = new(640 + cos * (586 + grow) * r * boxy, 412 + sin * (232 + grow) * r * boxy);
        }
        return Shape.Through(true, p);
    }

    static void Underside(SKCanvas c, Lighting light)
    {
        for (int i = 0; i < 34; i++)
        {
            float s = (i - 16.5f) / 16.5f, x = 640 + s * 548, foot = 618 - 30 * s * s - 130 * MathF.Pow(s, 8),
                deep = 118 - 60 * s * s + 70 * Noise.Hash(i, 1, 3);
            new Limb(x, foot - 20, 74 - 34 * MathF.Pow(s, 8), x - s * 22, foot + deep * .45f, 50, x - s * 64 + 24 * (Noise.Hash(i, 2, 3) - .5f), foot + deep, 7)
                .Paint(c, Bark, light, 3, .5f, i);
        }
    }

    static void Meadow(SKCanvas c)
    {
        SKPath top = Rim();
        c.Stroke(top, Hue.Line, 7);
        c.Fill(top, new SKColor(0xff5f5482));
        c.Inside(top, () =>
        {
            for (int gy = 0; gy < 22; gy++)
                for (int gx = 0; gx < 42; gx++)
                {
                    float x = gx * 31 + 18 * Noise.Hash(gx, gy, 1), y = 160 + gy * 24 + 14 * Noise.Hash(gx, gy, 2), a = Awake(x, y),
                        n = Noise.At(gx * .33f, gy * .45f, 9);
                    SKColor asleep = new SKColor(0xff463a6c).Mix(new(0xff6a5a92), n), awake = new SKColor(0xff5a8e62).Mix(new(0xffc4c46c), n);
                    c.Soft(Shape.Pebble(x, y, 38, 18, gx + gy * 40), asleep.Mix(awake, a).Fade(.8f), 5);
                }
            for (int i = 0; i < 420; i++)
            {
                float x = 1280 * Noise.Hash(i, 1, 31), y = 190 + 450 * Noise.Hash(i, 2, 31);
                Foliage.Grass(c, x, y, 8 + 5 * Noise.Hash(i, 3, 31), 3, Between(AsleepLeaves, AwakeLeaves, Awake(x, y)), i);
            }
        });
        Fringe(c, top);
    }

    /// <summary>Grass hangs over the front edge.</summary>
    static void Fringe(SKCanvas c, SKPath rim)
    {
        using var measure = new SKPathMeasure(rim);
        for (int pass = 0; pass < 2; pass++)
            for (float d = 0; d < measure.Length; d += 7)
            {
                if (!measure.GetPosition(d, out SKPoint p)) continue;
                float front = (p.Y - 430) / 190, n = Noise.Hash((int)d, 1, 1);
                if (front < 0) continue;
                Tone t = Between(AsleepLeaves, AwakeLeaves, Awake(p.X, p.Y));
                float turn = 90 - (p.X - 640) / 586 * 52 * (1.3f - front) + 40 * (n - .5f), size = (14 + 18 * n) * (.5f + .5f * MathF.Min(1, front * 2));
                if (pass == 0) Foliage.Leaf(c, p.X, p.Y - 6, size + 6, turn, Hue.Line);
                else Foliage.Leaf(c, p.X, p.Y - 5, size, turn, n > .8f ? t.Light.Mix(t.Base, .45f) : n > .35f ? t.Base : t.Base.Mix(t.Shade, .6f));
            }
    }

    /// <summary>A pond in the middle of the wood; its brook leaves the land as a waterfall.</summary>
    static void Water(SKCanvas c)
    {
        SKPath pond = Shape.Round(770, 452, 800, 424, 868, 418, 940, 430, 966, 456, 930, 482, 868, 490, 800, 482);
        SKPath brook = Shape.Round(852, 480, 852, 480, 900, 480, 900, 480, 894, 524, 908, 570, 900, 640, 900, 640, 852, 640, 852, 640, 858, 574, 846, 524);
        SKPath water = Shape.Join(pond, brook);
        c.Stroke(water, new SKColor(0xff3a4a6a), 11);
        c.Stroke(water.Moved(0, -2), new SKColor(0xffa8b878), 5);
        c.Fill(water, Brush.Down(418, 640, new(0xff9be4f5), new(0xff4f9ad8), new(0xff3f78c0)));
        c.Inside(water, () =>
        {
            for (int i = 0; i < 15; i++)
            {
                float x = 790 + 160 * Noise.Hash(i, 1, 6), y = 432 + 46 * Noise.Hash(i, 2, 6), l = 12 + 22 * Noise.Hash(i, 3, 6);
                c.Stroke(Shape.Open(x - l, y, x, y - 2, x + l, y), SKColors.White.Fade(.4f), 2);
            }
            for (int i = 0; i < 4; i++) c.Stroke(Shape.Open(864 + i * 9, 500, 862 + i * 9, 560, 866 + i * 9, 640), SKColors.White.Fade(.35f), 2);
        });
        SKPath fall = Shape.Round(850, 634, 850, 634, 902, 634, 902, 634, 908, 680, 904, 740, 846, 740, 844, 680);
        c.Fill(fall, Brush.Down(630, 730, new(0xffd8f5ff), new(0xff6fc0ee), new SKColor(0xff5fa0e0).Fade(.55f)));
        for (int i = 0; i < 5; i++) c.Stroke(Shape.Open(856 + i * 10, 636, 855 + i * 10, 680, 852 + i * 12, 730), SKColors.White.Fade(.55f), 3);
        c.Mist(876, 636, 40, 9, SKColors.White, .8f);
    }

    static void Road(SKCanvas c)
    {
        SKPath all = Shape.Through(false, Stones), won = Shape.Through(false, Stones[..Next]);
        c.Stroke(all.Moved(0, 4), Hue.Night.Fade(.5f), 24);
        c.Stroke(all, new SKColor(0xff2f2450), 20);
        c.Stroke(all, new SKColor(0xff5a4a84), 12);
        c.Stroke(all.Moved(0, -2), new SKColor(0xff7a68a8).Fade(.5f), 4);
        c.Haze(won, Hue.Amber.Fade(.75f), 34, 11);
        c.Stroke(won, new SKColor(0xff7f3430), 20);
        c.Stroke(won, new SKColor(0xfff5923a), 13);
        c.Stroke(won.Moved(0, -1), new SKColor(0xffffe38f), 5.5f);
    }

    static void Growth(SKCanvas c, Lighting light)
    {
        var things = new List<(float Y, Action Paint)>();
        void Add(float y, Action paint) => things.Add((y, paint));

        foreach (SKPoint p in Woods())
            Add(p.Y, () =>
            {
                float size = 58 + 24 * Noise.Hash((int)p.X, 3, 3);
                c.Shadow(p.X + 5, p.Y + 1, size * .36f, size * .1f, .45f);
                Props.Tree(c, p.X, p.Y, size, Between(AsleepLeaves, AwakeLeaves, Awake(p.X, p.Y)), light, (int)p.X, .2f * (1 - (p.Y - 180) / 440));
            });
        foreach (var (x, y, s) in ((float, float, float)[])[(276, 490, 56), (332, 476, 50), (370, 512, 62), (180, 396, 50)])
            Add(y, () => { c.Shadow(x, y, s * .5f, s * .1f, .5f); Props.Hut(c, x, y, s, true, (int)x); });
        var cap = new Tone(new(0xffb0f4ff), new(0xff4aa6d4), new(0xff35508a));
        foreach (var (x, y, s) in ((float, float, float)[])[(684, 502, 44), (716, 512, 30), (664, 516, 24), (1176, 470, 30), (1160, 484, 20)])
            Add(y, () => Props.Mushroom(c, x, y, s, cap, true, (x % 3 - 1) * .1f));
        foreach (var (x, y, s) in ((float, float, float)[])[(356, 362, 50), (800, 344, 40), (1010, 420, 46), (244, 470, 30)])
            Add(y, () => Props.Rock(c, x, y, s, s * .8f, Between(new(new(0xff9a8cc0), new(0xff5f5288), new(0xff332a58)),
                new(new(0xffe8cfc0), new(0xffa08a98), new(0xff5a4870)), Awake(x, y)), (int)x, 2.4f));
        foreach (var (x, y, s) in ((float, float, float)[])[(262, 372, 62), (734, 372, 54), (968, 526, 44), (420, 232, 56)])
            Add(y, () => RootArch(c, light, x, y, s));
        Add(560, () => Bridge(c));
        foreach (var (_, paint) in things.OrderBy(t => t.Y)) paint();
    }

    /// <summary>Mist lies where the hero has not been: it calms the wood there and leaves the eye to the bright half.</summary>
    static void Slumber(SKCanvas c)
    {
        foreach (var (x, y, rx) in ((float, float, float)[])[(400, 236, 190), (640, 196, 230), (880, 216, 200), (420, 312, 150), (590, 336, 150),
            (790, 346, 170)])
            c.Mist(x, y, rx, rx * .26f, new(0xff8672bc), .42f);
    }

    static List<SKPoint> Woods()
    {
        SKPath inside = Rim(-30);
        using var measure = new SKPathMeasure(Shape.Through(false, Stones));
        var road = new List<SKPoint>();
        for (float d = 0; d < measure.Length; d += 12) if (measure.GetPosition(d, out SKPoint p)) road.Add(p);
        var spots = new List<SKPoint>();
        for (int i = 0; i < 2600 && spots.Count < 190; i++)
        {
            var p = new SKPoint(40 + 1200 * Noise.Hash(i, 1, 77), 186 + 440 * Noise.Hash(i, 2, 77));
            bool free = inside.Contains(p.X, p.Y)
                && !road.Any(q => MathF.Abs(q.X - p.X) < 44 && p.Y > q.Y - 30 && p.Y < q.Y + 78)
                && !spots.Any(q => MathF.Abs(q.X - p.X) < 34 && MathF.Abs(q.Y - p.Y) < 20)
                && !Clearings.Any(k => MathF.Pow((p.X - k.X) / k.Rx, 2) + MathF.Pow((p.Y - k.Y) / k.Ry, 2) < 1);
            if (free) spots.Add(p);
        }
        return spots;
    }

    /// <summary>Roots of the great tree break through the turf and dive again.</summary>
    static void RootArch(SKCanvas c, Lighting light, float x, float y, float s)
    {
        c.Shadow(x, y, s * 1.1f, s * .14f, .4f);
        Tone green = Between(AsleepLeaves, AwakeLeaves, Awake(x, y));
        var arch = new Limb(x - s, y + 2, s * .5f, x - s * .66f, y - s * .7f, s * .34f, x + s * .1f, y - s * 1.12f, s * .3f, x + s * .74f, y - s * .6f,
            s * .32f, x + s * .96f, y + 4, s * .46f);
        new Limb(x - s * .3f, y - s * .96f, s * .18f, x - s * .5f, y - s * 1.34f, s * .1f, x - s * .36f, y - s * 1.6f, s * .02f)
            .Paint(c, Bark, light, 2.4f, .5f, (int)x);
        arch.Paint(c, Bark, light, 3, .5f, (int)x);
        foreach (float t in (float[])[.36f, .5f, .64f])
        {
            SKPoint p = arch.At(t, .5f);
            Foliage.Clump(c, p.X, p.Y, s * .26f, s * .13f, 6, green, light, (int)(t * 50), 0, 1.4f);
        }
        foreach (int side in (int[])[-1, 1])
            for (int i = -1; i <= 1; i++) Foliage.Grass(c, x + side * s * .98f + i * s * .2f, y + 7, s * .32f, 5, green, i + 4);
    }

    static void Bridge(SKCanvas c)
    {
        var wood = new Tone(new(0xfff0b880), new(0xffa8685a), new(0xff5a344c));
        for (int i = 0; i < 7; i++)
            c.Body(Shape.Board(new(836 + i * 12, 562 + 2 * MathF.Abs(i - 3), 847 + i * 12, 602 + 2 * MathF.Abs(i - 3)), 3, i), wood, 3, 2);
    }

    // ---- Stones ----

    static readonly Tone WonStone = new(new(0xfffff3d2), new(0xffe6bd94), new(0xff935f6a));
    static readonly Tone DarkStone = new(new(0xff9c8cbc), new(0xff685a8c), new(0xff3a2d5e));

    static void Stone(SKCanvas c, int i)
    {
        SKPoint p = Stones[i];
        bool won = i < Next - 1;
        Slab(c, p.X, p.Y, won ? 30 : 27, won ? WonStone : DarkStone, i);
        c.Write($"{i + 1}", p.X, p.Y + (won ? 7 : 6), won ? 22 : 20, won ? Hue.Ink : new SKColor(0xffc4b4e0), .5f, won ? null : new SKColor(0xff3a2d5c));
        if (won)
            for (int s = 0; s < 3; s++)
                Icons.Draw(c, s < Stars[i] ? Icons.GoldStar : Icons.EmptyStar, p.X + (s - 1) * 19, p.Y + 28 + (s == 1 ? 5 : 0), s == 1 ? 22 : 18, (s - 1) * 12);
        else Icons.Draw(c, Icons.Lock, p.X + 20, p.Y + 13, 21);
    }

    static void Slab(SKCanvas c, float x, float y, float r, Tone t, int seed, float flat = .72f)
    {
        c.Shadow(x + 2, y + r * .66f, r * 1.2f, r * .4f, .6f);
        SKPath foot = Shape.Pebble(x, y + r * flat * .44f, r, r * flat, seed, .05f), top = Shape.Pebble(x, y, r, r * flat, seed, .05f);
        c.Stroke(foot, Hue.Line, 6);
        c.Stroke(top, Hue.Line, 6);
        c.Fill(foot, t.Shade, t.Shade.Mix(Hue.Line, .4f));
        c.Body(top, t, r * .15f, 0, Hue.Amber);
        c.Stroke(top.With(SKMatrix.CreateScale(.78f, .76f, x, y)), t.Shade.Fade(.4f), 1.6f);
    }

    /// <summary>The one bright spot of the screen: a stone full of light with the hero on it.</summary>
    static void NextStone(SKCanvas c)
    {
        SKPoint p = Stones[Next - 1];
        c.Beam(Shape.Poly(p.X - 56, p.Y - 260, p.X + 56, p.Y - 260, p.X + 38, p.Y, p.X - 38, p.Y), Hue.Sap.Fade(0), Hue.Sap.Fade(.5f));
        c.Glow(p.X, p.Y - 10, 210, Hue.Amber, 1);
        for (int i = 0; i < 2; i++) c.Stroke(Shape.Oval(p.X, p.Y + 4, 50 + i * 13, 35 + i * 9), Hue.Sap.Fade(.75f - i * .4f), 3 - i);
        Slab(c, p.X, p.Y, 40, new(new(0xfffffbe0), new(0xffffc860), new(0xffc8602f)), 3);
        c.Shadow(p.X, p.Y - 2, 20, 5, .5f);
        Figures.At(c, p.X, p.Y, 92, Figures.Hero);
        Widgets.Flag(c, p.X, p.Y + 22, $"Stage {Next}", 18, Figures.Scarf);
    }

    /// <summary>The last stone wears the face of what waits there, in a nest of thorns.</summary>
    static void BossStone(SKCanvas c, Lighting light)
    {
        SKPoint p = Stones[^1];
        var thorn = new Tone(new(0xff8a6a9c), new(0xff46325f), new(0xff21173c));
        c.Shadow(p.X, p.Y + 34, 110, 26, .6f);
        foreach (var (reach, lift, tip) in ((float, float, float)[])[(-112, 30, -70), (112, 34, -66), (-84, 46, -20), (88, 48, -16)])
            new Limb(p.X + reach * .1f, p.Y + lift, 22, p.X + reach * .7f, p.Y + lift - 4, 20, p.X + reach * 1.02f, p.Y + lift + tip * .5f, 13,
                p.X + reach * .84f, p.Y + lift + tip, 2).Paint(c, thorn, light, 3, .5f, (int)lift);
        Slab(c, p.X, p.Y + 30, 76, DarkStone, 4, .5f);
        c.At(p.X, p.Y - 12, .9f, () => Mask(c, light), tint: new SKColor(0xffc0b0d4));
        Widgets.Flag(c, p.X, p.Y + 50, "20", 22, new(new(0xffa88ad0), new(0xff654c90), new(0xff352560)));
        Icons.Draw(c, Icons.Lock, p.X + 50, p.Y + 54, 28);
    }

    static void Mask(SKCanvas c, Lighting light)
    {
        var bone = new Tone(new(0xffeadcee), new(0xffa892c0), new(0xff5a4884));
        foreach (int side in (int[])[-1, 1])
            new Limb(side * 26, -44, 27, side * 60, -58, 21, side * 72, -92, 13, side * 54, -118, 3).Paint(c, bone, light, 3.5f, .4f, 5);
        SKPath mask = Shape.Round(-48, -56, -56, -26, -46, 0, -28, 14, -28, 14, -12, 34, 0, 38, 12, 34, 28, 14, 28, 14, 46, 0, 56, -26, 48, -56, 0, -74);
        c.Body(mask, new(new(0xffb48ad0), new(0xff66468e), new(0xff2f1f52)), 11, 4, Hue.Ember);
        c.Body(Shape.Round(0, -70, 0, -70, 11, -46, 0, -26, 0, -26, -11, -46), new(Hue.Sap, Hue.Ember, new(0xff8f2a45)), 4, 3);
        foreach (int side in (int[])[-1, 1])
        {
            c.Glow(side * 23, -24, 44, Hue.Ember, .9f);
            c.Body(Shape.Round(side * 9, -18, side * 9, -18, side * 22, -36, side * 42, -40, side * 42, -40, side * 38, -20, side * 22, -12),
                new(Hue.Sap, Hue.Amber, Hue.Ember), 3, 3.5f);
            c.Fill(Shape.Oval(side * 23, -24, 3, 7), Hue.Line);
            c.Body(Shape.Poly(side * 8, 8, side * 19, 5, side * 15, 23), bone, 2, 2.5f);
        }
        c.Stroke(Shape.Open(-24, 6, -10, 9, 0, 7, 10, 9, 24, 6), Hue.Line, 4);
    }

    // ---- Tabs ----

    static readonly SKColor[] Cloth =
        [new(0xff5f9a64), new(0xffc99a4a), new(0xff5f74b8), new(0xffb0504a), new(0xff3f88b0), new(0xff7f94cc), new(0xffa87a6a), new(0xff4f9a8c),
            new(0xffc98a3a)];

    static void Tabs(SKCanvas c, Lighting light)
    {
        for (int i = 8; i >= 0; i--) Banner(c, light, i, 166 + i * 107, i == 0);
        var rod = new Limb(96, 15, 17, 400, 11, 15, 760, 14, 16, 1092, 12, 17);
        rod.Paint(c, Bark, light, 3, .5f, 3);
        foreach (float x in (float[])[96, 1092]) c.Body(Shape.Circle(x, 13, 12), Ui.Brass, 5, 3.5f, Hue.Sap);
    }

    /// <summary>A cloth banner with the land's own picture. Lands still out of reach are faded and locked.</summary>
    static void Banner(SKCanvas c, Lighting light, int land, float x, bool open)
    {
        float half = open ? 54 : 44, foot = open ? 118 : 88;
        Tone t = Tone.Of(open ? Cloth[land] : Cloth[land].Mix(new(0xff3f2f62), .72f));
        SKPath cloth = Shape.Round(x - half, 10, x - half, 10, x + half, 10, x + half, 10, x + half + 1, foot, x + half + 1, foot, x, foot + 20, x, foot + 20,
            x - half - 1, foot, x - half - 1, foot);
        c.Soft(cloth.Moved(0, 5), Hue.Night.Fade(.55f), 6);
        c.Body(cloth, t, 6, 3, Hue.Sap, open ? .9f : .3f);
        c.Inside(cloth, () =>
        {
            c.Stroke(Shape.Open(x - half - 2, foot - 8, x - half - 2, foot - 8, x, foot + 11, x, foot + 11, x + half + 2, foot - 8),
                open ? Hue.Amber : t.Light.Fade(.6f), 3.5f);
            for (int i = 0; i < 3; i++)
                c.Soft(Shape.Poly(x - half * .5f + i * half * .5f, 10, x - half * .5f + i * half * .5f + 7, 10, x - half * .5f + i * half * .55f + 4, foot),
                    t.Shade.Fade(.4f), 3);
        });
        c.At(x, open ? 68 : 55, 1, () => HangingLand.Draw(c, land, 0, 0, open ? 78 : 60, light, 0, open), tint: open ? null : new SKColor(0xff8f84b0));
        if (!open) Icons.Draw(c, Icons.Lock, x + 30, foot - 4, 23);
    }

    static void Titles(SKCanvas c)
    {
        Widgets.Medallion(c, 44, 46, 30, Icons.Back, 1.2f);
        Widgets.Counter(c, Ui.Box(1142, 28, 118, 35), Icons.GoldStar, $"{Stars.Sum()} / {Stones.Length * 3}");
        c.Write("Root forest", 34, 690, 36, Hue.Parchment, 0, Hue.Line, true);
        c.Write("Land 1", 36, 652, 19, Hue.Amber, 0, Hue.Line);
    }
}
