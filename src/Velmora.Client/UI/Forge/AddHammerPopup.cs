namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How many hammers go into the fire, and how far they bring the piece.</summary>
public sealed partial class AddHammerPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required ItemCell baseSlot { get; init; }

    public required LevelTextGroup levelTextGroup { get; init; }

    public required EnhancementExpSlider enhancementExpSlider { get; init; }

    /// <summary>The hammer, its name and how many there are.</summary>
    public required ListEntry hammerInformation { get; init; }

    public required HammerCountEditable hammerCountEditable { get; init; }

    public required PushButton applyButton { get; init; }

    public sealed record LevelTextGroup(Label currentLevelText, Label targetLevelText, Label levelProgressText);

    /// <param name="countInputField">What is typed here counts.</param>
    /// <param name="maxButton">All that there are.</param>
    /// <param name="resetButton">None.</param>
    /// <param name="addButtons">Each adds ten times as many as the one before it.</param>
    public sealed record HammerCountEditable(TextField countInputField, PushButton maxButton, Button resetButton, IReadOnlyList<PushButton> addButtons);
}
