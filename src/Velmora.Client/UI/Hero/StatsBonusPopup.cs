namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What makes the hero stronger besides the things that he wears.</summary>
public sealed partial class StatsBonusPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required CollectionEffect collectionEffect { get; init; }

    public required PushButton goToCollectionButton { get; init; }

    public required RuneLevelBonus runeLevelBonus { get; init; }

    public required PushButton goToRuneButton { get; init; }

    /// <summary>All levels of all runes, and by how much they strengthen them.</summary>
    public readonly record struct RuneLevelBonus(Label bonusText, Label rewardText);
}
