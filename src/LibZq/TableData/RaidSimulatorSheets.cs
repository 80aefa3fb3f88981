namespace Velmora.TableData;

public class RaidSimulatorSheets(
    SimulatorSheets core,
    WorldBossCharacterSheet worldBossCharacterSheet,
    WorldBossActionPatternSheet worldBossActionPatternSheet,
    WorldBossBattleRewardSheet worldBossBattleRewardSheet,
    RuneWeightSheet runeWeightSheet,
    RuneSheet runeSheet) : SimulatorSheets(core)
{
    public readonly WorldBossCharacterSheet WorldBossCharacterSheet = worldBossCharacterSheet;
    public readonly WorldBossActionPatternSheet WorldBossActionPatternSheet = worldBossActionPatternSheet;
    public readonly WorldBossBattleRewardSheet WorldBossBattleRewardSheet = worldBossBattleRewardSheet;
    public readonly RuneWeightSheet RuneWeightSheet = runeWeightSheet;
    public readonly RuneSheet RuneSheet = runeSheet;

    internal RaidSimulatorSheetsV1 ToV1() => new(
        this, WorldBossCharacterSheet, WorldBossActionPatternSheet, WorldBossBattleRewardSheet, RuneWeightSheet, RuneSheet);
}

public class RaidSimulatorSheetsV1(
    SimulatorSheetsV1 core,
    WorldBossCharacterSheet worldBossCharacterSheet,
    WorldBossActionPatternSheet worldBossActionPatternSheet,
    WorldBossBattleRewardSheet worldBossBattleRewardSheet,
    RuneWeightSheet runeWeightSheet,
    RuneSheet runeSheet) : SimulatorSheetsV1(core)
{
    public readonly WorldBossCharacterSheet WorldBossCharacterSheet = worldBossCharacterSheet;
    public readonly WorldBossActionPatternSheet WorldBossActionPatternSheet = worldBossActionPatternSheet;
    public readonly WorldBossBattleRewardSheet WorldBossBattleRewardSheet = worldBossBattleRewardSheet;
    public readonly RuneWeightSheet RuneWeightSheet = runeWeightSheet;
    public readonly RuneSheet RuneSheet = runeSheet;
}
