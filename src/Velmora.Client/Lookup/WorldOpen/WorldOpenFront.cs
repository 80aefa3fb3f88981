namespace Velmora.Lookup.WorldOpen;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// Up to which stage each world is open in the next block. What decides it is read every few blocks; in between,
/// time goes on and the answer follows it.
/// </summary>
public static class WorldOpenFront
{
    private const int LastAlwaysOpenStage = 520, UnrestrictedWorld = 10001, RefreshIntervalBlocks = 10, FailureLogIntervalBlocks = 100;

    private static readonly RunLocal<View> Current = new(() => new());

    /// <summary>Tells when the set of open stages has changed.</summary>
    public static Observable<Unit> Changed => Current.Value.Changed;

    /// <summary>Tells with every block, since the progress towards the next stages changes.</summary>
    public static Observable<Unit> Evaluated => Current.Value.Evaluated;

    private static WorldSheet Worlds => TableSheets.Instance.WorldSheet;

    /// <summary>Whether the stage can be entered in the next block. Stages that belong to no world are always open.</summary>
    public static bool IsStageOpen(int stageId) =>
        stageId <= LastAlwaysOpenStage || !Worlds.TryGetByStageId(stageId, out var world) || IsStageOpen(world.Id, stageId);

    public static bool IsStageOpen(int worldId, int stageId) =>
        stageId <= LastAlwaysOpenStage || worldId == UnrestrictedWorld || GetOpenedStageEnd(worldId) >= stageId;

    public static int GetOpenedStageEnd(int worldId) => !Worlds.TryGetValue(worldId, out var world) ? int.MaxValue
        : Current.Value.Ends.TryGetValue(worldId, out var end) ? end
        : worldId == UnrestrictedWorld ? world.StageEnd
        : Math.Max(world.StageBegin - 1, Math.Min(world.StageEnd, LastAlwaysOpenStage));

    /// <summary>How the next stages open; null for a world that is open to its end.</summary>
    public static WorldOpenStatus? GetNextOpenStatus(int worldId) => Current.Value.Statuses.GetValueOrDefault(worldId);

    /// <summary>Called after a gap in the connection.</summary>
    public static void RequestRefresh() => Current.Value.MustRefresh = true;

    /// <summary>Has the state read again after this block, in which a table was changed.</summary>
    public static void RequestRefreshAfter(long blockIndex) => Current.Value.PatchedAt = Math.Max(Current.Value.PatchedAt, blockIndex);

    /// <summary>Forgets everything, for another network or after its tables were read anew.</summary>
    public static void Reset()
    {
        var old = Current.Value;
        old.Snapshot = null;
        old.Generation++;
        old.FetchedAt = long.MinValue;
        old.PatchedAt = long.MinValue;
        old.MustRefresh = true;
        old.Tell([], []);
    }

    public static void OnBlockRendered(long tipIndex)
    {
        var view = Current.Value;
        view.MustRefresh |= view.Snapshot is { } snapshot && !view.TryEvaluate(snapshot, tipIndex + 1);
        if (view.MustRefresh
            || view.Snapshot is null
            || tipIndex - view.FetchedAt >= RefreshIntervalBlocks
            || (view.FetchedAt <= view.PatchedAt && view.PatchedAt < tipIndex))
        {
            RefreshAsync().Forget("What is open");
        }
    }

    /// <summary>Reads the state anew; screens call it when they open, without waiting.</summary>
    public static async Task<bool> RefreshAsync()
    {
        var view = Current.Value;
        var agent = Game.Instance.Agent;
        if (view.IsRefreshing)
        {
            view.MustRefresh = true;
            return false;
        }

        view.MustRefresh = false;
        view.IsRefreshing = true;
        var tipIndex = agent.BlockIndex;
        var generation = view.Generation;
        try
        {
            var snapshot = await WorldOpenSnapshot.FetchAsync(agent, agent.BlockTipStateRootHash);
            if (view.Generation == generation && view.TryEvaluate(snapshot, tipIndex + 1))
            {
                view.Snapshot = snapshot;
                view.FetchedAt = tipIndex;
                view.FailedAt = null;
                return true;
            }
        }
        catch (Exception e)
        {
            view.Log(tipIndex, e);
        }
        finally
        {
            view.IsRefreshing = false;
        }

        view.MustRefresh = true;
        return false;
    }

    private sealed class View
    {
        public Subject<Unit> Changed { get; } = new();

        public Subject<Unit> Evaluated { get; } = new();

        public IReadOnlyDictionary<int, int> Ends { get; private set; } = new Dictionary<int, int>();

        public IReadOnlyDictionary<int, WorldOpenStatus> Statuses { get; private set; } = new Dictionary<int, WorldOpenStatus>();

        public WorldOpenSnapshot? Snapshot { get; set; }

        public long FetchedAt { get; set; } = long.MinValue;

        public long PatchedAt { get; set; } = long.MinValue;

        public long? FailedAt { get; set; }

        public bool MustRefresh { get; set; } = true;

        public bool IsRefreshing { get; set; }

        /// <summary>Counts the resets. An answer to a question from before a reset is dropped.</summary>
        public int Generation { get; set; }

        /// <summary>Computes the open stages; on failure the last answer stays.</summary>
        public bool TryEvaluate(WorldOpenSnapshot snapshot, long blockIndex)
        {
            try
            {
                var ends = Worlds.Values.ToDictionary(
                    world => world.Id, world => WorldOpenGate.GetOpenedStageEnd(snapshot, world, blockIndex));
                Tell(ends, StatusesOf(snapshot, ends, blockIndex));
                return true;
            }
            catch (Exception e)
            {
                Log(blockIndex, e);
                return false;
            }
        }

        public void Tell(Dictionary<int, int> ends, Dictionary<int, WorldOpenStatus> statuses)
        {
            var isSame = ends.Count == Ends.Count && ends.All(end => Ends.TryGetValue(end.Key, out var old) && old == end.Value);
            Ends = ends;
            Statuses = statuses;
            Evaluated.OnNext(default);
            if (!isSame)
            {
                Changed.OnNext(default);
            }
        }

        /// <summary>A fault here leaves what is open as it is; only nobody hears how the next stages open.</summary>
        private Dictionary<int, WorldOpenStatus> StatusesOf(WorldOpenSnapshot snapshot, Dictionary<int, int> ends, long blockIndex)
        {
            try
            {
                return Worlds.Values.Select(world => WorldOpenStatus.Compute(snapshot, world, ends[world.Id], blockIndex))
                    .OfType<WorldOpenStatus>()
                    .ToDictionary(status => status.WorldId);
            }
            catch (Exception e)
            {
                Log(blockIndex, e);
                return [];
            }
        }

        /// <summary>Logs a failure, but not again for a while: it may repeat with every block.</summary>
        public void Log(long blockIndex, Exception exception)
        {
            if (FailedAt is not { } last || blockIndex - last >= FailureLogIntervalBlocks)
            {
                FailedAt = blockIndex;
                QmDebug.LogWarning($"[WorldOpen] failed to tell what is open at {blockIndex}; keeping the last answer. {exception}");
            }
        }
    }
}
