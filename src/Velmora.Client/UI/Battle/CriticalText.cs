namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A blow that hurts more than others.</summary>
public sealed partial class CriticalText : HudWidget
{
    public required CanvasGroup group { get; init; }

    /// <summary>One for each kind of news.</summary>
    public required IReadOnlyList<Label> labels { get; init; }

    public required IReadOnlyList<Label> shadows { get; init; }
}
