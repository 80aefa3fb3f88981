namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Model.Item;

public sealed partial class GrindRewardPopup : PopupWidget
{
    public void Show(
        IReadOnlyList<FungibleAssetValue> favRewards, IReadOnlyList<(ItemBase Item, int Count)> itemRewards,
        bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);
}
