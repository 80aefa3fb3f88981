/*
 * Works out a stage fight from the player's local state and shows it as a trial. Hero supplies a
 * copy of the avatar in adventure gear, Fight turns such a hero into a battle log, and Show plays
 * a fight that holds one.
 */
namespace Velmora.UI;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.State;

/// <summary>Fights of the chosen hero that count for nothing.</summary>
internal static class Trial
{
    /// <summary>The hero in what he wears on adventures. A copy, so that the real hero does not change.</summary>
    public static AvatarState Hero()
    {
        var hero = (AvatarState)(States.Instance.CurrentAvatarState ?? throw new InvalidOperationException("Nobody is chosen.")).Clone();
        var worn = States.Instance.CurrentItemSlotStates[BattleType.Adventure];
        hero.EquipItems(worn.Equipments.Concat(worn.Costumes));
        return hero;
    }

    /// <summary>
    /// Missing runes, collections or foods count as none, but the game config and the adventure
    /// rune slots must be loaded. The random source is the caller's, and only the first fight that
    /// Stage gives is used.
    /// </summary>
    public static BattleLog Fight(AvatarState hero, int worldId, int stageId, IRandom random, List<Guid>? foods = null)
    {
        var states = States.Instance;
        var tables = TableSheets.Instance;
        Velmora.Battle.Fights fights =
            new(tables, random, Game.Instance.Agent.BlockIndex, states.GameConfigState!.ShatterStrikeMaxDamage) { LogEvents = true };
        Challenger challenger = new(
            hero, states.AllRuneState ?? new(), states.CurrentRuneSlotStates[BattleType.Adventure],
            states.CollectionState?.GetModifiers(tables.CollectionSheet) ?? [])
        {
            Foods = foods ?? [],
        };
        return fights.Stage(challenger, worldId, stageId).First().Log;
    }

    /// <summary>Closes all windows and shows the fight.</summary>
    public static void Show(StageFight fight)
    {
        DeveloperWindow.MakeRoom();
        var renderer = BattleRenderer.Instance;
        // Take listens only while PrepareStage runs, so it answers for this fight and no later
        // one. It works only if the event is raised within that call.
        renderer.OnPrepareStage += Take;
        renderer.PrepareStage(fight with { IsTrial = true });
        renderer.OnPrepareStage -= Take;

        void Take(StageFight offered)
        {
            renderer.Take(offered);
            Stage.Instance.StartRoutine(renderer.LoadStageResources(offered));
        }
    }
}
