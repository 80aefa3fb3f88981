namespace Velmora.Tools.Worlds;

using Velmora.Arena;
using Velmora.Battle;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Fights = Velmora.Battle.Fights;
using Random = Libzarn.Action.Random;

/// <summary>Fights of the hero as he stands now. They always end in the same way.</summary>
internal static class Bouts
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    private static Fights Fights =>
        new(Tables, new Random(3), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = true };

    public static BattleLog OnStage(int stage) =>
        Fights.Stage(Hero(BattleType.Adventure), ((stage - 1) / 50) + 1, stage).Single().Log;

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
    public static IReadOnlyList<Fights.PassedFloor> InTower(int boss, int from, int to) =>
        [.. Fights.Explore(Hero(BattleType.Adventure), boss, from, to)];

    /// <summary>Through floors that he has won, without a fight.</summary>
    public static IReadOnlyList<Fights.PassedFloor> UpTower(int boss, int to) => [.. Fights.Sweep(boss, to)];

    private static Challenger Hero(BattleType battle) =>
        new(States.Instance.CurrentAvatarState!, States.Instance.AllRuneState ?? new(), new RuneSlotState(battle), []);
}
