namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Random = Libzarn.Action.Random;

/// <summary>Simulates a fight several times before it begins. The real fight has other random numbers.</summary>
internal static class TrialFights
{
    /// <summary>
    /// How many there are, how many of them a hero wins who is not warned, and how many one who should win. Of ten, luck alone would
    /// often win eight where two fights of three are won.
    /// </summary>
    public const int Count = 50, FewestWins = 20, Sure = 40;

    /// <summary>Fights on a stage.</summary>
    public static Task<int> OnStage(int world, int stage, IEnumerable<Consumable> food)
    {
        var buffs = StageBuffs.SkillsFor(stage);
        return CountWins(BattleType.Adventure, food, (fights, hero) => fights.Stage(hero, world, stage, buffs: buffs).First().Log.IsClear);
    }

    /// <summary>Fights in the dungeon of an event.</summary>
    public static Task<int> OnEventStage(EventScheduleSheet.Row schedule, int dungeon, int stage, IEnumerable<Consumable> food) =>
        CountWins(
            BattleType.Adventure, food, (fights, hero) => fights.EventStage(hero, schedule, dungeon, stage, isCleared: false).Log.IsClear);

    /// <summary>Tells how many of the fights the hero wins.</summary>
    /// <param name="type">The kind of fight whose equipment the hero wears.</param>
    /// <param name="food">What the hero eats before the fight.</param>
    /// <param name="fight">Simulates one fight and tells whether the hero has won.</param>
    public static async Task<int> CountWins(
        BattleType type, IEnumerable<Consumable> food, Func<Velmora.Battle.Fights, Challenger, bool> fight) =>
        (await Run(type, food, fight)).Count(isWon => isWon);

    /// <summary>Tells how many floors of the adventure boss, one after the other, each of the climbs wins.</summary>
    public static Task<int[]> Climb(int boss, int firstFloor, int floors, IEnumerable<Consumable> food) =>
        Run(BattleType.Adventure, food, (fights, hero) => Enumerable.Range(firstFloor, floors)
            .TakeWhile(floor => fights.BossFloor(floor == firstFloor ? hero : hero with { Foods = [] }, boss, floor).Log.IsClear)
            .Count());

    /// <summary>The luck of each fight. With seeds in a row, all would begin with dice that are alike.</summary>
    internal static IEnumerable<Random> Dice()
    {
        Random seeds = new(Count);
        return Enumerable.Range(0, Count).Select(_ => new Random(seeds.Next()));
    }

    private static Task<T[]> Run<T>(BattleType type, IEnumerable<Consumable> food, Func<Velmora.Battle.Fights, Challenger, T> fight)
    {
        var tables = TableSheets.Instance;
        var now = Game.Instance.Agent.BlockIndex;
        var config = States.Instance.GameConfigState!;
        var hero = HeroFor(type) with { Foods = [.. food.Select(item => item.ItemId)] };
        return Workers.Run(() => Dice()
            .Select(dice => fight(
                new(tables, dice, now, config.ShatterStrikeMaxDamage),
                hero with { Avatar = (AvatarState)hero.Avatar.Clone() }))
            .ToArray());
    }

    /// <summary>The chosen hero as he is dressed for a kind of fight. His runes are copies, for the player may change them.</summary>
    public static Challenger HeroFor(BattleType type)
    {
        var states = States.Instance;
        return Challenger.Again(
            states.CurrentAvatarState!, states.CurrentItemSlotStates[type], states.AllRuneState ?? new(),
            new((Tagvex.Types.List)states.CurrentRuneSlotStates[type].Serialize()), states.CollectionState ?? new(), TableSheets.Instance);
    }
}
