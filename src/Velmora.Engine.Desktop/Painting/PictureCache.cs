namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>Pictures as ready images, one for each size in which they are needed.</summary>
public sealed class PictureCache
{
    private static readonly float[] Scales = [0.25f, 0.5f, 0.75f, 1, 1.5f, 2, 3, 4];

    private readonly ConcurrentDictionary<(string Name, float Scale, ColourShift? Shift), Lazy<SKImage?>> _images = new();

    /// <summary>Downloaded and captured pictures go with their sprite.</summary>
    private readonly ConditionalWeakTable<Sprite, ConcurrentDictionary<ColourShift, Lazy<SKImage?>>> _ownImages = [];

    static PictureCache() => Assets.AddSource(Pictures.Find);

    public int Count => _images.Count;

    /// <param name="sprite">The picture.</param>
    /// <param name="scale">How many screen pixels one of its own takes.</param>
    /// <param name="shift">A change of its colours, made once and kept.</param>
    public SKImage? Get(Sprite sprite, float scale, ColourShift? shift = null)
    {
        if (sprite.Pixels is not null || sprite.Capture is not null)
        {
            return _ownImages.GetValue(sprite, _ => new()).GetOrAdd(shift ?? ColourShift.None, _ => new(() => Make(sprite, 1, shift))).Value;
        }

        var most = Pictures.RecipeOf(sprite.Name)?.MaxScale ?? 1;
        scale = Math.Min(most, Scales.FirstOrDefault(s => s >= scale * 0.98f, Scales[^1]));
        return _images.GetOrAdd((sprite.Name, scale, shift), _ => new(() => Make(sprite, scale, shift))).Value;
    }

    public void Release(string name)
    {
        foreach (var key in _images.Keys.Where(key => key.Name == name))
        {
            _images.TryRemove(key, out _);
        }
    }

    private SKImage? Make(Sprite sprite, float scale, ColourShift? shift)
    {
        var image = sprite.Pixels is { } pixels ? FromPixels(sprite, pixels)
            : sprite.Capture is { } view ? Capture(sprite, view)
            : Draw(sprite, scale);
        if (image is null)
        {
            Debug.WarnOnce($"There is no picture {sprite.Name}.");
        }

        return image is not null && shift is not null ? Recolour(image, shift) : image;
    }

    private static SKImage? Draw(Sprite sprite, float scale)
    {
        if (Pictures.RecipeOf(sprite.Name) is not { } recipe)
        {
            return null;
        }

        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(recipe.Width * scale)), Math.Max(1, (int)MathF.Ceiling(recipe.Height * scale)));
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(scale);
        recipe.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    private SKImage Capture(Sprite sprite, CapturedView capture)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)sprite.Width, (int)sprite.Height));
        new SkiaPainter(this).Paint(surface.Canvas, sprite.Size, capture.View, whole: true);
        var image = surface.Snapshot();
        if (capture.Blur <= 0)
        {
            return image;
        }

        using var blurred = SKSurface.Create(new SKImageInfo(image.Width, image.Height));
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(capture.Blur, capture.Blur, SKShaderTileMode.Clamp) };
        blurred.Canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        image.Dispose();
        return blurred.Snapshot();
    }

    private static SKImage? FromPixels(Sprite sprite, PixelData pixels)
    {
        if (pixels.Encoded is { } encoded)
        {
            return SKImage.FromEncodedData(encoded);
        }

        var info = new SKImageInfo((int)sprite.Width, (int)sprite.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return SKImage.FromPixelCopy(info, pixels.Rgba!);
    }

    private static SKImage Recolour(SKImage image, ColourShift shift)
    {
        using var bitmap = SKBitmap.FromImage(image);
        new SKColor((byte)(shift.Target.R * 255), (byte)(shift.Target.G * 255), (byte)(shift.Target.B * 255)).ToHsv(out var target, out _, out _);
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                var pixel = bitmap.GetPixel(x, y);
                pixel.ToHsv(out var h, out var s, out var v);
                var distance = Math.Abs(((h - target + 540) % 360) - 180) / 360;
                if (pixel.Alpha > 0 && distance <= shift.Range)
                {
                    bitmap.SetPixel(x, y, SKColor.FromHsv(
                        (h + (shift.Hue * 360) + 360) % 360,
                        Math.Clamp(s * (1 + shift.Saturation), 0, 100),
                        Math.Clamp(v * (1 + shift.Value), 0, 100),
                        pixel.Alpha));
                }
            }
        }

        return SKImage.FromBitmap(bitmap);
    }
}
