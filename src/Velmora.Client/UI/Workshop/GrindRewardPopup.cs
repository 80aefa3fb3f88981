namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What the mill gives back.</summary>
public sealed partial class GrindRewardPopup : PopupWidget
{
    public required PushButton closeButton { get; init; }

    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }

    public void Show(
        IReadOnlyList<FungibleAssetValue> favRewards, IReadOnlyList<(ItemBase Item, int Count)> itemRewards,
        bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);
}
