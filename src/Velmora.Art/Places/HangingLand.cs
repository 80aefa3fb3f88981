namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The nine lands as they hang in the tree, each known by one shape on its back.</summary>
internal static class HangingLand
{
    /// <summary>Where and how a land is painted. The meadow is centred on 0, 0 and reaches 100 to either side.</summary>
    private readonly record struct Site(SKCanvas C, int Land, float Line, Lighting Light, float Air, bool Awake)
    {
        public SKColor In(SKColor c) => c.Mix(Light.Air, Air);
        public Tone In(Tone t) => t.Toward(Light.Air, Air);
        public void Body(SKPath p, Tone t, float depth, SKColor? rim = null) => C.Body(p, In(t), depth, Line, rim ?? SKColors.Empty);
        public float Chance(int i, int salt) => Noise.Hash(i, Land, salt);
    }

    private static readonly (SKColor Turf, Action<Site> Feature)[] Lands =
    [
        (new(0xff7fa05f), RootForest), (new(0xffb3b85c), Meadow), (new(0xff7a6f9a), Mines),
        (new(0xff6f5468), FireMountain), (new(0xff5f93a8), Lakes), (new(0xffb9c6e6), Frost),
        (new(0xffd0a878), GoldenHall), (new(0xff7f84b4), Graves), (new(0xff8fb35c), Garden),
    ];

    private static readonly Tone Roots = new(new(0xffb07d9c), new(0xff573b70), new(0xff271a48));
    private static readonly Tone Marble = new(new(0xfffff4dc), new(0xffdcb8a0), new(0xff83607f));
    private static readonly Tone Ash = new(new(0xffa8707c), new(0xff5c4264), new(0xff2d1f44));

    /// <summary>Paints a land whose meadow is centred on x, y. Awake lands have light in their windows.</summary>
    public static void Draw(SKCanvas c, int land, float x, float y, float width, Lighting light, float air, bool awake) =>
        c.At(x, y, width / 200, () =>
        {
            var site = new Site(c, land, MathF.Max(160 / width, 2.7f), light, air, awake);
            var turf = site.In(Tone.Of(Lands[land].Turf.Mix(Hue.Dusk, awake ? .05f : .32f)));
            Underside(site);
            Top(site, turf);
            Lands[land].Feature(site);
        });

    /// <summary>A fist of roots that still holds its clod of earth.</summary>
    private static void Underside(Site s)
    {
        for (var i = 0; i < 7; i++)
        {
            float at = (s.Chance(i, 2) - .5f) * 130, deep = 100 + 70 * s.Chance(i, 5), swing = 16 * MathF.Sin(i * 1.9f + s.Land);
            new Limb(at, 20, 7, at * .7f - swing, deep * .55f, 5, at * .5f, deep * .82f, 3, at * .5f + swing, deep, .4f)
                .Paint(s.C, Roots, s.Light, s.Line * .55f, .2f, i, s.Air);
        }
        (float At, float Wide, float Deep)[] roots =
            [(-74, 50, 50), (78, 50, 46), (-46, 52, 82), (50, 54, 74), (-14, 56, 122), (20, 50, 100)];
        for (var i = 0; i < roots.Length; i++)
        {
            var (at, wide, deep) = roots[i];
            deep *= .85f + .3f * s.Chance(i, 4);
            var tip = at * .42f + (s.Chance(i, 6) - .5f) * 22;
            new Limb(at, 4, wide, at * .86f, deep * .4f, wide * .72f, tip, deep * .8f, wide * .24f, tip + 5, deep, 3)
                .Paint(s.C, Roots, s.Light, s.Line, .5f, s.Land * 10 + i, s.Air);
        }
    }

