namespace Velmora.Art;

using SkiaSharp;
using static Workrooms;

/// <summary>Where several things run together.</summary>
internal static class Spring
{
    /// <summary>Two saps run together in one drop of glass.</summary>
    public static void Draw(SKCanvas c)
    {
        const float x = 640, y = 296;
        using (var wood = Surface.Wood(Hue.Hex("4a4a80"), Hue.Hex("1d1a3e"), 11, 2.1f, upright: true))
        {
            c.DrawRect(All, wood);
        }

        c.Glow(x, y, 620, Hue.Hex("7fd8e0"), .4f);
        Floor(c, 578, x);
        c.Glow(x, 600, 460, Hue.Hex("46d6c0"), .5f, .34f);
        foreach (var side in (int[])[-1, 1])
        {
            var sap = side < 0 ? Tone.Mint : Tone.Violet;
            Limb root = new(
                x + side * 720, 60, 190, x + side * 520, 110, 140, x + side * 330, 190, 92, x + side * 210, 250, 56,
                x + side * 142, 292, 38);
            root.Paint(c, Tone.Of("8a7ab0", "4f4580", "221c48", "9be4ff"), Light, 4, .5f, 12 + side);
            using var vein = Shape.Line(
                $"{x + side * 640},70 {x + side * 520},112 {x + side * 330},192 {x + side * 210},252 {x + side * 112},300");
            c.Haze(vein, sap.Base.Fade(.9f), 40, 16);
            c.Stroke(vein, Hue.Line, 21);
            c.Stroke(vein, sap.Shade, 15);
            c.Stroke(vein, sap.Base, 10);
            c.Stroke(vein, sap.Light, 3.6f);
        }

        Glass(c, x, y + 14, 1.13f);
        Props.Mushroom(c, 408, 664, 66, Tone.Mint, true, -.08f);
        Props.Mushroom(c, 446, 676, 44, Tone.Mint, true, .1f);
        Props.Mushroom(c, 872, 664, 70, Tone.Violet, true, .08f);
        Props.Mushroom(c, 834, 676, 42, Tone.Violet, true, -.1f);
        Hollows.Motes(c, new(x - 180, 100, x + 180, 560), 44, 13);
        Picture.Vignette(c, x, 330, 880, .84f);
    }

    /// <summary>A drop as tall as a child, hung from a brass ring.</summary>
    private static void Glass(SKCanvas c, float x, float y, float size) => c.At(x, y, size, () =>
    {
        c.Stroke("0,-400 1,-176", Hue.Line, 10);
        c.Stroke("0,-400 1,-176", Hue.Brass, 4);
        c.Shadow(0, 246, 110, 14, .5f);
        using var drop = Shape.Cut("0,-172! 34,-112 92,-46 118,24 104,92 58,132 0,144 -58,132 -104,92 -118,24 -92,-46 -34,-112");
        c.Glow(0, 10, 260, Hue.Hex("b6fff0"), .7f);
        c.Inside(drop, () =>
        {
            using (var sap = Ink.Slope(
                new(-120, 0), new(120, 30), Hue.Hex("2fb8ac"), Hue.Hex("8feedd"), Hue.Hex("fff6d8"), Hue.Hex("d6a4ff"), Hue.Hex("7a3fc4")))
            {
                c.DrawRect(new(-130, -180, 130, 150), sap);
            }

            c.Rays(0, 20, 150, 14, SKColors.White, .5f, .09f);
            c.Crescent(drop, 8, 14, Hue.Hex("1c1a54").Fade(.6f), 14);
            c.Crescent(drop, -6, -8, SKColors.White.Fade(.55f), 4);
            c.Spot("-84,-20 -62,-62 -40,-84 -50,-46 -72,2 -88,24", SKColors.White.Fade(.75f), 2);
        });
        c.Outline(drop, 4.4f);
        c.Body(Shape.Cut("-40,-118! -22,-150 0,-182 22,-150 40,-118! 16,-128 0,-122 -16,-128"), Tone.Brass, 6, 3.6f);
        c.Body(Shape.Ring(0, -190, 14, 14, .5f), Tone.Brass, 4, 3.4f);
    });
}
