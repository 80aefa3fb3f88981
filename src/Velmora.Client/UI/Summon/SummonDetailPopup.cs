namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One of the things from nearby; what can be worn is seen on the hero.</summary>
public sealed partial class SummonDetailPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Label combatPointText { get; init; }

    public required IReadOnlyList<Label> mainStatTexts { get; init; }

    /// <summary>What else it may bring.</summary>
    public required IReadOnlyList<Label> optionTexts { get; init; }

    public required Label titleText { get; init; }

    public required IReadOnlyList<Image> iconImages { get; init; }

    public required SceneObject characterView { get; init; }

    /// <summary>The hero's feet.</summary>
    public required RectTransform stand { get; init; }

    public required SceneObject iconView { get; init; }

    public required SceneObject skillTooltip { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillContent { get; init; }
}
