namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// A stage: one wave of monsters after the other within a number of turns. The first wave gives experience, the second
/// items and currencies, and only the last one clears the stage.
/// </summary>
public partial class StageSimulator : Simulator, IStageSimulator
{
    private readonly List<Wave> _waves = [];
    private readonly List<ItemBase> _waveRewards;
    private readonly List<Model.Skill.Skill> _skillsOnWaveStart;
    private readonly List<StageSheet.FavRewardData> _favRewards;
    private readonly int _favDropMin;
    private readonly int _favDropMax;
    private readonly BoostScheduleSheet.Row? _favRewardBoost;

    public StageSimulator(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        AllRuneState runeStates,
        RuneSlotState runeSlotState,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        int stageId,
        StageSheet.Row stageRow,
        StageWaveSheet.Row stageWaveRow,
        bool isCleared,
        int exp,
        SimulatorSheets simulatorSheets,
        EnemySkillSheet enemySkillSheet,
        CostumeStatSheet costumeStatSheet,
        List<ItemBase> waveRewards,
        List<StatModifier> collectionModifiers,
        BuffLimitSheet buffLimitSheet,
        BuffLinkSheet buffLinkSheet,
        bool logEvent = false,
        long shatterStrikeMaxDamage = 400000,
        BoostScheduleSheet.Row? favRewardBoost = null)
        : base(random, avatarState, foods, simulatorSheets, logEvent, shatterStrikeMaxDamage)
    {
        (BuffLimitSheet, BuffLinkSheet) = (buffLimitSheet, buffLinkSheet);
        ConfigurePlayer(runeStates, runeSlotState, simulatorSheets, costumeStatSheet, collectionModifiers);

        _waveRewards = waveRewards;
        _skillsOnWaveStart = skillsOnWaveStart;
        (_favRewards, _favDropMin, _favDropMax) = (stageRow.FavRewards, stageRow.FavDropMin, stageRow.FavDropMax);
        _favRewardBoost = favRewardBoost;
        (WorldId, StageId) = (worldId, stageId);
        IsCleared = isCleared;
        Exp = exp;
        EnemySkillSheet = enemySkillSheet;
        TurnLimit = stageRow.TurnLimit;

        _waves.AddRange(stageWaveRow.Waves.Select(wave => new Wave(
            wave.Monsters.SelectMany(monster =>
                CreateEnemies(monster.CharacterId, monster.Level, monster.Count, stageRow.EnemyInitialStatModifiers)),
            wave.HasBoss)));
    }

    public CollectionMap ItemMap { get; private set; } = [];

    /// <summary>Whole amounts by ticker.</summary>
    public Dictionary<string, int> FungibleAssetRewards { get; } = [];

    public EnemySkillSheet EnemySkillSheet { get; }

    public int WorldId { get; }

    public int StageId { get; }

    /// <summary>The character had cleared the stage before.</summary>
    public bool IsCleared { get; }

    public int Exp { get; }

    public int TurnLimit { get; }

    public override IEnumerable<ItemBase> Reward => _waveRewards;

    public Player Simulate()
    {
        Log.worldId = WorldId;
        Log.stageId = StageId;
        Log.waveCount = _waves.Count;
        Player.Spawn();
        TurnNumber = 0;
        for (var i = 0; i < _waves.Count; i++)
        {
            BeginWave(i + 1);
            _waves[i].Spawn(this);
            _skillsOnWaveStart.ForEach(UseOnWaveStart);
            var end = PlayWave(TurnLimit);
            Result = ResultOf(end);
            if (end is WaveEnd.Cleared)
            {
                OnWaveCleared();
            }
            else if (Result is BattleLog.Result.Lose)
            {
                GainExp((int)(Exp * 0.3m));
            }

            if (TurnNumber > TurnLimit || Player.IsDead)
            {
                break;
            }
        }

        Log.result = Result;
        return Player;
    }

    private void UseOnWaveStart(Model.Skill.Skill skill)
    {
        var usedSkill = UseOnPlayer(skill);
        if (LogEvent)
        {
            Log.Add(usedSkill);
        }
    }

    private void OnWaveCleared()
    {
        Log.clearedWaveNumber = WaveNumber;
        switch (WaveNumber)
        {
            case 1:
                GainExp(Exp);
                break;
            case 2:
                Reap();
                break;
            default:
                Log.newlyCleared = WaveNumber == _waves.Count && !IsCleared;
                break;
        }
    }

    private void GainExp(int exp)
    {
        if (Exp > 0)
        {
            Player.GetExp(exp, LogEvent);
        }
    }

    private void Reap()
    {
        ItemMap = Player.GetRewards(_waveRewards);
        foreach (var (ticker, amount) in GetFavWaveRewards(Random, _favRewards, _favDropMin, _favDropMax, _favRewardBoost))
        {
            FungibleAssetRewards[ticker] = amount;
        }

        if (LogEvent)
        {
            Log.Add(new DropBox(null, _waveRewards));
            Log.Add(new GetReward(null, _waveRewards, FungibleAssetRewards));
        }
    }
}
