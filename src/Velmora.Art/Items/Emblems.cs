namespace Velmora.Art;

using SkiaSharp;

/// <summary>Signs of what can be counted or measured.</summary>
internal static class Emblems
{
    public static void Coin(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part(Shape.Oval(52, 54, 42, 42), accent with { Base = accent.Shade }, 4);
        b.Part(Shape.Oval(48, 48, 41, 41), accent, 7, () =>
        {
            b.Mark(Shape.Oval(48, 48, 31, 31), accent.Shade.Fade(.75f), 3);
            b.Spot("48,24! 62,42 62,58 48,70 34,58 34,42", accent.Shade.Fade(.85f));
            b.Spot("47,27! 60,43 60,57 47,67 35,57 35,43", accent.Light);
            b.Mark("48,36 48,64", accent.Shade, 2.6f);
            b.Mark("48,54 55,46", accent.Shade, 2.4f);
            b.Mark("48,54 41,46", accent.Shade, 2.4f);
        });
        b.Mark("16,40 22,26 34,17", SKColors.White.Fade(.9f), 3.4f);
    }

    public static void Crystal(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("50,4! 80,30! 74,68! 50,96! 26,68! 20,30!", accent, 5, () =>
        {
            b.Spot("50,4! 50,34! 20,30!", SKColors.White.Fade(.6f));
            b.Spot("50,4! 80,30! 50,34!", accent.Light.Fade(.6f));
            b.Spot("50,34! 80,30! 74,68! 50,96!", accent.Shade.Fade(.5f));
            b.Spot("50,34! 20,30! 26,68! 50,96!", accent.Base.Fade(.3f));
            b.Mark("50,34 50,94", accent.Light.Fade(.8f), 1.6f);
            b.Mark("21,31 50,35 79,31", accent.Light.Fade(.9f), 1.6f);
        });
        b.Glint(34, 22, 9);
    }

    public static void Heart(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("50,26! 62,10 82,10 95,26 91,50 72,74 50,93! 28,74 9,50 5,26 18,10 38,10", accent, 12, () =>
        {
            b.Spot("17,38 20,23 33,19 29,29 23,42", SKColors.White.Fade(.9f));
            b.Spot("52,78 72,58 80,62 62,80", accent.Light.Fade(.7f), 4);
        }, 6);
    }

    public static void Shield(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("50,5 88,17! 90,46 78,74 50,95! 22,74 10,46 12,17!", Tone.Brass, 7, null, 5);
        b.Part("50,18 76,26! 78,47 69,66 50,81! 31,66 22,47 24,26!", accent, 8, () =>
        {
            b.Spot("50,12! 84,12! 84,90! 50,90!", accent.Shade.Fade(.35f));
            b.Spot("50,30! 62,46 58,58 50,64 42,58 38,46", Hue.Sap);
        }, 4);
    }

    /// <summary>A blow that lands where it hurts.</summary>
    public static void Burst(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, 8);
        b.Part(Shape.Star(50, 50, 49, 29, 8, .16f), accent, 5, () => b.Spot(Shape.Star(50, 50, 32, 17, 8, .16f), accent.Light), 4);
    }

    public static void Target(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part(Shape.Oval(44, 56, 38, 38), Tone.Cloth, 6, () =>
        {
            b.Mark(Shape.Oval(44, 56, 24, 24), accent.Base, 9);
            b.Dot(44, 56, 8, accent.Base);
        }, 5);
        b.Mark("44,56 84,16", Hue.Line, 11);
        b.Mark("44,56 84,16", Tone.Wood.Light, 5);
        b.Part("70,18! 82,4! 84,16! 97,18! 82,32!", Tone.Leaf, 4, null, 4.4f);
    }
}
