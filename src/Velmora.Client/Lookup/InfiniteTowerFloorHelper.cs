namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.InfiniteTower;
using Velmora.TableData;

/// <summary>Floors have ids of their own over all towers; players see the number within theirs.</summary>
public static class InfiniteTowerFloorHelper
{
    private static InfiniteTowerFloorSheet Sheet => TableSheets.Instance.InfiniteTowerFloorSheet;

    public static InfiniteTowerFloorSheet.Row? FindFloorRow(InfiniteTowerScheduleSheet.Row? schedule, int floor) =>
        Sheet.Values.FirstOrDefault(row => row.Floor == floor && Holds(schedule, row.Id));

    public static int GetFloorNumber(int floorId) => Sheet.TryGetValue(floorId, out var row) ? row.Floor : floorId;

    /// <summary>The highest cleared floor of the tower; 0 when there is none.</summary>
    public static int GetClearedFloorNumber(InfiniteTowerScheduleSheet.Row? schedule, InfiniteTowerInfo? info) =>
        info is { ClearedFloor: > 0 and var cleared }
            && (schedule is null || schedule.InfiniteTowerId == info.InfiniteTowerId)
            && Holds(schedule, cleared)
            ? GetFloorNumber(cleared)
            : 0;

    private static bool Holds(InfiniteTowerScheduleSheet.Row? schedule, int floorId) =>
        schedule is null || (schedule.FloorBegin <= floorId && floorId <= schedule.FloorEnd);
}
