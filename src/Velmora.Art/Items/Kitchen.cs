namespace Velmora.Art;

using SkiaSharp;

/// <summary>Dishes. The accent is what they taste of.</summary>
internal static class Kitchen
{
    private static readonly Tone Crust = Tone.Of("ffd591", "dd8f43", "8a4528", "ffd98a");
    private static readonly Tone Roast = Tone.Of("f5a86e", "b5583a", "5f2732", "ffd98a");

    public static void Bowl(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("6,46 94,46! 90,70 72,90 50,93 28,90 10,70", Tone.Wood, 9, () =>
        {
            b.Mark("10,62 50,70 90,62", Tone.Wood.Shade.Fade(.7f), 2);
            b.Mark("20,78 50,84 80,78", Tone.Wood.Shade.Fade(.7f), 2);
        });
        b.Part(Shape.Oval(50, 46, 45, 15), Tone.Wood, 3);
        b.Part(Shape.Oval(50, 47, 38, 11), accent, 4, () =>
        {
            b.Dot(36, 45, 5, accent.Light);
            b.Dot(60, 50, 6, accent.Shade.Fade(.6f));
            b.Spot("50,44 60,40 66,44 58,48", Tone.Leaf.Base);
            b.Dot(44, 51, 3, Hue.Sap);
        }, 2.4f);
        Steam(b, 34);
        Steam(b, 58);
    }

    public static void Pot(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("14,44! 86,44! 90,66 78,90 50,94 22,90 10,66", Tone.Iron, 10);
        b.Part(Shape.Oval(50, 44, 40, 13), Tone.Iron, 3);
        b.Part(Shape.Oval(50, 45, 33, 9.5f), accent, 4, () =>
        {
            b.Dot(38, 44, 5, Tone.Earth.Base);
            b.Dot(54, 47, 5, accent.Light);
            b.Dot(66, 43, 4, Tone.Leaf.Base);
        }, 2.4f);
        b.Part(Shape.Line("8,54 4,66 12,72").Thick(6), Tone.Iron, 2, null, 2.8f);
        b.Part(Shape.Line("92,54 96,66 88,72").Thick(6), Tone.Iron, 2, null, 2.8f);
        Steam(b, 40);
        Steam(b, 62);
    }

    public static void Skewer(SKCanvas c, Tone accent)
    {
        var b = Bench.Along(c, 42, 50, 50);
        b.Part("-2.6,-56! 2.6,-56! 2.6,58 -2.6,58", Tone.Wood, 2, null, 2.8f);
        for (var i = 0; i < 4; i++)
        {
            var y = -38 + i * 21;
            var tone = i % 2 == 0 ? Roast : accent;
            b.Part($"-15,{y - 8} 0,{y - 11} 15,{y - 8} 17,{y + 3} 13,{y + 10} 0,{y + 11} -13,{y + 10} -17,{y + 3}", tone, 5, () =>
                b.Mark($"-8,{y - 2} 6,{y + 3}", tone.Shade.Fade(.8f), 2.4f), 3);
        }
    }

