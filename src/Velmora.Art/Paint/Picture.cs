namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Draws a screen at twice its size, lets the lights bleed, and scales it down.</summary>
internal static class Picture
{
    public const int Width = 1280, Height = 720, Scale = 2;

    /// <summary>A whole screen as a picture of the engine, or its lower part; both hang on the middle of the screen.</summary>
    public static PictureRecipe Recipe(Action<SKCanvas> draw, int top = 0) => new(Width, Height - top, canvas =>
    {
        using var big = SKSurface.Create(new SKImageInfo(Width * Scale, (Height - top) * Scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        big.Canvas.Scale(Scale);
        big.Canvas.Translate(0, -top);
        draw(big.Canvas);
        using var painted = big.Snapshot();
        canvas.DrawImage(painted, new SKRect(0, 0, Width, Height - top), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }) { MaxScale = 1.5f, IsFinished = true, Pivot = new(.5f, Height / 2f / (Height - top)) };

    /// <summary>Whatever is bright spills over its edge. Call it between the world and the interface, which stays crisp.</summary>
    public static void Bloom(SKCanvas c, float from = .62f, float power = .5f)
    {
        if (c.Surface is not { } surface)
        {
            return;
        }

        using var now = surface.Snapshot();
        float gain = 1 / (1 - from), cut = -from * gain;
        float[] bright = [gain, 0, 0, 0, cut, 0, gain, 0, 0, cut, 0, 0, gain, 0, cut, 0, 0, 0, 1, 0];
        foreach (var blur in (float[])[7, 26])
        {
            using var filter = SKImageFilter.CreateBlur(
                blur, blur, SKImageFilter.CreateColorFilter(SKColorFilter.CreateColorMatrix(bright)));
            using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Screen, Color = SKColors.White.Fade(power) };
            var keep = c.Save();
            c.ResetMatrix();
            c.DrawImage(now, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
            c.RestoreToCount(keep);
        }
    }

    /// <summary>Darkens the corners towards night so that the eye stays inside.</summary>
    public static void Vignette(SKCanvas c, float x, float y, float radius, float power, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var shader = SKShader.CreateRadialGradient(
            new(x, y), radius, [Hue.Night.Fade(0), Hue.Night.Fade(0), Hue.Night.Fade(power * .5f),
                Hue.Night.Fade(power)], [0, .5f, .8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true, BlendMode = mode };
        c.DrawRect(0, 0, Width, Height, paint);
    }
}
