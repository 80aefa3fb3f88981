namespace Velmora.Battle;

using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A raid on a world boss. What counts is the damage done to all of its waves together.</summary>
public class RaidSimulator : Simulator
{
    private readonly List<RaidBoss> _waves;
    private readonly List<ItemBase> _reward = [];
    private readonly WorldBossCharacterSheet.Row _currentBossRow;
    private readonly RaidSimulatorSheets _sheets;
    private readonly BoostScheduleSheet.Row? _battleRewardBoost;

    public RaidSimulator(
        int bossId,
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        AllRuneState runeStates,
        RuneSlotState runeSlotState,
        RaidSimulatorSheets simulatorSheets,
        CostumeStatSheet costumeStatSheet,
        List<StatModifier> collectionModifiers,
        BuffLimitSheet buffLimitSheet,
        BuffLinkSheet buffLinkSheet,
        long shatterStrikeMaxDamage = 400000,
        BoostScheduleSheet.Row? battleRewardBoost = null)
        : base(random, avatarState, foods, simulatorSheets, logEvent: true, shatterStrikeMaxDamage)
    {
        _battleRewardBoost = battleRewardBoost;
        (BuffLimitSheet, BuffLinkSheet) = (buffLimitSheet, buffLinkSheet);
        ConfigurePlayer(runeStates, runeSlotState, simulatorSheets, costumeStatSheet, collectionModifiers);

        BossId = bossId;
        _sheets = simulatorSheets;
        simulatorSheets.WorldBossCharacterSheet.TryGetValue(bossId, out var bossRow, throwException: true);
        simulatorSheets.WorldBossActionPatternSheet.TryGetValue(bossId, out var patternRow, throwException: true);
        _currentBossRow = bossRow!;
        _waves = bossRow!.WaveStats.ConvertAll(wave => new RaidBoss(Player, bossRow, patternRow!, wave, ignoreLevelCorrectionOnHit: true));
    }

    public int BossId { get; }

    public long DamageDealt { get; private set; }

    public List<FungibleAssetValue> AssetReward { get; private set; } = [];

    public override IEnumerable<ItemBase> Reward => _reward;

    public BattleLog Simulate()
    {
        Log.waveCount = _waves.Count;
        Player.Spawn();
        TurnNumber = 0;
        for (var i = 0; i < _waves.Count; i++)
        {
            BeginWave(i + 1);
            var boss = _waves[i];
            SpawnBoss(boss);
            var wave = _currentBossRow.WaveStats.First(stat => stat.Wave == WaveNumber);
            var end = PlayWave(wave.TurnLimit, beforeTurn: () =>
            {
                if (WaveTurn >= wave.EnrageTurn && !boss.Enraged)
                {
                    boss.Enrage();
                }
            });
            Result = ResultOf(end);
            if (end is not WaveEnd.Cleared)
            {
                break;
            }

            Log.clearedWaveNumber = WaveNumber;
        }

        DamageDealt = _waves.Sum(boss => boss.HP - boss.CurrentHP);
        DrawReward();
        Log.result = Result;
        return Log;
    }

    private void SpawnBoss(RaidBoss boss)
    {
        Player.Targets.Add(boss);
        Enqueue(boss);
        boss.InitAI();
        Log.Add(new SpawnWave(null, WaveNumber, WaveTurn, [(RaidBoss)boss.Clone()], hasBoss: true));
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
            _battleRewardBoost);
        foreach (var (material, count) in materials)
        {
            _reward.AddRange(Enumerable.Repeat(material, count));
        }
    }
}
