/*
 * Keeps a staking round of four reward levels, with the rewards planned for each level in
 * RewardLevelMap and the results handed out in RewardMap. GetRewardLevel turns a block into the
 * highest level reached. UpdateRewardMap files a result under its level and moves
 * ReceivedBlockIndex, from which CanReceive measures the next wait. There are two stored shapes:
 * Serialize writes the full one, SerializeV2 a short one without the maps.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.TableData;
using RewardInfo = Velmora.TableData.MonsterCollectionRewardSheet.RewardInfo;

/// <summary>A round of the staking before the stakes, in its first form: four rewards, each received for itself.</summary>
public class MonsterCollectionState0 : State, IEquatable<MonsterCollectionState0>
{
    public const string DeriveFormat = MonsterCollectionState.DeriveFormat;
    /// <summary>
    /// Four periods of 50,400 make 201,600 blocks, the same length as LockUpInterval.
    /// </summary>
    public const long ExpirationIndex = RewardInterval * RewardCapacity;
    public const int RewardCapacity = 4;
    public const long RewardInterval = 50400;
    public const long LockUpInterval = RewardInterval * 4;

    public MonsterCollectionState0(Address address, int level, long blockIndex) : base(address) =>
        (Level, StartedBlockIndex) = (level, blockIndex);

    public MonsterCollectionState0(
        Address address, int level, long blockIndex, MonsterCollectionRewardSheet monsterCollectionRewardSheet)
        : this(address, level, blockIndex)
    {
        ExpiredBlockIndex = blockIndex + ExpirationIndex;
        // Keys run from 1 to 4; the level 0 that GetRewardLevel gives before the first full period
        // has no planned rewards.
        for (var i = 1L; i <= RewardCapacity; i++)
        {
            RewardLevelMap[i] = monsterCollectionRewardSheet[level].Rewards;
        }
    }

    public MonsterCollectionState0(Dictionary serialized) : base(serialized)
    {
        Level = serialized["l"].ToInteger();
        StartedBlockIndex = serialized["sbi"].ToLong();
        ReceivedBlockIndex = serialized["rbi2"].ToLong();
        ExpiredBlockIndex = serialized.GetLong("ebi");
        RewardLevel = serialized.GetLong("rl");
        End = serialized.GetBoolean("ed");
        foreach (var (level, result) in Map("rm"))
        {
            RewardMap.Add(level.ToLong(), new MonsterCollectionResult((Dictionary)result));
        }

        foreach (var (level, rewards) in Map("rlm"))
        {
            // The rewards are put in order of ItemId on reading, whatever order the record has
            // them in.
            RewardLevelMap.Add(
                level.ToLong(), [.. rewards.ToEnumerable(reward => new RewardInfo((Dictionary)reward)).OrderBy(reward => reward.ItemId)]);
        }

        // A missing map reads as an empty one, which is the case for records written by
        // SerializeV2.
        Dictionary Map(string key) => serialized.TryGetValue(key, out var map) ? (Dictionary)map : Dictionary.Empty;
    }

    public int Level { get; private set; }

    public long ExpiredBlockIndex { get; private set; }

    public long StartedBlockIndex { get; private set; }

    public long ReceivedBlockIndex { get; private set; }

    public long RewardLevel { get; private set; }

    /// <summary>The results received, by the level of the reward.</summary>
    public OrderedDictionary<long, MonsterCollectionResult> RewardMap { get; } = [];

    public bool End { get; private set; }

    public OrderedDictionary<long, List<RewardInfo>> RewardLevelMap { get; } = [];

    /// <summary>
    /// Both forms of a round live at the same address, so a reader has to know which form to expect
    /// there.
    /// </summary>
    public static Address DeriveAddress(Address baseAddress, int collectionRound) =>
        MonsterCollectionState.DeriveAddress(baseAddress, collectionRound);

    /// <summary>A higher level changes the rewards that are still to come.</summary>
    public void Update(int level, long rewardLevel, MonsterCollectionRewardSheet monsterCollectionRewardSheet)
    {
        Level = level;
        var rewards = monsterCollectionRewardSheet[level].Rewards;
        // Levels up to rewardLevel keep their old rewards: with four entries and a rewardLevel of
        // 2, entries 3 and 4 are replaced, and with 4 none is. The loop writes to keys that exist,
        // so the count stays the same.
        for (var i = rewardLevel + 1; i <= RewardLevelMap.Count; i++)
        {
            RewardLevelMap[i] = rewards;
        }
    }

    public void UpdateRewardMap(long rewardLevel, MonsterCollectionResult result, long blockIndex)
    {
        if (rewardLevel is < 0 or > RewardCapacity)
        {
            throw new ArgumentOutOfRangeException(
                nameof(rewardLevel), $"reward level must be greater than 0 and less than {RewardCapacity}.");
        }

        // Each level can be filed once. This comes before the assignments below, so a refused
        // repeat leaves the block, the level and End as they were.
        if (!RewardMap.TryAdd(rewardLevel, result))
        {
            throw new AlreadyReceivedException(string.Empty);
        }

        ReceivedBlockIndex = blockIndex;
        RewardLevel = rewardLevel;
        // Filing level 4 ends the round; the levels before it need not have been filed.
        End = rewardLevel == RewardCapacity;
    }

    /// <summary>
    /// Counts whole periods since the start and holds the result between 0 and 4: with a start of
    /// 1,000, block 160,000 gives 3, and block 300,000 gives 4 although 5 periods have passed.
    /// Blocks before the start give 0.
    /// </summary>
    public long GetRewardLevel(long blockIndex) =>
        Math.Min(RewardCapacity, Math.Max(0, blockIndex - StartedBlockIndex) / RewardInterval);

    /// <summary>
    /// The wait runs from the last receipt, not from the period borders: with a start of 1,000 and
    /// a receipt at 60,000, the next is possible from 110,400. While ReceivedBlockIndex is 0, the
    /// start block is the larger and counts instead.
    /// </summary>
    public bool CanReceive(long blockIndex) => blockIndex - Math.Max(StartedBlockIndex, ReceivedBlockIndex) >= RewardInterval;

    public bool IsLock(long blockIndex) => blockIndex < StartedBlockIndex + LockUpInterval;

    /// <summary>
    /// Moves the block alone; RewardMap, RewardLevel and End change through UpdateRewardMap.
    /// </summary>
    public void Receive(long blockIndex) => ReceivedBlockIndex = blockIndex;

    public override IValue Serialize() => Fields(SerializeBase())
        .Add("ebi", ExpiredBlockIndex.Serialize())
        .Add("rl", RewardLevel.Serialize())
        .Add("rm", RewardMapForm)
        .Add("ed", End)
        .Add("rlm", RewardLevelMapForm);

    public IValue SerializeV2() => Fields(SerializeV2Base());

    /// <summary>
    /// The maps are compared in their serialized form because the dictionaries and lists themselves
    /// would compare by reference. The address is not compared.
    /// </summary>
    public bool Equals(MonsterCollectionState0? other) =>
        other is not null
        && Numbers == other.Numbers
        && RewardMapForm.Equals(other.RewardMapForm)
        && RewardLevelMapForm.Equals(other.RewardLevelMapForm);

    public override bool Equals(object? obj) => Equals(obj as MonsterCollectionState0);

    /// <summary>
    /// Uses two of the compared numbers, so equal objects get equal hashes; the cast keeps the low
    /// 32 bits of the block.
    /// </summary>
    public override int GetHashCode() => unchecked((Level * 397) ^ (int)StartedBlockIndex);

    private (int, long, long, long, long, bool) Numbers =>
        (Level, ExpiredBlockIndex, StartedBlockIndex, ReceivedBlockIndex, RewardLevel, End);

    private Dictionary RewardMapForm => RewardMap.SerializeMap(StateExtensions.Serialize, result => result.Serialize());

    private Dictionary RewardLevelMapForm => RewardLevelMap.SerializeMap(
        StateExtensions.Serialize, rewards => new List(rewards.Select(reward => reward.Serialize())));

    private Dictionary Fields(Dictionary serialized) => serialized
        .Add("l", Level.Serialize())
        .Add("sbi", StartedBlockIndex.Serialize())
        .Add("rbi2", ReceivedBlockIndex.Serialize());
}
