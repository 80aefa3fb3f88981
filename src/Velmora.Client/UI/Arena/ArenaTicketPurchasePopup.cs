namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.State;

/// <summary>
/// The game does not open this; it uses <see cref="ArenaTicketPopup"/>. Sells a ticket of the arena, of which there are only so many in a
/// season, and so many before the next refill.
/// </summary>
public sealed class ArenaTicketPurchasePopup : TicketPurchasePopup
{
    [SetsRequiredMembers]
    private ArenaTicketPurchasePopup(Box board)
        : base(board)
    {
        var left = board.Add("RemainingTime", At.Across(260, 44, 26, 26));
        RemainingTime = left.SceneObject;
        RemainingSlider = left.Slider(At.Top(-8, 240, 30)).SceneObject.Add(new ClampableSlider());
        RemainingSlider.Slider.Interactable = false;
        RemainingText = left.Timer(At.Bottom(0, 170, 28));
    }

    /// <summary>How long it is until the next refill; shown when no ticket is sold before it.</summary>
    public required SceneObject RemainingTime { get; init; }

    public required ClampableSlider RemainingSlider { get; init; }

    public required Label RemainingText { get; init; }

    /// <summary>Names the limit that is nearer; offers a ticket when neither is reached.</summary>
    public void Show(
        CostType ticketType, CostType costType, FungibleAssetValue balance, FungibleAssetValue cost, System.Action onConfirm,
        int seasonPurchasedCount, int maxSeasonPurchaseCount, int intervalPurchasedCount, int maxIntervalPurchaseCount)
    {
        var ofSeason = maxSeasonPurchaseCount - seasonPurchasedCount;
        var ofInterval = maxIntervalPurchaseCount - intervalPurchasedCount;
        var isInterval = ofSeason > 0 && ofInterval <= ofSeason;
        if (ofSeason > 0 && ofInterval > 0)
        {
            Offer(ticketType, costType, balance, cost, onConfirm);
        }
        else
        {
            Refuse(ticketType, isInterval ? "UI_REACHED_TICKET_BUY_INTERVAL_LIMIT" : "UI_REACHED_TICKET_BUY_LIMIT");
        }

        if (isInterval)
        {
            ShowPurchases("UI_TICKET_INTERVAL_PURCHASE_LIMIT", intervalPurchasedCount, maxIntervalPurchaseCount);
        }
        else
        {
            ShowPurchases("UI_TICKET_PURCHASE_LIMIT", seasonPurchasedCount, maxSeasonPurchaseCount);
        }

        var round = RxProps.ArenaTicketsProgress.Value;
        var isOffer = isInterval && ofInterval > 0;
        PurchaseCountText.SceneObject.SetActive(!isOffer);
        if (isOffer)
        {
            PurchaseText.Text += $" {PurchaseCountText.Text}\n({round.RemainTimespanToReset})";
        }

        RemainingTime.SetActive(isInterval && ofInterval <= 0);
        RemainingSlider.ThresholdRatio = round.TotalBlockRange > 0 ? (float)round.ProgressedBlockRange / round.TotalBlockRange : 0;
        RemainingSlider.Slider.Value = RemainingSlider.ThresholdRatio;
        RemainingText.Text = round.RemainTimespanToReset;
        Show();
    }

    [Template("UI/Prefabs/UI_ArenaTicketPurchasePopup")]
    private static SceneObject Create() =>
        Kit.Popup("UI_ArenaTicketPurchasePopup", MessagePieces.Width, 442, board => new ArenaTicketPurchasePopup(board));
}
