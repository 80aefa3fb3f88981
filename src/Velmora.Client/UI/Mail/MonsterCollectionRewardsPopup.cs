namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What savings have brought.</summary>
public sealed partial class MonsterCollectionRewardsPopup : PopupWidget
{
    public required IReadOnlyList<ItemCell> itemViews { get; init; }

    public required PushButton submitButton { get; init; }
}
