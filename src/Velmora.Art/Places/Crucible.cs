namespace Velmora.Art;

using System;
using SkiaSharp;
using static Workrooms;

/// <summary>Where a piece grows in the fire.</summary>
internal static class Crucible
{
    /// <summary>A ring of stone full of fire; sap runs up to it from the bench below.</summary>
    public static void Draw(SKCanvas c)
    {
        const float x = 640, y = 262;
        Wall(c, x, y, 3);
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(x + side * 700, -40, 120, x + side * 470, 90, 84, x + side * 300, 250, 58, x + side * 186, 300, 40)
                .Paint(c, Root, Light, 4, .5f, 5 + side);
            new Limb(x + side * 690, 560, 110, x + side * 450, 470, 70, x + side * 260, 420, 46, x + side * 150, 380, 34)
                .Paint(c, Root, Light, 4, .5f, 8 + side);
        }

        Table(c, x, 496);
        Ring(c, x, y, 206, 158);
        foreach (var (foot, head) in ((float, float)[])[(-150, -62), (0, 0), (150, 62)])
        {
            using var vein = Shape.Line(
                $"{x + foot},540 {x + foot * .96f},500 {x + head * 1.2f},470 {x + head},{y + 186 - MathF.Abs(head) * .3f}");
            c.Stroke(vein, Hue.Line, 22);
            c.Stroke(vein, Hue.Hex("c4521a"), 15);
            c.Stroke(vein, Hue.Amber, 9);
            c.Stroke(vein, Hue.Hex("fff0b8"), 3.4f);
            c.Haze(vein, Hue.Amber.Fade(.8f), 26, 10);
        }

        Hollows.Motes(c, new(x - 150, 110, x + 150, 470), 46, 3);
        Picture.Vignette(c, x, 330, 860, .8f);
    }

    /// <summary>Hewn stones in a round, and in it the heart of the fire.</summary>
    private static void Ring(SKCanvas c, float x, float y, float outer, float inner)
    {
        const int stones = 14;
        c.Glow(x, y, outer * 1.9f, Hue.Ember, .7f);
        using var whole = Shape.Circle(x, y, outer);
        c.Drop(whole, 4, 10, 14);
        for (var i = 0; i < stones; i++)
        {
            float
                from = MathF.Tau * (i + .03f) / stones, to = MathF.Tau * (i + .97f) / stones, mid = (from + to) / 2,
                reach = outer + 5 * Noise.Hash(i, 2, 4);
            SKPoint At(float a, float r) => new(x + r * MathF.Cos(a), y + r * MathF.Sin(a));
            using var stone = Shape.Through(
                true, At(from, inner), At(from, inner), At(from, reach), At(from, reach), At(mid, reach + 5), At(to, reach), At(to, reach),
                At(to, inner), At(to, inner), At(mid, inner - 2));
            c.Body(stone, i % 4 == 1 ? Stone.Dim(.14f) : Stone, 10, 4);
        }

        using var hole = Shape.Circle(x, y, inner);
        c.Inside(hole, () =>
        {
            using (var heat = Ink.Pool(
                x, y, inner * 1.06f, Hue.Hex("fff2bc"), Hue.Hex("ffc25a"), Hue.Hex("f07a34"), Hue.Hex("a8343c"), Hue.Hex("47193c")))
            {
                c.DrawRect(All, heat);
            }

            c.Rays(x, y, inner * 1.1f, 16, Hue.Sap, .5f, .09f);
            for (var i = 0; i < 18; i++)
            {
                float a = MathF.Tau * i / 18, size = 22 + 20 * Noise.Hash(i, 3, 9);
                Bench.Along(c, a * 180 / MathF.PI - 90, x + inner * MathF.Cos(a), y + inner * MathF.Sin(a), size / 40)
                    .Spot("-26,6! -20,-14 -9,-24 -7,-46! 4,-26 18,-16 26,6!", Hue.Hex(i % 2 == 0 ? "ff8a3c" : "ffb04a").Fade(.75f), 1.5f);
            }

            c.Crescent(hole, 5, 10, Hue.Hex("3a1230").Fade(.7f), 12);
        });
        c.Outline(hole, 4);
    }

    /// <summary>A heavy table that fills the foot of the picture.</summary>
    private static void Table(SKCanvas c, float x, float top)
    {
        using var front = Shape.Cut($"{x - 330},{top + 26}! {x + 330},{top + 26}! {x + 352},760! {x - 352},760!");
        c.Drop(front, 0, -4, 18);
        c.Body(front, Tone.Of("8f6078", "5a3a5e", "2d1c42", "ffb28a"), 12, 4, () =>
        {
            for (float i = -300; i < 340; i += 76)
            {
                c.Stroke(Shape.Open(x + i, top + 20, x + i * 1.05f, 740), Hue.Line.Fade(.5f), 4);
            }
        });
        c.Body(
            Shape.Cut($"{x - 352},{top}! {x},{top - 5} {x + 352},{top}! {x + 358},{top + 32}! {x},{top + 36} {x - 358},{top + 32}!"),
            Tone.Of("ffc896", "b8785c", "5e3a4e", "ffe7a6"), 8, 4);
        c.Glow(x, top, 330, Hue.Ember, .7f, .4f);
    }
}
