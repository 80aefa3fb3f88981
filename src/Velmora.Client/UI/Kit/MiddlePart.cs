namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Stands in the middle between two boards, and grows smaller where the screen leaves it less room.</summary>
public sealed class MiddlePart : Component
{
    /// <summary>What the wider of the two boards takes from the edge of the screen.</summary>
    public float Margin { get; init; } = 338;

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var room = ((RectTransform)Transform.Parent!).Size.X - (2 * Margin);
        var scale = Math.Clamp(room / Rect.Size.X, 0.4f, 1);
        Rect.LocalScale = new(scale, scale, 1);
    }
}

public static class MiddleParts
{
    public static Box Middle(this Box page, string name, At at, float margin = 338) => page.Add(name, at, new MiddlePart { Margin = margin });
}
