namespace Velmora.Art;

using SkiaSharp;

/// <summary>A corner of the tree where one of everything that was ever found is kept.</summary>
internal static class Nook
{
    private static readonly (Thing Thing, Tone Accent)[] Kept =
    [
        (Finds.Jar, Tone.Sap), (Worn.Book, Tone.Wine), (Finds.Mushroom, Tone.Violet), (Finds.Clam, Tone.Mint), (Worn.Book, Tone.Moss),
        (Finds.Candle, Tone.Cloth), (Matter.Ore, Tone.Water), (Finds.Jar, Tone.Rose),
        (Matter.Feather, Tone.Mint), (Worn.Book, Tone.Violet), (Provisions.Hourglass, Tone.Sap), (Finds.Seed, Tone.Earth),
        (Finds.Splinters, Tone.Water), (Finds.Jar, Tone.Leaf), (Worn.Book, Tone.Water), (Finds.Horn, Tone.Cloth),
        (Matter.Amber, Tone.Sap),
    ];

    public static void Draw(SKCanvas c)
    {
        SKRect all = new(0, 0, Picture.Width, Picture.Height);
        using (var wood = Surface.Wood(Hue.Hex("5c3c66"), Hue.Hex("2e1b40"), 2, 2.2f, upright: true))
        {
            c.DrawRect(all, wood);
        }

        for (var shelf = 0; shelf < 4; shelf++)
        {
            var y = 176 + (shelf * 132f);
            c.Fill(Shape.Poly(0, y - 112, 1280, y - 112, 1280, y, 0, y), Hue.Hex("1d1232").Fade(.62f));
            for (var i = 0; i < 16; i++)
            {
                var (thing, accent) = Kept[((shelf * 7) + (i * 5)) % Kept.Length];
                var size = 72 + (20 * Noise.Hash(i, shelf, 3));
                c.Put(thing, accent.Dim(.28f), 8 + (i * 80), y + 2 - (size * .94f), size);
            }

            using var board = Shape.Board(new(-20, y - 2, 1300, y + 19), 4, shelf + 2, 2);
            c.Drop(board, 0, 8, 8);
            c.Body(board, Tone.Wood.Dim(.26f), 6, 4);
        }

        using (var dusk = Ink.Pool(462, 380, 820, Hue.Night.Fade(0), Hue.Night.Fade(.34f), Hue.Night.Fade(.72f), Hue.Night.Fade(.94f)))
        {
            c.DrawRect(all, dusk);
        }

        using var floor = Shape.Board(new(-40, 640, 1320, 800), 8, 6, 3);
        c.Body(floor, Tone.Of("8a5a6c", "553858", "2b1b40", "ffb547"), 10, 4);
        c.Glow(462, 660, 300, Hue.Amber, .6f, .3f);
        c.Glow(462, 420, 330, Hue.Amber, .55f);
        foreach (var (x, y, turn, tone) in ((float, float, float, Tone)[])
            [(322, 622, 4, Tone.Wine), (318, 596, -5, Tone.Moss), (326, 570, 7, Tone.Violet)])
        {
            c.At(x, y, 1, () =>
            {
                c.Body(Shape.Board(new(-52, -13, 52, 13), 5, 3, 1), tone, 6, 3.6f);
                c.Body(Shape.Board(new(-44, -7, 55, 7), 3, 4, 1), Tone.Paper, 3, 2);
            }, turn);
        }

        c.Put(Finds.Candle, Tone.Cloth, 286, 474, 82);
        c.Glow(328, 490, 130, Hue.Sap, .9f);
        Hollows.Motes(c, new(280, 90, 640, 600), 30, 33);
        Picture.Bloom(c, .7f, .3f);
    }
}
