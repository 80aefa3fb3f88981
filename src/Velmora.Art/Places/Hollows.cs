namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Rooms inside the great tree. Far things are few, soft and cool; near things are dark and carry a warm edge.</summary>
internal static class Hollows
{
    private static readonly SKRect All = new(0, 0, 1280, 720);

    /// <summary>Where a hero stands and is looked at: a stump before an opening in the wall.</summary>
    public static void Wardrobe(SKCanvas c)
    {
        const float middle = 536;
        Hollow(c, middle, 296, 262, 276);
        Shaft(c, new(360, 0), new(640, 640), 330, .26f);
        Stump(c, middle, 592, 1.01f);
        Lantern(c, 410, 70, .74f);
        Mushrooms(c, 322, 694, .82f);
        Mushrooms(c, 752, 690, .72f);
        Motes(c, new(370, 110, 700, 560), 22, 4);
    }

    /// <summary>Where heroes rest before they set out: three stumps before a wide opening.</summary>
    public static void Nest(SKCanvas c)
    {
        Hollow(c, 640, 290, 560, 292, 2);
        Shaft(c, new(180, -40), new(330, 640), 260, .2f);
        Shaft(c, new(520, -40), new(640, 640), 300, .26f);
        Shaft(c, new(880, -40), new(960, 640), 260, .2f);
        foreach (var (x, y, size) in ((float, float, float)[])[(316, 566, .78f), (964, 566, .78f), (640, 586, .9f)])
        {
            Stump(c, x, y, size);
        }

        Lantern(c, 292, 128, .8f);
        Lantern(c, 1046, 128, .8f);
        Mushrooms(c, 128, 686, .9f);
        Mushrooms(c, 1148, 690, .8f);
        Motes(c, new(200, 90, 1080, 560), 40, 8);
    }

    /// <summary>The resting place from nearby, for one hero.</summary>
    public static void Cradle(SKCanvas c)
    {
        const float middle = 480;
        Hollow(c, middle, 292, 326, 274, 5);
        Shaft(c, new(260, -40), new(middle + 60, 640), 360, .28f);
        Stump(c, middle, 592, 1.12f);
        Lantern(c, 668, 120, .8f);
        Mushrooms(c, 190, 690, .95f);
        Mushrooms(c, 758, 694, .8f);
        Motes(c, new(180, 90, 700, 560), 30, 12);
    }

    /// <summary>Where things are made: an anvil, and light above it for the piece.</summary>
    public static void Forge(SKCanvas c)
    {
        const float middle = 636;
        Hollow(c, middle, 236, 236, 214, 4);
        Shaft(c, new(450, 0), new(700, 600), 360, .3f);
        Lantern(c, 424, 92, .74f);
        Stump(c, middle, 540, 1.12f);
        Anvil(c, middle, 522);
        c.Put(Arms.Hammer, Tone.Sap, middle + 78, 476, 74);
        c.Glow(middle, 300, 270, Hue.Ember, .5f);
        c.Glow(middle, 300, 170, Hue.Sap, .8f);
        c.Rays(middle, 300, 230, 14, Hue.Sap, .5f, .08f);
        c.Glow(middle, 470, 120, Hue.Ember, .8f);
        Motes(c, new(middle - 130, 180, middle + 130, 460), 34, 9);
    }

