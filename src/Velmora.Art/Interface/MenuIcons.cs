namespace Velmora.Art;

using SkiaSharp;

/// <summary>Signs of the places and papers that the menu leads to. Each is drawn about 0, 0 in a box of 100.</summary>
internal static class MenuIcons
{
    public static void Clock(SKCanvas c)
    {
        c.Body(Shape.Circle(0, 0, 43), Tone.Brass, 7, 5);
        c.Body(Shape.Circle(0, 0, 31), Tone.Paper, 5, 3);
        c.Stroke("0,-19! 0,2! 14,10!", Hue.Line, 8);
    }

    /// <summary>What the player has found and keeps together.</summary>
    public static void Album(SKCanvas c)
    {
        c.Body(Shape.Board(new(-38, -40, 40, 42), 8, 3), Tone.Moss, 8, 5);
        c.Body(Shape.Board(new(-38, -40, -22, 42), 6, 2), Tone.Leather, 5, 4);
        c.Body(Shape.Star(10, 0, 24, 11, 5), Tone.Sap, 5, 4);
    }

    public static void Paw(SKCanvas c)
    {
        foreach (var (x, y, turn) in ((float, float, float)[])[(-33, -10, -24), (-13, -32, -8), (13, -32, 8), (33, -10, 24)])
        {
            c.Body(Shape.Oval(x, y, 11, 15).Turned(turn, x, y), Tone.Brass, 4, 5);
        }

        c.Body(Shape.Cut("0,-8 18,2 30,22 24,38 0,34 -24,38 -30,22 -18,2"), Tone.Brass, 7, 5);
    }

    /// <summary>An acorn laid by for later grows.</summary>
    public static void Acorn(SKCanvas c)
    {
        c.Body(Shape.Cut("-30,-6! 30,-6! 28,18 0,48! -28,18"), Tone.Sap, 10, 5);
        c.Cord(Shape.Line("0,-30 -2,-44 8,-50"), Tone.Wood.Base, 6, 14);
        c.Body(Shape.Cut("-40,-4 -30,-28 0,-36 30,-28 40,-4 20,2 0,-2 -20,2"), Tone.Wood, 8, 5);
    }

    /// <summary>A ticket for a whole season.</summary>
    public static void Pass(SKCanvas c) => c.At(0, 0, 1, () =>
    {
        c.Body(Shape.Cut("-44,-26! 44,-26! 44,-8! 36,0 44,8! 44,26! -44,26! -44,8! -36,0 -44,-8!"), Tone.Wine, 7, 5);
        c.Stitch("18,-20 18,20", 1, 3);
        c.Body(Shape.Star(-10, 0, 18, 8, 5), Tone.Sap, 4, 4);
    }, -14);

    public static void Lantern(SKCanvas c)
    {
        c.Cord(Shape.Line("-14,-30 0,-48 14,-30"), Tone.Brass.Base, 5, 12);
        c.Body(Shape.Cut("-24,-18! 24,-18! 30,8 22,32! -22,32! -30,8"), Tone.Sap, 9, 5);
        c.Dot(0, 6, 12, SKColors.White.Fade(.9f), 5);
        c.Body(Shape.Cut("-30,-16 0,-36 30,-16 0,-12"), Tone.Brass, 5, 5);
        c.Body(Shape.Board(new(-26, 28, 26, 42), 5), Tone.Brass, 5, 5);
    }

    public static void Gift(SKCanvas c)
    {
        c.Body(Shape.Board(new(-34, -8, 34, 42), 6, 2), Tone.Rose, 8, 5);
        c.Body(Shape.Board(new(-9, -8, 9, 42), 2), Tone.Sap, 4, 4);
        c.Body(Shape.Board(new(-40, -22, 40, -2), 5, 3), Tone.Rose, 5, 5);
        c.Body(Shape.Cut("0,-22! -10,-46 -32,-44 -28,-26"), Tone.Sap, 5, 5);
        c.Body(Shape.Cut("0,-22! 10,-46 32,-44 28,-26"), Tone.Sap, 5, 5);
    }

    /// <summary>Two leaves on one stem: friends of the game.</summary>
    public static void Twins(SKCanvas c)
    {
        c.Cord(Shape.Line("0,44 2,20 0,0"), Tone.Wood.Base, 7, 16);
        c.Body(Foliage.LeafPath(0, 6, 54, -150), Tone.Leaf, 7, 5);
        c.Body(Foliage.LeafPath(0, 6, 54, -30), Tone.Sap, 7, 5);
    }

