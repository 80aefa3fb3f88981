namespace Velmora.TableData;

public class RaidSimulatorSheets(
    MaterialItemSheet materialItemSheet,
    SkillSheet skillSheet,
    SkillBuffSheet skillBuffSheet,
    StatBuffSheet statBuffSheet,
    SkillActionBuffSheet skillActionBuffSheet,
    ActionBuffSheet actionBuffSheet,
    CharacterSheet characterSheet,
    CharacterLevelSheet characterLevelSheet,
    EquipmentItemSetEffectSheet equipmentItemSetEffectSheet,
    WorldBossCharacterSheet worldBossCharacterSheet,
    WorldBossActionPatternSheet worldBossActionPatternSheet,
    WorldBossBattleRewardSheet worldBossBattleRewardSheet,
    RuneWeightSheet runeWeightSheet,
    RuneSheet runeSheet,
    RuneOptionSheet runeOptionSheet,
    RuneListSheet runeListSheet,
    RuneLevelBonusSheet runeLevelBonusSheet)
    : SimulatorSheets(
        materialItemSheet,
        skillSheet,
        skillBuffSheet,
        statBuffSheet,
        skillActionBuffSheet,
        actionBuffSheet,
        characterSheet,
        characterLevelSheet,
        equipmentItemSetEffectSheet,
        runeOptionSheet,
        runeListSheet,
        runeLevelBonusSheet)
{
    public readonly WorldBossCharacterSheet WorldBossCharacterSheet = worldBossCharacterSheet;
    public readonly WorldBossActionPatternSheet WorldBossActionPatternSheet = worldBossActionPatternSheet;
    public readonly WorldBossBattleRewardSheet WorldBossBattleRewardSheet = worldBossBattleRewardSheet;
    public readonly RuneWeightSheet RuneWeightSheet = runeWeightSheet;
    public readonly RuneSheet RuneSheet = runeSheet;
}
