/*
 * Keeps one integer per character in a separate account for each kind of number, and reads it back
 * through extension methods. The first three modules go through the helpers in Numbers, which turn
 * a missing record into null; their Get methods turn that null into FailedLoadStateException,
 * while their TryGet methods return false. RelationshipModule reads the state itself and counts a
 * missing record as 0. Setters hand back the resulting world, so a caller has to carry on with the
 * returned value.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;

// Accounts that hold one number for each character.

public static class ActionPointModule
{
    /// <summary>
    /// A stored 0 is a valid result; the exception is for a record that is missing or is not an
    /// integer.
    /// </summary>
    public static long GetActionPoint(this IWorldState worldState, Address address) =>
        worldState.GetNumber(Addresses.ActionPoint, address) ?? throw new FailedLoadStateException(string.Empty);

    public static bool TryGetActionPoint(this IWorldState worldState, Address address, out long actionPoint) =>
        worldState.TryGetNumber(Addresses.ActionPoint, address, out actionPoint);

    public static IWorld SetActionPoint(this IWorld world, Address address, long actionPoint) =>
        world.SetState(Addresses.ActionPoint, address, new Integer(actionPoint));
}

public static class DailyRewardModule
{
    public static long GetDailyRewardReceivedBlockIndex(this IWorldState worldState, Address address) =>
        worldState.GetNumber(Addresses.DailyReward, address) ?? throw new FailedLoadStateException(string.Empty);

    /// <summary>
    /// On false the index is set to 0, so test the result before using it in block arithmetic.
    /// </summary>
    public static bool TryGetDailyRewardReceivedBlockIndex(this IWorldState worldState, Address address, out long receivedBlockIndex) =>
        worldState.TryGetNumber(Addresses.DailyReward, address, out receivedBlockIndex);

    public static IWorld SetDailyRewardReceivedBlockIndex(this IWorld world, Address address, long receivedBlockIndex) =>
        world.SetState(Addresses.DailyReward, address, new Integer(receivedBlockIndex));
}

public static class PatrolRewardModule
{
    public static long GetPatrolRewardClaimedBlockIndex(this IWorldState worldState, Address address) =>
        worldState.GetNumber(Addresses.PatrolReward, address)
            ?? throw new FailedLoadStateException("Failed to load the patrol reward claimed block index state.");

    public static bool TryGetPatrolRewardClaimedBlockIndex(this IWorldState worldState, Address address, out long claimedBlockIndex) =>
        worldState.TryGetNumber(Addresses.PatrolReward, address, out claimedBlockIndex);

    public static IWorld SetPatrolRewardClaimedBlockIndex(this IWorld world, Address address, long claimedBlockIndex) =>
        world.SetState(Addresses.PatrolReward, address, new Integer(claimedBlockIndex));
}

public static class RelationshipModule
{
    /// <summary>
    /// Does not throw for a character without a record, so a relationship that was never set looks
    /// the same as one set to 0.
    /// </summary>
    public static int GetRelationship(this IWorldState worldState, Address address) =>
        worldState.GetState(Addresses.Relationship, address) is Integer relationship ? relationship : 0;

    public static IWorld SetRelationship(this IWorld world, Address address, int relationship) =>
        world.SetState(Addresses.Relationship, address, new Integer(relationship));
}

file static class Numbers
{
    /// <summary>
    /// Null stands both for no record and for a value of another kind; callers cannot tell the two
    /// apart.
    /// </summary>
    public static long? GetNumber(this IWorldState worldState, Address accountAddress, Address address) =>
        worldState.GetState(accountAddress, address) is Integer number ? (long)number : null;

    public static bool TryGetNumber(this IWorldState worldState, Address accountAddress, Address address, out long number)
    {
        var found = worldState.GetNumber(accountAddress, address);
        // The out value needs a number even on failure. A stored 0 and a missing record both give
        // 0 here, and the return value alone separates them.
        number = found ?? 0;
        return found.HasValue;
    }
}
