namespace Velmora.UI;

using Velmora.Extensions;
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
            var bought = RxProps.EventDungeonInfo.Value?.NumberOfTicketPurchases ?? 0;
            Widget.Find<TicketPurchasePopup>().Show(
                CostType.EventDungeonTicket, schedule.GetDungeonTicketCost(bought, gold.Currency), bought, maxPurchaseCount: 1, goOn,
                isMaxPurchaseInfinite: true);
        }
    }
}
