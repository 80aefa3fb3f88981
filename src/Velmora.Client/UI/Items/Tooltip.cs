namespace Velmora.UI.Model;

using Velmora.Engine;

/// <summary>The part of the screen beside which something is explained.</summary>
public record Tooltip
{
    public ReactiveValue<RectTransform?> Target { get; } = new(null);
}
