namespace Velmora.UI;

using System;
using Velmora.Engine;

/// <summary>Gets smaller where the part around it is narrower than itself.</summary>
public sealed class Fitting : Component
{
    /// <summary>The width that stays free at both sides.</summary>
    public float Margin { get; init; }

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var room = ((RectTransform)Transform.Parent!).Rect.Width - (2 * Margin);
        var scale = Math.Min(1, room / Rect.Size.X);
        if (scale > 0 && scale != Rect.LocalScale.X)
        {
            Rect.LocalScale = new(scale, scale, 1);
        }
    }
}

public static class Fittings
{
    /// <summary>Stands in the middle between two boards, and grows smaller where the screen leaves it less room.</summary>
    /// <param name="page">The screen.</param>
    /// <param name="at">Where it stands when there is room enough.</param>
    /// <param name="name">Of the part.</param>
    /// <param name="margin">What the wider of the two boards takes from the edge of the screen.</param>
    public static Box Middle(this Box page, At at, string name, float margin = 338) => page.Add(name, at, new Fitting { Margin = margin });
}
