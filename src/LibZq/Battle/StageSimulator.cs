/*
 * Runs a stage for a Challenger whose item rewards were drawn beforehand and are passed in, while
 * the currencies are drawn during the fight. Simulate hands the fight to Play of the base class,
 * which calls back into DrawFungibleAssets once the second wave is cleared.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>The stages as they are fought today.</summary>
public partial class StageSimulator : StageBattle
{
    /// <summary>
    /// Kept because the currencies are drawn long after the constructor has ended.
    /// </summary>
    private readonly StageSheet.Row _stageRow;

    public StageSimulator(
        IRandom random,
        Challenger challenger,
        ITables tables,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        StageSheet.Row stageRow,
        StageWaveSheet.Row stageWaveRow,
        bool isCleared,
        int exp,
        List<ItemBase> waveRewards,
        bool logEvent = false,
        long shatterStrikeMaxDamage = 400000)
        : base(
            random,
            challenger.Avatar,
            challenger.Foods,
            skillsOnWaveStart,
            worldId,
            stageRow,
            isCleared,
            exp,
            tables.GetSimulatorSheetsV1(),
            tables.Get<EnemySkillSheet>(),
            logEvent,
            shatterStrikeMaxDamage)
    {
        Prepare(challenger, tables);
        _stageRow = stageRow;
        WaveRewards = waveRewards;
        SetWave(stageWaveRow, monster => CreateEnemies(monster, stageRow.EnemyInitialStatModifiers));
    }

    /// <summary>
    /// Set by an object initializer, so after the constructor has run; it is read only when the
    /// currencies are drawn. Null leaves the amounts as drawn.
    /// </summary>
    public BoostScheduleSheet.Row? FavRewardBoost { get; init; }

    /// <summary>Whole amounts by ticker.</summary>
    public Dictionary<string, int> FungibleAssetRewards { get; } = [];

    public Player Simulate() => Play(Player.Spawn, wave => wave.Spawn(this), GainExp);

    /// <summary>
    /// Runs whether or not events are logged, so logging does not change the sequence of random
    /// numbers. FungibleAssetRewards stays empty if the second wave is not cleared.
    /// </summary>
    protected override Dictionary<string, int> DrawFungibleAssets()
    {
        foreach (var (ticker, amount) in GetFavWaveRewards(
            Random, _stageRow.FavRewards, _stageRow.FavDropMin, _stageRow.FavDropMax, FavRewardBoost))
        {
            // Plain assignment is enough, as GetFavWaveRewards has already summed the amounts and
            // returns each ticker once.
            FungibleAssetRewards[ticker] = amount;
        }

        return FungibleAssetRewards;
    }
}