    public static void Cup(SKCanvas c)
    {
        c.Cord(Shape.Line("-26,-30 -46,-26 -40,0 -18,4"), Tone.Brass.Base, 7, 16);
        c.Cord(Shape.Line("26,-30 46,-26 40,0 18,4"), Tone.Brass.Base, 7, 16);
        c.Body(Shape.Cut("-6,8! 6,8! 10,30! -10,30!"), Tone.Brass, 4, 5);
        c.Body(Shape.Cut("-30,-42! 30,-42! 26,0 0,18 -26,0"), Tone.Sap, 9, 5);
        c.Body(Shape.Board(new(-24, 28, 24, 44), 6), Tone.Wood, 5, 5);
    }

    public static void Talk(SKCanvas c)
    {
        c.Body(Shape.Cut("-42,-8 -30,-36 0,-42 30,-36 42,-8 30,18 4,24! -18,44! -14,22! -32,16"), Tone.Paper, 8, 5);
        foreach (var x in (float[])[-19, 0, 19])
        {
            c.Dot(x, -9, 6, Hue.BrassDark);
        }
    }

    public static void Gear(SKCanvas c)
    {
        var teeth = Shape.Circle(0, 0, 30);
        for (var i = 0; i < 8; i++)
        {
            teeth = teeth.And(Shape.Board(new(-9, -45, 9, -20), 4).Turned(i * 45, 0, 0));
        }

        c.Body(teeth, Tone.Steel, 7, 5);
        c.Body(Shape.Circle(0, 0, 13), Tone.Plum.Dim(.5f), 4, 5);
    }

    /// <summary>A horn that calls out what is new.</summary>
    public static void Horn(SKCanvas c)
    {
        c.Body(Shape.Cut("-44,6 -24,-4! 26,-36! 42,-6 34,28! -20,18! -42,22"), Tone.Brass, 8, 5);
        c.Body(Shape.Oval(34, -4, 11, 32).Turned(-8, 34, -4), Tone.Wine, 5, 5);
        c.Body(Shape.Cut("-18,16! 2,20! -2,42 -16,42"), Tone.Leather, 4, 5);
    }

    /// <summary>Two faces to choose from.</summary>
    public static void Masks(SKCanvas c)
    {
        Face(14, -8, Tone.Heather);
        Face(-12, 8, Tone.Cloth);

        void Face(float x, float y, Tone tone) => c.At(x, y, 1, () =>
        {
            c.Body(Shape.Cut("-28,-26! -16,-34 0,-30 16,-34 28,-26! 26,6 0,34 -26,6"), tone, 7, 5);
            c.Spot("-17,-8 -10,-13 -5,-7 -11,-4", Hue.Line);
            c.Spot("17,-8 10,-13 5,-7 11,-4", Hue.Line);
            c.Stroke("-9,11 0,17 9,11", Hue.Line, 4);
        });
    }

    /// <summary>One of the great trees, with a light in its door.</summary>
    public static void Tree(SKCanvas c)
    {
        c.Body(Shape.Cut("-13,-6! 13,-6! 12,18 28,44! -28,44! -12,18"), Tone.Hide, 6, 5);
        c.Fill(Shape.Cut("-7,44! -6,28 0,20 6,28 7,44!"), Hue.Amber);
        c.Body(Shape.Cut("-44,-2 -40,-24 -22,-32 -4,-46 20,-38 36,-26 46,-6 32,10 12,4 -6,12 -28,10"), Tone.Leaf, 8, 5);
        foreach (var (x, y) in ((float, float)[])[(-22, -10), (4, -24), (24, -6)])
        {
            c.Fill(Shape.Circle(x, y, 5), Hue.Amber);
        }
    }

    /// <summary>A square of squares, to be read by a camera.</summary>
    public static void Code(SKCanvas c)
    {
        c.Body(Shape.Board(new(-42, -42, 42, 42), 8), Tone.Paper, 5, 5);
        foreach (var (x, y) in ((float, float)[])[(-20, -20), (20, -20), (-20, 20)])
        {
            c.Stroke(Shape.Box(new(x - 9, y - 9, x + 9, y + 9), 2), Hue.Line, 6);
        }

        foreach (var (x, y) in ((float, float)[])[(12, 12), (28, 14), (18, 28), (2, 4), (30, 30), (2, -22), (-22, 0)])
        {
            c.Fill(Shape.Box(new(x - 4.5f, y - 4.5f, x + 4.5f, y + 4.5f), 1), Hue.Line);
        }
    }

    public static void Copy(SKCanvas c)
    {
        c.Body(Shape.Board(new(-36, -40, 16, 22), 7, 2), Tone.Paper.Dim(.25f), 6, 5);
        c.Body(Shape.Board(new(-14, -22, 38, 42), 7, 3), Tone.Paper, 6, 5);
        foreach (var y in (float[])[-4, 10, 24])
        {
            c.Stroke($"-2,{y} 26,{y}", Hue.BrassDark, 5);
        }
    }

