namespace Velmora.UI;

using Velmora.L10n;

public abstract partial class ItemTooltip
{
    /// <summary>What is bought and sold on the market has the same buttons everywhere.</summary>
    internal static (ItemTooltipBuy Buy, ItemTooltipSell Sell) Trade(Box board) => (Buy(board), Sell(board));

    /// <summary>How long an offer still stands.</summary>
    internal static string TimeLeft(long blocks) =>
        blocks > 0 ? blocks.BlockRangeToCountdown(limitUnit: true) : L10nManager.Localize("UI_SALE_OVER");
}
