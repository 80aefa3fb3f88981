namespace Velmora.UI;

public sealed partial class BuyFungibleAssetInformationPopup : PopupWidget;
