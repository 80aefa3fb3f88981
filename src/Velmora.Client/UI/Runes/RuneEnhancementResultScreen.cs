namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a rune has become.</summary>
public sealed partial class RuneEnhancementResultScreen : Widget
{
    public required ItemCell itemView { get; init; }

    public required Image optionTag { get; init; }

    public required Label runeNameText { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label nextLevelText { get; init; }

    public required SceneObject skillObject { get; init; }

    public required Label skillNameText { get; init; }

    public required Label skillDescText { get; init; }

    public required IReadOnlyList<SceneObject> statObjects { get; init; }

    public required IReadOnlyList<Label> statTexts { get; init; }

    public required IReadOnlyList<Label> statAddTexts { get; init; }

    public required Label cpText { get; init; }

    public required Animator animator { get; init; }

    public required Button closeButton { get; init; }

    public required SpeechBubbleParts speechBubble { get; init; }

    public required BonusParts runeLevelBonusDiff { get; init; }

    public sealed record SpeechBubbleParts(SceneObject container, SceneObject arrow, Label beforeText, Label afterText, Label dialogText);

    public sealed record BonusParts(Label beforeText, Label afterText);
}
