namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// A stage: one wave of monsters after the other within a number of turns. The first wave gives experience, the second
/// items and currencies, and only the last one clears the stage.
/// </summary>
public abstract class StageBattle(
    IRandom random,
    AvatarState avatarState,
    List<Guid> foods,
    List<Model.Skill.Skill> skillsOnWaveStart,
    int worldId,
    StageSheet.Row stageRow,
    bool isCleared,
    int exp,
    SimulatorSheetsV1 simulatorSheets,
    EnemySkillSheet enemySkillSheet,
    bool logEvent,
    long shatterStrikeMaxDamage)
    : Simulator(random, avatarState, foods, simulatorSheets, logEvent, shatterStrikeMaxDamage), IStageSimulator
{
    private readonly List<Wave> _waves = [];

    public CollectionMap ItemMap { get; private set; } = [];

    public EnemySkillSheet EnemySkillSheet { get; } = enemySkillSheet;

    public int WorldId { get; } = worldId;

    public int StageId { get; } = stageRow.Id;

    /// <summary>The character had cleared the stage before.</summary>
    public bool IsCleared { get; } = isCleared;

    public int Exp { get; } = exp;

    public int TurnLimit { get; } = stageRow.TurnLimit;

    public override IEnumerable<ItemBase> Reward => WaveRewards;

    protected List<ItemBase> WaveRewards { get; init; } = [];

    protected void SetWave(StageWaveSheet.Row stageWaveRow, Func<StageWaveSheet.MonsterData, IEnumerable<Enemy>> create) =>
        _waves.AddRange(CreateWaves(stageWaveRow, create));

    /// <summary>The stage changes its monsters like a costume, on top of their stats.</summary>
    protected void SetWaveV1(StageSheet.Row stageRow, StageWaveSheet.Row stageWaveRow) => SetWave(stageWaveRow, monster =>
    {
        CharacterSheet.TryGetValue(monster.CharacterId, out var row, throwException: true);
        return Enumerable.Range(0, monster.Count)
            .Select(_ => new Enemy(Player, row!, monster.Level, stageRow.EnemyInitialStatModifiers));
    });

    /// <summary>Plays the stage. <paramref name="gainExp"/> hears whether the first wave was cleared.</summary>
    protected Player Play(
        System.Action spawnPlayer, System.Action<Wave> spawnWave, System.Action<bool> gainExp, bool useSkillsOnWaveStart = true)
    {
        Log.WorldId = WorldId;
        Log.StageId = StageId;
        spawnPlayer();
        PlayWaves(_waves, TurnLimit, Begin, Finish);
        return Player;

        void Begin(Wave wave)
        {
            spawnWave(wave);
            if (useSkillsOnWaveStart)
            {
                skillsOnWaveStart.ForEach(UseOnWaveStart);
            }
        }

        void Finish(WaveEnd end)
        {
            if (end is WaveEnd.Cleared)
            {
                OnWaveCleared(gainExp);
            }
            else if (Result is BattleLog.Result.Lose)
            {
                gainExp(false);
            }
        }
    }

    /// <summary>A lost first wave gives a part.</summary>
    protected void GainExp(bool isFirstWaveCleared)
    {
        if (Exp > 0)
        {
            Player.GetExp(isFirstWaveCleared ? Exp : (int)(Exp * 0.3m), LogEvent);
        }
    }

    /// <summary>Whole amounts by ticker; only the present stages have them.</summary>
    protected virtual Dictionary<string, int>? DrawFungibleAssets() => null;

    private void UseOnWaveStart(Model.Skill.Skill skill)
    {
        var usedSkill = UseOnPlayer(skill);
        if (LogEvent)
        {
            Log.Add(usedSkill);
        }
    }

    private void OnWaveCleared(System.Action<bool> gainExp)
    {
        Log.ClearedWaveNumber = WaveNumber;
        switch (WaveNumber)
        {
            case 1:
                gainExp(true);
                break;
            case 2:
                Reap();
                break;
            default:
                Log.NewlyCleared = WaveNumber == _waves.Count && !IsCleared;
                break;
        }
    }

    private void Reap()
    {
        ItemMap = Player.GetRewards(WaveRewards);
        var assets = DrawFungibleAssets();
        if (LogEvent)
        {
            Log.Add(new DropBox(null, WaveRewards));
            Log.Add(new GetReward(null, WaveRewards, assets));
        }
    }
}
