namespace Velmora.UI;

using Velmora.Extensions;
using Velmora.L10n;
using Velmora.State;

/// <summary>The way into the dungeon of an event.</summary>
internal static class EventTickets
{
    public static int Left => RxProps.EventDungeonTicketProgress.Value.currentTickets;

    /// <summary>Whoever has none may buy one, and goes on with it.</summary>
    public static void Offer(System.Action goOn)
    {
        if (RxProps.EventScheduleRowForDungeon.Value is { } schedule && States.Instance.GoldBalanceState is { Gold: var gold })
        {
            var price = schedule.GetDungeonTicketCost(RxProps.EventDungeonInfo.Value?.NumberOfTicketPurchases ?? 0, gold.Currency);
            Widget.Find<PaymentPopup>().ShowCheckPaymentQMZ(gold, price, L10nManager.Localize("UI_BUY_TICKET_AND_START", L10nManager.Localize("UI_EVENT_DUNGEON")), goOn);
        }
    }
}
