namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The name of the game, built from sawn strokes with sap running in a groove along each.</summary>
internal static class Logo
{
    /// <summary>Letters on a field 100 high: advance, then strokes as x, y, width triples.</summary>
    private static readonly (float Advance, float[][] Strokes)[] Letters =
    [
        (92, [[-12, -6, 42, 4, 18, 27, 22, 60, 26, 40, 102, 21], [98, -12, 25, 82, 12, 17, 62, 56, 20, 41, 102, 18]]),
        (66, [[9, -2, 36, 12, 22, 25, 12, 78, 25, 8, 102, 37], [8, 9, 20, 34, 8, 17, 52, 5, 23, 63, -1, 36],
            [
                12, 50, 16, 32, 49, 15, 45, 46, 21, 51, 44, 30,
            ],
            [8, 92, 20, 34, 93, 18, 54, 89, 25, 67, 84, 40]]),
        (62, [[9, -2, 38, 12, 22, 25, 12, 78, 25, 9, 101, 30], [8, 92, 20, 34, 93, 18, 52, 88, 25, 64, 82, 42]]),
        (110, [[-1, 103, 38, 6, 80, 23, 13, 30, 22, 17, -4, 30], [16, 0, 28, 30, 34, 24, 52, 80, 15], [52, 80, 14, 72, 34, 20, 86, 0, 28],
            [86, -4, 30, 91, 30, 24, 98, 80, 25, 106, 103, 40]]),
        (100, [
            [
                50, 3, 20, 24, 10, 24, 7, 32, 29, 5, 60, 29, 20, 88, 26, 48, 98, 20, 78, 88, 26, 92, 62, 30, 91, 34,
                29, 76, 10, 24, 50, 3, 20,
            ]]),
        (90, [[9, -2, 36, 12, 22, 24, 12, 78, 24, 8, 103, 38], [8, 4, 17, 40, -1, 18, 68, 11, 22, 70, 38, 23, 48, 57, 16, 14, 60, 13],
            [36, 57, 15, 54, 76, 21, 74, 97, 24, 92, 108, 14]]),
        (94,
            [
                [-4, 103, 38, 8, 80, 22, 28, 34, 21, 44, -8, 24], [43, -8, 26, 60, 34, 26, 78, 80, 27, 92, 103, 42],
                [20, 68, 12, 42, 65, 12, 66, 68, 12],
            ]),
    ];

    private static readonly SKColor Cut = new(0xff4a1c34);

    public static float Width(float height) => Letters.Sum(l => l.Advance + 13) * height / 100;

    public static void Draw(SKCanvas c, float middle, float top, float height)
    {
        var scale = height / 100;
        var keep = c.Save();
        c.Translate(middle - Width(height) / 2 + 6 * scale, top);
        c.Scale(scale);
        float x = 0;
        var bodies = new List<SKPath>();
        var grooves = new List<SKPath>();
        foreach (var (advance, strokes) in Letters)
        {
            bodies.Add(Shape.Join([.. strokes.Select(s => new Limb(!IsRing(s), s).Outline().Moved(x, 0))]));
            grooves.Add(Shape.Join([.. strokes.Select(s => Channel(s).Outline().Moved(x, 0))]));
            x += advance + 13;
        }
        foreach (var b in bodies)
        {
            c.Soft(b.Moved(0, 8), Hue.Night.Fade(.8f), 13);
        }

        foreach (var b in bodies)
        {
            for (var d = 0; d <= 10; d += 5)
            {
                c.Stroke(b.Moved(0, d), Hue.Line, 10);
            }
        }

        foreach (var b in bodies)
        {
            for (var d = 10; d > 0; d--)
            {
                c.Fill(b.Moved(0, d), new SKColor(0xff7a3a3c).Mix(new(0xff35183c), d / 10f));
            }
        }

        for (var i = 0; i < bodies.Count; i++)
        {
            Face(c, bodies[i], i);
            Sap(c, grooves[i]);
        }
        Sprig(c, -14, -12, 215);
        Sprig(c, x - 8, 98, 20);
        c.RestoreToCount(keep);
    }

    /// <summary>The wood of the name is not dead: it still puts out leaves.</summary>
    private static void Sprig(SKCanvas c, float x, float y, float degrees)
    {
        foreach (var (turn, size) in ((float, float)[])[(-46, 25), (38, 22), (-4, 31)])
        {
            var leaf = Foliage.LeafPath(x, y, size, degrees + turn);
            c.Body(leaf, Villagers.Sprout, 3, 2.4f, Hue.Sap);
            var tip = Foliage.Tip(x, y, size * .8f, degrees + turn);
            c.Stroke(Shape.Open(x, y, tip.X, tip.Y), Villagers.Sprout.Shade.Fade(.7f), 1.3f);
        }
    }

    /// <summary>Planed wood: warm above, darker below, with grain and a bright bevel on the side of the light.</summary>
    private static void Face(SKCanvas c, SKPath b, int seed)
    {
        c.Fill(b, Brush.Down(-8, 106, new(0xfff5c58d), new(0xffd58a58), new(0xff96503f)));
        c.Inside(b, () =>
        {
            for (var i = 0; i < 16; i++)
            {
                var x = b.Bounds.Left + b.Bounds.Width * i / 15;
                var line = Shape.Open(x, -15, x + 5 * Noise.Hash(i, 1, seed), 25, x - 6 * Noise.Hash(i, 2, seed), 65, x + 4, 115);
                c.Stroke(line, new SKColor(0xff6f2f38).Fade(.28f), 1 + Noise.Hash(i, 3, seed));
            }
            c.Stroke(b.Moved(1, 1.3f), new SKColor(0xfffff0c8).Fade(.85f), 3);
            c.Stroke(b.Moved(-1.2f, -1.6f), new SKColor(0xff5a2436).Fade(.75f), 3);
        });
    }

    private static bool IsRing(float[] s) => s[0] == s[^3] && s[1] == s[^2];

    /// <summary>The groove in a stroke, in which the sap runs.</summary>
    private static Limb Channel(float[] s)
    {
        float[] t = [.. s];
        var last = t.Length - 3;
        for (var i = 2; i < t.Length; i += 3)
        {
            t[i] = Math.Clamp(t[i] * .26f, 3.4f, 6.8f);
        }

        if (!IsRing(s))
        {
            Pull(t, 0, 3, s[2] * .3f);
            Pull(t, last, last - 3, s[^1] * .3f);
        }
        return new Limb(t);
    }

    private static void Pull(float[] t, int end, int toward, float by)
    {
        float dx = t[toward] - t[end], dy = t[toward + 1] - t[end + 1], l = MathF.Sqrt(dx * dx + dy * dy);
        t[end] += dx / l * by;
        t[end + 1] += dy / l * by;
    }

    private static void Sap(SKCanvas c, SKPath g)
    {
        c.Stroke(g.Moved(.9f, 1.2f), new SKColor(0xffffe0a8).Fade(.8f), 4.4f);
        c.Stroke(g, Cut, 4.4f);
        c.Soft(g, Hue.Ember, 3, SKBlendMode.Screen);
        c.Fill(g, new SKColor(0xffffc04a));
        c.Inside(g, () => c.Soft(g.Moved(.6f, 1.4f), new SKColor(0xfffff3c0), 1.3f));
    }
}
