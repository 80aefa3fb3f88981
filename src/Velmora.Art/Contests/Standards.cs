namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What one fights for: the standards of the seasons, medals and seals.</summary>
internal static class Standards
{
    /// <summary>A cloth on its rod, in a box of 200 by 280. The lower half is left free for a number.</summary>
    public static void Cloth(SKCanvas c, Tone dye, Action<SKCanvas> sign)
    {
        using var cloth = Shape.Cut("16,14! 184,14! 187,120 184,236! 142,252! 100,272! 58,252! 16,236! 13,120");
        c.Drop(cloth, 4, 12, 10, .6f);
        c.Body(cloth, dye, 12, 4, () =>
        {
            foreach (var x in (float[])[44, 92, 150])
            {
                c.Stroke($"{x},10 {x + 7},130 {x - 3},280", dye.Shade.Fade(.34f), 15, 6);
                c.Stroke($"{x + 20},10 {x + 25},130 {x + 18},280", dye.Light.Fade(.26f), 10, 5);
            }

            c.Stitch("27,20! 27,228! 100,259! 173,228! 173,20!", .85f, 2.4f);
            using var under = Ink.Down(new(0, 12, 200, 46), Hue.Line.Fade(.6f), Hue.Line.Fade(0));
            c.DrawRect(0, 12, 200, 34, under);
        });
        c.Body(Shape.Box(new(-4, 4, 204, 20), 8), Tone.Brass, 5, 3.4f);
        foreach (var x in (float[])[-4, 204])
        {
            c.Body(Shape.Circle(x, 12, 13), Tone.Brass, 6, 3.4f);
        }

        c.Glow(100, 104, 90, Hue.Amber, .3f);
        Icons.Draw(c, sign, 100, 104, 104);
    }

    /// <summary>For the first three: a disc on a ribbon, with its number cut into it. In a box of 100.</summary>
    public static void Place(SKCanvas c, int place)
    {
        var metal = place switch
        {
            1 => Tone.Sap,
            2 => Tone.Of("ffffff", "c4cbe4", "6f749c", "ffffff"),
            _ => Tone.Of("ffd0a0", "cf7f4c", "7a3a34", "ffe0b0"),
        };
        c.Body(Shape.Cut("18,2! 42,2! 58,40! 40,48!"), Tone.Wine, 4, 3.4f);
        c.Body(Shape.Cut("82,2! 58,2! 42,40! 60,48!"), Tone.Wine.Dim(.1f), 4, 3.4f);
        c.Body(Shape.Star(50, 62, 35, 31, 12), metal, 6, 4);
        c.Body(Shape.Circle(50, 62, 24), metal with { Base = metal.Base.Mix(metal.Light, .3f) }, 4, 2);
        string[] numbers =
        [
            "-8,-12! 2,-19! 2,19!", "-11,-9 -6,-18 4,-18 10,-10 6,0 -11,17! 12,17!",
            "-10,-14 -2,-19 8,-16 9,-6 0,-1! 10,3 11,13 2,19 -10,15",
        ];
        c.At(50, 62, .74f, () => Cut(c, [numbers[place - 1]], metal, 8));
    }

