namespace Velmora.Engine;

using System.Numerics;

public enum PointerButton
{
    Left,
    Middle,
    Right,
}

/// <param name="Button">Which one it is about.</param>
/// <param name="Position">On the screen, from its lower left corner.</param>
/// <param name="PressPosition">Where the button went down.</param>
/// <param name="Hit">What lay there.</param>
public sealed record PointerEvent(PointerButton Button, Vector2 Position, Vector2 PressPosition, SceneObject? Hit)
{
    /// <summary>1, 2, 3 … for quick clicks on one thing.</summary>
    public int ClickCount { get; init; } = 1;

    /// <summary>Since the last event, in pixels; for the wheel its notches.</summary>
    public Vector2 Delta { get; init; }

    /// <summary>The way since the last event, in canvas units.</summary>
    public Vector2 CanvasDelta => Delta * (Canvas.Height / (Screen.Size.Y * (Camera?.ViewportRect.Height ?? 1)));

    public Vector2 World => Camera is { } camera && camera.ScreenToWorld(Position) is var world ? new(world.X, world.Y) : Position;

    private Camera2D? Camera => (Hit?.Exists == true ? Hit.GetInParents<Canvas>()?.Camera : null) ?? Camera2D.Main;

    /// <summary>Where in a rectangle the pointer is: 0, 0 is the lower left corner.</summary>
    public Vector2? ShareOf(RectTransform rect)
    {
        if (!Matrix3x2.Invert(rect.WorldMatrix, out var inverse))
        {
            return null;
        }

        var point = Vector2.Transform(World, inverse);
        var area = rect.Rect;
        return new((point.X - area.X) / area.Width, (point.Y - area.Y) / area.Height);
    }
}

// A component hears of the pointer by implementing what it wants to hear.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

public interface IPointerDrag
{
    void OnDragBegin(PointerEvent e);

    void OnDrag(PointerEvent e);

    void OnDragEnd(PointerEvent e);
}

public interface IPointerWheel
{
    void OnWheel(PointerEvent e);
}