    /// <summary>A hollow in the great tree. Through its opening one sees lands hanging in the branches.</summary>
    public static void Hollow(SKCanvas c, float x, float y, float rx, float ry, int seed = 1)
    {
        // The wall is thick: a second, smaller hole behind the first leaves the cut wood between them to catch the evening.
        using var outer = Knothole(x, y, rx, ry);
        using var inner = Knothole(x - rx * .045f, y - ry * .035f, rx * .9f, ry * .92f);
        using var face = outer.Without(inner);
        using var wall = Shape.Build(b => b.AddRect(All.Inset(-30))).Without(outer);

        c.Inside(inner, () =>
        {
            Evening(c, x, y, rx, ry);
            c.Crescent(inner, 6, 10, Hue.Hex("2b1f5e").Fade(.7f), 12);
        });
        c.Inside(face, () =>
        {
            using (var cut = Ink.Slope(
                new(x - rx, y - ry), new(x + rx, y + ry), Hue.Hex("38224f"), Hue.Hex("5b3763"), Hue.Hex("d98a62"), Hue.Hex("ffc57a")))
            {
                c.DrawRect(All, cut);
            }

            using var ring = Ink.Pen(Hue.Hex("45264f").Fade(.55f), 2.4f);
            foreach (var t in (float[])[.925f, .955f, .98f])
            {
                c.DrawPath(Knothole(x - rx * (1 - t) * .45f, y - ry * (1 - t) * .4f, rx * t, ry * t), ring);
            }
        });
        c.Outline(inner, 3);
        c.Inside(wall, () =>
        {
            // Browner than the panels, or they would sink into it.
            using (var wood = Surface.Wood(Hue.Hex("5c3c66"), Hue.Hex("2e1b40"), seed, 2.1f, upright: true))
            {
                c.DrawRect(All, wood);
            }

            using (var warm = Ink.Pen(Hue.Hex("ff9f6b").Fade(.32f), 64, 20))
            {
                c.DrawPath(outer, warm);
            }

            using (var lip = Ink.Pen(Hue.Hex("d9a0b8").Fade(.55f), 9, 2))
            {
                c.DrawPath(outer, lip);
            }

            using var dusk = Ink.Pool(x, y, 860, Hue.Night.Fade(0), Hue.Night.Fade(.22f), Hue.Night.Fade(.55f), Hue.Night.Fade(.86f));
            c.DrawRect(All, dusk);
        });
        c.Outline(outer, 4);
        Ivy(c, x, y, rx, ry, seed);
    }

    private static SKPath Knothole(float x, float y, float rx, float ry)
    {
        float[] reach = [1, .97f, 1.03f, 1, .94f, 1.02f, 1, .95f, 1.04f, .98f, 1.01f, .96f, 1.03f, .97f];
        return Shape.Through(true, [.. reach.Select((r, i) => Around(x, y, rx * r, ry * r, i * MathF.Tau / reach.Length))]);
    }

    private static SKPoint Around(float x, float y, float rx, float ry, float angle) =>
        new(x + rx * MathF.Cos(angle), y + ry * MathF.Sin(angle));

    private static void Evening(SKCanvas c, float x, float y, float rx, float ry)
    {
        var r = new SKRect(x - rx, y - ry, x + rx, y + ry);
        using (var sky = Ink.Down(r, Hue.Hex("3c3190"), Hue.Hex("6f56b4"), Hue.Hex("b878ac"), Hue.Hex("f5a27a"), Hue.Hex("ffd896")))
        {
            c.DrawRect(r, sky);
        }

        c.Glow(x, y + ry * .1f, rx * .95f, Hue.Sap, .55f);
        foreach (var (px, py, wide) in ((float, float, float)[])
            [(-.45f, .12f, .5f), (.5f, -.02f, .6f), (.1f, .42f, .9f), (-.6f, .62f, .6f), (.62f, .58f, .5f)])
        {
            Bench.Along(c, 0, x + rx * px, y + ry * py, rx * wide / 100)
                .Spot("-50,0! -20,-7 0,-14 25,-6 50,0! 0,4", Hue.Hex("ffd9c0").Fade(.28f), 1.6f);
        }

        foreach (var (px, py, size) in ((float, float, float)[])
            [(-.42f, -.44f, .92f), (.50f, -.56f, .72f), (.62f, .30f, 1.05f), (-.68f, .36f, .8f)])
        {
            Land(Bench.Along(c, 0, x + rx * px, y + ry * py, size));
        }
        // A few leaves come down past the opening; they give the still picture a direction.
        var dry = Tone.Of("ffe0a0", "f0a24f", "a8503f", "ffe7a6");
        foreach (var (px, py, turn) in ((float, float, float)[])
            [(-.30f, -.70f, 40), (.16f, -.78f, 120), (.34f, -.44f, 75), (-.58f, -.14f, 20), (.66f, -.02f, 100)])
        {
            IvyLeaf(Bench.Along(c, turn, x + rx * px, y + ry * py, .42f), dry, 1.4f);
        }
    }

    /// <summary>A land on its ropes: a house, two trees, one lit window.</summary>
    private static void Land(Bench b)
    {
        SKColor trees = Hue.Hex("4d3c8c"), earth = Hue.Hex("382a70");
        b.Mark("-30,0 -12,-70 0,-300 0,-1000", earth, 2);
        b.Mark("32,0 12,-70 0,-300 0,-1000", earth, 2);
        b.Spot("-5,-4! -9,-26 2,-48 15,-28 9,-4!", trees);
        b.Spot("18,-4! 15,-20 25,-34 36,-18 32,-4!", trees);
        b.Spot("-32,-4! -32,-22! -37,-21! -20,-40! -3,-21! -8,-22! -8,-4!", earth);
        b.Spot("-52,0! -28,-9 0,-11 30,-9 52,0! 30,17 10,26 2,50! -10,26 -32,17", earth);
        b.Mark("-48,-2 -28,-8.5 0,-10.5 30,-8.5 48,-2", Hue.Hex("ffb98a").Fade(.75f), 1.8f);
        b.Dot(-20, -17, 4, Hue.Sap);
        b.Glow(-20, -17, 30, Hue.Amber, .85f);
    }