    private static void Top(Site s, Tone turf)
    {
        var top = Shape.Round(-100, 0, -70, -14, 0, -20, 70, -14, 100, 0, 70, 13, 0, 18, -70, 13);
        s.C.Stroke(top, s.In(Hue.Line), s.Line * 2);
        s.C.Fill(top, turf.Light, turf.Base);
        for (var pass = 0; pass < 2; pass++)
        {
            for (var i = 0; i <= 34; i++)
            {
                float a = MathF.PI * i / 34, x = MathF.Cos(a) * 99, y = MathF.Sin(a) * 16 - 5, size = 13 + 10 * s.Chance(i, 8);
                var turn = 90 - 38 * MathF.Cos(a) + 30 * (s.Chance(i, 9) - .5f);
                if (pass == 0)
                {
                    Foliage.Leaf(s.C, x, y - s.Line, size + s.Line * 2.4f, turn, s.In(Hue.Line));
                }
                else
                {
                    Foliage.Leaf(
                        s.C, x, y, size, turn, s.Chance(i, 3) switch { > .66f => turf.Light, > .3f => turf.Base, _ => turf.Shade });
                }
            }
        }

        s.C.Mist(-20, -2, 70, 10, turf.Light.Mix(Hue.Sap, .4f), .5f);
    }

    private static void RootForest(Site s)
    {
        var leaves = new Tone(new(0xffd0d878), new(0xff5f9064), new(0xff2b4a58));
        Props.Tree(s.C, -56, -2, 86, leaves, s.Light, 11, s.Air);
        Props.Tree(s.C, 60, -3, 72, leaves, s.Light, 21, s.Air);
        Props.Tree(s.C, 30, -8, 50, leaves, s.Light, 25, s.Air);
        Props.Hut(s.C, -4, 7, 62, s.Awake);
        Props.Mushroom(s.C, 42, 10, 20, Tone.Scarf, false, .1f);
        Props.Mushroom(s.C, -44, 11, 15, Tone.Scarf, false, -.1f);
    }

    /// <summary>The mill is painted in daylight colours; a tint puts it to sleep with its land.</summary>
    private static void Meadow(Site s) => s.C.At(0, 6, 1, () =>
    {
        foreach (var x in (float[])[-66, -42, 45, 70])
        {
            Props.Sheaf(s.C, x, 0, 22);
        }

        Props.Windmill(s.C, 0, 1, 118, s.Awake);
    }, tint: s.Awake ? null : new SKColor(0xffc8a4bc));

    private static void Mines(Site s)
    {
        Props.Rock(s.C, -26, 6, 105, 74, s.In(Props.Stone), 4, s.Line);
        s.C.Fill(Shape.Board(new(-42, -34, -10, 6), 12), s.In(Hue.Line));
        Props.Window(s.C, -26, 4, 16, 22, true);
        Props.Crystal(s.C, 34, 5, 25, 92, .1f, s.In(new SKColor(0xff6fb4f0)));
        Props.Crystal(s.C, 12, 8, 20, 50, -.16f, s.In(new SKColor(0xffa884f5)));
        Props.Crystal(s.C, 60, 7, 16, 44, .28f, s.In(new SKColor(0xff69d7f0)));
    }

    private static void FireMountain(Site s)
    {
        s.C.Glow(0, -90, 110, Hue.Ember, .7f);
        foreach (var (x, y, r) in ((float, float, float)[])[(34, -134, 20), (14, -118, 17), (-2, -102, 12)])
        {
            s.C.Body(Shape.Pebble(x, y, r, r * .8f, (int)r), s.In(new Tone(new(0xffffa070), new(0xff7a5070), new(0xff4a3560))), 6, 0);
        }

        var cone = Shape.Round(-76, 6, -76, 6, -40, -30, -20, -84, -20, -84, 0, -78, 18, -86, 18, -86, 40, -34, 76, 6, 76, 6, 0, 12);
        s.Body(cone, Ash, 13, Hue.Ember);
        s.C.Inside(cone, () =>
        {
            foreach (var way in (float[][])[[-3, -84, 3, -56, 9, -30, 11, 12], [9, -84, 19, -56, 29, -30, 36, -30],
                [-12, -84, -21, -56, -29, -30, -36, -26]])
            {
                s.C.Stroke(Shape.Open(way), new SKColor(0xff8f2a35), 10);
                s.C.Stroke(Shape.Open(way), Hue.Ember, 6.5f);
                s.C.Stroke(Shape.Open(way), Hue.Sap, 2.2f);
            }
            s.C.Fill(Shape.Oval(0, -86, 20, 7), Hue.Amber);
        });
        Props.Rock(s.C, -60, 11, 26, 18, s.In(Ash), 3, s.Line);
    }

