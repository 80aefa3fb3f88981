namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Sells one ticket, as long as the limit of purchases is not reached.</summary>
public partial class TicketPurchasePopup : PopupWidget
{
    public required Image TicketIcon { get; init; }

    public required Image CostIcon { get; init; }

    /// <summary>The price, and the arrow from it to the ticket.</summary>
    public required SceneObject CostContainer { get; init; }

    public required Label CostText { get; init; }

    /// <summary>What the player has of the money that the ticket costs.</summary>
    public required Label OwnedText { get; init; }

    public required Label ContentText { get; init; }

    public required Label PurchaseText { get; init; }

    public required Label PurchaseCountText { get; init; }

    public required PushButton ConfirmButton { get; init; }

    public required PushButton CancelButton { get; init; }

    public override bool IsQuestion => true;

    /// <param name="ticketType">The kind of ticket.</param>
    /// <param name="cost">The price in QMZ.</param>
    /// <param name="purchasedCount">How many tickets the player has bought already.</param>
    /// <param name="maxPurchaseCount">How many tickets the player may buy.</param>
    /// <param name="onConfirm">Buys the ticket.</param>
    /// <param name="isMaxPurchaseInfinite">Whether there is no limit.</param>
    public void Show(
        CostType ticketType, FungibleAssetValue cost, int purchasedCount, int maxPurchaseCount, System.Action onConfirm,
        bool isMaxPurchaseInfinite = false)
    {
        if (isMaxPurchaseInfinite || purchasedCount < maxPurchaseCount)
        {
            Offer(ticketType, CostType.QMZ, States.Instance.GoldBalanceState!.Gold, cost, onConfirm);
        }
        else
        {
            Refuse(ticketType, "UI_REACHED_TICKET_BUY_LIMIT");
        }

        ShowPurchases("UI_TICKET_PURCHASE_LIMIT", purchasedCount, isMaxPurchaseInfinite ? null : maxPurchaseCount);
        Show();
    }

    public static string GetTicketName(CostType ticketType) => ticketType switch
    {
        CostType.ArenaTicket => L10nManager.Localize("UI_ARENA_JOIN_BACK_BUTTON"),
        CostType.WorldBossTicket => L10nManager.Localize("UI_WORLD_BOSS"),
        CostType.EventDungeonTicket => L10nManager.Localize("UI_EVENT_DUNGEON"),
        CostType.InfiniteTowerTicket => L10nManager.Localize("UI_INFINITETOWER"),
        _ => string.Empty,
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        CancelButton.Text = L10nManager.Localize("UI_NO");
        SubmitWidget = ConfirmButton.Press;
        CancelButton.SetAction(() => Close());
    }

    /// <summary>Compares the price with the player's money when the window opens, so that he pays what he has read.</summary>
    private protected void Offer(
        CostType ticketType, CostType costType, FungibleAssetValue balance, FungibleAssetValue cost, System.Action onConfirm)
    {
        var isEnough = balance >= cost;
        Fill(ticketType, "UI_BUY_TICKET_AND_START", "UI_YES", isOffer: true);
        CostIcon.Sprite = Assets.Load<Sprite>(costType.Icon());
        CostText.Text = cost.ToAmount();
        OwnedText.Text = L10nManager.Localize("UI_CURRENT_ITEM_COUNT_FORMAT", balance.ToAmount());
        CostText.Colour = isEnough ? Colour.White : Palette.GetColor(ColorType.ButtonDisabled);
        ConfirmButton.OnAgreed(() =>
        {
            Close(ignoreCloseAnimation: !isEnough);
            (isEnough ? onConfirm : () => Find<PaymentPopup>().ShowLackPaymentQMZ(cost.ToAmount()))();
        });
    }

    private protected void Refuse(CostType ticketType, string key)
    {
        Fill(ticketType, key, "UI_OK", isOffer: false);
        ConfirmButton.SetAction(() => Close());
    }

    /// <summary>Shows the tickets that are left; in red when there are none.</summary>
    private protected void ShowPurchases(string key, int count, int? most)
    {
        PurchaseText.Text = L10nManager.Localize(key);
        PurchaseCountText.Text = $"{count}/{(most is { } known ? known : "∞")}";
        PurchaseText.Colour = PurchaseCountText.Colour = Palette.GetColor(
            count >= most ? ColorType.ButtonDisabled : ColorType.TextElement06);
    }

    private void Fill(CostType ticketType, string contentKey, string yesKey, bool isOffer)
    {
        TicketIcon.Sprite = Assets.Load<Sprite>(ticketType.Icon());
        ContentText.Text = L10nManager.Localize(contentKey, GetTicketName(ticketType));
        ConfirmButton.Text = L10nManager.Localize(yesKey);
        ConfirmButton.HearsKeys = !isOffer;
        CostContainer.SetActive(isOffer);
        OwnedText.SceneObject.SetActive(isOffer);
        CancelButton.SceneObject.SetActive(isOffer);
    }
}
