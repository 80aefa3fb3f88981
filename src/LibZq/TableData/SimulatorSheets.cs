namespace Velmora.TableData;

/// <summary>The tables that every fight reads.</summary>
public class SimulatorSheetsV1(
    MaterialItemSheet materialItemSheet,
    SkillSheet skillSheet,
    SkillBuffSheet skillBuffSheet,
    StatBuffSheet statBuffSheet,
    SkillActionBuffSheet skillActionBuffSheet,
    ActionBuffSheet actionBuffSheet,
    CharacterSheet characterSheet,
    CharacterLevelSheet characterLevelSheet,
    EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
{
    public readonly MaterialItemSheet MaterialItemSheet = materialItemSheet;
    public readonly SkillSheet SkillSheet = skillSheet;
    public readonly SkillBuffSheet SkillBuffSheet = skillBuffSheet;
    public readonly SkillActionBuffSheet SkillActionBuffSheet = skillActionBuffSheet;
    public readonly ActionBuffSheet ActionBuffSheet = actionBuffSheet;
    public readonly StatBuffSheet StatBuffSheet = statBuffSheet;
    public readonly CharacterSheet CharacterSheet = characterSheet;
    public readonly CharacterLevelSheet CharacterLevelSheet = characterLevelSheet;
    public readonly EquipmentItemSetEffectSheet EquipmentItemSetEffectSheet = equipmentItemSetEffectSheet;
}

public class SimulatorSheets(
    MaterialItemSheet materialItemSheet,
    SkillSheet skillSheet,
    SkillBuffSheet skillBuffSheet,
    StatBuffSheet statBuffSheet,
    SkillActionBuffSheet skillActionBuffSheet,
    ActionBuffSheet actionBuffSheet,
    CharacterSheet characterSheet,
    CharacterLevelSheet characterLevelSheet,
    EquipmentItemSetEffectSheet equipmentItemSetEffectSheet,
    RuneOptionSheet runeOptionSheet,
    RuneListSheet runeListSheet,
    RuneLevelBonusSheet runeLevelBonusSheet)
    : SimulatorSheetsV1(
        materialItemSheet,
        skillSheet,
        skillBuffSheet,
        statBuffSheet,
        skillActionBuffSheet,
        actionBuffSheet,
        characterSheet,
        characterLevelSheet,
        equipmentItemSetEffectSheet)
{
    public readonly RuneOptionSheet RuneOptionSheet = runeOptionSheet;
    public readonly RuneListSheet RuneListSheet = runeListSheet;
    public readonly RuneLevelBonusSheet RuneLevelBonusSheet = runeLevelBonusSheet;
}

public class ArenaSimulatorSheets(
    MaterialItemSheet materialItemSheet,
    SkillSheet skillSheet,
    SkillBuffSheet skillBuffSheet,
    StatBuffSheet statBuffSheet,
    SkillActionBuffSheet skillActionBuffSheet,
    ActionBuffSheet actionBuffSheet,
    CharacterSheet characterSheet,
    CharacterLevelSheet characterLevelSheet,
    EquipmentItemSetEffectSheet equipmentItemSetEffectSheet,
    CostumeStatSheet costumeStatSheet,
    WeeklyArenaRewardSheet weeklyArenaRewardSheet,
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
    public readonly CostumeStatSheet CostumeStatSheet = costumeStatSheet;
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}