    private static void Lakes(Site s)
    {
        s.C.Fill(Shape.Oval(8, 1, 72, 12), s.In(new SKColor(0xffb8ecff)), s.In(new SKColor(0xff4a9ad8)));
        var fall = Shape.Round(16, 10, 16, 10, 50, 9, 50, 9, 55, 80, 50, 170, 30, 170, 22, 80);
        s.C.Fill(fall, Brush.Down(0, 170, s.In(new SKColor(0xffe6f8ff)), s.In(new SKColor(0xff7fd0f5)).Fade(.8f), Hue.Sky.Fade(0)));
        s.C.Fill(Shape.Round(24, 10, 30, 10, 33, 70, 30, 120, 26, 70), SKColors.White.Fade(.5f));
        var pine = s.In(new Tone(new(0xffa0dcc8), new(0xff4a8494), new(0xff2a4470)));
        Props.Pine(s.C, -62, 0, 82, pine, s.Line);
        Props.Pine(s.C, -36, -6, 62, pine, s.Line);
        Props.Pine(s.C, 72, -2, 54, pine, s.Line);
    }

    private static void Frost(Site s)
    {
        foreach (var (x, half, h) in ((float, float, float)[])[(46, 26, 78), (-46, 28, 66), (-2, 32, 125), (74, 16, 40), (-76, 16, 34)])
        {
            var tooth = Shape.Poly(x - half, 5, x - half * .5f, 5 - h * .55f, x, 5 - h, x + half * .55f, 5 - h * .5f, x + half, 5);
            var litFace = Shape.Poly(x - half, 5, x - half * .5f, 5 - h * .55f, x, 5 - h, x + half * .08f, 5 - h * .5f, x - half * .12f, 5);
            s.C.Stroke(tooth, s.In(Hue.Line), s.Line * 2);
            s.C.Fill(tooth, s.In(new SKColor(0xff8f9ce0)), s.In(new SKColor(0xff5f62b0)));
            s.C.Fill(litFace, s.In(new SKColor(0xfff2f8ff)), s.In(new SKColor(0xffa9b8ee)));
        }
    }

    /// <summary>A golden dome, and the bridge of light that leads to it.</summary>
    private static void GoldenHall(Site s)
    {
        s.C.Inside(Shape.Board(new(-110, -70, 20, 6), 0), () =>
        {
            s.C.Stroke(Bow(2.5f), s.In(Hue.Line), 27 + (s.Line * 2));
            for (var i = 0; i < HallsPlan.Light.Length; i++)
            {
                s.C.Stroke(Bow(i), s.In(new SKColor(HallsPlan.Light[i])), 5);
            }
        });
        s.C.Glow(32, -60, 100, Hue.Sap, s.Awake ? .5f : .2f);
        s.C.Fill(
            Shape.Board(new(-10, -36, 74, -4), 2), s.Awake ? new(0xffffe9a0) : new SKColor(0xff2a1d48),
            s.Awake ? new(0xffffb047) : new SKColor(0xff3a2d5e));
        foreach (var x in (float[])[-9, 18, 46, 73])
        {
            s.Body(Shape.Board(new(x - 6, -36, x + 6, -2), 2), Marble, 3.5f);
        }

        s.Body(Shape.Board(new(-24, -6, 88, 9), 4), Marble, 4);
        s.Body(
            Shape.Cut("-16,-40! -12,-62 6,-80 32,-86 58,-80 76,-62 80,-40!"), new(new(0xfffff2b0), new(0xfff0b04a), new(0xffa05a3c)), 10,
            Hue.Sap);
        s.Body(Shape.Board(new(-24, -46, 88, -33), 3), Marble, 4);
        s.Body(Shape.Circle(32, -89, 6.5f), Tone.Sap, 2.5f);

        static SKPath Bow(float i) =>
            Shape.Build(b => b.AddArc(new(-94 + (i * 4.5f), -52 + (i * 4.5f), 4 - (i * 4.5f), 60 - (i * 4.5f)), 180, 180));
    }

