namespace Velmora.Art;

using SkiaSharp;

/// <summary>Savings at a glance, level by level: what was an acorn grows into a tree of gold.</summary>
internal static class SavingsSigns
{
    public const int Levels = 8;

    /// <summary>Each level bears one more.</summary>
    private static readonly (float X, float Y)[] Fruits = [(-.46f, .16f), (.44f, .1f), (.02f, -.62f), (-.06f, .3f), (.5f, -.42f)];

    private static readonly Tone Earth = Tone.Of("b08a7c", "6f4a58", "3a2440", "ffb547");

    public static void Draw(SKCanvas c, int level)
    {
        switch (level)
        {
            case 0:
                MenuIcons.Acorn(c);
                break;
            case 1:
                Icons.Draw(c, MenuIcons.Acorn, 0, 12, 86, 14);
                Sprout(c, 6, -18, 29);
                break;
            case 2:
                Mound(c);
                c.Cord(Shape.Line("0,30 -3,8 1,-12"), Tone.Leaf.Base, 7, 17);
                Sprout(c, 1, -8, 40);
                break;
            default:
                Tree(c, (level - 3) / (Levels - 3f), level);
                break;
        }
    }

    private static void Mound(SKCanvas c) => c.Body(Shape.Cut("-34,46! -24,32 0,26 24,32 34,46! 0,49"), Earth, 6, 5);

    /// <summary>Two leaves that have just opened.</summary>
    private static void Sprout(SKCanvas c, float x, float y, float size)
    {
        c.Body(Foliage.LeafPath(x, y, size * 1.05f, -150), Tone.Leaf, 6, 5);
        c.Body(Foliage.LeafPath(x, y, size, -38), Tone.Leaf, 6, 5);
    }

    private static void Tree(SKCanvas c, float grown, int level)
    {
        var crown = level == Levels ? Tone.Sap : Tone.Leaf;
        float wide = 34 + (11 * grown), high = 27 + (9 * grown), top = -6 - (5 * grown);
        c.Cord(Shape.Open(0, 41, -2, 20, 0, top), Tone.Wood.Base, 9 + (7 * grown), 19 + (7 * grown));
        var leaves = Shape.Join(
            Shape.Pebble(-wide * .52f, top + 2, wide * .58f, high * .74f, 3, .05f),
            Shape.Pebble(wide * .54f, top + 3, wide * .56f, high * .7f, 5, .05f),
            Shape.Pebble(0, top - (high * .45f), wide * .74f, high * .86f, 7, .05f));
        c.Body(leaves, crown, 10, 5);
        for (var i = 0; i < level - 3; i++)
        {
            var (dx, dy) = Fruits[i];
            Icons.Draw(c, MenuIcons.Acorn, wide * dx, top + (high * dy), 27);
        }
    }
}