    /// <summary>A vine creeps over the upper edge of the hole; leaves stand off it in turn, left and right.</summary>
    private static void Ivy(SKCanvas c, float x, float y, float rx, float ry, int seed)
    {
        var dice = new Random(seed + 3);
        Tone fresh = Tone.Of("a8d884", "58935f", "27504f", "ffd98a"), dry = Tone.Of("ffcf8a", "e0913f", "7a3f3a", "ffe7a6");
        SKPoint On(float a) => Around(x, y, rx * (1 + .025f * MathF.Sin(a * 9)), ry * (1 + .025f * MathF.Sin(a * 9)), a);
        foreach (var (from, to) in ((float, float)[])[(3.42f, 4.30f), (5.02f, 6.15f)])
        {
            using var stem = Shape.Through(false, [.. Enumerable.Range(0, 12).Select(i => On(from + (to - from) * i / 11))]);
            using (var edge = Ink.Pen(Hue.Line, 9))
            {
                c.DrawPath(stem, edge);
            }

            using (var bark = Ink.Pen(Hue.Hex("7a5560"), 4))
            {
                c.DrawPath(stem, bark);
            }

            var i = 0;
            for (var a = from; a <= to; a += .10f + .05f * (float)dice.NextDouble(), i++)
            {
                float turn = a * 180 / MathF.PI + (i % 2 == 0 ? 62 : 128) + dice.Next(-14, 14), size = .8f + .5f * (float)dice.NextDouble();
                IvyLeaf(Bench.Along(c, turn, On(a).X, On(a).Y, size), i % 5 == 2 ? dry : fresh.Dim(.12f + .2f * (float)dice.NextDouble()));
            }
        }
    }

    private static void IvyLeaf(Bench b, Tone tone, float line = 2.8f)
    {
        b.Part("0,2! -12,-2 -16,-14 -9,-20! -9,-30 0,-42! 9,-30 9,-20! 16,-14 12,-2", tone, 5, () =>
        {
            b.Mark("0,2 0,-32", tone.Shade, 1.8f);
            b.Mark("0,-6 -9,-13", tone.Shade.Fade(.7f), 1.4f);
            b.Mark("0,-6 9,-13", tone.Shade.Fade(.7f), 1.4f);
        }, line);
    }

    /// <summary>A stump as a small stage; its rings lead the eye to the middle.</summary>
    public static void Stump(SKCanvas c, float x, float y, float size)
    {
        var b = Bench.Along(c, 0, x, y, size);
        b.Spot("-150,12! 150,12! 153,44 201,79 195,93! 0,100 -195,93! -201,79 -153,44", Hue.Shadow.Fade(.7f), 16);
        b.Part(
            "-150,0! 150,0! 153,32 201,67 195,81! 120,65 75,86 0,76 -75,86 -128,65 -195,81! -201,67 -153,32",
            Tone.Of("9a6a78", "5d3c5e", "2e1d42", "ffb547"), 12, () =>
            {
                for (float t = -135; t < 150; t += 24)
                {
                    b.Mark($"{t},20 {t * .98f},32 {t * 1.16f},90", Hue.Hex("24163a").Fade(.6f), 3.2f);
                }
            }, 4);
        b.Part(Shape.Oval(0, 0, 150, 36), Tone.Of("ffd9a0", "c98a5e", "7a4a4e", "ffd98a"), 5, () =>
        {
            using var ring = Shape.Cut("-150,1 -90,-30 15,-36 112,-25 150,0 90,30 -15,36 -105,26");
            for (var t = .86f; t > .1f; t -= .15f)
            {
                b.Mark(ring.With(SKMatrix.CreateScale(t, t)), Hue.Hex("7a4a4e").Fade(.6f), 2.2f);
            }
        }, 4);
    }

