namespace Velmora.Engine;

using System.Numerics;

public sealed record PointerEvent(int Button, Vector2 Position, Vector2 PressPosition, SceneObject? Hit)
{
    /// <summary>1, 2, 3 … for quick clicks on one thing.</summary>
    public int ClickCount { get; init; } = 1;

    public Vector2 Delta { get; init; }

    /// <summary>In the units of the canvas that was hit.</summary>
    public Vector2 World => Hit?.GetInParents<Canvas>()?.Camera is { } camera
        ? new(camera.ScreenToWorld(Position).X, camera.ScreenToWorld(Position).Y)
        : Camera2D.Main is { } main ? new(main.ScreenToWorld(Position).X, main.ScreenToWorld(Position).Y) : Position;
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
