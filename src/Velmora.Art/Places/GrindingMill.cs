namespace Velmora.Art;

using System;
using SkiaSharp;
using static Workrooms;

/// <summary>Where steel turns to crystal.</summary>
internal static class GrindingMill
{
    /// <summary>Between two posts turns a stone that grinds steel to crystal; the stone itself is a part of the screen.</summary>
    public static void Draw(SKCanvas c)
    {
        const float x = 640, y = 268;
        using (var wood = Surface.Wood(Hue.Hex("5e5478"), Hue.Hex("241c3c"), 21, 2.1f, upright: true))
        {
            c.DrawRect(All, wood);
        }

        c.Glow(x, 420, 620, Hue.Hex("7fe8d8"), .34f);
        c.Glow(x - 320, 60, 420, Hue.Amber, .34f);
        Floor(c, 560, x);
        var beam = Tone.Of("d99a6e", "8a5648", "452a3e", "ffb547");
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(true, [x + side * 250, 640, 64, x + side * 226, 400, 52, x + side * 214, 250, 50, x + side * 206, -30, 54])
                .Paint(c, beam, Light, 4, .5f, 4 + side);
            c.Body(Shape.Circle(x + side * 216, y, 25), Tone.Brass, 7, 4);
            c.Body(Shape.Circle(x + side * 216, y, 9), Tone.Iron, 4, 3);
        }

        using (var axle = Shape.Board(new(x - 216, y - 15, x + 216, y + 15), 6))
        {
            c.Body(axle, Tone.Iron, 8, 4);
        }

        c.Body(Shape.Cut($"{x - 176},470! {x + 176},470! {x + 236},600! {x - 236},600!"), beam, 12, 4);
        c.Body(Shape.Oval(x, 470, 177, 27), Tone.Of("5c3f50", "3a2440", "1d1130", "ffb547"), 7, 4);
        c.Glow(x, 470, 250, Hue.Hex("7fffe8"), .9f, .4f);
        for (var i = 0; i < 17; i++)
        {
            float t = i / 16f - .5f, tall = 66 * (1 - 2.2f * t * t) + 26 * Noise.Hash(i, 2, 6);
            Props.Crystal(
                c, x + t * 300, 484 - 10 * MathF.Cos(t * 3), 22 + 10 * Noise.Hash(i, 3, 6), tall, (Noise.Hash(i, 4, 6) - .5f) * .5f,
                Hue.Hex(i % 4 == 1 ? "9f8cff" : "5fe0cc"));
        }

        Hollows.Motes(c, new(x - 200, 200, x + 200, 520), 40, 17);
        Picture.Vignette(c, x, 330, 880, .82f);
    }

    /// <summary>The millstone, in a box of 400.</summary>
    public static void Millstone(SKCanvas c)
    {
        const int grooves = 12;
        var stone = Tone.Of("ece0f0", "a79bbd", "5a4c78", "ffe7a6");
        using var wheel = Shape.Circle(200, 200, 186);
        c.Drop(wheel, 6, 12, 14);
        c.Body(wheel, stone, 16, 5, () =>
        {
            for (var i = 0; i < grooves; i++)
            {
                var a = i * MathF.Tau / grooves;
                Points groove =
                    $"{200 + 66 * MathF.Cos(a)},{200 + 66 * MathF.Sin(a)} "
                        + $"{200 + 122 * MathF.Cos(a + .22f)},{200 + 122 * MathF.Sin(a + .22f)} "
                        + $"{200 + 190 * MathF.Cos(a + .34f)},{200 + 190 * MathF.Sin(a + .34f)}";
                c.Stroke(groove, stone.Shade, 10);
                c.At(2.4f, 3, 1, () => c.Stroke(groove, stone.Light.Fade(.6f), 3));
            }

            c.Stroke(Shape.Circle(200, 200, 164), stone.Shade.Fade(.5f), 4);
        });
        c.Body(Shape.Circle(200, 200, 62), Tone.Wood, 10, 5);
        c.Body(Shape.Circle(200, 200, 40), Tone.Brass, 8, 4);
        for (var i = 0; i < 6; i++)
        {
            c.Body(Shape.Circle(200 + 51 * MathF.Cos(i * MathF.Tau / 6), 200 + 51 * MathF.Sin(i * MathF.Tau / 6), 5), Tone.Brass, 2, 2.4f);
        }
    }
}
