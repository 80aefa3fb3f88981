namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;
using LiveStage = Velmora.Game.Battle.Stage;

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
        new("adventure-tower-rules", Hero.Played, Climb, Seconds: 2),
        new("fight-floor", Hero.Played, Climb, Seconds: 5),
        new("fight-floor-won", Hero.Played, _ => Find<InfiniteTowerResultPopup>().Show(
            isClear: true, 24, [new(Gains.Of(600201, 20).ItemBase!, 20), new(Currencies.Crystal * 150, 150)])),
        new("fight-floor-lost", Hero.Played, _ => Find<InfiniteTowerResultPopup>().Show(isClear: false, 24, [])),
    ];

    private static void Climb(Ground g)
    {
        var fight = Bouts.InTower(10);
        Find<InfiniteTowerStageCondition>().SetConditions(fight.Conditions);
        LiveStage.Instance.StageType = StageType.InfiniteTower;
        g.Watch(fight.Log);
    }

    private static InfiniteTowerFloorSheet.Row FloorOf(int id) => TableSheets.Instance.InfiniteTowerFloorSheet[id];
}
