namespace Velmora.Art;

using SkiaSharp;
using static Workrooms;

/// <summary>Where a piece is drawn before it is made.</summary>
internal static class Atelier
{
    /// <summary>A sheet on an easel under a lamp: what is drawn on it can be made.</summary>
    public static void Draw(SKCanvas c)
    {
        const float x = 640;
        Wall(c, x, 250, 17);
        c.Glow(x, 200, 520, Hue.Sap, .34f);
        Floor(c, 596, x);
        var wood = Tone.Of("ffc896", "b8785c", "5e3a4e", "ffe7a6");
        foreach (var (head, foot) in ((float, float)[])[(-66, -226), (66, 226), (0, 0)])
        {
            new Limb(true, [x + head, 40, 24, x + (head + foot) / 2, 360, 26, x + foot, 668, 28]).Paint(c, wood, Light, 4, .4f, 9);
        }

        using var sheet = Shape.Board(new(x - 188, 92, x + 188, 474), 10, 3, 2.5f);
        c.Drop(sheet, 8, 14, 14);
        c.Body(sheet, Tone.Of("7fa8e0", "3f62b0", "253478", "c9f4ff"), 10, 4, () =>
        {
            for (var i = 0; i < 16; i++)
            {
                var strong = i % 4 == 0 ? .26f : .12f;
                c.Stroke($"{x - 200},{104 + i * 25} {x + 200},{104 + i * 25}", SKColors.White.Fade(strong), 1.6f);
                c.Stroke($"{x - 188 + i * 25},80 {x - 188 + i * 25},490", SKColors.White.Fade(strong), 1.6f);
            }

            foreach (var r in (float[])[118, 150])
            {
                c.Stroke(Shape.Circle(x, 284, r), SKColors.White.Fade(.34f), 2);
            }

            c.Stroke($"{x - 170},284 {x + 170},284", SKColors.White.Fade(.34f), 2);
            c.Stroke($"{x},116 {x},452", SKColors.White.Fade(.34f), 2);
            c.Glow(x, 284, 190, Hue.Hex("bfe4ff"), .6f);
        });
        c.Body(Shape.Board(new(x - 236, 474, x + 236, 502), 6, 4), wood, 7, 4);
        foreach (var (px, py) in ((float, float)[])[(x - 170, 108), (x + 170, 108)])
        {
            c.Body(Shape.Circle(px, py, 8), Tone.Rose, 4, 3);
        }

        Hollows.Lantern(c, 428, 118, .84f);
        Hollows.Lantern(c, 852, 150, .7f);
        c.Put(Provisions.Scroll, Tone.Wine, 462, 604, 80);
        c.Put(Provisions.Scroll, Tone.Water, 728, 612, 72);
        Hollows.Motes(c, new(x - 220, 90, x + 220, 560), 30, 23);
        Picture.Vignette(c, x, 320, 880, .82f);
    }
}
