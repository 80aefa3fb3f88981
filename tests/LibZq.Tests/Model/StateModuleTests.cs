/*
 * Runs the world state modules against a mock world: character numbers, runes, combination slots,
 * collections, gifts, arena participants and agents. Setters return a new world and leave the old
 * one as it was, so each test has to carry the returned value on. Several tests place records
 * under the older legacy addresses first, then check that the getters find them and that a newer
 * record takes precedence once it is written.
 */
namespace Velmora.Tests.Model;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Arena;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class StateModuleTests
{
    private static readonly Address A = new("0000000000000000000000000000000000000001");
    private static readonly Address B = new("0000000000000000000000000000000000000002");

    /// <summary>
    /// Each access builds a fresh world, so nothing written in one assertion is visible in the
    /// next.
    /// </summary>
    private static IWorld Empty => new World(MockWorldState.CreateModern());

    [Fact]
    public void Numbers_of_a_character()
    {
        // Absence is handled differently by each getter: action points and the patrol reward
        // throw, the daily reward has a Try form that returns false, and a relationship counts as
        // 0.
        Assert.Throws<FailedLoadStateException>(() => Empty.GetActionPoint(A));
        Assert.Equal(
            "Failed to load the patrol reward claimed block index state.",
            Assert.Throws<FailedLoadStateException>(() => Empty.GetPatrolRewardClaimedBlockIndex(A)).Message);
        Assert.False(Empty.TryGetDailyRewardReceivedBlockIndex(A, out _));
        Assert.Equal(0, Empty.GetRelationship(A));

        var world = Empty.SetActionPoint(A, 120)
            .SetDailyRewardReceivedBlockIndex(A, 7)
            .SetPatrolRewardClaimedBlockIndex(A, 8)
            .SetRelationship(A, 9);
        Assert.Equal(
            (120, 7, 8, 9),
            (world.GetActionPoint(
                A), world.GetDailyRewardReceivedBlockIndex(A), world.GetPatrolRewardClaimedBlockIndex(A), world.GetRelationship(A)));
    }

    [Fact]
    public void Older_records_are_gathered_until_they_are_written_together()
    {
        // Older runes and slots each lie at an address of their own, derived from the character
        // and the rune id or slot index. The sheet lists runes 10001 and 10002 but only the latter
        // has a record, so a single rune is expected.
        var world = Empty
            .SetLegacyState(Addresses.GetSheetAddress<RuneListSheet>(), new Text("header\n10001,1,1,1,7,1\n10002,1,2,1,7,1"))
            .SetLegacyState(RuneState.DeriveAddress(A, 10002), new RuneState(10002, 5).Serialize())
            .SetLegacyState(CombinationSlotState.DeriveAddress(A, 3), new CombinationSlotState(B, 0).Serialize());

        var runes = world.GetRuneState(A, out var migrateRequired);
        Assert.Equal((true, 5), (migrateRequired, runes.Runes.Values.Single().Level));
        // After the runes are written together, reading them no longer asks for a migration.
        Assert.Single(world.SetRuneState(A, runes).GetRuneState(A, out migrateRequired).Runes);
        Assert.False(migrateRequired);
        Assert.Equal(B, world.GetAllCombinationSlotState(A).GetSlot(3).Address);
        // Writing an empty set hides the older record of slot 3, although that record was never
        // removed.
        Assert.Empty(world.SetCombinationSlotState(A, new()).GetAllCombinationSlotState(A));
    }

    [Fact]
    public void Collections_and_gifts()
    {
        Assert.Equal(
            $"No Collection state ({A.ToHex()})", Assert.Throws<FailedLoadStateException>(() => Empty.GetCollectionState(A)).Message);
        Assert.False(Empty.TryGetCollectionState(A, out _));
        // A malformed record makes the Try form return false instead of throwing.
        Assert.False(Empty.SetAccount(
            Addresses.Collection, Empty.GetAccount(Addresses.Collection).SetState(A, new List(new Text("?")))).TryGetCollectionState(A, out _));
        Assert.Empty(Empty.GetClaimedGifts(A));

        var world = Empty.SetCollectionState(A, new() { Ids = { 3 } }).SetClaimedGifts(A, [3, 1]);
        // B has no collection and is skipped, and A, asked for twice, appears once.
        Assert.Equal([A], world.GetCollectionStates([A, B, A]).Keys);
        Assert.Equal([3, 1], world.GetClaimedGifts(A));
    }

    [Fact]
    public void The_newer_account_comes_first()
    {
        var world = Empty.SetLegacyState(A, new Text("old")).SetLegacyState(B, new Text("older"));
        Assert.Equal(new Text("old"), world.GetResolvedState(A, Addresses.Collection));
        // The optional last address tells where to look in the legacy account, so B is read there
        // instead of A.
        Assert.Equal(new Text("older"), world.GetResolvedState(A, Addresses.Collection, B));
        world = world.SetCollectionState(A, new());
        Assert.IsType<List>(world.GetResolvedState(A, Addresses.Collection));

        Assert.Null(world.GetArenaParticipant(1, 2, A));
        // A participant that is absent reads as null, while a new one is stored with a score of
        // 1000.
        Assert.Equal(1000, world.SetArenaParticipant(1, 2, A, new ArenaParticipant(A)).GetArenaParticipant(1, 2, A)!.Score);
    }

    [Fact]
    public void An_account_and_its_characters()
    {
        var agent = new AgentState(A);
        agent.AvatarAddresses.Add(1, B);
        agent.IncreaseCollectionRound();
        var read = Empty.SetAgentState(A, agent).GetAgentState(A)!;
        Assert.Equal((1, B), (read.MonsterCollectionRound, read.AvatarAddresses[1]));
    }
}
