namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who a companion is, and how many of its soul stones there are for its next step.</summary>
public sealed class PetInfoView : Component
{
    public required Label petNameText { get; init; }

    public required Label gradeText { get; init; }

    public Label? subTypeText { get; init; }

    public Image? spacerImage { get; init; }

    public Image? soulStoneImage { get; init; }

    /// <summary>Its colour tells whether the companion waits to be called, can grow, or is grown.</summary>
    public Bar? soulStoneGaugeSlider { get; init; }

    public Label? soulStoneText { get; init; }
}
