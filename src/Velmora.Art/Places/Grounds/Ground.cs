namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// What battle grounds have in common. They lie in three layers: far, middle and near. A layer is a picture as wide as the
/// screen that joins itself at the sides, so that it can scroll for ever at its own speed.
/// </summary>
internal static class Ground
{
    public const int Wide = 1280, High = 720;

    /// <summary>The fighters' floor begins here.</summary>
    public const float Floor = 520;

    /// <summary>Runs a painting three times, one screen apart, so that what leaves on one side enters on the other.</summary>
    public static void Joined(SKCanvas c, Action paint)
    {
        for (var n = -1; n <= 1; n++)
        {
            c.At(n * Wide, 0, 1, paint);
        }
    }

    /// <summary>A hill line that meets itself: its noise repeats with the screen.</summary>
    public static SKPath Hills(float top, float height, int waves, int seed, float foot = High + 20)
    {
        var p = new List<SKPoint> { new(-40, foot), new(-40, foot) };
        for (var i = -1; i <= 33; i++)
        {
            float x = i * 40;
            p.Add(new(x, top
                + height * (Noise.At(x * waves / Wide, 1, seed, waves) * .7f + Noise.At(x * waves * 2 / Wide, 2, seed, waves * 2) * .3f)));
        }
        p.Add(new(1320, foot));
        p.Add(new(1320, foot));
        return Shape.Through(true, [.. p]);
    }

    /// <summary>Slanting light that falls in from the upper left.</summary>
    public static void Shafts(SKCanvas c, SKColor colour, int count, float power, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            float x = i * Wide / count + 60 * Noise.Hash(i, 1, seed), w = 26 + 60 * Noise.Hash(i, 2, seed), lean = 230;
            var shaft = Shape.Poly(x, -20, x + w, -20, x + w * 1.7f + lean, 560, x - w * .4f + lean, 560);
            c.Beam(shaft, colour.Fade(power), colour.Fade(power * .5f), colour.Fade(0));
        }
    }

    /// <summary>The strip on which the fighters stand: calm, a little lighter than all around it, laid on in flat strokes.</summary>
    public static void Lane(SKCanvas c, SKColor back, SKColor middle, SKColor front, SKColor worn)
    {
        var floor = Hills(Floor, 12, 6, 4);
        c.Stroke(floor, front, 5);
        c.Fill(floor, Brush.Down(Floor, High, back, middle, front));
        c.Inside(floor, () => Joined(c, () =>
        {
            for (var i = 0; i < 5; i++)
            {
                c.Mist(i * 256 + 90 * Noise.Hash(i, 1, 2), 596, 260, 40, worn, .6f);
            }

            for (var i = 0; i < 110; i++)
            {
                var y = Floor + 14 + 180 * Noise.Hash(i, 2, 21);
                c.Dab(
                    i * 11.64f, y, 30 + 60 * Noise.Hash(i, 3, 21), 3 + (y - Floor) / 50,
                    (i % 2 == 0 ? worn : front).Fade(.1f + .16f * Noise.Hash(i, 4, 21)));
            }
        }));
    }

    public static void Slabs(SKCanvas c, int count, SKColor top, SKColor side, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            float x = i * Wide / (float)count + 40 * Noise.Hash(i, 1, seed), y = 560 + 110 * Noise.Hash(i, 2, seed),
                s = (13 + 22 * Noise.Hash(i, 3, seed)) * (y / 600);
            var slab = Shape.Pebble(x, y, s * 1.5f, s * .4f, i, .16f);
            c.Fill(slab.Moved(0, 4), side);
            c.Fill(slab, top);
        }
    }
}
