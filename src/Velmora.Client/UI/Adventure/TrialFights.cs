namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Random = Libzarn.Action.Random;

/// <summary>Simulates a fight several times before it begins. The real fight has other random numbers.</summary>
internal static class TrialFights
{
    /// <summary>How many there are, and how many of them a hero wins who is not warned.</summary>
    public const int Count = 10, FewestWins = 4;

    /// <summary>Fights on a stage.</summary>
    public static Task<int> OnStage(int world, int stage, IEnumerable<Consumable> food)
    {
        var buffs = StageBuffs.SkillsFor(stage);
        return CountWins(BattleType.Adventure, food, (fights, hero) => fights.Stage(hero, world, stage, buffs: buffs).First().Log.IsClear);
    }

    /// <summary>Tells how many of the fights the hero wins.</summary>
    /// <param name="type">The kind of fight whose equipment the hero wears.</param>
    /// <param name="food">What the hero eats before the fight.</param>
    /// <param name="fight">Simulates one fight and tells whether the hero has won.</param>
    public static Task<int> CountWins(
        BattleType type, IEnumerable<Consumable> food, Func<Velmora.Battle.Fights, Challenger, bool> fight)
    {
        var states = States.Instance;
        var tables = TableSheets.Instance;
        var now = Game.Instance.Agent.BlockIndex;
        // Copies, since the player may change them during the simulation.
        var runes = new RuneSlotState((Tagvex.Types.List)states.CurrentRuneSlotStates[type].Serialize());
        var config = states.GameConfigState!;
        var hero = Challenger.Again(
            states.CurrentAvatarState!, states.CurrentItemSlotStates[type], states.AllRuneState ?? new(), runes,
            states.CollectionState ?? new(), tables) with
        {
            Foods = [.. food.Select(item => item.ItemId)],
        };
        return Workers.Run(() => Enumerable.Range(1, Count).Count(seed => fight(
            new(tables, new Random(seed), now, config.ShatterStrikeMaxDamage),
            hero with { Avatar = (AvatarState)hero.Avatar.Clone() })));
    }
}