    /// <summary>Small lights that grow where old sap has dripped.</summary>
    public static void Mushrooms(SKCanvas c, float x, float y, float size)
    {
        c.Glow(x, y - 16 * size, 95 * size, Hue.Amber, .5f);
        foreach (var (px, py, turn, s) in ((float, float, float, float)[])
            [(-30, 0, -8, .62f), (24, 0, 6, .8f), (-4, 3, -2, 1.15f), (46, 0, 9, .5f)])
        {
            var b = Bench.Along(c, turn, x + px * size, y + py, size * s);
            b.Part(
                "-6,-22! 6,-22! 9,2 0,5 -9,2", Tone.Cloth, 4, () => b.Spot("-8,-24! 8,-24! 6,-12 -6,-12", Hue.Ember.Fade(.55f), 2), 2.8f);
            b.Part("-25,-20 -20,-38 0,-49 20,-38 25,-20 0,-15", Tone.Of("ffe08a", "f4853a", "a8354a", "fff0b8"), 7, () =>
            {
                b.Dot(-9, -34, 4.2f, Hue.Sap);
                b.Dot(8, -38, 3, Hue.Sap);
                b.Dot(12, -26, 3.6f, Hue.Sap);
            }, 2.8f);
        }
    }

    /// <summary>An anvil, still hot where the work lay.</summary>
    public static void Anvil(SKCanvas c, float x, float y)
    {
        var b = Bench.Along(c, 0, x, y);
        b.Part("-52,20! -40,4! -34,-16! 34,-16! 40,4! 54,20! 50,32 -50,32", Tone.Iron.Dim(.15f), 8, null, 4);
        b.Part(
            "-62,-48! 66,-48! 68,-30 60,-14 -54,-14! -76,-20 -104,-40! -104,-47!", Tone.Iron, 9,
            () => b.Spot("-40,-52! 46,-52! 40,-30 -30,-30", Hue.Ember.Fade(.5f), 8), 4);
        b.Part("-52,-64! 54,-64! 66,-47! -62,-47! -106,-46! -80,-58", Tone.Steel, 3, () =>
        {
            b.Spot("-46,-66! 48,-66! 54,-44! -50,-44!", Hue.Amber.Fade(.85f), 6);
            b.Spot("-26,-62! 30,-62! 34,-50! -28,-50!", Hue.Sap, 4);
        });
        b.Part("0,-9! 9,4 12,12 0,21 -12,12 -9,4", Tone.Brass, 4, null, 3);
    }

    public static void Lantern(SKCanvas c, float x, float y, float size)
    {
        var b = Bench.Along(c, 0, x, y, size);
        b.Mark("0,-400 1,-18", Hue.Line, 5);
        b.Mark("0,-400 1,-18", Hue.Hex("6b4a72"), 2);
        b.Glow(0, 8, 190, Hue.Amber, .6f);
        b.Part("-15,-8! 15,-8! 22,12 15,30! -15,30! -22,12", Tone.Sap, 6, () => b.Dot(0, 12, 12, SKColors.White.Fade(.9f), 6), 2.6f);
        b.Mark("-8,-8 -10,12 -7,30", Tone.Brass.Shade, 2.6f);
        b.Mark("8,-8 10,12 7,30", Tone.Brass.Shade, 2.6f);
        b.Part("-20,-7 0,-22 20,-7 0,-4", Tone.Brass, 4, null, 2.6f);
        b.Part("-17,29! 17,29! 12,38 -12,38", Tone.Brass, 4, null, 2.6f);
    }

    /// <summary>Motes of sap that hang in the light.</summary>
    public static void Motes(SKCanvas c, SKRect r, int count, int seed)
    {
        var dice = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            float x = r.Left + r.Width * (float)dice.NextDouble(), y = r.Top + r.Height * (float)dice.NextDouble();
            var size = .8f + 2.4f * MathF.Pow((float)dice.NextDouble(), 3); // most are dust, few are sparks
            c.Dot(x, y, size * 3, Hue.Amber.Fade(.35f), size * 1.6f);
            c.Dot(x, y, size, Hue.Sap);
        }
    }

    /// <summary>A shaft of warm light from the upper left.</summary>
    public static void Shaft(SKCanvas c, SKPoint from, SKPoint to, float width, float alpha)
    {
        using var light = Ink.Slope(from, to, Hue.Sap.Fade(alpha), Hue.Amber.Fade(0));
        light.BlendMode = SKBlendMode.Screen;
        light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        float near = width * .2f, far = width * .6f;
        using var beam = Shape.Build(
            b => b.AddPoly([new(from.X - near, from.Y), new(from.X + near, from.Y), new(to.X + far, to.Y), new(to.X - far, to.Y)], true));
        c.DrawPath(beam, light);
    }
}
