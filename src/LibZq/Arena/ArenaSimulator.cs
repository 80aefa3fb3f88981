/*
 * Plays an arena battle and records it in an ArenaLog. Simulate sets the log and the buff sheets,
 * lets SpawnPlayers build and queue both fighters, and then takes the next fighter from the queue,
 * ticks it, looks for a death and queues it again. The loop ends when GetBattleResult names a
 * loser or when the turns run out. Log, Turn and the sheets are state of the instance, so one
 * simulator must not run two battles at the same time.
 */
namespace Velmora.Arena;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// One fighter against another, until one is found dead or the challenger has had its turns. A death shows only after the
/// other one's next turn.
/// </summary>
public class ArenaSimulator(IRandom random, int hpModifier = 2, long shatterStrikeMaxDamage = 400000) : IArenaSimulator
{
    /// <summary>A fighter waits for this much divided by its speed.</summary>
    public const decimal TurnPriority = 100m;

    /// <summary>
    /// Counts the challenger's turns, not those of both fighters.
    /// </summary>
    public const int MaxTurn = 200;

    public IRandom Random { get; } = random;

    /// <summary>The challenger's turn, from 1 on.</summary>
    public int Turn { get; set; } = 1;

    public ArenaLog Log { get; set; } = null!;

    public int HpModifier { get; } = hpModifier;

    public long ShatterStrikeMaxDamage { get; set; } = shatterStrikeMaxDamage;

    /// <summary>
    /// Null until Simulate sets it, like Log and BuffLinkSheet.
    /// </summary>
    public BuffLimitSheet BuffLimitSheet { get; set; } = null!;

    public BuffLinkSheet BuffLinkSheet { get; set; } = null!;

    public ArenaLog Simulate(
        ArenaPlayerDigest challenger,
        ArenaPlayerDigest enemy,
        ArenaSimulatorSheets sheets,
        List<StatModifier> challengerCollectionModifiers,
        List<StatModifier> enemyCollectionModifiers,
        BuffLimitSheet buffLimitSheet,
        BuffLinkSheet buffLinkSheet,
        bool setExtraValueBuffBeforeGetBuffs = false)
    {
        // The log and both sheets are set before the fighters are made, because these receive this
        // simulator and may read them through it.
        Log = new ArenaLog();
        BuffLimitSheet = buffLimitSheet;
        BuffLinkSheet = buffLinkSheet;
        var players = SpawnPlayers(
            this,
            challenger,
            enemy,
            sheets,
            Log,
            challengerCollectionModifiers,
            enemyCollectionModifiers,
            setExtraValueBuffBeforeGetBuffs);
        Turn = 1;
        while (players.TryDequeue(out var player))
        {
            player.Tick();
            // The fighter that has just acted is out of the queue, so this looks at its opponent
            // alone; its own death can be found only once it waits again.
            var deadPlayers = players.Where(waiting => waiting.IsDead).ToList();
            if (deadPlayers.Count > 0)
            {
                (var dead, Log.Result) = GetBattleResult(deadPlayers);
                Log.Add(new ArenaDead(dead.Clone()));
                Log.Add(new ArenaTurnEnd(player.Clone(), Turn));
                break;
            }

            if (!player.IsEnemy)
            {
                // Logged before the count goes up, so the entry carries the number of the turn
                // that has just ended.
                Log.Add(new ArenaTurnEnd(player.Clone(), Turn));
                Turn++;
            }

            // Must come before the acting fighter is queued again, or the factor would reach it
            // too. The factor is 0.9 if the waiting fighter last used a skill other than the
            // normal attack, and 0.6 otherwise.
            players.Multiply(waiting => waiting.UsedSkill is { } usedSkill and not ArenaNormalAttack ? 0.9m : 0.6m);
            // Speed is read anew each time, so a change during the battle counts from here on:
            // speed 200 waits 100 / 200 = 0.5.
            players.Enqueue(player, TurnPriority / player.SPD);
            if (Turn > MaxTurn)
            {
                // After the challenger's 200th turn Turn is 201, and a battle still undecided then
                // counts as its defeat.
                Log.Result = ArenaLog.ArenaResult.Lose;
                break;
            }
        }

        return Log;
    }

    public static TurnQueue<ArenaCharacter> SpawnPlayers(
        ArenaSimulator simulator,
        ArenaPlayerDigest challengerDigest,
        ArenaPlayerDigest enemyDigest,
        ArenaSimulatorSheets simulatorSheets,
        ArenaLog log,
        List<StatModifier> challengerCollectionModifiers,
        List<StatModifier> enemyCollectionModifiers,
        bool setExtraValueBuffBeforeGetBuffs)
    {
        ArenaCharacter Create(ArenaPlayerDigest digest, List<StatModifier> collectionModifiers, bool isEnemy) => new(
            simulator,
            digest,
            simulatorSheets,
            simulator.HpModifier,
            collectionModifiers,
            isEnemy,
            setExtraValueBuffBeforeGetBuffs);

        var challenger = Create(challengerDigest, challengerCollectionModifiers, isEnemy: false);
        var enemy = Create(enemyDigest, enemyCollectionModifiers, isEnemy: true);
        // Both fighters must exist before either spawns, since each is given the other.
        challenger.Spawn(enemy);
        enemy.Spawn(challenger);
        log.Add(new ArenaSpawnCharacter(challenger.Clone()));
        log.Add(new ArenaSpawnCharacter(enemy.Clone()));

        var players = new TurnQueue<ArenaCharacter>();
        players.Enqueue(challenger, TurnPriority / challenger.SPD);
        players.Enqueue(enemy, TurnPriority / enemy.SPD);
        return players;
    }

    /// <summary>
    /// If both are dead, the enemy is taken as the loser and the challenger wins. The collection
    /// must not be empty, or Single throws.
    /// </summary>
    public static (ArenaCharacter Dead, ArenaLog.ArenaResult Result) GetBattleResult(IReadOnlyCollection<ArenaCharacter> deadPlayers)
    {
        var dead = deadPlayers.Count > 1 ? deadPlayers.First(player => player.IsEnemy) : deadPlayers.Single();
        return (dead, dead.IsEnemy ? ArenaLog.ArenaResult.Win : ArenaLog.ArenaResult.Lose);
    }
}
