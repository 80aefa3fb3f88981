namespace Velmora.Dispatch.Tower;

using System.Globalization;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Renderers;
using Velmora.State;
using static Velmora.Dispatch.ActionHandler;

internal static class TowerRenders
{
    public static IEnumerable<Render> All => [Render.Own<InfiniteTowerBattle>(Fight, LeaveStage, only: IsExpectedBattle)];

    private static async Task Fight(ActionEvaluation<InfiniteTowerBattle> evaluation)
    {
        var action = evaluation.Action;
        Require(TableSheets.Instance.InfiniteTowerFloorSheet.ContainsKey(action.FloorId), "FloorSheet", action.FloorId);
        Require(TableSheets.Instance.InfiniteTowerFloorWaveSheet.ContainsKey(action.FloorId), "FloorWaveSheet", action.FloorId);
        var account = Addresses.InfiniteTowerInfo.Derive(action.InfiniteTowerId.ToString(CultureInfo.InvariantCulture));
        var fight = await evaluation.FightAgain(BattleType.InfiniteTower, action.Foods, (fights, hero, agent) => fights.TowerFloor(
            hero,
            action.InfiniteTowerId,
            action.FloorId,
            agent.GetState(evaluation.PreviousState, (account, action.AvatarAddress)) is List info
                && new InfiniteTowerInfo(info).IsCleared(action.FloorId)));
        await evaluation.ShowAsync(
            BattleType.InfiniteTower,
            renderer => renderer.PrepareStage(new(fight.Log, StageType.InfiniteTower) { Conditions = fight.Conditions }),
            async now =>
            {
                await UpdateBalancesAsync(now, [.. fight.FungibleAssetRewards.Keys.Select(Currencies.GetCurrencyByTicker)]);
                await RxProps.InfiniteTowerInfo.UpdateAsync(now.OutputState);
            });
    }

    private static void Require(bool isKnown, string sheet, int floorId)
    {
        if (!isKnown)
        {
            var message = $"{sheet} not found. FloorId: {floorId}";
            QmDebug.LogError($"[InfiniteTowerBattle] {message}");
            throw new KeyNotFoundException(message);
        }
    }
}
