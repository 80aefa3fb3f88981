namespace Velmora.Art;

using SkiaSharp;

/// <summary>What is eaten, drunk and used up.</summary>
internal static class Provisions
{
    /// <summary>Round flask with a cork; the glass is told by two windows of light and a dark gap above the liquid.</summary>
    public static void Potion(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, 7);
        b.Part("43,5 57,5 59,18! 41,18!", Tone.Wood, 4, null, 3);
        var glass = Tone.Of("b7a5e6", "4e3b86", "261a4d", "c9f4ff");
        b.Part("40,18! 60,18! 60,36 78,48 84,68 73,88 50,95 27,88 16,68 22,48 40,36", glass, 5, () =>
        {
            b.Spot("10,60 30,55 50,59 70,62 92,56 92,100! 10,100!", accent.Base);
            b.Spot("20,92 50,80 80,92 60,100 40,100", accent.Light.Fade(.8f), 5);
            b.Spot("70,60 90,60 90,96 60,96 76,80", accent.Shade.Fade(.75f), 4);
            b.Spot("16,59 32,54 50,58 70,61 86,56 70,66 50,64 30,62", accent.Light.Fade(.95f));
            b.Dot(58, 76, 4, accent.Light.Fade(.8f));
            b.Dot(47, 84, 2.6f, accent.Light.Fade(.8f));
            b.Dot(62, 68, 2.2f, accent.Light.Fade(.8f));
        });
        b.Spot("25,56 31,48 33,53 28,64 27,74 23,68", SKColors.White.Fade(.9f));
        b.Dot(31, 80, 2.4f, SKColors.White.Fade(.8f));
        b.Part("36,16 50,14 64,16 65,24 50,27 35,24", Tone.Brass, 4, null, 3);
        b.Mark("60,27 70,34 72,42", Tone.Cloth.Base, 2);
        b.Part("66,40! 80,37! 86,56! 73,60!", Tone.Cloth, 3, () => b.Spot("76,44 79,49 76,54 73,49", accent.Base), 2.4f);
    }

    public static void Loaf(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -8);
        b.Part("8,62 16,38 40,26 66,26 88,42 92,64 80,78 50,82 20,78", Tone.Of("ffd591", "dd8f43", "8a4528", "ffd98a"), 11, () =>
        {
            foreach (var x in (int[])[28, 48, 68])
            {
                b.Spot($"{x},36 {x + 10},40 {x + 8},60 {x - 2},54", Hue.Hex("ffe9bd"));
            }

            foreach (var x in (int[])[28, 48, 68])
            {
                b.Mark($"{x + 10},40 {x + 8},60", Hue.Hex("a85a2c"), 1.8f);
            }
        });
        b.Part("40,30 52,14 66,16 62,30 50,36", accent, 5, () => b.Mark("48,32 60,20", accent.Shade, 1.8f), 3);
        Steam(b, 26); Steam(b, 76);
    }

    private static void Steam(Bench b, float x) => b.Mark($"{x},24 {x - 5},16 {x + 2},8", SKColors.White.Fade(.55f), 3, 1);

    /// <summary>Sand that still glows with sap: time one can hold.</summary>
    public static void Hourglass(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, 9);
        b.Part("22,14! 28,14! 28,86! 22,86!", Tone.Brass, 3, null, 3);
        b.Part("72,14! 78,14! 78,86! 72,86!", Tone.Brass, 3, null, 3);
        var glass = Tone.Of("d6ecff", "6e62ac", "372a68", "c9f4ff");
        b.Part("32,12! 68,12! 69,28 55,46 55,54 69,72 68,88! 32,88! 31,72 45,54 45,46 31,28", glass, 5, () =>
        {
            b.Spot("32,28 50,32 68,27 62,40 52,47 52,70! 48,70! 48,47 38,40", accent.Base);
            b.Spot("30,92! 70,92! 68,80 50,64 32,80", accent.Base);
            b.Spot("36,88 50,72 64,88", accent.Light, 3);
            b.Spot("36,30 50,33 64,29 50,38", accent.Light);
        });
        b.Mark("36,20 36,28 42,37", SKColors.White.Fade(.9f), 2.6f);
        b.Mark("36,70 35,78", SKColors.White.Fade(.8f), 2.4f);
        b.Part("16,8 50,4 84,8 85,17 50,20 15,17", Tone.Brass, 5);
        b.Part("16,83 50,80 84,83 85,93 50,97 15,93", Tone.Brass, 5);
        b.Ball(50, 12, 4, accent, 2, 2.2f);
    }

    /// <summary>A tied scroll: what one learns by reading.</summary>
    public static void Scroll(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -32);
        b.Part(
            "6,37! 50,36 92,37! 96,50 92,64! 50,65 6,64! 2,50", Tone.Cloth, 8,
            () => b.Mark("8,57 50,58 90,57", Tone.Cloth.Shade.Fade(.6f), 2));
        b.Part(Shape.Oval(92, 50.5f, 6.5f, 14), Tone.Cloth, 3, null, 3);
        b.Mark("92,44 95,50 91,56 90,49", Tone.Cloth.Shade, 2);
        b.Part("46,62! 36,88! 46,83! 52,93! 58,62!", accent, 4, null, 3);
        b.Part("40,35! 58,35! 59,66! 39,66!", accent, 5, null, 3);
        b.Part("49,38 58,42 62,51 58,61 49,64 40,60 37,51 41,42", Tone.Ember, 5, () => b.Mark("49,45 49,57", Tone.Ember.Shade, 2.6f), 3);
    }

    /// <summary>A wooden box with brass corners, not yet opened.</summary>
    public static void Chest(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("10,46! 90,46! 88,86 12,86", Tone.Wood, 8, () =>
        {
            b.Mark("12,60 88,60", Tone.Wood.Shade, 2);
            b.Mark("12,73 88,73", Tone.Wood.Shade, 2);
        });
        b.Part("8,48! 10,28 24,16 76,16 90,28 92,48!", accent, 8, () => b.Mark("12,32 88,32", accent.Shade.Fade(.8f), 2));
        foreach (var s in (string[])["20,16! 30,15! 30,87! 20,87!", "70,15! 80,16! 80,87! 70,87!"])
        {
            b.Part(s, Tone.Brass, 4, null, 2.8f);
        }

        b.Part("40,40! 60,40! 60,58 50,66 40,58", Tone.Brass, 4, null, 3);
        b.Dot(50, 50, 3.6f, Hue.Line);
        b.Mark("50,50 50,57", Hue.Line, 3);
    }
}
