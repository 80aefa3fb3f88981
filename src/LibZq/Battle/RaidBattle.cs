/*
 * Fights the waves of a world boss in order and turns the total damage into a rank and a reward.
 * The constructor builds a RaidBoss for each wave; Simulate sends them in one at a time until a
 * wave is not cleared, then adds up the lost HP and draws the reward from it. A lost raid is
 * rewarded by the same path. Derived classes set up the player's stats in their constructors and
 * may keep the drawn materials through TakeItems.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A raid on a world boss. What counts is the damage done to all of its waves together.</summary>
public abstract class RaidBattle : Simulator
{
    private readonly List<RaidBoss> _waves;
    private readonly WorldBossCharacterSheet.Row _currentBossRow;
    private readonly RaidSimulatorSheetsV1 _sheets;

    protected RaidBattle(
        int bossId,
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        RaidSimulatorSheetsV1 simulatorSheets,
        bool ignoreLevelCorrectionOnHit,
        long shatterStrikeMaxDamage)
        : base(random, avatarState, foods, simulatorSheets, logEvent: true, shatterStrikeMaxDamage)
    {
        BossId = bossId;
        _sheets = simulatorSheets;
        // An unknown boss id fails here, before any fight.
        simulatorSheets.WorldBossCharacterSheet.TryGetValue(bossId, out var bossRow, throwException: true);
        simulatorSheets.WorldBossActionPatternSheet.TryGetValue(bossId, out var patternRow, throwException: true);
        _currentBossRow = bossRow!;
        _waves = bossRow!.WaveStats.ConvertAll(wave => new RaidBoss(Player, bossRow, patternRow!, wave, ignoreLevelCorrectionOnHit));
    }

    public int BossId { get; }

    public long DamageDealt { get; private set; }

    public List<FungibleAssetValue> AssetReward { get; private set; } = [];

    public override IEnumerable<ItemBase> Reward => [];

    protected BoostScheduleSheet.Row? BattleRewardBoost { get; init; }

    public BattleLog Simulate()
    {
        Log.WaveCount = _waves.Count;
        Player.Spawn();
        TurnNumber = 0;
        for (var i = 0; i < _waves.Count; i++)
        {
            BeginWave(i + 1);
            var boss = _waves[i];
            SpawnBoss(boss);
            // Bosses are taken by position but limits by wave number, so WaveStats must be
            // numbered from 1 in list order; a missing number makes First throw.
            var wave = _currentBossRow.WaveStats.First(stat => stat.Wave == WaveNumber);
            // TurnNumber is not reset between waves, so the TurnLimit of a later wave is measured
            // from the start of the raid. EnrageTurn is compared with WaveTurn, which begins again
            // at 1.
            var end = PlayWave(wave.TurnLimit, beforeTurn: () =>
            {
                // Checked before every fighter's turn, hence the test that keeps the boss from
                // being enraged twice.
                if (WaveTurn >= wave.EnrageTurn && !boss.Enraged)
                {
                    boss.Enrage();
                }
            });
            // Set before the break, so that a lost wave counts too: falling in wave 1 gives Lose,
            // in wave 2 Win.
            Result = ResultOf(end);
            if (end is not WaveEnd.Cleared)
            {
                break;
            }

            Log.ClearedWaveNumber = WaveNumber;
        }

        // A boss of 1000 HP brought to 0 and a second of 2000 with 1500 left make 1500; one at
        // full HP adds 0. DrawReward ranks by this sum, so it has to come first.
        DamageDealt = _waves.Sum(boss => boss.HP - boss.CurrentHP);
        DrawReward();
        Log.Outcome = Result;
        return Log;
    }

    /// <summary>Older raids gave no items.</summary>
    protected virtual void TakeItems(Dictionary<TradableMaterial, int> materials)
    {
    }

    private void SpawnBoss(RaidBoss boss)
    {
        // No clearing is needed: a next wave only begins once PlayWave has found Targets empty.
        Player.Targets.Add(boss);
        Enqueue(boss);
        boss.InitAI();
        Log.Add(new SpawnWave(null, WaveNumber, WaveTurn, [boss.Clone()], hasBoss: true));
    }

    private void DrawReward()
    {
        (AssetReward, var materials) = WorldBossHelper.CalculateReward(
            WorldBossHelper.CalculateRank(_currentBossRow, DamageDealt),
            BossId,
            _sheets.RuneWeightSheet,
            _sheets.WorldBossBattleRewardSheet,
            _sheets.RuneSheet,
            _sheets.MaterialItemSheet,
            Random,
            BattleRewardBoost);
        TakeItems(materials);
    }
}
