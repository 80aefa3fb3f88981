namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What one brings home from the lands: plants, stones, horns, threads.</summary>
internal static class Finds
{
    private static readonly Tone Coal = Tone.Of("5b4252");

    public static void Tuft(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("8,78 12,52 26,34 48,26 72,32 88,52 92,78! 80,72 74,88! 64,78 54,92! 44,80 32,90! 26,76 16,86!", accent, 10, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(28, 50), (46, 42), (64, 48), (36, 64), (58, 64), (76, 62)])
            {
                b.Mark($"{x},{y} {x - 3},{y + 12}", accent.Shade.Fade(.7f), 2.2f);
                b.Mark($"{x + 5},{y - 2} {x + 4},{y + 7}", accent.Light.Fade(.8f), 2);
            }
        });
        b.Part("46,28! 40,12 26,6! 30,20 42,30", Tone.Leaf, 3, null, 2.8f);
        b.Part("50,28! 54,10 70,4! 66,20 54,30", Tone.Leaf, 3, null, 2.8f);
    }

    /// <summary>A curved piece of shell, bark or hide.</summary>
    public static void Plate(SKCanvas c, Tone accent)
    {
        Bench b = new(c, 12);
        b.Part("22,16 52,8 80,20 92,48 84,78 56,92 26,84 12,52", accent, 11, () =>
        {
            b.Mark("26,26 50,20 74,28", accent.Shade.Fade(.75f), 2.6f);
            b.Mark("20,44 50,38 84,48", accent.Shade.Fade(.75f), 2.6f);
            b.Mark("22,64 50,58 82,68", accent.Shade.Fade(.75f), 2.6f);
            b.Mark("52,8 48,50 56,92", accent.Shade.Fade(.5f), 2.2f);
        });
        b.Spot("26,30 40,18 50,18 32,36", SKColors.White.Fade(.4f), 1);
    }

    public static void Bead(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 52, 52, accent.Base, .6f);
        b.Part(Shape.Circle(50, 52, 36), accent, 12, () =>
        {
            b.Dot(60, 68, 18, accent.Light.Fade(.75f), 6);
            b.Spot("24,46 32,28 46,22 40,34 32,48", SKColors.White.Fade(.9f));
            b.Dot(34, 58, 4, SKColors.White.Fade(.7f));
        });
        b.Glint(76, 24, 10);
    }

    /// <summary>A bead with a fly in it.</summary>
    public static void Amber(SKCanvas c, Tone accent)
    {
        Bead(c, accent);
        Bench b = new(c, 24);
        foreach (var x in (float[])[-1, 1])
        {
            b.Spot($"50,50 {50 + (x * 8)},56 {50 + (x * 12)},72 {50 + (x * 4)},68", SKColors.White.Fade(.55f));
            b.Mark($"50,50 {50 + (x * 13)},44", Hue.Line, 1.8f);
            b.Mark($"50,54 {50 + (x * 14)},54", Hue.Line, 1.8f);
        }

        b.Spot("50,44 55,52 50,66 45,52", Hue.Line);
        b.Dot(50, 43, 5, Hue.Line);
        b.Dot(47.5f, 41, 1.8f, SKColors.White);
        b.Dot(52.5f, 41, 1.8f, SKColors.White);
    }

    /// <summary>A bead on a bank of fog, with more of it inside.</summary>
    public static void Fog(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Circle(50, 42, 34), accent, 12, () =>
        {
            b.Mark("14,52 34,42 52,50 68,58 90,46", SKColors.White.Fade(.75f), 6, 1);
            b.Mark("24,32 42,24 56,32 74,28", SKColors.White.Fade(.6f), 5, 1);
            b.Spot("22,34 30,18 42,14 36,24 30,36", SKColors.White.Fade(.9f));
        });
        b.Part("4,82 14,66 30,70 42,58 60,66 76,60 96,80 82,93 50,95 18,93", Tone.Of("dfe6f5", .7f), 7);
    }

    /// <summary>A coil of something that binds.</summary>
    public static void Coil(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -8);
        for (var i = 0; i < 4; i++)
        {
            var y = 72 - i * 13;
            b.Part(Shape.Ring(50, y, 40 - i * 2, 16, .62f), accent, 5, () =>
            {
                for (var x = 10; x < 96; x += 9)
                {
                    b.Mark($"{x},{y + 18} {x + 7},{y + 5}", accent.Shade.Fade(.7f), 2);
                }
            }, 3);
        }

        b.Part(Shape.Line("82,36 91,25 80,14 86,7").Thick(7), accent, 3, null, 2.8f);
    }

    public static void Horn(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Ribbon("24,82,30 30,56,27 46,36,20 68,24,12 90,20,2"), accent, 9, () =>
        {
            foreach (var ring in (string[])["8,72 26,66 44,74", "12,56 30,50 46,58", "24,38 38,40 50,50", "40,24 48,32 54,42"])
            {
                b.Mark(ring, accent.Shade.Fade(.7f), 2.8f);
            }
        });
    }

    /// <summary>A branch of an antler.</summary>
    public static void Antler(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Ribbon("52,56,10 70,46,8 88,44,2"), accent, 4, null, 3);
        b.Part(Shape.Ribbon("40,44,10 26,30,8 22,12,2"), accent, 4, null, 3);
        b.Part(
            Shape.Ribbon("34,94,17 42,66,13 50,42,11 62,22,8 80,8,2"), accent, 6,
            () => b.Mark("34,88 44,62 54,38", SKColors.White.Fade(.7f), 2.4f));
        b.Glint(80, 12, 9);
    }

    /// <summary>A coal that burns behind its broken shell.</summary>
    public static void Core(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 52, 54, accent.Base, .9f);
        b.Part(Shape.Circle(50, 52, 35), accent, 8, () =>
        {
            b.Dot(50, 52, 17, Hue.Sap, 5);
            b.Dot(49, 51, 7, SKColors.White, 3);
        });
        foreach (var shell in (string[])
            [
                "6,60! 8,30! 32,8! 50,12! 46,26! 32,30! 34,44! 22,62!", "60,12! 84,20! 95,48! 90,62! 74,54! 76,40! 62,32!",
                "86,72! 64,95! 32,92! 14,72! 30,68! 40,78! 54,70! 66,76! 74,64!",
            ])
        {
            b.Part(shell, Coal, 6, null, 3);
        }

        b.Glint(54, 20, 8);
    }

    /// <summary>Straw in a loop, tied with a band.</summary>
    public static void Knot(SKCanvas c, Tone accent)
    {
        foreach (var turn in (float[])[-152, 152])
        {
            var ear = Bench.Along(c, turn, 50, 52, 1.04f);
            ear.Mark("0,0 0,-30", Hue.Line, 8);
            ear.Mark("0,0 0,-30", accent.Base, 4);
            for (var y = -12; y >= -30; y -= 9)
            {
                ear.Part($"0,{y}! -13,{y - 5} -10,{y - 18}! -1,{y - 9}", accent, 3, null, 2.4f);
                ear.Part($"0,{y}! 13,{y - 5} 10,{y - 18}! 1,{y - 9}", accent, 3, null, 2.4f);
            }
        }

        Bench b = new(c);
        b.Part(Shape.Ring(50, 27, 30, 25, .48f), accent, 6, () =>
        {
            for (var i = 0; i < 14; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                var (next, further) = MathF.SinCos((i + .8f) * MathF.Tau / 14);
                b.Mark($"{50 + 14 * cos},{27 + 12 * sin} {50 + 31 * further},{27 + 26 * next}", accent.Shade.Fade(.8f), 2.4f);
            }
        });
        b.Part("35,46! 50,42 65,46! 67,59! 50,63 33,59!", Tone.Wine, 5, () => b.Mark("30,53 50,49 70,53", Tone.Wine.Light.Fade(.8f), 2.4f));
    }

    /// <summary>The empty skin of something long and slippery.</summary>
    public static void Skin(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Ribbon("18,30,14 40,12,26 70,18,32 76,44,30 46,56,28 24,72,24 46,90,16 88,84,3"), accent.Dim(.1f), 3, null, 3);
        b.Part(Shape.Ribbon("10,34,16 40,18,20 68,24,20 66,42,20 40,52,18 28,70,15 48,84,10 86,82,2"), accent, 7, () =>
        {
            b.Mark("12,40 40,24 64,28 62,42 38,52 30,70 50,84", accent.Light.Fade(.7f), 3);
        });
        b.Dot(18, 28, 4, Hue.Line);
    }

    public static void Chain(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -38);
        for (var i = 0; i < 4; i++)
        {
            if (i % 2 == 0)
            {
                b.Part(Shape.Ring(14 + i * 24, 50, 17, 12, .5f), accent, 4, null, 3);
            }
            else
            {
                b.Part(
                    $"{i * 24 - 3},45 {14 + i * 24},43 {i * 24 + 31},45 {i * 24 + 31},55 {14 + i * 24},57 {i * 24 - 3},55",
                    accent, 4, null, 3);
            }
        }
    }

    /// <summary>Sharp pieces: ice, bone, ash.</summary>
    public static void Splinters(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        foreach (var (shape, light) in ((string, string)[])
            [
                ("30,90! 14,48! 26,14! 42,40! 44,86!", "26,14! 42,40! 34,60!"),
                ("58,92! 52,52! 72,8! 84,44! 76,88!", "72,8! 84,44! 68,56!"),
                ("40,94! 34,70! 48,50! 62,72! 58,94!", "48,50! 62,72! 50,80!"),
            ])
        {
            b.Part(shape, accent, 5, () => b.Spot(light, accent.Light.Fade(.6f)), 3.2f);
        }

        b.Glint(70, 14, 8);
    }

    public static void Seal(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("36,64! 28,96! 40,88! 48,98! 54,66!", Tone.Wine, 4, null, 3);
        b.Part("50,66! 58,98! 66,88! 78,94! 66,62!", Tone.Wine, 4, null, 3);
        b.Part(Shape.Pebble(50, 42, 34, 33, 5, .06f, 11), accent, 8, () =>
        {
            b.Mark(Shape.Circle(50, 42, 22), accent.Shade.Fade(.8f), 3);
            b.Mark("50,28 50,56", accent.Shade, 4);
            b.Mark("40,38 50,30 60,38", accent.Shade, 3.4f);
        });
    }

    public static void Candle(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 22, 48, Hue.Amber, .9f);
        b.Part("32,44 50,40 68,44 70,86 50,92 30,86", accent, 8, () => b.Spot("32,44! 44,42! 44,60 38,70 34,58", accent.Light));
        b.Mark("50,42 50,32", Hue.Line, 4);
        b.Part("50,4! 60,20 58,32 50,37 42,32 40,20", Tone.Sap, 4, () => b.Spot("50,16! 55,26 50,34 45,26", SKColors.White), 3);
        b.Part(Shape.Oval(50, 90, 34, 8), Tone.Brass, 3);
    }

    public static void Seed(SKCanvas c, Tone accent)
    {
        Bench b = new(c, 14);
        b.Part("50,12! 76,34 80,64 50,94! 20,64 24,34", accent, 12, () =>
        {
            b.Mark("50,16 42,50 50,90", accent.Shade.Fade(.7f), 2.8f);
            b.Mark("50,16 62,50 50,90", accent.Shade.Fade(.6f), 2.4f);
        });
        b.Part("50,14! 42,2 26,4! 32,16 46,18", Tone.Leaf, 3, null, 2.8f);
    }

    /// <summary>A drop of something rare.</summary>
    public static void Drop(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 58, 48, accent.Base, .6f);
        b.Part("50,6! 64,34 78,58 70,84 50,94 30,84 22,58 36,34", accent, 11, () =>
        {
            b.Dot(60, 76, 13, accent.Light.Fade(.8f), 5);
            b.Spot("32,62 38,46 44,44 40,58 36,70", SKColors.White.Fade(.95f));
        });
    }

    public static void Mushroom(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -6);
        b.Part("38,50! 62,50! 66,88 50,94 34,88", Tone.Cloth, 6);
        b.Part("8,54 14,28 40,10 66,12 90,32 94,54 50,62", accent, 10, () =>
        {
            b.Dot(34, 32, 7, Hue.Cream);
            b.Dot(62, 26, 5.4f, Hue.Cream);
            b.Dot(72, 44, 6.4f, Hue.Cream);
            b.Dot(48, 48, 4.4f, Hue.Cream);
        });
    }

    public static void Berries(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Mark("50,16 36,40", Hue.Line, 6);
        b.Mark("50,16 66,38", Hue.Line, 6);
        b.Mark("50,16 36,40", Tone.Leaf.Base, 2.6f);
        b.Mark("50,16 66,38", Tone.Leaf.Base, 2.6f);
        b.Part("48,20! 30,18 14,4! 36,2 50,12", Tone.Leaf, 4, null, 3);
        b.Part("52,20! 70,20 86,8! 66,2 52,12", Tone.Leaf, 4, null, 3);
        foreach (var (x, y, r) in ((float, float, float)[])[(68, 56, 20), (32, 56, 20), (50, 74, 21)])
        {
            b.Part(Shape.Circle(x, y, r), accent, 7, () => b.Dot(x - r * .35f, y - r * .4f, r * .24f, SKColors.White.Fade(.9f)), 3);
        }
    }

    public static void Grain(SKCanvas c, Tone accent)
    {
        foreach (var (turn, x) in ((float, float)[])[(-20, 38), (19, 62), (0, 50)])
        {
            var b = Bench.Along(c, turn, x, 92);
            b.Mark("0,0 0,-50", Hue.Line, 6);
            b.Mark("0,0 0,-50", accent.Base, 2.8f);
            for (var i = 0; i < 4; i++)
            {
                var y = -38 - i * 11;
                b.Part($"0,{y}! -12,{y - 6} -10,{y - 18}! -1,{y - 9}", accent, 3, null, 2.4f);
                b.Part($"0,{y}! 12,{y - 6} 10,{y - 18}! 1,{y - 9}", accent, 3, null, 2.4f);
            }
        }
    }

    public static void Pepper(SKCanvas c, Tone accent)
    {
        Bench b = new(c, 24);
        b.Part(
            "34,28 66,26 76,44 66,70 44,96! 46,72 34,58 26,42", accent, 9,
            () => b.Spot("34,38 42,32 44,44 40,56 35,50", SKColors.White.Fade(.75f)));
        b.Part("30,32! 40,20 50,18 62,20 72,30! 60,34 50,30 42,36", Tone.Leaf, 4, null, 3);
        b.Mark("50,20 54,6", Hue.Line, 8);
        b.Mark("50,20 54,6", Tone.Leaf.Base, 4);
    }

    public static void Clam(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("10,66! 14,38 34,18 50,14 66,18 86,38 90,66! 70,84 50,88 30,84", accent, 9, () =>
        {
            foreach (var x in (int[])[16, 32, 50, 68, 84])
            {
                b.Mark($"50,86 {50 + (x - 50) * .7f},50 {x},20", accent.Shade.Fade(.65f), 2.6f);
            }
        });
        b.Part("36,84 50,80 64,84 60,94 40,94", accent, 4, null, 3);
        b.Gem(50, 76, 7, 7, Tone.Cloth, 2.4f);
    }

    public static void Jar(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("24,30! 76,30! 84,50 80,84 50,92 20,84 16,50", accent, 10, () =>
        {
            b.Spot("22,46 32,38 34,60 28,74 22,64", SKColors.White.Fade(.7f));
            b.Part("34,54! 68,54! 68,76! 34,76!", Tone.Paper, 3, null, 2.2f);
        });
        b.Part("20,16 50,10 80,16 82,32 50,38 18,32", Tone.Cloth, 6, () => b.Mark("18,26 50,32 82,26", Tone.Wine.Base, 4));
    }

    public static void Herb(SKCanvas c, Tone accent)
    {
        foreach (var (turn, x) in ((float, float)[])[(-20, 40), (18, 60), (-2, 50)])
        {
            var b = Bench.Along(c, turn, x, 94);
            b.Mark("0,0 0,-74", Hue.Line, 6);
            b.Mark("0,0 0,-74", accent.Base, 2.6f);
            for (var i = 0; i < 4; i++)
            {
                var y = -22 - i * 15;
                b.Part($"0,{y}! -10,{y - 2} -17,{y - 14}! -6,{y - 12}", accent, 3, null, 2.2f);
                b.Part($"0,{y - 4}! 10,{y - 6} 17,{y - 18}! 6,{y - 16}", accent, 3, null, 2.2f);
            }
        }

        new Bench(c).Part("36,74! 64,74! 66,84! 34,84!", Tone.Wine, 3, null, 2.8f);
    }

    /// <summary>A rivet or a nail head: small, round, dented.</summary>
    public static void Rivet(SKCanvas c, Tone accent)
    {
        Bench b = new(c, 30);
        b.Part("42,44! 58,44! 56,96! 50,100 44,96!", accent, 4);
        b.Part("18,42 26,20 50,10 74,20 82,42 50,52", accent, 9, () =>
        {
            b.Mark("34,26 44,20", SKColors.White.Fade(.8f), 4);
            b.Mark("52,32 66,30", accent.Shade.Fade(.8f), 3);
        });
    }
}
