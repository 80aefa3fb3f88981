namespace Velmora.UI;

using Velmora.Engine;

/// <summary>For a page with much on it: where the screen is narrower than the page needs, all of it grows smaller together.</summary>
public sealed class RoomyPage : Component
{
    public float Width { get; init; } = 1020;

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var screen = ((RectTransform)Transform.Parent!).Size;
        var scale = Math.Min(1, screen.X / Width);
        Rect.LocalScale = new(scale, scale, 1);
        Rect.SizeDelta = (screen / scale) - screen;
    }
}
