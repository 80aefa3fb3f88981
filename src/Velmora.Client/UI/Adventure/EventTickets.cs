namespace Velmora.UI;

using Velmora.Extensions;
using Velmora.State;

/// <summary>The tickets for the dungeon of an event.</summary>
internal static class EventTickets
{
    public static int Left => RxProps.EventDungeonTicketProgress.Value.CurrentTickets;

    /// <summary>Each ticket makes the next one dearer.</summary>
    private static int Bought => RxProps.EventDungeonInfo.Value?.NumberOfTicketPurchases ?? 0;

    /// <summary>Offers a ticket for sale, and goes on when the player buys it.</summary>
    public static void Offer(System.Action goOn)
    {
        if (RxProps.EventScheduleRowForDungeon.Value is { } schedule && States.Instance.GoldBalanceState is { Gold: var gold })
        {
            var bought = Bought;
            Widget.Find<TicketPurchasePopup>().Show(
                CostType.EventDungeonTicket, schedule.GetDungeonTicketCost(bought, gold.Currency), bought, maxPurchaseCount: 1, Buy,
                isMaxPurchaseInfinite: true);

            void Buy()
            {
                if (Left == 0 && Bought > bought)
                {
                    NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED"); // another program of the player has bought one
                }
                else
                {
                    goOn();
                }
            }
        }
    }
}
