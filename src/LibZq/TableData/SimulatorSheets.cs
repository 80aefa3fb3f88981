/*
 * Carries the tables of a fight as readonly references, in two layers: SimulatorSheetsV1 with nine
 * core tables and SimulatorSheets with three rune tables on top. A larger bundle is built from a
 * finished smaller one through the constructors that take a core. These copy references and not
 * tables, so bundles made from one another share their sheet objects. A new core table has to be
 * added to the V1 parameters and fields, to the copying constructor and to the long constructor of
 * SimulatorSheets.
 */
namespace Velmora.TableData;

/// <summary>The tables that every fight reads. Each kind of fight adds its own.</summary>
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

    /// <summary>
    /// Lets a derived bundle start from an existing one without naming nine tables. A core of a
    /// derived kind is accepted as well, but the tables it adds are not copied.
    /// </summary>
    protected SimulatorSheetsV1(SimulatorSheetsV1 core)
        : this(
            core.MaterialItemSheet,
            core.SkillSheet,
            core.SkillBuffSheet,
            core.StatBuffSheet,
            core.SkillActionBuffSheet,
            core.ActionBuffSheet,
            core.CharacterSheet,
            core.CharacterLevelSheet,
            core.EquipmentItemSetEffectSheet)
    {
    }
}

/// <summary>Fights since there are runes.</summary>
public class SimulatorSheets(
    SimulatorSheetsV1 core, RuneOptionSheet runeOptionSheet, RuneListSheet runeListSheet, RuneLevelBonusSheet runeLevelBonusSheet)
    : SimulatorSheetsV1(core)
{
    public readonly RuneOptionSheet RuneOptionSheet = runeOptionSheet;
    public readonly RuneListSheet RuneListSheet = runeListSheet;
    public readonly RuneLevelBonusSheet RuneLevelBonusSheet = runeLevelBonusSheet;

    /// <summary>
    /// Wraps the first nine tables in a short-lived V1 bundle so that the primary constructor can
    /// do the rest; that bundle is not kept.
    /// </summary>
    public SimulatorSheets(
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
        : this(
            new SimulatorSheetsV1(
                materialItemSheet,
                skillSheet,
                skillBuffSheet,
                statBuffSheet,
                skillActionBuffSheet,
                actionBuffSheet,
                characterSheet,
                characterLevelSheet,
                equipmentItemSetEffectSheet),
            runeOptionSheet,
            runeListSheet,
            runeLevelBonusSheet)
    {
    }

    /// <summary>
    /// The core serves twice: as a V1 bundle for the nine tables, and as the source of the rune
    /// tables, which the V1 copy would leave out.
    /// </summary>
    protected SimulatorSheets(SimulatorSheets core) : this(core, core.RuneOptionSheet, core.RuneListSheet, core.RuneLevelBonusSheet)
    {
    }
}
