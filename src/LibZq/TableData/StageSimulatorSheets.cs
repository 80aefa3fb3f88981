/*
 * Adds the same three stage tables to the core with runes and to the V1 core. The two classes have
 * different bases and neither derives from the other, so a new stage table has to be added to
 * both.
 */
namespace Velmora.TableData;

public class StageSimulatorSheets(
    SimulatorSheets core, StageSheet stageSheet, StageWaveSheet stageWaveSheet, EnemySkillSheet enemySkillSheet)
    : SimulatorSheets(core)
{
    public readonly StageSheet StageSheet = stageSheet;
    public readonly StageWaveSheet StageWaveSheet = stageWaveSheet;
    public readonly EnemySkillSheet EnemySkillSheet = enemySkillSheet;
}

public class StageSimulatorSheetsV1(
    SimulatorSheetsV1 core, StageSheet stageSheet, StageWaveSheet stageWaveSheet, EnemySkillSheet enemySkillSheet)
    : SimulatorSheetsV1(core)
{
    public readonly StageSheet StageSheet = stageSheet;
    public readonly StageWaveSheet StageWaveSheet = stageWaveSheet;
    public readonly EnemySkillSheet EnemySkillSheet = enemySkillSheet;
}