    public static void Key(SKCanvas c) => c.At(0, 0, 1, () =>
    {
        c.Body(Shape.Board(new(-6, -8, 46, 8), 4), Tone.Brass, 5, 5);
        c.Body(Shape.Board(new(26, 4, 36, 24), 3), Tone.Brass, 3, 5);
        c.Body(Shape.Ring(-24, 0, 24, 24, .42f), Tone.Brass, 7, 5);
    }, 38);

    public static void Plus(SKCanvas c) => c.Body(
        Shape.Cut("-11,-38! 11,-38! 11,-11! 38,-11! 38,11! 11,11! 11,38! -11,38! -11,11! -38,11! -38,-11! -11,-11!"), Tone.Brass, 7, 5);

    public static void Minus(SKCanvas c) => c.Body(Shape.Board(new(-38, -11, 38, 11), 5), Tone.Brass, 7, 5);

    public static void Help(SKCanvas c)
    {
        c.Cord(Shape.Line("-19,-18 -14,-36 4,-42 20,-32 20,-14 4,-2 0,14"), Tone.Brass.Base, 13, 23);
        c.Body(Shape.Circle(0, 36, 9), Tone.Brass, 4, 5);
    }

    /// <summary>Once more from the beginning.</summary>
    public static void Again(SKCanvas c)
    {
        c.Cord(Shape.Line("24,-26 4,-35 -20,-28 -34,-6 -28,20 -6,34 18,28 32,10"), Tone.Brass.Base, 12, 22);
        c.Body(Shape.Cut("8,-50! 46,-30! 14,-4!"), Tone.Brass, 5, 5);
    }

    public static void Lens(SKCanvas c)
    {
        c.Body(Shape.Line("16,16 40,40").Thick(15), Tone.Wood, 5, 5);
        c.Body(Shape.Circle(-9, -9, 32), Tone.Brass, 6, 5);
        c.Body(Shape.Circle(-9, -9, 22), Tone.Water, 6, 3);
        c.Spot("-24,-12 -18,-24 -8,-26 -16,-16", SKColors.White.Fade(.9f));
    }

    /// <summary>The horn, crossed out.</summary>
    public static void Mute(SKCanvas c)
    {
        Horn(c);
        c.Stroke("-40,-40! 40,40!", Hue.Line, 20);
        c.Stroke("-38,-38! 38,38!", Hue.Ember, 10);
    }

    /// <summary>A picture in its frame, and the arrows that make it larger.</summary>
    public static void Frame(SKCanvas c)
    {
        c.Body(Shape.Board(new(-44, -34, 44, 34), 7, 2), Tone.Brass, 7, 5);
        c.Body(Shape.Board(new(-32, -22, 32, 22), 4), Tone.Water, 6, 3);
        c.Stroke("-18,0! -18,12! -4,12! -18,12! 18,-12! 4,-12! 18,-12! 18,0!", Hue.Cream, 6);
    }

    public static void Cross(SKCanvas c) => c.At(0, 0, 1, () => Plus(c), 45);

    public static void Ear(SKCanvas c)
    {
        c.Body(Shape.Cut("-30,36! -26,-10 8,-48! 30,-16 32,36!"), Tone.Earth, 9, 5);
        c.Spot("-14,34! -12,2 6,-26! 18,-4 18,34!", Hue.Hex("ffe0c8"));
    }

    public static void Tail(SKCanvas c)
    {
        using var tail = Shape.Cut("-38,40 -20,14 -24,-14 -4,-42! 34,-40 42,-4 22,24 -8,40");
        c.Body(tail, Tone.Earth, 9, 5, () => c.Spot("-6,-44! 40,-46! 46,-6 22,-10 8,-2 4,-18 -12,-12", Hue.Cream));
    }

    public static void Hair(SKCanvas c) =>
        c.Body(Shape.Cut("-40,38! -44,-4 -24,-40 10,-44 38,-24 44,8 38,38! 30,10 16,-8! 6,8 -10,12! -6,0! -22,14 -30,22!"), Tone.Sap, 9, 5);

    public static void Eye(SKCanvas c)
    {
        using var ball = Shape.Cut("-46,2! -24,-24 0,-32 24,-24 46,2! 24,24 0,30 -24,24");
        c.Body(ball, Tone.Paper, 6, 5, () =>
        {
            c.Dot(0, -1, 21, Hue.Line);
            c.Dot(0, -1, 17, Hue.Deep);
            c.Dot(0, 4, 13, 9, Hue.Sky);
            c.Dot(0, -1, 8, Hue.Line);
            c.Dot(-7, -9, 5.5f, SKColors.White);
        });
    }
}
