namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Renderers;
using Velmora.State;

/// <summary>What the chain has decided is fought once more, with the same luck, so that the player can see it.</summary>
internal static class Rematch
{
    /// <summary>Simulates the fight on a worker, with the hero's state before the action and the outfit that the action gave him.</summary>
    public static Task<TResult> FightAgain<T, TResult>(
        this ActionEvaluation<T> evaluation, BattleType type, List<Guid> foods, Func<Fights, Challenger, IAgent, TResult> fight)
        where T : ActionBase
    {
        var tables = TableSheets.Instance;
        var config = States.Instance.GameConfigState!;
        var hero = ActionManager.Hero;
        return evaluation.Read((agent, after) => fight(
            new(tables, new Libzarn.Action.Random(after.RandomSeed), after.BlockIndex, config.ShatterStrikeMaxDamage)
            {
                Boosts = agent.GetBoostSchedule(after.PreviousState), LogEvents = true,
            },
            Challenger.Again(
                agent.GetAvatarState(after.PreviousState, hero),
                agent.GetItemSlotState(after.OutputState, hero, type),
                agent.GetAllRuneState(after.PreviousState, hero),
                agent.GetRuneSlotState(after.OutputState, hero, type),
                agent.GetCollectionState(after.PreviousState, hero),
                tables) with { Foods = foods },
            agent));
    }

    /// <summary>Shows the fight on its stage; the hero's new state is published at its end.</summary>
    public static Task ShowAsync<T>(this ActionEvaluation<T> evaluation, BattleType type, BattleLog log, Func<Task>? outcome = null)
        where T : ActionBase => evaluation.ShowAsync(type, renderer => renderer.PrepareStage(log), outcome);

    /// <inheritdoc cref="ShowAsync{T}(ActionEvaluation{T}, BattleType, BattleLog, Func{Task})"/>
    public static Task ShowAsync<T>(
        this ActionEvaluation<T> evaluation, BattleType type, Action<BattleRenderer> begin, Func<Task>? outcome = null)
        where T : ActionBase => ActionRenderHandler.Instance.Battle.ShowAsync(
            evaluation.Action,
            () => begin(BattleRenderer.Instance),
            async () =>
            {
                // Other actions may have changed the hero meanwhile.
                var now = evaluation with { OutputState = ActionRenderHandler.Instance.Newest.OutputState };
                await ActionHandler.ReloadAsync(now);
                await ActionHandler.UpdateSetsAsync(now, type);
                await ActionHandler.UpdateActionPointAsync(now);
                ActionHandler.RenderQuest(States.Instance.CurrentAvatarState!);
                if (outcome is not null)
                {
                    await outcome();
                }
            });
}
