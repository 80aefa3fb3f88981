namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What things are made of.</summary>
internal static class Matter
{
    /// <summary>A heap of shining dust in the cup of an acorn.</summary>
    public static void Dust(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Glow(50, 40, 46, accent.Base, .8f);
        b.Part("14,54 28,40 38,26 50,17 61,28 74,40 86,54 50,66", accent, 8, () =>
        {
            var dice = new Random(5);
            for (var i = 0; i < 46; i++)
            {
                float x = 18 + dice.Next(64), y = 22 + dice.Next(40);
                b.Dot(x, y, .8f + (float)dice.NextDouble() * 1.6f, i % 3 == 0 ? accent.Shade.Fade(.6f) : SKColors.White.Fade(.85f));
            }
        });
        b.Part("8,52 28,59 50,61 72,59 92,52! 92,64 80,82 62,92 50,94 38,92 20,82 8,64", Tone.Wood, 9, () =>
        {
            b.Scales(65, 9, 12, 4, Tone.Wood.Shade.Fade(.9f), 2);
        });
        b.Part("6,50 28,58 50,60 72,58 94,50 96,58 74,67 50,69 26,67 4,58", Tone.Wood, 4, null, 3);
        b.Glint(50, 12, 10);
        b.Glint(77, 30, 7);
        b.Glint(24, 32, 6);
    }

    /// <summary>A lump of old sap with a leaf caught in it.</summary>
    public static void Amber(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("30,20 54,10 78,24 90,50 80,78 54,90 24,82 10,56 16,34", accent, 13, () =>
        {
            b.Spot("44,74 70,58 82,66 66,84", accent.Light.Fade(.8f), 5);
            b.Spot("36,64! 42,44 62,34! 62,54 50,66", accent.Shade.Fade(.8f));
            b.Mark("34,67 48,53 58,40", accent.Base, 1.8f);
            b.Spot("24,38 36,24 44,24 32,36 27,48", SKColors.White.Fade(.85f));
            b.Dot(66, 28, 3, accent.Light);
            b.Dot(73, 36, 2, accent.Light);
        });
    }

    public static void Log(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, -24);
        b.Part("18,34 74,30 84,50 76,70 20,70 8,52", Tone.Wood, 9, () =>
        {
            b.Mark("28,44 50,42 72,44", Tone.Wood.Shade, 2.2f);
            b.Mark("30,56 48,58 70,55", Tone.Wood.Shade, 2.2f);
            b.Mark("38,50 56,50", Tone.Wood.Light.Fade(.6f), 1.8f);
        });
        b.Part("76,30 90,38 92,54 84,68 74,70 66,60 64,44 68,34", Tone.Cloth, 5);
        b.Mark("78,39 86,46 84,58 76,62 71,54 73,44 78,42", Tone.Wood.Base, 2);
        b.Dot(79, 51, 2.6f, Tone.Wood.Base);
        b.Part("34,32! 26,18 38,8 48,16 44,32!", accent, 5, () => b.Mark("38,30 37,16", accent.Shade, 1.8f), 3);
    }

    public static void Ore(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Part("12,76! 18,46! 38,30! 62,24! 84,44! 92,72! 72,90! 34,90!", Tone.Iron, 9, () =>
        {
            b.Spot("18,46! 38,30! 44,54! 28,66!", Tone.Iron.Light.Fade(.5f));
            b.Spot("44,54! 70,50! 72,92! 34,92! 28,66!", Tone.Iron.Shade.Fade(.4f));
        });
        b.Part("40,34! 50,8! 62,30! 56,50! 46,50!", accent, 4, () => b.Spot("50,8! 62,30! 56,50! 51,34!", accent.Shade.Fade(.5f)), 3);
        b.Part("60,52! 76,30! 82,52! 74,66! 64,64!", accent, 4, () => b.Spot("76,30! 82,52! 74,66! 72,50!", accent.Shade.Fade(.5f)), 3);
        b.Part("26,62! 34,48! 44,64! 38,76! 28,74!", accent, 4, () => b.Spot("34,48! 44,64! 38,76! 35,62!", accent.Shade.Fade(.5f)), 3);
        b.Glint(50, 13, 8);
    }

    public static void Feather(SKCanvas c, Tone accent)
    {
        var b = Bench.Along(c, 38, 50, 50);
        b.Part("0,-56! 14,-40 20,-14 15,8 12,2! 10,18 3,30 -3,30 -14,20 -11,12! -18,2 -19,-18 -11,-42", accent, 6, () =>
        {
            foreach (var y in (int[])[-34, -22, -10, 2, 14])
            {
                b.Mark($"0,{y + 8} 9,{y - 1} 18,{y - 6}", accent.Shade.Fade(.55f), 1.7f);
                b.Mark($"0,{y + 8} -9,{y - 1} -18,{y - 6}", accent.Shade.Fade(.55f), 1.7f);
            }
            b.Spot("0,-58! 16,-40 22,-14 0,-30", accent.Light.Fade(.6f));
        });
        b.Mark("1,-44 0,0 -2,54", Hue.Line, 6);
        b.Mark("1,-44 0,0 -2,54", Hue.Cream, 2.6f);
    }

    public static void Spool(SKCanvas c, Tone accent)
    {
        var b = new Bench(c, 14);
        b.Part("22,74 50,70 78,74 82,84 50,92 18,84", Tone.Wood, 5);
        b.Part("28,26! 72,26! 78,40 78,62 72,76! 28,76! 22,62 22,40", accent, 9, () =>
        {
            for (float y = 30; y < 78; y += 6.5f)
            {
                b.Mark($"18,{y + 5} 50,{y + 7} 82,{y - 1}", accent.Shade.Fade(.75f), 2);
            }
        });
        b.Part("18,18 50,12 82,18 82,28 50,34 18,28", Tone.Wood, 5);
        b.Part(Shape.Oval(50, 19, 10, 4), Tone.Wood.Dim(.6f), 2, null, 2.2f);
        b.Mark("77,62 90,70 86,84 94,92", Hue.Line, 5.5f);
        b.Mark("77,62 90,70 86,84 94,92", accent.Light, 2.4f);
    }

    /// <summary>A stone with a spark in it: one more step on the road.</summary>
    public static void SparkStone(SKCanvas c, Tone accent)
    {
        var b = new Bench(c);
        b.Glow(50, 50, 48, accent.Base, .55f);
        b.Part("32,14 66,12 86,32 90,62 70,86 34,88 12,66 14,34", Tone.Iron, 11);
        b.Mark("56,26 38,52 60,50 44,76", accent.Base, 11, 4);
        b.Part("58,20! 32,54! 47,55! 40,82! 68,45! 53,45!", accent, 3, null, 2.6f);
    }
}
