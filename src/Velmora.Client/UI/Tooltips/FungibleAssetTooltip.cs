namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.UI.Model;

public sealed partial class FungibleAssetTooltip : NewVerticalTooltipWidget
{
    public void Show(string ticker, string amount, System.Action onClose) => Show(onClose);

    public void Show(FungibleAssetValue value, System.Action onClose) => Show(onClose);

    public void Show(InventoryItem item, System.Action onClose) => Show(item.FungibleAssetValue, onClose);
}
