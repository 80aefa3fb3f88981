namespace Velmora.UI;

using Velmora.Extensions;
using Velmora.L10n;
using Velmora.State;

/// <summary>The tickets for the dungeon of an event.</summary>
internal static class EventTickets
{
    public static int Left => RxProps.EventDungeonTicketProgress.Value.CurrentTickets;

    /// <summary>Offers a ticket for sale, and goes on when the player buys it.</summary>
    public static void Offer(System.Action goOn)
    {
        if (RxProps.EventScheduleRowForDungeon.Value is { } schedule && States.Instance.GoldBalanceState is { Gold: var gold })
        {
            var price = schedule.GetDungeonTicketCost(RxProps.EventDungeonInfo.Value?.NumberOfTicketPurchases ?? 0, gold.Currency);
            Widget.Find<PaymentPopup>().ShowCheckPaymentQMZ(
                gold, price, L10nManager.Localize("UI_BUY_TICKET_AND_START", L10nManager.Localize("UI_EVENT_DUNGEON")), goOn);
        }
    }
}
