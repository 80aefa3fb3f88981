namespace Velmora.Lookup.WorldOpen;

using Libzarn.Action.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>How the next part of a world opens.</summary>
/// <param name="WorldId">The world.</param>
/// <param name="StageBegin">The first stage that comes.</param>
/// <param name="StageEnd">The last one.</param>
/// <param name="ConditionMet">The players have done what it takes; now it is a matter of time.</param>
/// <param name="Current">How far they are with the condition that holds them up.</param>
/// <param name="Target">How much it asks; 0 when nothing is counted.</param>
/// <param name="RemainingBlocks">Until it opens by itself.</param>
public sealed record WorldOpenStatus(
    int WorldId, int StageBegin, int StageEnd, bool ConditionMet, long Current, long Target, long RemainingBlocks)
{
    /// <summary>The row that opens it; 0 in an example.</summary>
    public int OpenId { get; init; }

    /// <summary>From which block on it is open, if nothing else holds it up; 0 in an example.</summary>
    public long OpenBlockIndex { get; init; }

    public static double Ratio(long current, long target) => target < 1 ? 1 : Math.Min(1, current / (double)target);

    /// <summary>Nothing when the world is open to its end, or when nobody can say when it will be.</summary>
    public static WorldOpenStatus? Compute(IWorldState state, WorldSheet.Row world, int openedStageEnd, long blockIndex)
    {
        if (!state.TryGetPatchedSheet(out WorldOpenSheet? sheet)
            || sheet.ByWorld(world.Id).Where(open =>
                open.IsValid && open.StageEnd > openedStageEnd).MinBy(open => open.StageEnd) is not { } next
            || !state.TryGetAppliedBlock(sheet, next, out var opensAt))
        {
            return null;
        }

        var (current, target) = ProgressOf(state, next.Id);
        return new(
            world.Id,
            Math.Max(world.StageBegin, openedStageEnd + 1),
            Math.Min(world.StageEnd, next.StageEnd),
            state.TryGetConfirmedBlock(next.Id, out _),
            current,
            target,
            Math.Max(0, opensAt - blockIndex)) { OpenId = next.Id, OpenBlockIndex = opensAt };
    }

    /// <summary>
    /// Any group of conditions is enough, so the one that is nearest counts; within it, the condition that is furthest away.
    /// </summary>
    private static (long Current, long Target) ProgressOf(IWorldState state, int openId) =>
        state.TryGetPatchedSheet(out WorldOpenConditionSheet? conditions)
            ? conditions.GroupsOf(openId).Where(group => group.Count > 0)
                .Select(group => group.Select(row => (Current: state.GetCounter(row.CounterId), Target: row.Threshold))
                    .MinBy(row => Ratio(row.Current, row.Target)))
                .OrderBy(group => group.Target == 0).ThenByDescending(group => Ratio(group.Current, group.Target))
                .FirstOrDefault()
            : default;
}
