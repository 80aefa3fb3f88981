namespace Velmora.Art;

using SkiaSharp;

/// <summary>Stones, medals and tokens: small promises of something larger.</summary>
internal static class Tokens
{
    /// <summary>A stone with a glyph of its own; the seed settles which.</summary>
    public static void Runestone(SKCanvas c, Tone accent, int seed)
    {
        Bench b = new(c);
        b.Glow(50, 50, 50, accent.Base, .5f);
        b.Part(Shape.Pebble(50, 52, 34, 41, seed, .08f, 9), Tone.Iron, 11);
        string[] strokes =
        [
            "50,28 50,76", "50,40 64,30", "50,52 36,42", "50,62 66,54", "36,34 36,58", "64,44 64,70",
            "38,72 50,62 62,72", "38,32 50,42 62,32",
        ];
        for (var i = 0; i < strokes.Length; i++)
        {
            if (i == 0 || Noise.Hash(i, 5, seed) > .52f)
            {
                b.Mark(strokes[i], accent.Base, 9, 4);
                b.Mark(strokes[i], accent.Light, 4.4f);
            }
        }
    }

    /// <summary>What is left of a companion, waiting to be called.</summary>
    public static void Soulstone(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 50, 52, accent.Base, .8f);
        b.Part("50,4! 82,28! 82,70! 50,96! 18,70! 18,28!", accent, 8, () =>
        {
            b.Spot("50,4! 82,28! 50,42! 18,28!", accent.Light.Fade(.5f));
            b.Spot("50,42! 82,28! 82,70! 50,96!", accent.Shade.Fade(.4f));
            // A paw: one pad and four toes.
            b.Spot("50,50 62,60 58,72 42,72 38,60", SKColors.White.Fade(.95f));
            foreach (var (x, y) in ((float, float)[])[(33, 50), (43, 40), (57, 40), (67, 50)])
            {
                b.Dot(x, y, 5, SKColors.White.Fade(.95f));
            }
        });
    }

    public static void Medal(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("24,4! 44,4! 60,46! 44,54!", Tone.Wine, 4);
        b.Part("76,4! 56,4! 40,46! 56,54!", Tone.Water, 4);
        b.Part(Shape.Circle(50, 66, 29), accent, 8, () =>
        {
            b.Mark(Shape.Circle(50, 66, 21), accent.Shade.Fade(.8f), 2.6f);
            b.Spot(Shape.Star(50, 67, 15, 7, 5), accent.Shade);
            b.Spot(Shape.Star(49, 65.6f, 15, 7, 5), accent.Light);
        });
    }

    public static void Ticket(SKCanvas c, Tone accent)
    {
        Bench b = new(c, -18);
        b.Part("8,28! 92,28! 92,42! 84,50 92,58! 92,74! 8,74! 8,58! 16,50 8,42!", accent, 7, () =>
        {
            b.Mark("30,28 30,74", Hue.Cream.Fade(.8f), 2.6f);
            b.Spot("58,34! 68,50 62,64 58,68 54,64 48,50", Hue.Cream);
        });
    }

    public static void Circle(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 50, 54, accent.Base, .8f);
        b.Part(Shape.Ring(50, 50, 44, 44, .78f), accent, 5);
        b.Part(Shape.Star(50, 50, 31, 15, 6), Tone.Brass, 5);
        b.Gem(50, 50, 9, 9, accent, 2.6f);
    }

    public static void Ember(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Glow(50, 56, 54, accent.Base, .9f);
        b.Part("50,2! 60,22 76,30 84,56 76,84 50,95 24,84 16,56 26,40 34,46 40,24", accent, 10, () =>
        {
            b.Spot("50,34! 60,52 66,66 58,86 42,86 34,68 42,56", Hue.Sap, 2);
            b.Spot("50,56! 56,70 50,84 44,70", SKColors.White, 1.4f);
        });
    }

    public static void Ribbon(SKCanvas c, Tone accent)
    {
        Bench b = new(c);
        b.Part("46,50! 30,94! 40,86! 50,94! 54,52!", accent, 4);
        b.Part("50,50! 62,94! 70,84! 82,88! 60,48!", accent.Dim(.1f), 4);
        b.Part("48,42! 28,18 8,22 8,54 28,60", accent, 7, () => b.Mark("44,42 24,34", accent.Shade, 2.6f));
        b.Part("52,42! 72,18 92,22 92,54 72,60", accent, 7, () => b.Mark("56,42 76,34", accent.Shade, 2.6f));
        b.Part("40,32 60,32 62,54 38,54", accent, 5);
    }

    public static void Bell(SKCanvas c, Tone accent)
    {
        Bench b = new(c, 10);
        b.Ball(50, 84, 9, Tone.Brass);
        b.Part(
            "42,14 58,14 74,34 78,64 90,78! 10,78! 22,64 26,34", accent, 10, () => b.Mark("16,70 50,74 84,70", accent.Shade.Fade(.8f), 3));
        b.Part(Shape.Ring(50, 11, 9, 8, .5f), Tone.Brass, 2, null, 2.8f);
    }
}
