namespace Velmora.UI;

using Velmora.Extensions;
using Velmora.Game;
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
            var price = schedule.GetDungeonTicketCost(bought, gold.Currency);
            Widget.Find<TicketPurchasePopup>().Show(
                CostType.EventDungeonTicket, price, bought, maxPurchaseCount: 1, Buy, isMaxPurchaseInfinite: true);

            void Buy()
            {
                // Another program of the player has bought one, or the table has changed behind the result of a fight.
                var isDearer = Bought > bought
                    || (TableSheets.Instance.EventScheduleSheet.TryGetValue(schedule.Id, out var now)
                        && now.GetDungeonTicketCost(bought, gold.Currency) > price);
                if (Left == 0 && isDearer)
                {
                    NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED");
                }
                else
                {
                    goOn();
                }
            }
        }
    }
}
