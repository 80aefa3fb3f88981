namespace Velmora.Art;

using SkiaSharp;

/// <summary>What changes how a hero looks, and the titles one is called by.</summary>
internal static class Wardrobe
{
    private static readonly string[] Garments =
    [
        "38,16! 62,16! 82,34 90,88! 74,82 62,94! 50,84 38,94! 26,82 10,88! 18,34",
        "36,16! 64,16! 86,26 96,58! 80,66! 74,46! 76,92! 50,96 24,92! 26,46! 20,66! 4,58! 14,26",
        "38,16! 62,16! 76,26 80,50 96,92! 66,96! 50,88! 34,96! 4,92! 20,50 24,26",
    ];

    /// <summary>Plain, braided, stormy, short, curled, long.</summary>
    private static readonly string[] Hairs =
    [
        "50,10 78,18 92,44 88,76! 76,62 72,50 60,58 44,38 34,56! 28,66 22,90! 10,66 10,36 26,16",
        "50,10 78,18 90,42 84,62! 74,48 58,40 40,46 30,60! 34,70 26,78 32,86 20,98! 12,84 16,76 8,66 12,34 26,16",
        "40,20! 44,2 60,12! 72,2 80,18! 96,22 92,44! 98,62 84,78! 76,58 62,52 48,60! 36,46 28,62! 14,78 8,56! 2,40 16,30! 14,14 30,16",
        "50,14 80,22 92,46 88,62! 74,58 66,46 50,56! 40,44 26,58! 12,64 10,42 24,20",
        "50,10 64,8 74,18 88,22 90,38 98,50 88,62 90,78 76,80! 72,60 56,50 40,54 28,62! 26,82 12,78 12,62 2,50 12,38 12,22 28,18 36,8",
        "50,8 78,16 92,44 90,70 96,96! 80,88 74,52 60,56 44,38 34,56! 30,74 32,98! 12,92 6,60 10,32 26,14",
    ];

    /// <summary>Round, long, fox, owl, goat, cat: the right one; the left one mirrors it.</summary>
    private static readonly string[] EarShapes =
    [
        "10,84! 10,54 18,36 34,34 46,46 46,66 42,84!", "10,84! 10,40 20,8 32,2 40,12 42,50 40,84!", "8,84! 14,44 38,10! 46,48 42,84!",
        "8,84! 12,52 30,40 48,12! 48,40 46,62 42,84!", "8,78! 16,54 36,50 50,62! 44,76 34,86 30,86!", "8,84! 14,52 30,22! 44,52 42,84!",
    ];

    /// <summary>None, fox, cat, lynx, horse, wolf.</summary>
    private static readonly string[] Tails =
    [
        "40,40 60,36 72,50 62,66 42,66 32,54", "88,88 60,92 28,82 12,56 16,24! 32,8! 34,24 46,30 50,48 64,62 86,72",
        "90,92 62,94 38,82 30,58 34,34 26,16 12,18 8,8 24,4 42,16 48,36 46,56 56,72 90,78",
        "88,90 58,92 34,78 28,54 32,36! 44,30 54,40 52,54 62,68 88,74",
        "92,30 76,18 54,18 34,30 18,56 8,96! 26,90 34,98! 42,84 52,88! 56,62 68,46 90,44",
        "90,84 64,94 32,88 8,66 4,36! 20,14! 30,28 40,22! 48,42 62,56 88,66",
    ];

    /// <summary>A garment on its peg.</summary>
    public static void Costume(SKCanvas c, Tone accent, int cut)
    {
        Bench b = new(c);
        b.Part(Garments[cut % Garments.Length], accent, 10, () =>
        {
            b.Mark("36,30 30,88", accent.Shade.Fade(.7f), 3);
            b.Mark("64,30 70,88", accent.Shade.Fade(.7f), 3);
            b.Mark("2,84 26,78 38,88 50,80 62,88 74,78 98,84", Hue.Sap.Fade(.9f), 3);
            if (cut % 2 == 1)
            {
                b.Mark("18,62 50,68 82,62", Tone.Leather.Shade, 8);
                b.Mark("18,62 50,68 82,62", Tone.Leather.Light, 5);
            }
        });
        b.Part("30,20 50,34 70,20! 74,32 50,46 26,32", accent.Dim(.25f), 5, null, 3);
        b.Gem(50, 39, 7, 7, Tone.Sap, 2.6f);
        b.Part(Shape.Line("50,16 50,6 58,4").Thick(5), Tone.Brass, 2, null, 2.6f);
    }

    public static void Hair(SKCanvas c, Tone accent, int cut)
    {
        Bench b = new(c);
        b.Part(Hairs[cut], accent, 9, () =>
        {
            b.Mark("22,34 42,22 68,26", accent.Light, 6, 1);
            b.Mark("44,42 56,24", accent.Shade, 2.6f);
            b.Mark("74,50 70,30", accent.Shade, 2.6f);
        });
    }

    public static void Ears(SKCanvas c, Tone accent, int cut)
    {
        Bench b = new(c);
        foreach (var side in (int[])[-1, 1])
        {
            var ear = Shape.Cut(EarShapes[cut]).With(SKMatrix.CreateScale(side, 1).PostConcat(SKMatrix.CreateTranslation(50, 0)));
            b.Part(ear, accent, 8, () => b.Spot(ear.With(SKMatrix.CreateScale(.55f, .62f, 50 + side * 26, 78)), Hue.Hex("ffd0bb")));
        }

        b.Part("4,78 50,70 96,78! 96,90! 50,84 4,90!", accent.Dim(.2f), 4);
    }

    public static void Eye(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("6,52! 26,26 50,20 74,26 94,52! 74,74 50,80 26,74", Tone.Cloth, 6);
        b.Part(Shape.Circle(50, 50, 24), accent, 7, () =>
        {
            b.Dot(50, 50, 11, Hue.Line);
            b.Dot(54, 64, 9, accent.Light.Fade(.8f), 3);
        });
        b.Dot(42, 41, 6.4f, SKColors.White);
        b.Mark("6,52 26,25 50,19 74,25 94,52", Hue.Line, 6);
    }

    public static void Tail(SKCanvas c, Tone accent, int cut)
    {
        Bench b = new(c);
        b.Part(Tails[cut], accent, 10, () =>
        {
            if (cut is 1 or 5)
            {
                b.Spot("0,0! 44,0! 42,24 32,28! 30,36 22,32! 10,44! 0,40!", Hue.Cream);
            }
            else if (cut == 3)
            {
                b.Spot("20,26! 60,26! 54,44 44,40! 34,48! 24,46!", Hue.Line);
            }

            b.Mark("30,56 46,72 74,80", accent.Shade.Fade(.6f), 3);
        });
    }

    /// <summary>A name on a plate.</summary>
    public static void Title(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("2,40! 18,36! 18,72! 4,76! 10,58!", accent.Dim(.25f), 4);
        b.Part("98,40! 82,36! 82,72! 96,76! 90,58!", accent.Dim(.25f), 4);
        b.Part("12,28! 50,24 88,28! 90,48 88,66! 50,62 12,66! 10,48", accent, 8, () =>
        {
            b.Mark("24,42 50,39 76,42", Hue.Cream, 4.4f);
            b.Mark("32,53 50,51 68,53", Hue.Cream.Fade(.8f), 3.4f);
        });
        b.Part(Shape.Star(50, 18, 15, 7, 5), Tone.Sap, 4, null, 3);
    }
}
