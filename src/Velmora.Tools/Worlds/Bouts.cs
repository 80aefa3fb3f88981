namespace Velmora.Tools.Worlds;

using Velmora.Action;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Dispatch.Adventure;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.AdventureBoss;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Fights = Velmora.Battle.Fights;
using Random = Libzarn.Action.Random;

/// <summary>Fights of the hero as he stands now. They always end in the same way.</summary>
internal static class Bouts
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    private static Fights Fights =>
        new(Tables, new Random(3), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true };

    public static BattleLog OnStage(int stage) => Fights.Stage(Hero(BattleType.Adventure), LandOf(stage), stage).Single().Log;

    /// <summary>On the first stage on which a fight ends so.</summary>
    public static BattleLog Ending(Func<BattleLog, bool> so, int from = 1) => Enumerable.Range(from, 900).Select(OnStage).First(so);

    /// <summary>Fights in a row, of which players see one.</summary>
    public static StageFight Several(int stage, int count)
    {
        HackAndSlash action = new() { WorldId = LandOf(stage), StageId = stage, TotalPlayCount = count };
        var (shown, all) = StageRenders.Play(Fights, Hero(BattleType.Adventure), action, [], Tables.Get<MaterialItemSheet>());
        return new(shown.Log) { Several = all };
    }

    /// <summary>On a floor of an adventure boss, with all five before the hero.</summary>
    /// <param name="boss">The boss.</param>
    /// <param name="passed">How many floors the hero runs past before.</param>
    public static StageFight WithAdventureBoss(int boss, int passed = 0)
    {
        var fight = Fights.BossFloor(Hero(BattleType.Adventure), boss, passed + 1);
        var past = PastFloors(boss, passed);
        fight.AddBreakthrough([.. past.Select(one => one.Row.Id)], Tables.Get<AdventureBossFloorWaveSheet>());
        var floor = Tables.Get<AdventureBossFloorSheet>()[fight.Log.StageId];
        return new(fight.Log, StageType.AdventureBoss)
        {
            Climb = new([.. past, new(floor, fight, 0, [], [])], new Explorer(default, string.Empty), InReach: 5),
        };
    }

    /// <summary>On a floor of the tower, with the effects that were drawn for it.</summary>
    public static StageFight InTower(int floor)
    {
        var fight = Fights.TowerFloor(Hero(BattleType.InfiniteTower), towerId: 1, floor, isCleared: false);
        return new(fight.Log, StageType.InfiniteTower) { Conditions = fight.Conditions };
    }

    public static RaidFight WithBoss(int boss)
    {
        var hero = Hero(BattleType.Raid);
        var fight = Fights.Raid(hero, boss);
        return new(boss, fight.Log, new(hero.Avatar, hero.Runes, hero.RuneSlots), fight.DamageDealt);
    }

    /// <summary>With somebody who looks like the hero himself.</summary>
    public static ArenaFight InArena()
    {
        var hero = Hero(BattleType.Arena);
        ArenaPlayerDigest digest = new(hero.Avatar, hero.Runes, hero.RuneSlots);
        var log = new ArenaSimulator(new Random(3), hpModifier: 5)
            .Simulate(digest, digest, Tables.Arena, [], [], Tables.Get<BuffLimitSheet>(), Tables.Get<BuffLinkSheet>());
        return new(log, digest, digest, hero.Avatar.Address, hero.Avatar.Address) { IsTrial = true };
    }

    /// <summary>Up the floors of the adventure boss, as far as he comes.</summary>
    public static IReadOnlyList<Fights.PassedFloor> UpFloors(int boss, int from, int to) =>
        [.. Fights.Explore(Hero(BattleType.Adventure), boss, from, to)];

    /// <summary>Through floors that he has won, without a fight.</summary>
    public static IReadOnlyList<Fights.PassedFloor> PastFloors(int boss, int to) => [.. Fights.Sweep(boss, to)];

    private static int LandOf(int stage) => ((stage - 1) / 50) + 1;

    /// <summary>A copy of the hero, who himself learns nothing in these fights.</summary>
    private static Challenger Hero(BattleType battle) =>
        new((AvatarState)States.Instance.CurrentAvatarState!.Clone(), States.Instance.AllRuneState ?? new(), new RuneSlotState(battle), []);
}