    public static void Biscuit(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -10);
        b.Part(Shape.Pebble(56, 58, 36, 33, 4, .04f, 12), Crust.Dim(.15f), 7);
        b.Part(Shape.Pebble(46, 45, 38, 35, 7, .04f, 12), Crust, 9, () =>
        {
            foreach (var (x, y, r) in ((float, float, float)[])
                [(32, 34, 5), (52, 30, 4), (62, 48, 5.4f), (40, 54, 4.6f), (52, 66, 4), (28, 50, 3.4f)])
            {
                b.Dot(x + 1, y + 1.4f, r, Crust.Shade);
                b.Dot(x, y, r, accent.Base);
                b.Dot(x - r * .3f, y - r * .3f, r * .4f, accent.Light);
            }
        });
    }

    public static void Cup(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Line("74,50 92,50 92,72 72,74").Thick(8), Tone.Cloth, 3);
        b.Part("16,40! 78,40! 76,74 64,90 30,90 18,74", Tone.Cloth, 9, () => b.Mark("14,62 47,68 80,62", accent.Base, 6));
        b.Part(Shape.Oval(47, 40, 31, 10), Tone.Cloth, 3);
        b.Part(Shape.Oval(47, 41, 25, 7), accent, 3, () => b.Spot("36,41 46,37 52,41 44,44", Tone.Leaf.Base), 2.2f);
        Steam(b, 38);
        Steam(b, 56);
    }

    public static void Bar(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -26);
        b.Part("8,36! 92,36! 94,64! 8,66!", Crust, 7, () =>
        {
            for (var i = 0; i < 16; i++)
            {
                b.Dot(14 + i * 29 % 78, 41 + i * 13 % 22, 3.4f, i % 3 == 0 ? accent.Base : i % 3 == 1 ? Crust.Light : Crust.Shade);
            }
        });
        b.Part("4,33! 46,32! 42,40! 47,48! 41,56! 46,68! 4,69!", accent, 5, () => b.Mark("14,36 14,66", Hue.Sap.Fade(.8f), 3), 3);
    }

    public static void Pie(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("10,54 90,54! 80,84! 20,84!", Tone.Iron, 6);
        b.Part(Shape.Oval(50, 50, 45, 22), Crust, 6, () =>
        {
            b.Spot(Shape.Oval(50, 48, 34, 15), accent.Base);
            b.Spot(Shape.Oval(44, 44, 14, 5), accent.Light.Fade(.8f), 2);
        });
        foreach (var strip in (string[])["20,40 50,52 82,44", "18,52 50,62 80,56", "34,32 38,50 34,66", "62,32 64,50 60,66"])
        {
            b.Mark(strip, Hue.Line, 8.4f);
            b.Mark(strip, Crust.Light.Mix(Crust.Base, .35f), 5);
        }
    }

    public static void Joint(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part(Shape.Oval(50, 78, 46, 13), Tone.Wood, 5);
        b.Part("72,40 86,26 92,14 99,20! 96,30 82,46", Tone.Cloth, 4);
        b.Part("16,64 14,42 34,26 60,24 78,38 78,60 62,76 34,78", Roast, 12, () =>
        {
            b.Spot("24,44 36,32 46,33 32,46", Roast.Light.Fade(.8f), 1.6f);
            b.Mark("34,62 50,66 66,58", Roast.Shade, 2.6f);
        });
        foreach (var (x, y, turn) in ((float, float, float)[])[(20, 80, -50), (76, 76, 60), (64, 84, 90)])
        {
            Bench.Along(c, turn, x, y).Part("0,2! -7,-8 0,-18! 7,-8", accent, 3, null, 2.4f);
        }
    }

    public static void Cake(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("14,50! 86,50! 84,84 50,92 16,84", Crust, 8, () => b.Mark("12,70 50,78 88,70", Hue.Cream, 7));
        b.Part("12,46 30,32 50,30 70,32 88,46 86,60 76,56 68,66 58,58 48,68 38,58 28,66 20,56 14,60", accent, 6);
        b.Part("46,14! 54,14! 54,36! 46,36!", Tone.Cloth, 3, null, 2.8f);
        b.Glow(50, 8, 26, Hue.Amber, 1);
        b.Part("50,-2! 56,7 50,15 44,7", Tone.Sap, 2, null, 2.2f);
    }

    public static void Dumpling(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("8,72! 92,72! 80,90! 20,90!", Tone.Wood, 5, () => b.Mark("12,80 88,80", Tone.Wood.Shade, 2));
        foreach (var (x, y) in ((float, float)[])[(30, 56), (70, 56), (50, 44)])
        {
            b.Part($"{x - 24},{y + 16} {x - 22},{y - 4} {x},{y - 20}! {x + 22},{y - 4} {x + 24},{y + 16} {x},{y + 20}", Tone.Cloth, 7, () =>
            {
                b.Mark($"{x},{y - 18} {x - 8},{y - 2}", Tone.Cloth.Shade, 2);
                b.Mark($"{x},{y - 18} {x + 8},{y - 2}", Tone.Cloth.Shade, 2);
                b.Dot(x, y + 12, 6, accent.Base.Fade(.4f), 3);
            }, 3);
        }

        Steam(b, 50);
    }

    private static void Steam(Bench b, float x) => b.Mark($"{x},26 {x - 5},17 {x + 3},8", SKColors.White.Fade(.55f), 3.4f, 1);
}
