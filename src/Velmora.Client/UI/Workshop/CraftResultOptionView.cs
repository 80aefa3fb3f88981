namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a fresh piece can do, and how few of its kind can do it better.</summary>
public sealed class CraftResultOptionView : Component
{
    public required Label nameText { get; init; }

    public required Label valueText { get; init; }

    public required Pips optionCount { get; init; }

    public required Label ratingText { get; init; }

    public required SceneObject ratingObject { get; init; }
}
