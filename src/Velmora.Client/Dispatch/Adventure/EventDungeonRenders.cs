namespace Velmora.Dispatch.Adventure;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Event;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class EventDungeonRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<EventDungeonBattle>(Fight, LeaveStage, only: IsExpectedBattle),
        Render.Own<EventDungeonBattleSweep>(Sweep, LeaveSweep, evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task Fight(ActionEvaluation<EventDungeonBattle> evaluation)
    {
        var action = evaluation.Action;
        var schedule = TableSheets.Instance.EventScheduleSheet[action.EventScheduleId];
        var log = await evaluation.FightAgain(BattleType.Adventure, action.Foods, (fights, hero, agent) =>
        {
            var place = EventDungeonInfo.DeriveAddress(action.AvatarAddress, action.EventDungeonId);
            var isCleared = agent.GetState(evaluation.PreviousState, (ReservedAddresses.LegacyAccount, place)) is List info
                && new EventDungeonInfo(info).IsCleared(action.EventDungeonStageId);
            return fights.EventStage(hero, schedule, action.EventDungeonId, action.EventDungeonStageId, isCleared).Log;
        });
        await evaluation.ShowAsync(
            BattleType.Adventure, renderer => renderer.PrepareStage(new(log, StageType.EventDungeon) { FoodCount = action.Foods.Count }),
            now => RxProps.EventDungeonInfo.UpdateAsync(now.OutputState));
    }

    private static async Task Sweep(ActionEvaluation<EventDungeonBattleSweep> evaluation)
    {
        await ReloadAsync(evaluation);
        RenderQuest(ActionManager.Avatar);
        await UpdateSetsAsync(evaluation, BattleType.Adventure);
        await RxProps.EventDungeonInfo.UpdateAsync(evaluation.OutputState);
        Widget.Find<SweepResultPopup>()
            .OnActionRender(new Libzarn.Action.Random(evaluation.RandomSeed), evaluation.BlockIndex, boosts: null);
        Widget.Find<BattlePreparation>().UpdateInventoryView();
    }
}
