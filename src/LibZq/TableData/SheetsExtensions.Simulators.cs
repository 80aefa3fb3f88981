namespace Velmora.TableData;

/// <summary>The bundles of tables that fights take.</summary>
public static partial class SheetsExtensions
{
    public static SimulatorSheetsV1 GetSimulatorSheetsV1(this Sheets sheets) => new(
        sheets.GetSheet<MaterialItemSheet>(),
        sheets.GetSheet<SkillSheet>(),
        sheets.GetSheet<SkillBuffSheet>(),
        sheets.GetSheet<StatBuffSheet>(),
        sheets.GetSheet<SkillActionBuffSheet>(),
        sheets.GetSheet<ActionBuffSheet>(),
        sheets.GetSheet<CharacterSheet>(),
        sheets.GetSheet<CharacterLevelSheet>(),
        sheets.GetSheet<EquipmentItemSetEffectSheet>());

    public static SimulatorSheets GetSimulatorSheets(this Sheets sheets) => new(
        sheets.GetSimulatorSheetsV1(),
        sheets.GetSheet<RuneOptionSheet>(),
        sheets.GetSheet<RuneListSheet>(),
        sheets.GetSheet<RuneLevelBonusSheet>());

    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV1(this Sheets sheets) => new(
        sheets.GetSimulatorSheetsV1(), sheets.GetSheet<StageSheet>(), sheets.GetSheet<StageWaveSheet>(), sheets.GetSheet<EnemySkillSheet>());

    public static StageSimulatorSheets GetStageSimulatorSheets(this Sheets sheets) => new(
        sheets.GetSimulatorSheets(), sheets.GetSheet<StageSheet>(), sheets.GetSheet<StageWaveSheet>(), sheets.GetSheet<EnemySkillSheet>());

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV1(this Sheets sheets) =>
        new(sheets.GetSimulatorSheetsV1(), sheets.GetSheet<WeeklyArenaRewardSheet>());

    public static RankingSimulatorSheets GetRankingSimulatorSheets(this Sheets sheets) =>
        new(sheets.GetSimulatorSheets(), sheets.GetSheet<WeeklyArenaRewardSheet>());

    public static ArenaSimulatorSheetsV1 GetArenaSimulatorSheetsV1(this Sheets sheets) =>
        new(sheets.GetSimulatorSheetsV1(), sheets.GetSheet<CostumeStatSheet>(), sheets.GetSheet<WeeklyArenaRewardSheet>());

    public static ArenaSimulatorSheets GetArenaSimulatorSheets(this Sheets sheets) =>
        new(sheets.GetSimulatorSheets(), sheets.GetSheet<CostumeStatSheet>(), sheets.GetSheet<WeeklyArenaRewardSheet>());

    public static RaidSimulatorSheetsV1 GetRaidSimulatorSheetsV1(this Sheets sheets) => new(
        sheets.GetSimulatorSheetsV1(),
        sheets.GetSheet<WorldBossCharacterSheet>(),
        sheets.GetSheet<WorldBossActionPatternSheet>(),
        sheets.GetSheet<WorldBossBattleRewardSheet>(),
        sheets.GetSheet<RuneWeightSheet>(),
        sheets.GetSheet<RuneSheet>());

    public static RaidSimulatorSheets GetRaidSimulatorSheets(this Sheets sheets) => new(
        sheets.GetSimulatorSheets(),
        sheets.GetSheet<WorldBossCharacterSheet>(),
        sheets.GetSheet<WorldBossActionPatternSheet>(),
        sheets.GetSheet<WorldBossBattleRewardSheet>(),
        sheets.GetSheet<RuneWeightSheet>(),
        sheets.GetSheet<RuneSheet>());

    public static SimulatorSheetsV1 GetSimulatorSheetsV100291(this Sheets sheets) => sheets.OldestCore().ToSimulatorSheetsV1();

    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV100291(this Sheets sheets) => new StageSimulatorSheetsV100291(
        sheets.OldestCore(), sheets.GetSheet<StageSheet>(), sheets.GetSheet<StageWaveSheet>(), sheets.GetSheet<EnemySkillSheet>())
        .ToStageSimulatorSheetsV1();

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV100291(this Sheets sheets) =>
        new RankingSimulatorSheetsV100291(sheets.OldestCore(), sheets.GetSheet<WeeklyArenaRewardSheet>()).ToRankingSimulatorSheetsV1();

    public static ArenaSimulatorSheetsV1 GetArenaSimulatorSheets_v100291(this Sheets sheets) => new ArenaSimulatorSheetsV100291(
        sheets.OldestCore(), sheets.GetSheet<CostumeStatSheet>(), sheets.GetSheet<WeeklyArenaRewardSheet>()).ToArenaSimulatorSheetsV1();

    private static SimulatorSheetsV100291 OldestCore(this Sheets sheets) => new(
        sheets.GetSheet<MaterialItemSheet>(),
        sheets.GetSheet<SkillSheet>(),
        sheets.GetSheet<SkillBuffSheet>(),
        sheets.GetSheet<BuffSheet>(),
        sheets.GetSheet<CharacterSheet>(),
        sheets.GetSheet<CharacterLevelSheet>(),
        sheets.GetSheet<EquipmentItemSetEffectSheet>());
}
