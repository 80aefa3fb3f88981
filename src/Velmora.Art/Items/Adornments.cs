namespace Velmora.Art;

using SkiaSharp;

/// <summary>What the smith of dreams adds to a piece of one's own: twined, horned, winged, crowned, dreamt.</summary>
internal static class Adornments
{
    /// <summary>Paints what lies behind the piece. The plain variant has nothing.</summary>
    public static void Behind(SKCanvas c, int variant)
    {
        Bench b = new(c);
        switch (variant)
        {
            case 3:
                foreach (var side in (int[])[-1, 1])
                {
                    b.Part(Shape.Ribbon($"{50 + side * 18},40,13 {50 + side * 45},30,11 {50 + side * 46},0,3"), Tone.Cloth, 4, null, 3);
                }

                break;
            case 4:
                foreach (var side in (int[])[-1, 1])
                {
                    b.Part(
                        $"{50 + side * 12},52! {50 + side * 26},24 {50 + side * 50},8! {50 + side * 47},24! {50 + side * 44},38! "
                            + $"{50 + side * 38},50! {50 + side * 28},60",
                        Tone.Cloth, 5, () =>
                        {
                            b.Mark($"{50 + side * 20},46 {50 + side * 44},24", Tone.Cloth.Shade, 2);
                            b.Mark($"{50 + side * 20},52 {50 + side * 40},38", Tone.Cloth.Shade, 2);
                        }, 3);
                }

                break;
            case 6:
                b.Glow(50, 50, 54, Hue.Hex("c79bff"), .9f);
                foreach (var (x, y, r) in ((float, float, float)[])[(16, 76, 13), (30, 84, 15), (50, 87, 16), (70, 84, 15), (84, 76, 13)])
                {
                    b.Dot(x, y, r, Hue.Hex("e9d6ff").Fade(.75f), 2);
                }

                break;
        }
    }

    public static void Before(SKCanvas c, int variant)
    {
        Bench b = new(c);
        switch (variant)
        {
            case 2:
                b.Mark("14,82 30,70 36,52 52,50 58,34 76,26 86,12", Hue.Line, 8);
                b.Mark("14,82 30,70 36,52 52,50 58,34 76,26 86,12", Tone.Leaf.Base, 4);
                foreach (var (x, y, turn) in ((float, float, float)[])[(31, 69, -60), (44, 50, 20), (58, 36, -50), (76, 26, 30)])
                {
                    Bench.Along(c, turn, x, y).Part("0,2! -8,-8 0,-20! 8,-8", Tone.Leaf, 3, null, 2.6f);
                }

                break;
            case 5:
                b.Part("30,22! 27,4! 39,12! 50,0! 61,12! 73,4! 70,22! 50,26", Tone.Brass, 4, null, 3);
                b.Ball(50, 17, 3.6f, Tone.Rose, 2, 2);
                break;
            case 6:
                b.Glint(20, 20, 10);
                b.Glint(82, 34, 8);
                b.Glint(74, 80, 7);
                break;
        }
    }
}
