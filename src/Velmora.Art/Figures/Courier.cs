namespace Velmora.Art;

using SkiaSharp;

/// <summary>Brings the letters: a round bird whose cap is a little too large.</summary>
internal static class Courier
{
    private static readonly Tone Plume = new(new(0xffa9bdfa), new(0xff6272c4), new(0xff332f70));

    public static void Draw(SKCanvas c)
    {
        c.Body(Shape.Cut("50,-74 116,-58! 136,-34! 112,-30! 60,-34"), Plume, 8, 4, Hue.Amber);
        foreach (var x in (float[])[-20, 26])
        {
            c.Cord(Shape.Line($"{x},-26 {x - 2},-4"), Tone.Brass.Base, 6, 14);
            c.Cord(Shape.Line($"{x - 16},0 {x - 2},-5 {x + 12},1"), Tone.Brass.Base, 6, 14);
        }

        using var body = Shape.Cut("-74,-92 -62,-38 0,-16 64,-36 82,-96 62,-172 4,-206 -54,-172");
        c.Body(body, Plume, 15, 4, Hue.Sap);
        c.Inside(body, () => c.Soft(Shape.Cut("-66,-106 -50,-30 -8,-14 34,-34 42,-90 16,-128 -30,-128"), Tone.Linen.Base, 2));
        Satchel(c);
        Face(c);
        c.Body(Shape.Cut("34,-112! 74,-104 96,-64 84,-38! 66,-46! 52,-42! 36,-74"), Plume, 8, 4, Hue.Sap);
        Cap(c);
    }

    private static void Satchel(SKCanvas c)
    {
        c.Cord(Shape.Line("46,-132 10,-96 -34,-66"), Tone.Hide.Base, 8, 16);
        foreach (var (x, turn) in ((float, float)[])[(-50, -16), (-26, 8)])
        {
            Icons.Draw(c, Icons.Letter, x, -74, 46, turn);
        }

        c.Body(Shape.Board(new(-72, -66, -6, -20), 10, 3), Tone.Hide, 8, 4);
        c.Body(Shape.Cut("-76,-68! -2,-68! -8,-46 -39,-36 -70,-46"), Tone.Scarf, 6, 4);
        c.Body(Shape.Circle(-39, -44, 7), Tone.Brass, 3, 3);
    }

    private static void Face(SKCanvas c)
    {
        foreach (var (x, size) in ((float, float)[])[(-38, 12), (16, 13)])
        {
            Villagers.Eye(c, x, -146, size, size * 1.35f, new(0xff4a6ac8));
        }

        c.Soft(Shape.Oval(32, -122, 11, 6), new SKColor(0xfff0705a).Fade(.5f), 3);
        Icons.Draw(c, Icons.Letter, -54, -104, 62, -12);
        c.Body(Shape.Cut("-30,-136! 2,-128! -6,-116 -42,-110!"), Tone.Brass, 5, 4, Hue.Sap);
    }

    private static void Cap(SKCanvas c)
    {
        c.Body(Shape.Cut("-56,-182! -46,-224 6,-244 62,-222 66,-178! 6,-192"), Tone.Scarf, 10, 4, Hue.Sap);
        c.Body(
            Shape.Cut("-78,-170! -58,-190 4,-198 66,-184! 68,-172! 4,-180 -50,-168"),
            new(Tone.Scarf.Base, Tone.Scarf.Base.Mix(Tone.Scarf.Shade, .5f), Tone.Scarf.Shade), 5, 4);
        c.At(2, -212, .8f, () => Cloths.Drop(c));
    }
}
