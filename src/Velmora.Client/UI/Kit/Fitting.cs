namespace Velmora.UI;

using System;
using Velmora.Engine;

/// <summary>Gets smaller where the part around it is narrower than itself.</summary>
public sealed class Fitting : Component
{
    /// <summary>Stays free at both sides.</summary>
    public float Margin { get; init; }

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
