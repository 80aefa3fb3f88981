namespace Velmora.Dispatch.Adventure;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;
using Fights = Velmora.Battle.Fights;
using Skill = Velmora.Model.Skill.Skill;

internal static class StageRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<HackAndSlash>(Fight, LeaveStage, only: IsExpectedBattle),
        Render.Own<HackAndSlashSweep>(Sweep, LeaveSweep, evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<HackAndSlashRandomBuff>(Bless, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    /// <summary>Simulates all plays and picks the first victory to show; without one, the first play.</summary>
    internal static (StageSimulator Shown, BattleResultPopup.Model Result) Play(
        Fights fights, Challenger hero, HackAndSlash action, List<Skill> buffs, MaterialItemSheet materials)
    {
        var result = new BattleResultPopup.Model();
        StageSimulator? shown = null;
        var exp = hero.Avatar.Exp;
        foreach (var play in fights.Stage(hero, action.WorldId, action.StageId, action.TotalPlayCount, buffs))
        {
            shown = shown is null || (play.Log.IsClear && !shown.Log.IsClear) ? play : shown;
            result.ClearedCountForEachWaves[play.Log.ClearedWaveNumber]++;
            foreach (var (id, count) in play.ItemMap)
            {
                result.AddReward(new(ItemFactory.CreateRewardMaterial(materials[id]), count));
            }

            foreach (var (ticker, count) in play.FungibleAssetRewards.Where(reward => reward.Value > 0))
            {
                result.AddReward(new(Currencies.GetMinterlessCurrency(ticker) * count, count));
            }
        }

        return (shown!, result with { Exp = hero.Avatar.Exp - exp });
    }

    private static async Task Fight(ActionEvaluation<HackAndSlash> evaluation)
    {
        var action = evaluation.Action;
        var tables = TableSheets.Instance;
        var (shown, result) = await evaluation.FightAgain(BattleType.Adventure, action.Foods, (fights, hero, agent) =>
            Play(
                fights, hero, action,
                BuffsOf(action, hero.Avatar, agent.GetBlessing(evaluation.PreviousState, action.AvatarAddress), tables),
                tables.MaterialItemSheet));
        if (action.StageBuffId is { } buff)
        {
            Analyzer.Track("Vantor/Use Crystal Bonus Skill", ("RandomSkillId", buff), ("IsCleared", shown.Log.IsClear));
        }

        await evaluation.ShowAsync(
            BattleType.Adventure,
            renderer => renderer.PrepareStage(new(shown.Log)
            {
                Several = action.TotalPlayCount > 1 ? result : null, FoodCount = action.Foods.Count,
            }),
            async now =>
            {
                Widget.Find<WorldMap>().SetWorldInformation(States.Instance.CurrentAvatarState!.WorldInformation);
                await now.ReadHeroAsync(
                    (agent, root, hero) => agent.GetBlessing(root, hero), States.Instance.SetCrystalRandomSkillState);
                await UpdateBalancesAsync(now, MoneyOf(action.StageId)); // each play may have brought another kind
            });
    }

    /// <summary>The blessing of the fight: none on a stage that was won before; the best one when the player has chosen none.</summary>
    private static List<Skill> BuffsOf(HackAndSlash action, AvatarState before, CrystalRandomSkillState? drawn, TableSheets tables)
    {
        if (before.WorldInformation.IsStageCleared(action.StageId)
            || drawn is not { SkillIds.Count: > 0 }
            || drawn.StageId != action.StageId)
        {
            return [];
        }

        var id = action.StageBuffId is { } chosen && drawn.SkillIds.Contains(chosen)
            ? chosen
            : drawn.GetHighestRankSkill(tables.CrystalRandomBuffSheet);
        return [CrystalRandomSkillState.GetSkill(id, tables.CrystalRandomBuffSheet, tables.SkillSheet)];
    }

    /// <summary>All that can be won on the stage besides things.</summary>
    private static Currency[] MoneyOf(int stageId) =>
        [.. TableSheets.Instance.StageSheet[stageId].FavRewards.Select(reward => Currencies.GetCurrencyByTicker(reward.Ticker)).Distinct()];

    private static async Task Sweep(ActionEvaluation<HackAndSlashSweep> evaluation)
    {
        var boosts = await evaluation.Read((agent, after) => agent.GetBoostSchedule(after.PreviousState));
        await ReloadAsync(evaluation);
        RenderQuest(ActionManager.Avatar);
        await UpdateSetsAsync(evaluation, BattleType.Adventure);
        await UpdateActionPointAsync(evaluation);
        await UpdateBalancesAsync(evaluation, MoneyOf(evaluation.Action.StageId));
        Widget.Find<SweepResultPopup>().OnActionRender(new Libzarn.Action.Random(evaluation.RandomSeed), evaluation.BlockIndex, boosts);
        Widget.Find<BattlePreparation>().UpdateInventoryView();
    }

    private static async Task Bless(ActionEvaluation<HackAndSlashRandomBuff> evaluation)
    {
        var drawn = await evaluation.Read((agent, after) => agent.GetBlessing(after.OutputState, after.Action.AvatarAddress));
        await ReloadAsync(evaluation);
        if (!IsHero(evaluation.Action.AvatarAddress))
        {
            return;
        }

        States.Instance.SetCrystalRandomSkillState(drawn);
        if (drawn is not null)
        {
            Lobby.ShowAtHome(() => Widget.Find<BuffBonusResultPopup>().Show(drawn.StageId, drawn));
        }
    }
}