    /// <summary>A chapel with a steeple among its graves.</summary>
    private static void Graves(Site s)
    {
        Tone stone = new(new(0xfff4f0ff), new(0xffb8b2e0), new(0xff645e98)), roof = new(new(0xffac9ef0), new(0xff6458ac), new(0xff302a62));
        s.Body(Shape.Board(new(-22, -36, 50, 3), 3), stone, 6);
        s.Body(Shape.Poly(-26, -32, -16, -62, 42, -62, 60, -32), roof, 6);
        Props.Window(s.C, 8, -6, 11, 20, s.Awake);
        Props.Window(s.C, 32, -6, 11, 20, s.Awake);
        s.Body(Shape.Board(new(-56, -70, -16, 4), 3), stone, 6);
        s.Body(Shape.Poly(-64, -66, -36, -114, -8, -66), roof, 7);
        Props.Window(s.C, -36, -39, 16, 19, s.Awake);
        Props.Window(s.C, -36, 3, 16, 28, s.Awake);
        foreach (var (x, y, lean) in ((float, float, float)[])
            [(-80, 2, -8), (76, 0, 7), (-64, 13, 5), (-8, 17, -4), (22, 16, 6), (54, 13, -6)])
        {
            s.Body(Shape.Cut($"{x - 8},{y}! {x - 8},{y - 17} {x},{y - 25} {x + 8},{y - 17} {x + 8},{y}!").Turned(lean, x, y), stone, 3);
        }
    }

    /// <summary>Beds in full bloom around a tree whose apples shine.</summary>
    private static void Garden(Site s)
    {
        Tone leaves = new(new(0xfffff39a), new(0xffa8cc58), new(0xff4a8a62));
        s.C.Glow(0, -70, 120, Hue.Sap, s.Awake ? .5f : .2f);
        new Limb(-3, 4, 22, 2, -26, 14, 0, -62, 12).Paint(
            s.C, new(new(0xffe8b48a), new(0xff96625c), new(0xff44284c)), s.Light, s.Line, .4f, 7, s.Air);
        foreach (var (x, y) in ((float, float)[])[(-30, -66), (30, -66), (0, -88), (0, -60)])
        {
            Foliage.Clump(s.C, x, y, 30, 22, 9, leaves, s.Light, (int)x + 90, s.Air, 1.5f);
        }

        foreach (var (x, y) in ((float, float)[])[(-42, -62), (-20, -84), (-8, -56), (12, -98), (22, -72), (46, -58)])
        {
            s.C.Body(Shape.Circle(x, y, 7), s.In(Tone.Sap), 2.5f, 2);
        }

        foreach (var (x, y, half, bloom) in ((float, float, float, uint)[])
            [(-64, -2, 24, 0xff9a72d8), (64, -2, 24, 0xfff4e6c4), (-36, 12, 29, 0xffe8688c), (34, 13, 29, 0xff9a72d8)])
        {
            var bed = Shape.Cut(
                $"{x - half},{y}! {x - (half * .8f)},{y - 14} {x},{y - 21} {x + (half * .8f)},{y - 14} {x + half},{y}! {x},{y + 5}");
            SKColor petal = new(bloom);
            s.Body(bed, Tone.Of(petal), 5);
            s.C.Inside(bed, () =>
            {
                for (var i = 0; i < 16; i++)
                {
                    s.C.Dot(
                        x + (half * 2 * (s.Chance(i, (int)x) - .5f)), y - (20 * s.Chance(i, (int)x + 1)), 3,
                        s.In(petal.Mix(SKColors.White, .6f)));
                }
            });
        }
    }
}
