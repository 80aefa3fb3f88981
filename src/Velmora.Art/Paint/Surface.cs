namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Surfaces that would be dull as flat colour.</summary>
internal static class Surface
{
    // Grain runs along x, is pushed apart by knots, and is cut into few flat tones like a woodblock print:
    // noise of single pixels would look like a photograph and fight with the drawn outlines.
    private const string GrainCode = """
        float hash(float2 p) { return fract(sin(dot(p, float2(127.1, 311.7))) * 43758.5453); }
        float noise(float2 p) {
            float2 i = floor(p), f = fract(p); f = f * f * (3.0 - 2.0 * f);
            return mix(mix(hash(i), hash(i + float2(1, 0)), f.x), mix(hash(i + float2(0, 1)), hash(i + float2(1, 1)), f.x), f.y);
        }
        half4 main(float2 at) {
            float2 p = at + float2(1037, 671);
            float y = p.y + (noise(p * float2(.007, .02)) - .5) * 26.0 + (noise(p * float2(.03, .05)) - .5) * 5.0;
            for (int i = -1; i <= 1; i++) {
                float cell = floor(p.x / 210.0) + float(i);
                float2 knot = float2((cell + .25 + .5 * hash(float2(cell, 3.0))) * 210.0,
                                     (hash(float2(cell, 9.0)) * 3.0 + floor(p.y / 150.0) + .2) * 75.0);
                float2 d = (p - knot) * float2(.30, 1.0);
                y += sign(d.y) * 13.0 * exp(-dot(d, d) / 260.0);
            }
            float band = fract(y / 15.0), id = floor(y / 15.0);
            float tone = .51 + .22 * hash(float2(id, 1.0)) + .19 * (noise(float2(p.x * .006, y * .16)) - .5);
            float width = .10 + .10 * noise(float2(p.x * .02, id * 7.0));
            float part = noise(float2(p.x * .011 + id * 5.3, id)); // a line comes and goes along its way
            float line = smoothstep(width, width * .35, abs(band - .5)) * smoothstep(.32, .62, part);
            float shine = smoothstep(.10, .02, abs(band - .5 - width * 1.3)) * smoothstep(.35, .7, part);
            return half4(half3(mix(tone, .04, line * .85) + shine * .2), 1);
        }
        """;

    // More than a microsecond for each pixel without a graphics card: done once, for a piece that is laid mirrored side by side.
    private static readonly Lazy<SKImage> Grain = new(() => Bake(1024, 576));

    private static SKImage Bake(int width, int height)
    {
        using var effect = SKRuntimeEffect.CreateShader(GrainCode, out var trouble) ?? throw new InvalidOperationException(trouble);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var paint = new SKPaint { Shader = effect.ToShader() };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }

    /// <summary>The grain is grey; here it gets its two colours.</summary>
    public static SKPaint Wood(SKColor light, SKColor dark, int seed, float scale, bool upright = false)
    {
        var place = SKMatrix.CreateRotationDegrees(upright ? 90 : 0)
            .PreConcat(SKMatrix.CreateScale(scale, scale)).PreConcat(SKMatrix.CreateTranslation(-seed * 137 % 800, -seed * 71 % 400));
        float[] Row(byte low, byte high, int channel)
        {
            var row = new float[5];
            row[channel] = (high - low * .62f) / 255f;
            row[4] = low * .62f / 255f;
            return row;
        }
        return new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateImage(
                Grain.Value, SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, new SKSamplingOptions(SKFilterMode.Linear), place),
            ColorFilter = SKColorFilter.CreateColorMatrix(
                [.. Row(dark.Red, light.Red, 0), .. Row(dark.Green, light.Green, 1), .. Row(dark.Blue, light.Blue, 2), 0, 0, 0, 1, 0]),
        };
    }

    /// <summary>Soft blotches for paper: few, large and faint.</summary>
    public static void Mottle(SKCanvas c, SKRect r, SKColor color, float size, float alpha, int seed)
    {
        // Only the alpha of the noise is kept, spread so that half of the surface stays clean.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreatePerlinNoiseFractalNoise(1 / size, 1 / size, 2, seed),
            ColorFilter = SKColorFilter.CreateColorMatrix(
            [
                0, 0, 0, 0, color.Red / 255f,
                0, 0, 0, 0, color.Green / 255f,
                0, 0, 0, 0, color.Blue / 255f,
                2.6f * alpha, 0, 0, 0, -1.15f * alpha,
            ]),
        };
        c.DrawRect(r, paint);
    }
}
