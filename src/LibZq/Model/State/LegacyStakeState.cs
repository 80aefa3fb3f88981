/*
 * Tracks when a stake began, when it last received rewards and when it can be cancelled, and works
 * out how many periods of 50400 blocks are due. The CalculateAccumulated methods rest on one of
 * three counts, CalculateStep, GetRewardStepV1 or GetRewardStep, and split the total by the table
 * in force. Counting changes nothing; Claim moves the received block on which the counts depend,
 * so steps must be taken before it is called.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>
/// The first form of a stake. Rewards count in periods; those since a new table of rewards came into force are steps of their own.
/// </summary>
public class LegacyStakeState : State
{
    public const long RewardInterval = 50400;
    /// <summary>
    /// Four periods, which is 201600 blocks.
    /// </summary>
    public const long LockupInterval = RewardInterval * 4;
    public const long StakeRewardSheetV2Index = 6_700_000;
    public const long CurrencyAsRewardStartIndex = 6_910_000;
    public const long StakeRewardSheetV3Index = 7_650_000;

    /// <summary>From here on only whole periods since the beginning can be claimed.</summary>
    private const long WholePeriodsIndex = 4_913_153;
    private const long RuneAsRewardStartIndex = 5_549_200;

    /// <summary>
    /// A new stake has received nothing, hence the 0, and can be cancelled one lockup after its
    /// start.
    /// </summary>
    public LegacyStakeState(Address address, long startedBlockIndex)
        : this(address, startedBlockIndex, 0, startedBlockIndex + LockupInterval, new StakeAchievements())
    {
    }

    public LegacyStakeState(
        Address address, long startedBlockIndex, long receivedBlockIndex, long cancellableBlockIndex, StakeAchievements achievements)
        : base(address)
    {
        StartedBlockIndex = startedBlockIndex;
        ReceivedBlockIndex = receivedBlockIndex;
        CancellableBlockIndex = cancellableBlockIndex;
        Achievements = achievements;
    }

    public LegacyStakeState(Dictionary serialized) : base(serialized)
    {
        CancellableBlockIndex = (Integer)serialized["cbi"];
        StartedBlockIndex = (Integer)serialized["sbi"];
        ReceivedBlockIndex = (Integer)serialized["rbi2"];
        Achievements = new StakeAchievements((Dictionary)serialized["ach"]);
    }

    public long CancellableBlockIndex { get; private set; }

    public long StartedBlockIndex { get; private set; }

    /// <summary>0 when no reward was received yet.</summary>
    public long ReceivedBlockIndex { get; private set; }

    public StakeAchievements Achievements { get; private set; }

    public static Address DeriveAddress(Address agentAddress) => agentAddress.Derive("stake");

    public override IValue Serialize() => Fields(SerializeBase());

    /// <summary>
    /// The same fields as Serialize on the other base form.
    /// </summary>
    public IValue SerializeV2() => Fields(SerializeV2Base());

    public bool IsCancellable(long blockIndex) => blockIndex >= CancellableBlockIndex;

    /// <summary>
    /// Records the block without testing IsClaimable. Periods already paid are derived from this
    /// block, so the same count taken afterwards finds them gone.
    /// </summary>
    public void Claim(long blockIndex) => ReceivedBlockIndex = blockIndex;

    public bool IsClaimable(long blockIndex) => IsClaimable(blockIndex, out _, out _);

    /// <summary>
    /// From WholePeriodsIndex on, periods lie on a grid from the start of the stake: one begun at
    /// 5,000,000 and claimed at 5,060,000 is claimable again at 5,100,800. Before that index a full
    /// interval must pass since the last receipt, and both steps come out as 0 even when the answer
    /// is true.
    /// </summary>
    public bool IsClaimable(long blockIndex, out int v1Step, out int v2Step)
    {
        if (blockIndex >= WholePeriodsIndex)
        {
            return CalculateStep(blockIndex, StartedBlockIndex, out v1Step, out v2Step) > 0;
        }

        v1Step = 0;
        v2Step = 0;
        return blockIndex >= (ReceivedBlockIndex != 0 ? ReceivedBlockIndex : StartedBlockIndex) + RewardInterval;
    }

    public long GetClaimableBlockIndex(long blockIndex) => blockIndex >= WholePeriodsIndex
        ? GetClaimableBlockIndexWithoutBlockIndex()
        : Math.Max(StartedBlockIndex, ReceivedBlockIndex) + RewardInterval;

    /// <summary>
    /// The end of the first period on the grid that is not yet received. With a start at 5,000,000
    /// and a receipt at 5,060,000, one period is received, so the result is 5,000,000 + 2 * 50400 =
    /// 5,100,800.
    /// </summary>
    public long GetClaimableBlockIndexWithoutBlockIndex() =>
        StartedBlockIndex + ((ReceivedPeriods(StartedBlockIndex) + 1) * RewardInterval);

    /// <summary>
    /// The start is a parameter because rune rewards may count from a later block than the stake
    /// itself.
    /// </summary>
    public int CalculateStep(long blockIndex, long startedBlockIndex, out int v1Step, out int v2Step)
    {
        var total = (int)(((blockIndex - startedBlockIndex) / RewardInterval) - ReceivedPeriods(startedBlockIndex));
        // The first table gets the whole periods that fit before the second came into force, and
        // the period across the change goes to the second. A stake from 6,600,000 with nothing
        // received has 4 steps at 6,801,600: 100000 / 50400 gives 1 for the first table and leaves
        // 3 for the second.
        v1Step = blockIndex < StakeRewardSheetV2Index
            ? total
            : (int)Math.Max(0, (StakeRewardSheetV2Index - Math.Max(ReceivedBlockIndex, startedBlockIndex)) / RewardInterval);
        v2Step = total - v1Step;
        return total;
    }

    /// <summary>
    /// Counts whole periods from the latest of start, last receipt and reward start, not on the
    /// grid, so blocks past a period's end at a receipt do not count towards the next. A null
    /// reward start becomes the lowest long and never wins.
    /// </summary>
    public int GetRewardStepV1(long currentBlockIndex, long? rewardStartBlockIndex)
    {
        var from = Math.Max(Math.Max(StartedBlockIndex, ReceivedBlockIndex), rewardStartBlockIndex ?? long.MinValue);
        return from + RewardInterval > currentBlockIndex ? 0 : (int)((currentBlockIndex - from) / RewardInterval);
    }

    /// <summary>
    /// Counts on the grid from the start of the stake, and with a later reward start only periods
    /// that begin at or after it.
    /// </summary>
    public int GetRewardStep(long currentBlockIndex, long? rewardStartBlockIndex)
    {
        var from = GetClaimableBlockIndexWithoutBlockIndex();
        if (rewardStartBlockIndex is { } start && start > StartedBlockIndex)
        {
            var (periods, rest) = Math.DivRem(start - StartedBlockIndex, RewardInterval);
            // A reward start within a period skips the rest of that period and then needs a whole
            // one, hence 2. For a stake from 6,600,000 and rewards from 6,700,000, one period and
            // a rest of 49600 give 6,600,000 + 3 * 50400 = 6,751,200.
            from = Math.Max(from, StartedBlockIndex + (RewardInterval * (periods + (rest == 0 ? 1 : 2))));
        }

        // The block in from already completes a period, so reaching it exactly gives 1.
        return from > currentBlockIndex ? 0 : (int)((currentBlockIndex - from) / RewardInterval) + 1;
    }

    public int CalculateAccumulatedItemRewardsV1(long blockIndex) => CalculateAccumulatedItemRewardsV1(blockIndex, out _, out _);

    public int CalculateAccumulatedItemRewardsV1(long blockIndex, out int v1Step, out int v2Step) =>
        CalculateStep(blockIndex, StartedBlockIndex, out v1Step, out v2Step);

    /// <summary>
    /// Counts from the last receipt, where V3 counts on the grid.
    /// </summary>
    public int CalculateAccumulatedItemRewardsV2(long blockIndex, out int v1Step, out int v2Step) =>
        Split(start => GetRewardStepV1(blockIndex, start), null, out v1Step, out v2Step);

    public int CalculateAccumulatedItemRewardsV3(long blockIndex, out int v1Step, out int v2Step) =>
        Split(start => GetRewardStep(blockIndex, start), null, out v1Step, out v2Step);

    public int CalculateAccumulatedItemRewards(long blockIndex, out int v1Step, out int v2Step, out int v3Step) =>
        Split(blockIndex, null, out v1Step, out v2Step, out v3Step);

    public int CalculateAccumulatedRuneRewardsV1(long blockIndex) => CalculateAccumulatedRuneRewardsV1(blockIndex, out _, out _);

    public int CalculateAccumulatedRuneRewardsV1(long blockIndex, out int v1Step, out int v2Step) =>
        CalculateStep(blockIndex, Math.Max(StartedBlockIndex, RuneAsRewardStartIndex), out v1Step, out v2Step);

    /// <summary>
    /// Uses the count from the last receipt, while the overload with three steps counts on the
    /// grid, so their totals can differ.
    /// </summary>
    public int CalculateAccumulatedRuneRewards(long blockIndex) => CalculateAccumulatedRuneRewardsV2(blockIndex, out _, out _);

    public int CalculateAccumulatedRuneRewardsV2(long blockIndex, out int v1Step, out int v2Step) =>
        Split(start => GetRewardStepV1(blockIndex, start), RuneAsRewardStartIndex, out v1Step, out v2Step);

    public int CalculateAccumulatedRuneRewardsV3(long blockIndex, out int v1Step, out int v2Step) =>
        Split(start => GetRewardStep(blockIndex, start), RuneAsRewardStartIndex, out v1Step, out v2Step);

    public int CalculateAccumulatedRuneRewards(long blockIndex, out int v1Step, out int v2Step, out int v3Step) =>
        Split(blockIndex, RuneAsRewardStartIndex, out v1Step, out v2Step, out v3Step);

    /// <summary>
    /// Currency rewards begin after the second table came into force, so the first table has no
    /// steps and the total is that of the second.
    /// </summary>
    public int CalculateAccumulatedCurrencyRewardsV1(long blockIndex, out int v1Step, out int v2Step)
    {
        v1Step = 0;
        return v2Step = GetRewardStepV1(blockIndex, CurrencyAsRewardStartIndex);
    }

    public int CalculateAccumulatedCurrencyRewardsV2(long blockIndex, out int v1Step, out int v2Step)
    {
        v1Step = 0;
        return v2Step = GetRewardStep(blockIndex, CurrencyAsRewardStartIndex);
    }

    public int CalculateAccumulatedCurrencyRewards(long blockIndex, out int v1Step, out int v2Step, out int v3Step)
    {
        v1Step = 0;
        v3Step = GetRewardStep(blockIndex, StakeRewardSheetV3Index);
        v2Step = GetRewardStep(blockIndex, CurrencyAsRewardStartIndex) - v3Step;
        return v2Step + v3Step;
    }

    /// <summary>
    /// Only the third table counts here, so the total equals its steps.
    /// </summary>
    public int CalculateAccumulatedCurrencyCrystalRewards(long blockIndex, out int v1Step, out int v2Step, out int v3Step)
    {
        v1Step = 0;
        v2Step = 0;
        return v3Step = GetRewardStep(blockIndex, StakeRewardSheetV3Index);
    }

    /// <summary>
    /// Counts once from the given block and once from the start of the second table; the difference
    /// belongs to the first. The given block must not be later than the second table's start, or
    /// that difference could be negative.
    /// </summary>
    private static int Split(Func<long?, int> steps, long? from, out int v1Step, out int v2Step)
    {
        var total = steps(from);
        v2Step = steps(StakeRewardSheetV2Index);
        v1Step = total - v2Step;
        return total;
    }

    private int Split(long blockIndex, long? from, out int v1Step, out int v2Step, out int v3Step)
    {
        var total = Split(start => GetRewardStep(blockIndex, start), from, out v1Step, out v2Step);
        v3Step = GetRewardStep(blockIndex, StakeRewardSheetV3Index);
        // The steps since the second table include those since the third, so they are taken off
        // here. A stake from 6,600,000 with nothing received has 23 steps at 7,759,200: 2 for the
        // first table, 21 - 2 = 19 for the second and 2 for the third.
        v2Step -= v3Step;
        return total;
    }

    /// <summary>The whole periods whose rewards were received.</summary>
    private long ReceivedPeriods(long startedBlockIndex) =>
        ReceivedBlockIndex < 1 ? 0 : (ReceivedBlockIndex - startedBlockIndex) / RewardInterval;

    /// <summary>
    /// Shared by both written forms, so their keys stay the same as those the constructor reads.
    /// </summary>
    private Dictionary Fields(Dictionary serialized) => serialized
        .Add("cbi", CancellableBlockIndex)
        .Add("sbi", StartedBlockIndex)
        .Add("rbi2", ReceivedBlockIndex)
        .Add("ach", Achievements.Serialize());

    /// <summary>The steps that were reached on each level of staking.</summary>
    public class StakeAchievements : IState
    {
        /// <summary>
        /// The highest step by level; a level without an entry has reached none.
        /// </summary>
        private readonly OrderedDictionary<int, int> _steps = [];

        public StakeAchievements()
        {
        }

        public StakeAchievements(Dictionary serialized)
        {
            foreach (var (level, step) in serialized)
            {
                _steps.Add(level.ToInteger(), (Integer)step);
            }
        }

        public bool Check(int level, int step) => _steps.TryGetValue(level, out var reached) && reached >= step;

        /// <summary>
        /// A lower step never replaces a higher one: 3 followed by 2 stays 3.
        /// </summary>
        public void Achieve(int level, int step) =>
            _steps[level] = _steps.TryGetValue(level, out var reached) ? Math.Max(reached, step) : step;

        public IValue Serialize() => _steps.SerializeMap(StateExtensions.Serialize, step => new Integer(step));
    }
}
