/*
 * Counts clears per floor for one tower and remembers the block of the latest one.
 * RecordFloorClear is the step that changes the counts after loading; the queries and statistics
 * are computed from them on each call. Serialize writes id, block and pairs in the order in which
 * the list constructor reads them.
 */
namespace Velmora.Model.InfiniteTower;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>How often all characters together cleared each floor of a tower.</summary>
public class InfiniteTowerBoardState : IState
{
    public InfiniteTowerBoardState(int infiniteTowerId) => InfiniteTowerId = infiniteTowerId;

    /// <summary>A list that is too short is an empty board.</summary>
    public InfiniteTowerBoardState(List serialized)
    {
        // The id and the block stay 0 in this case.
        if (serialized.Count < 3)
        {
            return;
        }

        InfiniteTowerId = (Integer)serialized[0];
        LastUpdatedBlockIndex = (Integer)serialized[1];
        foreach (var pair in ((List)serialized[2]).Cast<List>())
        {
            FloorClearCounts[(Integer)pair[0]] = (Integer)pair[1];
        }
    }

    /// <summary>In the order in which the floors were cleared first.</summary>
    public OrderedDictionary<int, int> FloorClearCounts { get; } = [];

    public int InfiniteTowerId { get; }

    public long LastUpdatedBlockIndex { get; private set; }

    public void RecordFloorClear(int floorId, long blockIndex)
    {
        // A new floor starts from 0 and goes to the end; a known floor keeps its place, which
        // keeps the stored order stable.
        FloorClearCounts[floorId] = GetFloorClearCount(floorId) + 1;
        LastUpdatedBlockIndex = blockIndex;
    }

    public int GetFloorClearCount(int floorId) => FloorClearCounts.GetValueOrDefault(floorId);

    public int GetTotalClearedFloors() => FloorClearCounts.Values.Count(count => count > 0);

    /// <summary>
    /// Equal counts are settled by the lower floor id. Counts of 7 for floor 2 and 5 for floors 3
    /// and 1 give, with limit 2, floors 2 and 1.
    /// </summary>
    public List<int> GetTopFloorsByClearCount(int limit) =>
    [
        .. FloorClearCounts
            .Where(pair => pair.Value > 0)
            .OrderByDescending(pair => pair.Value)
            .ThenBy(pair => pair.Key)
            .Take(limit)
            .Select(pair => pair.Key),
    ];

    public Dictionary<string, object> GetStatistics()
    {
        var counts = FloorClearCounts.Values;
        // The average is taken over the recorded floors: counts 1, 2 and 2 give 5 / 3, rounded to
        // 1.67. An empty board gives 0 for maximum and average instead of throwing.
        var total = counts.Sum();
        return new()
        {
            ["total_clears"] = total,
            ["total_floors_with_clears"] = GetTotalClearedFloors(),
            ["max_clear_count"] = counts.DefaultIfEmpty().Max(),
            ["average_clear_count"] = counts.Count == 0 ? 0d : Math.Round((double)total / counts.Count, 2),
            ["last_updated_block_index"] = LastUpdatedBlockIndex,
        };
    }

    public IValue Serialize() => List.Empty
        .Add(InfiniteTowerId)
        .Add(LastUpdatedBlockIndex)
        .Add(new List(FloorClearCounts.Select(pair => List.Empty.Add(pair.Key).Add(pair.Value))));
}
