namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Leaves, grass and other growing things, laid on as single dabs that each take their own light.</summary>
internal static class Foliage
{
    private static readonly SKPath LeafShape = Shape.Through(
        true, [new(0, 0), new(0, 0), new(.28f, -.26f), new(.68f, -.22f), new(1, 0), new(1, 0), new(.66f, .24f),
            new(.26f, .26f)]);

    /// <summary>A wood has tens of thousands of leaves, so all that one worker paints share a paint.</summary>
    private static readonly ThreadLocal<SKPaint> LeafPaint = new(() => new() { IsAntialias = true });

    public static void Leaf(SKCanvas c, float x, float y, float size, float degrees, SKColor colour)
    {
        var keep = c.Save();
        c.Translate(x, y);
        c.RotateDegrees(degrees);
        c.Scale(size);
        var paint = LeafPaint.Value!;
        paint.Color = colour;
        c.DrawPath(LeafShape, paint);
        c.RestoreToCount(keep);
    }

    public static SKPath LeafPath(float x, float y, float size, float degrees) =>
        LeafShape.With(SKMatrix.CreateScale(size, size)
            .PostConcat(SKMatrix.CreateRotationDegrees(degrees))
            .PostConcat(SKMatrix.CreateTranslation(x, y)));

    public static SKPoint Tip(float x, float y, float size, float degrees) =>
        new(x + size * MathF.Cos(degrees * MathF.PI / 180), y + size * MathF.Sin(degrees * MathF.PI / 180));

    /// <summary>A round mass of leaves: dark ones behind and below, lit ones last on the upper left.</summary>
    public static void Clump(
        SKCanvas c, float x, float y, float rx, float ry, float leaf, Tone tones, Lighting light, int seed, float air = 0,
        float density = 1, float edge = 1)
    {
        var line = Hue.Line.Mix(light.Air, air);
        var count = (int)(density * rx * ry / (leaf * leaf) * 7);
        var dabs = new (float X, float Y, Vector3 N, float Size, float Turn, float Tint)[count];
        for (var i = 0; i < count; i++)
        {
            float a = Noise.Hash(i, 1, seed) * MathF.Tau, r = MathF.Sqrt(Noise.Hash(i, 2, seed));
            float nx = MathF.Cos(a) * r, ny = MathF.Sin(a) * r;
            var n = new Vector3(nx, ny, MathF.Sqrt(MathF.Max(0, 1 - r * r)));
            var turn = MathF.Atan2(ny + .55f, nx + .001f) * 180 / MathF.PI + (Noise.Hash(i, 3, seed) - .5f) * 70;
            dabs[i] = (x + nx * rx, y + ny * ry, n, leaf * (.75f + .5f * Noise.Hash(i, 4, seed)), turn, Noise.Hash(i, 5, seed));
        }
        foreach (var d in dabs)
        {
            if (d.N.Z < .62f)
            {
                Leaf(c, d.X - edge * MathF.Cos(d.Turn * MathF.PI / 180), d.Y - edge * MathF.Sin(d.Turn * MathF.PI / 180),
                d.Size * 1.12f + edge * 2, d.Turn, line);
            }
        }

        c.Fill(Shape.Pebble(x, y, rx * .93f, ry * .93f, seed), tones.Shade.Mix(line, .3f).Mix(light.Air, air));
        Array.Sort(dabs, (p, q) => (q.N.Y - q.N.Z * .7f + q.Tint * .3f).CompareTo(p.N.Y - p.N.Z * .7f + p.Tint * .3f));
        foreach (var d in dabs)
        {
            Leaf(
                c, d.X, d.Y, d.Size, d.Turn,
                light.Shade(tones, d.X, d.Y, d.N, (d.Tint - .5f) * .62f, air).Mix(tones.Base.Mix(light.Air, air), d.Tint * .3f));
        }
    }

    /// <summary>Broad leaves that fan out of one root: the shape for plants close to the eye.</summary>
    public static void Broad(SKCanvas c, float x, float y, float size, int count, Tone tones, int seed, SKColor rim, float line = 3)
    {
        for (var k = 0; k < count; k++)
        {
            var i = k % 2 == 0 ? k / 2 : count - 1 - k / 2;
            float
                s = count == 1 ? 0 : i / (count - 1f) * 2 - 1,
                reach = size * (1 - .28f * s * s) * (.85f + .3f * Noise.Hash(i, 1, seed)), way = -90 + s * 72,
                droop = s * 26;
            SKPoint Along(float t, float off)
            {
                var a = (way + droop * t) * MathF.PI / 180;
                return new(
                    x + MathF.Cos(a) * reach * t - MathF.Sin(a) * off * reach, y + MathF.Sin(a) * reach * t + MathF.Cos(a) * off * reach);
            }
            var leaf = Shape.Through(
                true, Along(0, 0), Along(0, 0), Along(.3f, -.13f), Along(.62f, -.15f), Along(1, 0), Along(1, 0), Along(.62f, .15f),
                Along(.3f, .13f));
            c.Body(leaf, tones, size * .07f, line, rim, .8f);
            c.Stroke(Shape.Through(false, Along(.08f, 0), Along(.5f, .01f), Along(.92f, 0)), tones.Shade, line * .8f);
            c.Stroke(Shape.Through(false, Along(.1f, .012f), Along(.5f, .022f), Along(.9f, .008f)), tones.Light.Fade(.5f), line * .4f);
        }
    }

    /// <summary>A tuft of grass blades that lean away from its middle.</summary>
    public static void Grass(SKCanvas c, float x, float y, float height, int blades, Tone tones, int seed, float spread = 1)
    {
        for (var i = 0; i < blades; i++)
        {
            float s = (i + .5f) / blades * 2 - 1, h = height * (.55f + .5f * Noise.Hash(i, 1, seed)) * (1 - .3f * MathF.Abs(s));
            float bx = x + s * height * .35f * spread, lean = s * height * .5f * spread + (Noise.Hash(i, 2, seed) - .5f) * height * .4f,
                w = height * .075f + .8f;
            var blade = Shape.Through(
                true, [new(bx - w, y), new(bx - w * .5f + lean * .3f, y - h * .55f), new(bx + lean, y - h), new(bx + lean, y - h),
                    new(bx + w * .7f + lean * .3f, y - h * .5f), new(bx + w, y)]);
            var colour = Noise.Hash(i, 3, seed) switch { < .35f => tones.Shade, < .75f => tones.Base, _ => tones.Light };
            c.Fill(blade, colour);
        }
    }
}
