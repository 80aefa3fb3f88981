/*
 * Builds the bundles of tables for each kind of fight out of the loaded tables. A current bundle
 * starts from its V1 form, gets the three rune tables through WithRunes and takes over the V1
 * form's own tables one by one. The V100291 methods start from OldestCore, which needs the single
 * BuffSheet, and convert the result, so they return the same V1 types as the newer methods. With
 * Sheets as the source, a table that was not loaded ends in FailedLoadSheetException.
 */
namespace Velmora.TableData;

/// <summary>The bundles of tables that fights take.</summary>
public static partial class SheetsExtensions
{
    public static SimulatorSheetsV1 GetSimulatorSheetsV1(this ITables tables) => new(
        tables.Get<MaterialItemSheet>(),
        tables.Get<SkillSheet>(),
        tables.Get<SkillBuffSheet>(),
        tables.Get<StatBuffSheet>(),
        tables.Get<SkillActionBuffSheet>(),
        tables.Get<ActionBuffSheet>(),
        tables.Get<CharacterSheet>(),
        tables.Get<CharacterLevelSheet>(),
        tables.Get<EquipmentItemSetEffectSheet>());

    /// <summary>
    /// Needs the three rune tables on top of the V1 set, so an action that loaded only the V1
    /// tables fails here.
    /// </summary>
    public static SimulatorSheets GetSimulatorSheets(this ITables tables) => tables.WithRunes(tables.GetSimulatorSheetsV1());

    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV1(this ITables tables) => new(
        tables.GetSimulatorSheetsV1(), tables.Get<StageSheet>(), tables.Get<StageWaveSheet>(), tables.Get<EnemySkillSheet>());

    public static StageSimulatorSheets GetStageSimulatorSheets(this ITables tables)
    {
        // Kept in a local because it is used twice: WithRunes carries over just its core tables,
        // and the stage tables must be handed on separately.
        var first = tables.GetStageSimulatorSheetsV1();
        return new(tables.WithRunes(first), first.StageSheet, first.StageWaveSheet, first.EnemySkillSheet);
    }

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV1(this ITables tables) =>
        new(tables.GetSimulatorSheetsV1(), tables.Get<WeeklyArenaRewardSheet>());

    public static RankingSimulatorSheets GetRankingSimulatorSheets(this ITables tables)
    {
        var first = tables.GetRankingSimulatorSheetsV1();
        return new(tables.WithRunes(first), first.WeeklyArenaRewardSheet);
    }

    public static ArenaSimulatorSheetsV1 GetArenaSimulatorSheetsV1(this ITables tables) =>
        new(tables.GetSimulatorSheetsV1(), tables.Get<CostumeStatSheet>(), tables.Get<WeeklyArenaRewardSheet>());

    public static ArenaSimulatorSheets GetArenaSimulatorSheets(this ITables tables)
    {
        // Both arena tables are passed on by hand below, since the result of WithRunes no longer
        // has them.
        var first = tables.GetArenaSimulatorSheetsV1();
        return new(tables.WithRunes(first), first.CostumeStatSheet, first.WeeklyArenaRewardSheet);
    }

    public static RaidSimulatorSheetsV1 GetRaidSimulatorSheetsV1(this ITables tables) => new(
        tables.GetSimulatorSheetsV1(),
        tables.Get<WorldBossCharacterSheet>(),
        tables.Get<WorldBossActionPatternSheet>(),
        tables.Get<WorldBossBattleRewardSheet>(),
        tables.Get<RuneWeightSheet>(),
        tables.Get<RuneSheet>());

    public static RaidSimulatorSheets GetRaidSimulatorSheets(this ITables tables)
    {
        var first = tables.GetRaidSimulatorSheetsV1();
        return new(
            tables.WithRunes(first),
            first.WorldBossCharacterSheet,
            first.WorldBossActionPatternSheet,
            first.WorldBossBattleRewardSheet,
            first.RuneWeightSheet,
            first.RuneSheet);
    }

    /// <summary>
    /// Needs BuffSheet loaded, and not StatBuffSheet, SkillActionBuffSheet or ActionBuffSheet,
    /// which the conversion makes itself.
    /// </summary>
    public static SimulatorSheetsV1 GetSimulatorSheetsV100291(this Sheets sheets) => sheets.OldestCore().ToSimulatorSheetsV1();

    /// <summary>
    /// The buff table is written out and parsed again on every call, so hold on to the result
    /// rather than ask for it repeatedly.
    /// </summary>
    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV100291(this Sheets sheets) => new StageSimulatorSheetsV100291(
        sheets.OldestCore(), sheets.GetSheet<StageSheet>(), sheets.GetSheet<StageWaveSheet>(), sheets.GetSheet<EnemySkillSheet>())
        .ToStageSimulatorSheetsV1();

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV100291(this Sheets sheets) =>
        new RankingSimulatorSheetsV100291(sheets.OldestCore(), sheets.GetSheet<WeeklyArenaRewardSheet>()).ToRankingSimulatorSheetsV1();

    public static ArenaSimulatorSheetsV1 GetArenaSimulatorSheets_v100291(this Sheets sheets) => new ArenaSimulatorSheetsV100291(
        sheets.OldestCore(), sheets.GetSheet<CostumeStatSheet>(), sheets.GetSheet<WeeklyArenaRewardSheet>()).ToArenaSimulatorSheetsV1();

    /// <summary>
    /// Accepts the V1 bundle of any kind of fight, but the result holds only its nine core tables
    /// and the runes.
    /// </summary>
    private static SimulatorSheets WithRunes(this ITables tables, SimulatorSheetsV1 core) =>
        new(core, tables.Get<RuneOptionSheet>(), tables.Get<RuneListSheet>(), tables.Get<RuneLevelBonusSheet>());

    private static SimulatorSheetsV100291 OldestCore(this Sheets sheets) => new(
        sheets.GetSheet<MaterialItemSheet>(),
        sheets.GetSheet<SkillSheet>(),
        sheets.GetSheet<SkillBuffSheet>(),
        sheets.GetSheet<BuffSheet>(),
        sheets.GetSheet<CharacterSheet>(),
        sheets.GetSheet<CharacterLevelSheet>(),
        sheets.GetSheet<EquipmentItemSetEffectSheet>());
}
