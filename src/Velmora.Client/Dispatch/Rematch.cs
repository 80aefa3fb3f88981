namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Renderers;
using Velmora.State;

/// <summary>What the chain has decided is fought once more, with the same luck, so that the player can see it.</summary>
internal static class Rematch
{
    /// <summary>Simulates the fight on a worker, with the hero's state before the action and the outfit that the action gave him.</summary>
    public static async Task<TResult> FightAgain<T, TResult>(
        this ActionEvaluation<T> evaluation, BattleType type, List<Guid> foods, Func<Fights, Challenger, IAgent, TResult> fight)
        where T : ActionBase
    {
        var tables = TableSheets.Instance;
        var config = States.Instance.GameConfigState!;
        var hero = ActionManager.Hero;
        var boosts = evaluation.Read((agent, after) => agent.GetBoostSchedule(after.PreviousState));
        var avatar = evaluation.Read((agent, after) => agent.GetAvatarState(after.PreviousState, hero));
        var items = evaluation.Read((agent, after) => agent.GetItemSlotState(after.OutputState, hero, type));
        var runes = evaluation.Read((agent, after) => agent.GetAllRuneState(after.PreviousState, hero));
        var runeSlots = evaluation.Read((agent, after) => agent.GetRuneSlotState(after.OutputState, hero, type));
        var collections = evaluation.Read((agent, after) => agent.GetCollectionState(after.PreviousState, hero));
        await Task.WhenAll(boosts, avatar, items, runes, runeSlots, collections);
        return await evaluation.Read((agent, after) => fight(
            new(tables, new Libzarn.Action.Random(after.RandomSeed), after.BlockIndex, config.ShatterStrikeMaxDamage)
            {
                Boosts = boosts.Result, LogEvents = true,
            },
            Challenger.Again(avatar.Result, items.Result, runes.Result, runeSlots.Result, collections.Result, tables)
                with { Foods = foods },
            agent));
    }

    /// <summary>Shows the fight on its stage; the hero's new state is published at its end.</summary>
    /// <param name="outcome">Reads what else the fight has changed, from the newest state that it is given.</param>
    public static Task ShowAsync<T>(
        this ActionEvaluation<T> evaluation, BattleType type, Action<BattleRenderer> begin,
        Func<ActionEvaluation<T>, Task>? outcome = null)
        where T : ActionBase => ActionRenderHandler.Instance.Battle.ShowAsync(
            evaluation.Action,
            () => begin(BattleRenderer.Instance),
            async () =>
            {
                // Other actions may have changed the hero meanwhile.
                var now = evaluation with { OutputState = ActionRenderHandler.Instance.Newest.OutputState };
                await ActionHandler.ReloadAsync(now);
                await Task.WhenAll(ActionHandler.UpdateSetsAsync(now, type), ActionHandler.UpdateActionPointAsync(now));
                ActionHandler.RenderQuest(ActionManager.Avatar);
                if (outcome is not null)
                {
                    await outcome(now);
                }
            });
}
