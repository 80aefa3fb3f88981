namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>What is counted and not carried: a currency, a rune stone, the soul stone of a companion.</summary>
public sealed partial class FungibleAssetTooltip : NewVerticalTooltipWidget
{
    /// <summary>Stands beside the touched cell; a touch outside of it closes the tooltip.</summary>
    public required RectTransform panel { get; init; }

    public required ItemTooltipDetail detail { get; init; }

    public required ItemTooltipBuy buy { get; init; }

    public required ItemTooltipSell sell { get; init; }

    /// <summary>Puts it on the market.</summary>
    public required PushButton registerButton { get; init; }

    public required ScrollView scrollbar { get; init; }

    public void Show(string ticker, string amount, System.Action onClose) => Show(onClose);

    public void Show(FungibleAssetValue value, System.Action onClose) => Show(onClose);

    public void Show(InventoryItem item, System.Action onClose) => Show(item.FungibleAssetValue, onClose);
}
