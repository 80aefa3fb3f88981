namespace Velmora.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Paints into memory, and only when somebody looks: frames that nobody sees cost nothing.</summary>
public class OffscreenPainter(PictureCache? pictures = null) : IPainter
{
    private readonly SkiaPainter _painter = new(pictures ?? new());
    private IReadOnlyList<DrawList> _last = [];

    public void Paint(IReadOnlyList<DrawList> lists) => _last = lists;

    public Sprite Capture(string name, DrawList list, float blur) => CaptureWith(_painter, name, list, blur);

    public SKImage Snapshot(Vector2 size)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        _painter.Paint(surface.Canvas, size, _last);
        return surface.Snapshot();
    }

    internal static Sprite CaptureWith(SkiaPainter painter, string name, DrawList list, float blur)
    {
        var size = Screen.Size * new Vector2(list.Camera.ViewportRect.Width, list.Camera.ViewportRect.Height);
        var image = new Lazy<SKImage>(() =>
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
            painter.Paint(surface.Canvas, size, list);
            return surface.Snapshot();
        });
        Pictures.Add(name, new(size.X, size.Y, canvas =>
        {
            using var paint = new SKPaint { ImageFilter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null };
            canvas.DrawImage(image.Value, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        }) { MaxScale = 1 });
        return new(name, size.X, size.Y);
    }
}
