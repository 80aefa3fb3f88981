/*
 * Holds the seven tables of the oldest fights and turns them into V1 bundles. The work is done in
 * ToSimulatorSheetsV1: it writes BuffSheet out as text, reads that text into a StatBuffSheet, and
 * makes the two action buff tables from the single line "id", so they have no rows. The stage,
 * ranking and arena classes add their own tables, and their conversions call that method first.
 * All tables other than the buff ones go over by reference.
 */
namespace Velmora.TableData;

using Tagvex.Types;

/// <summary>The tables of the oldest fights, when one table held all buffs. Fights take them in the first version's form.</summary>
public class SimulatorSheetsV100291(
    MaterialItemSheet materialItemSheet,
    SkillSheet skillSheet,
    SkillBuffSheet skillBuffSheet,
    BuffSheet buffSheet,
    CharacterSheet characterSheet,
    CharacterLevelSheet characterLevelSheet,
    EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
{
    public readonly MaterialItemSheet MaterialItemSheet = materialItemSheet;
    public readonly SkillSheet SkillSheet = skillSheet;
    public readonly SkillBuffSheet SkillBuffSheet = skillBuffSheet;
    /// <summary>
    /// Has to serialize to a Text whose columns StatBuffSheet can read, because the conversion
    /// casts the result and parses it as that sheet.
    /// </summary>
    public readonly BuffSheet BuffSheet = buffSheet;
    public readonly CharacterSheet CharacterSheet = characterSheet;
    public readonly CharacterLevelSheet CharacterLevelSheet = characterLevelSheet;
    public readonly EquipmentItemSetEffectSheet EquipmentItemSetEffectSheet = equipmentItemSetEffectSheet;

    /// <summary>
    /// Used by the derived classes below, which take a finished core and add their tables to it.
    /// </summary>
    protected SimulatorSheetsV100291(SimulatorSheetsV100291 core)
        : this(
            core.MaterialItemSheet,
            core.SkillSheet,
            core.SkillBuffSheet,
            core.BuffSheet,
            core.CharacterSheet,
            core.CharacterLevelSheet,
            core.EquipmentItemSetEffectSheet)
    {
    }

    /// <summary>Stat buffs are read from the one table; buffs of other kinds there are none.</summary>
    public SimulatorSheetsV1 ToSimulatorSheetsV1() => new(
        MaterialItemSheet,
        SkillSheet,
        SkillBuffSheet,
        Read<StatBuffSheet>((Text)BuffSheet.Serialize()),
        Read<SkillActionBuffSheet>("id"),
        Read<ActionBuffSheet>("id"),
        CharacterSheet,
        CharacterLevelSheet,
        EquipmentItemSetEffectSheet);

    /// <summary>
    /// Gives a new sheet on each call, so converted bundles do not share their three buff tables
    /// with one another.
    /// </summary>
    private static T Read<T>(string csv)
        where T : ISheet, new()
    {
        var sheet = new T();
        sheet.Set(csv);
        return sheet;
    }
}

public class StageSimulatorSheetsV100291(
    SimulatorSheetsV100291 core, StageSheet stageSheet, StageWaveSheet stageWaveSheet, EnemySkillSheet enemySkillSheet)
    : SimulatorSheetsV100291(core)
{
    public readonly StageSheet StageSheet = stageSheet;
    public readonly StageWaveSheet StageWaveSheet = stageWaveSheet;
    public readonly EnemySkillSheet EnemySkillSheet = enemySkillSheet;

    /// <summary>
    /// Repeats the core conversion each time, while the stage tables in the result are the very
    /// objects held here.
    /// </summary>
    public StageSimulatorSheetsV1 ToStageSimulatorSheetsV1() => new(ToSimulatorSheetsV1(), StageSheet, StageWaveSheet, EnemySkillSheet);
}

public class RankingSimulatorSheetsV100291(SimulatorSheetsV100291 core, WeeklyArenaRewardSheet weeklyArenaRewardSheet)
    : SimulatorSheetsV100291(core)
{
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;

    public RankingSimulatorSheetsV1 ToRankingSimulatorSheetsV1() => new(ToSimulatorSheetsV1(), WeeklyArenaRewardSheet);
}

public class ArenaSimulatorSheetsV100291(
    SimulatorSheetsV100291 core, CostumeStatSheet costumeStatSheet, WeeklyArenaRewardSheet weeklyArenaRewardSheet)
    : SimulatorSheetsV100291(core)
{
    public readonly CostumeStatSheet CostumeStatSheet = costumeStatSheet;
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;

    public ArenaSimulatorSheetsV1 ToArenaSimulatorSheetsV1() => new(ToSimulatorSheetsV1(), CostumeStatSheet, WeeklyArenaRewardSheet);
}
