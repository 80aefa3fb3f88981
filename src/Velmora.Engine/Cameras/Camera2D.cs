namespace Velmora.Engine;

using System.Numerics;

/// <summary>Looks straight at the world. Twice its size is the height that it sees.</summary>
public class Camera2D : Component
{
    public static Camera2D? Main => Scene.Find<Camera2D>();

    public float OrthographicSize { get; set; } = 3.2f;

    public float Depth { get; set; }

    /// <summary>The part of the screen that it fills, in shares.</summary>
    public Rect ViewportRect { get; set; } = new(0, 0, 1, 1);

    public float Aspect => Screen.Aspect * ViewportRect.Width / ViewportRect.Height;

    /// <summary>Only these sorting layers, when given.</summary>
    public IReadOnlyCollection<string>? Sees { get; set; }

    /// <summary>Called when everything has its place and before the picture is taken.</summary>
    public event System.Action? BeforeDraw;

    public Vector2 WorldToViewport(Vector3 point)
    {
        var offset = new Vector2(point.X - Transform.Position.X, point.Y - Transform.Position.Y);
        return new((offset.X / (2 * OrthographicSize * Aspect)) + 0.5f, (offset.Y / (2 * OrthographicSize)) + 0.5f);
    }

    public Vector3 ViewportToWorld(Vector2 point) => new(
        Transform.Position.X + ((point.X - 0.5f) * 2 * OrthographicSize * Aspect),
        Transform.Position.Y + ((point.Y - 0.5f) * 2 * OrthographicSize),
        0);

    public Vector2 WorldToScreen(Vector3 point)
    {
        var share = WorldToViewport(point);
        return new(
            (ViewportRect.X + (share.X * ViewportRect.Width)) * Screen.Size.X,
            (ViewportRect.Y + (share.Y * ViewportRect.Height)) * Screen.Size.Y);
    }

    public Vector3 ScreenToWorld(Vector2 point) => ViewportToWorld(new(
        ((point.X / Screen.Size.X) - ViewportRect.X) / ViewportRect.Width,
        ((point.Y / Screen.Size.Y) - ViewportRect.Y) / ViewportRect.Height));

    /// <summary>What it sees now, as a picture. It is painted only when somebody looks at it.</summary>
    public Sprite Capture(float blur = 0) => EngineHost.Current.Services.Painter?.Capture(
        $"capture/{SceneObject.Id}/{EngineHost.Current.FrameCount}", DrawCollector.Collect(this), blur)
        ?? new Sprite("capture/none", Screen.Size.X, Screen.Size.Y);

    internal void Prepare() => BeforeDraw?.Invoke();
}
