namespace Velmora.TableData;

public class RankingSimulatorSheets(SimulatorSheets core, WeeklyArenaRewardSheet weeklyArenaRewardSheet) : SimulatorSheets(core)
{
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}

public class RankingSimulatorSheetsV1(SimulatorSheetsV1 core, WeeklyArenaRewardSheet weeklyArenaRewardSheet) : SimulatorSheetsV1(core)
{
    public readonly WeeklyArenaRewardSheet WeeklyArenaRewardSheet = weeklyArenaRewardSheet;
}
