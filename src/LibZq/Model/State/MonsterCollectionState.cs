/*
 * Tracks one staking round by its level, its start block and the block of the last claim, and
 * works out the rewards due from these numbers. CalculateRewards multiplies the sheet's rewards
 * for the level by CalculateStep, and Claim moves the mark from which the next step is counted.
 * Rewards have to be calculated before Claim, since afterwards the same block yields no periods.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;
using RewardInfo = Velmora.TableData.MonsterCollectionRewardSheet.RewardInfo;

/// <summary>A round of the staking before the stakes, in its second form.</summary>
public class MonsterCollectionState : State, IEquatable<MonsterCollectionState>
{
    public const string DeriveFormat = "monster-collection-{0}";
    public const long RewardInterval = 50400;
    public const long LockUpInterval = RewardInterval * 4;

    public MonsterCollectionState(Address address, int level, long blockIndex) : base(address) =>
        (Level, StartedBlockIndex) = (level, blockIndex);

    public MonsterCollectionState(
        Address address, int level, long blockIndex, MonsterCollectionRewardSheet monsterCollectionRewardSheet)
        : this(address, level, blockIndex)
    {
        // The row is dropped; what counts is that the lookup has to succeed before the object is
        // built.
        _ = monsterCollectionRewardSheet[level];
        ExpiredBlockIndex = blockIndex + LockUpInterval;
    }

    public MonsterCollectionState(Dictionary serialized) : base(serialized)
    {
        Level = serialized["l"].ToInteger();
        StartedBlockIndex = serialized["sbi"].ToLong();
        ReceivedBlockIndex = serialized["rbi2"].ToLong();
        ExpiredBlockIndex = serialized.GetLong("ebi");
        RewardLevel = serialized.GetLong("rl");
    }

    public int Level { get; private set; }

    /// <summary>Read from older records; no longer written.</summary>
    public long ExpiredBlockIndex { get; private set; }

    public long StartedBlockIndex { get; private set; }

    /// <summary>0 when no reward was received yet.</summary>
    public long ReceivedBlockIndex { get; private set; }

    /// <summary>Read from older records; no longer written.</summary>
    public long RewardLevel { get; private set; }

    public static Address DeriveAddress(Address baseAddress, int collectionRound) =>
        baseAddress.Derive($"monster-collection-{collectionRound}");

    /// <summary>
    /// With a start of 1,000 the lock holds through block 202,599 and is gone at 202,600.
    /// </summary>
    public bool IsLocked(long blockIndex) => blockIndex < StartedBlockIndex + LockUpInterval;

    public void Claim(long blockIndex) => ReceivedBlockIndex = blockIndex;

    /// <summary>The whole periods whose rewards are still due.</summary>
    public int CalculateStep(long blockIndex)
    {
        // Both counts run from the start block, so claiming loses no part of a period: with a
        // start of 1,000, a claim at 60,000 and a current block of 160,000, 3 periods less 1 leave
        // 2. Without the case for 0, a start of 100,000 and no claim would give -1 here and add a
        // period.
        var received = ReceivedBlockIndex < 1 ? 0 : (ReceivedBlockIndex - StartedBlockIndex) / RewardInterval;
        return (int)(((blockIndex - StartedBlockIndex) / RewardInterval) - received);
    }

    public List<RewardInfo> CalculateRewards(MonsterCollectionRewardSheet sheet, long blockIndex)
    {
        var step = CalculateStep(blockIndex);
        // Entries with the same ItemId are merged: 10 and 5 of one item over 2 periods become a
        // single entry of 30. With no whole period due the sheet is not read.
        return step < 1
            ? []
            : [.. sheet[Level].Rewards
                .GroupBy(reward => reward.ItemId)
                .Select(group => new RewardInfo(group.Key, group.Sum(reward => reward.Quantity) * step))];
    }

    public override IValue Serialize() => SerializeV2Base()
        .Add("l", Level.Serialize())
        .Add("sbi", StartedBlockIndex.Serialize())
        .Add("rbi2", ReceivedBlockIndex.Serialize());

    public bool Equals(MonsterCollectionState? other) => other is not null && Numbers == other.Numbers;

    public override bool Equals(object? obj) => Equals(obj as MonsterCollectionState);

    public override int GetHashCode() => unchecked((Level * 397) ^ (int)StartedBlockIndex);

    /// <summary>
    /// Equality rests on these five numbers; the address is not part of it.
    /// </summary>
    private (int, long, long, long, long) Numbers => (Level, ExpiredBlockIndex, StartedBlockIndex, ReceivedBlockIndex, RewardLevel);
}
