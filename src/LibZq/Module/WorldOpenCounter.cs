namespace Velmora.Module;

using Libzarn.Action.State;
using Velmora.TableData;

/// <summary>Counts play towards the openings that still wait for it, and confirms those that have waited long enough.</summary>
public static class WorldOpenCounter
{
    public static IWorld Tick(IWorld states, GlobalCounterType type, int target, long delta, int avatarLevel, long blockIndex)
    {
        if (delta <= 0 || !states.TryGetPatchedSheet(out GlobalCounterSheet? counters))
        {
            return states;
        }

        var matching = counters.Matching(type, target).Where(counter => counter.MinAvatarLevel <= avatarLevel).ToArray();
        if (matching is [] || !TryGetOpenings(states, out var openings, out var conditions))
        {
            return states;
        }

        foreach (var counter in matching)
        {
            int[] waiting =
            [
                .. conditions.OpenIdsReferencing(counter.Id)
                    .Where(id => openings.TryGetValue(id, out var open) && states.IsPending(open, blockIndex)),
            ];
            if (waiting is [])
            {
                continue;
            }

            states = states.AddCounter(counter.Id, delta);
            states = Confirm(states, conditions, waiting, blockIndex);
        }

        return states;
    }

    public static bool IsSatisfied(IWorldState state, WorldOpenConditionSheet conditions, int openId) =>
        conditions.GroupsOf(openId).Any(group => group.All(row => state.GetCounter(row.CounterId) >= row.Threshold));

    /// <summary>New tables may ask for what was reached long ago.</summary>
    public static IWorld ConfirmSatisfiedAfterPatch(IWorld states, string tableName, long blockIndex) =>
        tableName is nameof(WorldOpenSheet) or nameof(WorldOpenConditionSheet)
            && TryGetOpenings(states, out var openings, out var conditions)
            ? Confirm(
                states,
                conditions,
                [.. (openings.OrderedList ?? []).Where(open => states.IsPending(open, blockIndex)).Select(open => open.Id)],
                blockIndex)
            : states;

    private static IWorld Confirm(IWorld states, WorldOpenConditionSheet conditions, int[] openIds, long blockIndex) => openIds.Aggregate(
        states, (world, id) => IsSatisfied(world, conditions, id) ? world.ConfirmOpen(id, blockIndex) : world);

    private static bool TryGetOpenings(
        IWorldState states,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out WorldOpenSheet? openings,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out WorldOpenConditionSheet? conditions)
    {
        conditions = null;
        return states.TryGetPatchedSheet(out openings) && states.TryGetPatchedSheet(out conditions);
    }
}
