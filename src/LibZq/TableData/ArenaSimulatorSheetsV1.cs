/*
 * Carries the nine sheets of SimulatorSheetsV1, taken one by one, together with two arena sheets
 * held here. The nine go to the base constructor by position, so their order must follow the order
 * it expects. The two fields are set once and refer to the caller's own sheet objects, not to
 * copies.
 */
namespace Velmora.TableData;

public class ArenaSimulatorSheetsV1(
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
    WeeklyArenaRewardSheet weeklyArenaRewardSheet)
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
    public readonly CostumeStatSheet CostumeStatSheet = costumeStatSheet;
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}
