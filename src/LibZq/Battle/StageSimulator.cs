namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The stages as they are fought today.</summary>
public partial class StageSimulator : StageBattle
{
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
        : base(
            random,
            avatarState,
            foods,
            skillsOnWaveStart,
            worldId,
            stageId,
            stageRow,
            isCleared,
            exp,
            simulatorSheets,
            enemySkillSheet,
            logEvent,
            shatterStrikeMaxDamage)
    {
        (BuffLimitSheet, BuffLinkSheet) = (buffLimitSheet, buffLinkSheet);
        ConfigurePlayer(runeStates, runeSlotState, simulatorSheets, costumeStatSheet, collectionModifiers);
        (_favRewards, _favDropMin, _favDropMax) = (stageRow.FavRewards, stageRow.FavDropMin, stageRow.FavDropMax);
        _favRewardBoost = favRewardBoost;
        WaveRewards = waveRewards;
        SetWave(stageWaveRow, monster => CreateEnemies(monster, stageRow.EnemyInitialStatModifiers));
    }

    /// <summary>Whole amounts by ticker.</summary>
    public Dictionary<string, int> FungibleAssetRewards { get; } = [];

    public Player Simulate() => Play(Player.Spawn, wave => wave.Spawn(this), GainExp);

    protected override Dictionary<string, int> DrawFungibleAssets()
    {
        foreach (var (ticker, amount) in GetFavWaveRewards(Random, _favRewards, _favDropMin, _favDropMax, _favRewardBoost))
        {
            FungibleAssetRewards[ticker] = amount;
        }

        return FungibleAssetRewards;
    }
}
