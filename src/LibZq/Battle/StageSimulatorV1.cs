/*
 * Builds a stage from a stage id and the sheets, then plays it by one of several rule sets. The
 * public constructors lead to the private one, which looks up the rows, sets the waves and draws
 * the items; skills and costume stats are applied to the player afterwards. The caller then picks
 * a Simulate method, and these differ in how fighters are spawned, which method of the player
 * takes the experience and whether skills are used on wave start. Constructor version and Simulate
 * method are chosen independently of each other.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// The first stages. They look their tables up themselves, draw the rewards before the fight, and have a fight for each
/// version of the rules.
/// </summary>
public class StageSimulatorV1 : StageBattle
{
    public const int ConstructorVersionDefault = 1;
    public const int ConstructorVersionV100025 = 2;
    public const int ConstructorVersionV100080 = 3;

    public StageSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        int worldId,
        int stageId,
        StageSimulatorSheetsV1 stageSimulatorSheets,
        int constructorVersion = ConstructorVersionDefault,
        int playCount = 1)
        : this(random, avatarState, foods, [], worldId, stageId, stageSimulatorSheets, constructorVersion, playCount)
    {
    }

    public StageSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        int worldId,
        int stageId,
        StageSimulatorSheetsV1 stageSimulatorSheets,
        Model.Skill.Skill? skill,
        int constructorVersion = ConstructorVersionDefault,
        int playCount = 1)
        : this(random, avatarState, foods, worldId, stageId, stageSimulatorSheets, constructorVersion, playCount)
    {
        // The waves are set and the rewards drawn by now, so the skill has no influence on either.
        // Null leaves the player's skills alone.
        if (skill is not null)
        {
            Player.OverrideSkill(skill);
        }
    }

    public StageSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        int worldId,
        int stageId,
        StageSimulatorSheetsV1 stageSimulatorSheets,
        CostumeStatSheet costumeStatSheet,
        int constructorVersion = ConstructorVersionDefault,
        int playCount = 1)
        : this(random, avatarState, foods, [], worldId, stageId, stageSimulatorSheets, costumeStatSheet, constructorVersion, playCount)
    {
    }

    public StageSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        int stageId,
        StageSimulatorSheetsV1 stageSimulatorSheets,
        CostumeStatSheet costumeStatSheet,
        int constructorVersion,
        int playCount = 1)
        : this(random, avatarState, foods, skillsOnWaveStart, worldId, stageId, stageSimulatorSheets, constructorVersion, playCount) =>
        Player.SetCostumeStat(costumeStatSheet);

    /// <summary>
    /// The play count given here multiplies only the items, and only for the last constructor
    /// version. Experience for several plays needs the count again in Simulate or SimulateV5.
    /// </summary>
    private StageSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        int stageId,
        StageSimulatorSheetsV1 stageSimulatorSheets,
        int constructorVersion,
        int playCount)
        : base(
            random,
            avatarState,
            foods,
            skillsOnWaveStart,
            worldId,
            RowOf(stageSimulatorSheets.StageSheet, stageId, "stageSheet"),
            avatarState.WorldInformation.IsStageCleared(stageId),
            StageRewardExpHelper.GetExp(avatarState.Level, stageId),
            stageSimulatorSheets,
            stageSimulatorSheets.EnemySkillSheet,
            logEvent: true,
            shatterStrikeMaxDamage: 0)
    {
        WaitingAfterSpecialSkill = Waiting;
        // The indexer finds its row, as RowOf has already thrown in the call to the base
        // constructor if the stage is missing.
        var stageRow = stageSimulatorSheets.StageSheet[stageId];
        SetWaveV1(stageRow, RowOf(stageSimulatorSheets.StageWaveSheet, stageId, "stageWaveSheet"));
        // The versions differ in the draw: the first uses SetReward, the later two SetRewardV2
        // through GetWaveRewards, and the second plays once whatever playCount says. An unknown
        // version gives an empty list and no error.
        WaveRewards = constructorVersion switch
        {
            ConstructorVersionDefault => SetReward(
                SetItemSelector(stageRow, random), random.Next(stageRow.DropItemMin, stageRow.DropItemMax + 1), random, MaterialItemSheet),
            ConstructorVersionV100025 => StageSimulator.GetWaveRewards(random, stageRow, MaterialItemSheet),
            ConstructorVersionV100080 => StageSimulator.GetWaveRewards(random, stageRow, MaterialItemSheet, playCount),
            _ => [],
        };
    }

    /// <summary>
    /// Rewards with a ratio of 0 or less do not enter the pool. The order of the sheet matters, as
    /// the selector sorts by weight with a stable sort and so keeps it among equal ratios.
    /// </summary>
    public static WeightedSelector<StageSheet.RewardData> SetItemSelector(StageSheet.Row stageRow, IRandom random)
    {
        var selector = new WeightedSelector<StageSheet.RewardData>(random);
        stageRow.Rewards.ForEach(reward => selector.Add(reward, reward.Ratio));
        return selector;
    }

    /// <summary>
    /// Of the methods here, only this one uses the skills on wave start.
    /// </summary>
    public Player Simulate(int playCount) => Play(Player.Spawn, wave => wave.Spawn(this), Gain(Player.GetExp, playCount));

    public Player SimulateV1() => Play(Player.SpawnV1, wave => wave.SpawnV1(this), Gain(Player.GetExp2), useSkillsOnWaveStart: false);

    public Player SimulateV2() => SimulateV2(Gain(Player.GetExp3));

    public Player SimulateV3() => SimulateV2(Gain(Player.GetExp));

    /// <summary>
    /// Follows the same rules as SimulateV3 and exists as a name of its own for callers.
    /// </summary>
    public Player SimulateV4() => SimulateV3();

    public Player SimulateV5(int playCount) => SimulateV2(Gain(Player.GetExp, playCount));

    private static TRow RowOf<TRow>(Sheet<int, TRow> sheet, int stageId, string name)
        where TRow : SheetRow<int>, new() =>
            sheet.TryGetValue(stageId, out var row) ? row : throw new SheetRowNotFoundException(name, stageId);

    /// <summary>
    /// Skills given for the wave start are ignored here, even if the constructor received them.
    /// </summary>
    private Player SimulateV2(System.Action<bool> gainExp) =>
        Play(Player.SpawnV2, wave => wave.SpawnV2(this), gainExp, useSkillsOnWaveStart: false);

    /// <summary>Only stages of events give nothing; a stage that is worth 0 is logged all the same.</summary>
    private System.Action<bool> Gain(System.Action<long, bool> getExp, int playCount = 1) => isFirstWaveCleared =>
    {
        if (StageId <= StageRewardExpHelper.LastStage)
        {
            // The part for a lost wave is cut to a whole number only after multiplying: 15
            // experience and 3 plays give 13.5, so 13, not three times 4. The product for a
            // cleared wave wraps on overflow instead of throwing.
            getExp(isFirstWaveCleared ? unchecked(Exp * playCount) : (int)(Exp * 0.3m * playCount), true);
        }
    };
}
