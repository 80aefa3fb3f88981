namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How much a blow took, or a cure gave.</summary>
public sealed partial class DamageText : HudWidget
{
    public required CanvasGroup group { get; init; }

    /// <summary>One for each kind of news.</summary>
    public required IReadOnlyList<Label> labels { get; init; }

    public required IReadOnlyList<Label> shadows { get; init; }
}
