namespace Velmora.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Paints into memory, and only when somebody looks: frames that nobody sees cost nothing.</summary>
public sealed class OffscreenPainter(PictureCache? pictures = null) : IPainter
{
    private readonly SkiaPainter _painter = new(pictures ?? new());

    public bool ShowsFrames => false;

    public void Paint(IReadOnlyList<DrawList> lists)
    {
    }

    public Sprite Capture(DrawList list, Vector2 size) => _painter.Capture(list, size);

    /// <summary>What the cameras see now.</summary>
    public SKImage Snapshot(Vector2 size)
    {
        LayoutState.Run();
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        _painter.Paint(surface.Canvas, size, DrawCollector.CollectAll());
        return surface.Snapshot();
    }
}
