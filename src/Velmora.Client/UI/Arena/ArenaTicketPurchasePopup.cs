namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The arena sells only so many tickets until the next refill, and only so many in a season.</summary>
public sealed partial class ArenaTicketPurchasePopup : TicketPurchasePopup
{
    public required SceneObject remainingContainer { get; init; }

    public required Bar remainingSlider { get; init; }

    public required Label remainingText { get; init; }

    /// <summary>Tells of the limit that is nearer.</summary>
    public void Show(
        CostType ticketType, CostType costType, FungibleAssetValue balance, FungibleAssetValue cost, System.Action onConfirm,
        int seasonPurchasedCount, int maxSeasonPurchaseCount, int intervalPurchasedCount, int maxIntervalPurchaseCount)
    {
        var (season, interval) = (maxSeasonPurchaseCount - seasonPurchasedCount, maxIntervalPurchaseCount - intervalPurchasedCount);
        var isInterval = season > 0 && interval <= season;
        if (season > 0 && interval > 0)
        {
            Offer(ticketType, costType, balance, cost, onConfirm);
        }
        else
        {
            Refuse(ticketType, isInterval ? "UI_REACHED_TICKET_BUY_INTERVAL_LIMIT" : "UI_REACHED_TICKET_BUY_LIMIT");
        }

        ShowPurchases(
            isInterval ? "UI_TICKET_INTERVAL_PURCHASE_LIMIT" : "UI_TICKET_PURCHASE_LIMIT",
            isInterval ? intervalPurchasedCount : seasonPurchasedCount,
            isInterval ? maxIntervalPurchaseCount : maxSeasonPurchaseCount);
        remainingContainer.SetActive(isInterval);
        var tickets = RxProps.ArenaTicketsProgress.Value;
        remainingSlider.Value = tickets.totalBlockRange > 0 ? (float)tickets.progressedBlockRange / tickets.totalBlockRange : 0;
        remainingText.Text = ((long)tickets.totalBlockRange - tickets.progressedBlockRange).BlockRangeToTimeSpanString();
        Show();
    }
}
