/*
 * Adds the costume stat sheet and the weekly arena reward sheet to the core sheets of a simulator,
 * so that one object carries them all; each class hands the core to its base constructor and keeps
 * the two references in read-only fields.
 */
namespace Velmora.TableData;

public class ArenaSimulatorSheets(SimulatorSheets core, CostumeStatSheet costumeStatSheet, WeeklyArenaRewardSheet weeklyArenaRewardSheet)
    : SimulatorSheets(core)
{
    public readonly CostumeStatSheet CostumeStatSheet = costumeStatSheet;
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}

public class ArenaSimulatorSheetsV1(
    SimulatorSheetsV1 core, CostumeStatSheet costumeStatSheet, WeeklyArenaRewardSheet weeklyArenaRewardSheet)
    : SimulatorSheetsV1(core)
{
    public readonly CostumeStatSheet CostumeStatSheet = costumeStatSheet;
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}
