namespace Velmora.UI;

public abstract partial class ItemTooltip
{
    /// <summary>What is bought and sold on the market has the same buttons everywhere.</summary>
    internal static (ItemTooltipBuy Buy, ItemTooltipSell Sell) Trade(Box board) => (Buy(board), Sell(board));
}
