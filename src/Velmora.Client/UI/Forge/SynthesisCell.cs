namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player has of one grade.</summary>
public sealed class SynthesisCell : Component
{
    public required SceneObject activeBackgroundObject { get; init; }

    public required SceneObject inactiveBackgroundObject { get; init; }

    public required Image gradeImage { get; init; }

    public required Label nameText { get; init; }

    public required Label holdText { get; init; }

    /// <summary>How often it would do.</summary>
    public required Badge countBadge { get; init; }

    public required Button selectButton { get; init; }
}
