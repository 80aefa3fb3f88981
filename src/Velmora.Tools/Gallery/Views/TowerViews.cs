namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class TowerViews
{
    public static IEnumerable<View> All =>
    [
        new("adventure-tower", Hero.Played, _ => Find<InfiniteTower>().Show()),
        new("adventure-tower-narrow", Hero.Played, _ => Find<InfiniteTower>().Show()) { Size = View.Narrow },
        new("adventure-tower-floor", Hero.Played, _ => Find<InfiniteTowerPreparation>().Show(FloorOf(5), infiniteTowerId: 1)),
        new("adventure-tower-floor-plainer", Hero.Played, _ => Find<InfiniteTowerPreparation>().Show(FloorOf(20), infiniteTowerId: 1)),
        new("adventure-tower-ticket", Hero.Played, _ => Find<InfiniteTowerTicketPurchasePopup>().Show(
            FloorOf(40).QmzCost, FloorOf(40).MaterialCostId, FloorOf(40).MaterialCostCount, 1, () => { }, () => { })),
        new("adventure-tower-rules", Hero.Played, g => g.Watch(Bouts.InTower(10)), Seconds: 2),
        new("fight-floor", Hero.Played, g => g.Watch(Bouts.InTower(10)), Seconds: 5),
        new("fight-floor-won", Hero.Played, g => SeeEnd(g, floor: 5), Seconds: 2),
        new("fight-floor-lost", Hero.Played, g => SeeEnd(g, floor: 40), Seconds: 2),
    ];

    private static void SeeEnd(Ground g, int floor)
    {
        g.Watch(Bouts.InTower(floor));
        g.Host.Until(() => Find<InfiniteTowerResultPopup>().IsActive(), limit: 300);
    }

    private static InfiniteTowerFloorSheet.Row FloorOf(int id) => TableSheets.Instance.InfiniteTowerFloorSheet[id];
}
