namespace Velmora.UI;

public sealed partial class FungibleAssetTooltip : NewVerticalTooltipWidget;