    /// <summary>How well one has done against a boss; in a box of 200.</summary>
    public static void Grade(SKCanvas c, char letter)
    {
        var (tone, points, strokes) = letter switch
        {
            'S' => (Tone.Ember, 16, (string[])["13,-13 3,-21 -9,-18 -12,-9 -4,-2 6,3 13,11 8,20 -3,21 -14,14"]),
            'A' => (Tone.Violet, 12, ["-15,20! 0,-21! 15,20!", "-9,7! 9,7!"]),
            'B' => (Tone.Water, 10, ["-11,0! 2,0! 13,5 13,15 2,20 -11,20! -11,-20! 2,-20 11,-16 11,-5 2,0!"]),
            'C' => (Tone.Leaf, 8, ["14,-13 4,-21 -9,-17 -15,0 -9,17 4,21 14,13"]),
            _ => (Tone.Iron, 8, ["-12,-20! -12,20! 4,18 14,7 14,-7 4,-18 -12,-20!"]),
        };
        c.Glow(100, 100, 104, tone.Base, .6f);
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 7; i++)
            {
                var a = (96 - (i * 21)) * MathF.PI / 180;
                var way = 46 - (i * 21);
                c.Body(
                    Foliage.LeafPath(100 + (side * 72 * MathF.Cos(a)), 102 + (72 * MathF.Sin(a)), 42, side > 0 ? way : 180 - way),
                    Tone.Brass, 4, 3.4f);
            }
        }

        c.Body(Shape.Star(100, 100, 76, 66, points), Tone.Brass, 9, 4.4f);
        c.Body(Shape.Circle(100, 100, 56), tone, 11, 3.6f, () => c.Rays(100, 100, 60, 14, tone.Light, .7f, .09f));
        c.At(100, 100, 1.62f, () => Cut(c, strokes, Tone.Cloth, 8.4f));
    }

    private static void Cut(SKCanvas c, string[] strokes, Tone tone, float width)
    {
        foreach (var (colour, wide, drop) in ((SKColor, float, float)[])
            [(Hue.Line, width + 6, 1.6f), (Hue.Line, width + 5, 0), (tone.Light.Mix(SKColors.White, .5f), width, 0)])
        {
            foreach (var stroke in strokes)
            {
                c.Stroke(Shape.Line(stroke).Moved(0, drop), colour, wide);
            }
        }
    }

    /// <summary>Courage is a heart that burns.</summary>
    public static void Courage(SKCanvas c)
    {
        c.Body(
            Shape.Cut("0,-50! 8,-30 28,-36! 26,-16 44,-8 40,16 22,38 0,48! -22,38 -40,16 -44,-8 -26,-14 -24,-34! -10,-28"),
            Tone.Ember, 9, 5);
        c.Body(Shape.Cut("0,-6! 8,-14 20,-10 20,4 10,18 0,27! -10,18 -20,4 -20,-10 -8,-14"), Tone.Sap, 6, 3);
    }

    /// <summary>Clans know each other by a beast on a shield: ears, brow, eyes.</summary>
    public static void Clan(SKCanvas c)
    {
        c.Body(Shape.Cut("-38,-40! 0,-46 38,-40! 37,6 22,32 0,48! -22,32 -37,6"), Tone.Moss, 8, 5);
        c.Body(Shape.Cut("-25,-30! -10,-17 10,-17 25,-30! 27,-4 16,12 0,26! -16,12 -27,-4"), Tone.Cloth, 6, 4);
        c.Dot(-10, -3, 3.6f, 4.6f, Hue.Line);
        c.Dot(10, -3, 3.6f, 4.6f, Hue.Line);
        c.Dot(0, 14, 4, 3, Hue.Line);
    }

    /// <summary>Two arrows that run after each other.</summary>
    public static void Again(SKCanvas c)
    {
        foreach (var turn in (float[])[0, 180])
        {
            using var arrow =
                Shape.Line("-30,10 -26,-16 -4,-30 14,-24").Thick(13).And(Shape.Poly(8, -44, 40, -16, 2, -4)).Turned(turn, 0, 0);
            c.Body(arrow, Tone.Brass, 6, 5);
        }
    }

    /// <summary>A chest that cannot hold back what is in it.</summary>
    public static void Hoard(SKCanvas c)
    {
        c.Glow(0, -16, 74, Hue.Sap, .9f);
        c.Body(Shape.Cut("-41,-12! -46,-38 -32,-53 0,-57 32,-53 46,-38 41,-12!"), Tone.Ember, 7, 5);
        using var lining = Shape.Cut("-33,-12! -37,-36 -25,-46 0,-49 25,-46 37,-36 33,-12!");
        c.Fill(lining, Hue.Hex("5a2440"), Hue.Hex("ffb84a"));
        c.Outline(lining, 3);
        c.Body(Emerald(-15, -26, 11), Tone.Mint, 5, 3.4f);
        c.Body(Emerald(17, -23, 9), Tone.Rose, 4, 3.4f);
        foreach (var (x, y, r) in ((float, float, float)[])
            [(-30, -11, 8), (-4, -15, 10), (29, -10, 8), (-17, -8, 9), (13, -8, 9), (0, -4, 8)])
        {
            c.Body(Shape.Circle(x, y, r), Tone.Sap, 4, 3);
            c.Stroke(Shape.Circle(x, y, r * .55f), Tone.Sap.Shade.Fade(.7f), 1.6f);
        }

        c.Body(Shape.Cut("-44,-2! 44,-2! 40,42! 0,46 -40,42!"), Tone.Wood, 9, 5);
        foreach (var x in (float[])[-27, 27])
        {
            c.Body(Shape.Board(new(x - 6, -2, x + 6, 43), 2), Tone.Brass, 4, 3.4f);
        }

        c.Body(Shape.Board(new(-47, -8, 47, 4), 4), Tone.Brass, 4, 4);
        c.Body(Shape.Cut("-10,0! 10,0! 10,16 0,24 -10,16"), Tone.Brass, 4, 3.6f);
        c.Dot(0, 9, 3, Hue.Line);
        c.Glint(-4, -34, 11);
        c.Glint(31, -30, 7);

        static SKPath Emerald(float x, float y, float r) =>
            Shape.Poly(x - r, y, x - (r * .5f), y - r, x + (r * .5f), y - r, x + r, y, x, y + r);
    }

    /// <summary>A seal under a promise of money.</summary>
    public static void Wanted(SKCanvas c)
    {
        c.Body(Shape.Board(new(-34, -44, 34, 44), 5, 3, 2), Tone.Paper, 7, 5);
        Icons.Draw(c, Icons.Boss, 0, -12, 46);
        c.Body(Shape.Circle(0, 28, 12), Tone.Sap, 4, 4);
    }
}
