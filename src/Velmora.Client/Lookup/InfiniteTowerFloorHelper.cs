namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Model.InfiniteTower;
using Velmora.TableData;
using Velmora.UI;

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

    /// <summary>The material for which the next floors sell tickets; null where they sell none.</summary>
    public static CostType? FindTicketMaterial(InfiniteTowerScheduleSheet.Row? schedule, InfiniteTowerInfo? info)
    {
        var cleared = GetClearedFloorNumber(schedule, info);
        var floor = Sheet.Values.FirstOrDefault(row => row.Floor > cleared && row.MaterialCostId is not null && Holds(schedule, row.Id));
        return (CostType?)floor?.MaterialCostId is { } material && Enum.IsDefined(material) ? material : null;
    }

    /// <summary>Whether a floor of the tower gives the thing.</summary>
    public static bool HasReward(InfiniteTowerScheduleSheet.Row? schedule, int itemId) =>
        Sheet.Values.Any(row => Holds(schedule, row.Id) && row.GetItemRewards().Exists(reward => reward.ItemId == itemId));

    private static bool Holds(InfiniteTowerScheduleSheet.Row? schedule, int floorId) =>
        schedule is null || (schedule.FloorBegin <= floorId && floorId <= schedule.FloorEnd);
}
