namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Stones and money that the courier has brought from the market.</summary>
public sealed partial class BuyFungibleAssetInformationPopup : PopupWidget
{
    public required PushButton closeButton { get; init; }

    public required ScrollBar scrollbar { get; init; }

    public required Label nameText { get; init; }

    public required Label contentText { get; init; }

    public required Label countText { get; init; }

    /// <summary>On the tray of its grade.</summary>
    public required ItemCell fungibleAssetImage { get; init; }
}
