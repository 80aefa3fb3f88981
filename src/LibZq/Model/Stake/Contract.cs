namespace Velmora.Model.Stake;

using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The terms of a stake: they hold as long as it stands, whatever new stakes get.</summary>
public record Contract : IState
{
    public const string StateTypeName = "stake_contract";
    public const int StateTypeVersion = 1;
    public const string StakeRegularFixedRewardSheetPrefix = "StakeRegularFixedRewardSheet_";
    public const string StakeRegularRewardSheetPrefix = "StakeRegularRewardSheet_";

    public Contract(StakePolicySheet stakePolicySheet)
        : this(
            stakePolicySheet?.StakeRegularFixedRewardSheetValue
                ?? throw new ArgumentNullException(nameof(stakePolicySheet), "stakePolicySheet is null"),
            stakePolicySheet.StakeRegularRewardSheetValue,
            stakePolicySheet.RewardIntervalValue,
            stakePolicySheet.LockupIntervalValue)
    {
    }

    public Contract(
        string stakeRegularFixedRewardSheetTableName, string stakeRegularRewardSheetTableName, long rewardInterval, long lockupInterval)
    {
        StakeRegularFixedRewardSheetTableName = Named(
            stakeRegularFixedRewardSheetTableName, StakeRegularFixedRewardSheetPrefix, nameof(stakeRegularFixedRewardSheetTableName));
        StakeRegularRewardSheetTableName = Named(
            stakeRegularRewardSheetTableName, StakeRegularRewardSheetPrefix, nameof(stakeRegularRewardSheetTableName));
        RewardInterval = Positive(rewardInterval, nameof(rewardInterval));
        LockupInterval = Positive(lockupInterval, nameof(lockupInterval));
    }

    /// <summary>Takes the terms as they are.</summary>
    public Contract(IValue serialized)
    {
        var list = serialized as List ?? throw new ArgumentException("serialized is not List", nameof(serialized));
        if (list is not [Text { Value: StateTypeName }, ..])
        {
            throw new ArgumentException($"State type name is not {StateTypeName}", nameof(serialized));
        }

        if (list is not [_, Integer { Value.IsOne: true }, ..])
        {
            throw new ArgumentException($"State type version is not {StateTypeVersion}", nameof(serialized));
        }

        StakeRegularFixedRewardSheetTableName = (Text)list[2];
        StakeRegularRewardSheetTableName = (Text)list[3];
        RewardInterval = (Integer)list[4];
        LockupInterval = (Integer)list[5];
    }

    public string StakeRegularFixedRewardSheetTableName { get; }

    public string StakeRegularRewardSheetTableName { get; }

    /// <summary>Blocks in a period of rewards.</summary>
    public long RewardInterval { get; }

    /// <summary>Blocks for which the stake cannot be taken back.</summary>
    public long LockupInterval { get; }

    public IValue Serialize() => List.Empty
        .Add(StateTypeName)
        .Add(StateTypeVersion)
        .Add(StakeRegularFixedRewardSheetTableName)
        .Add(StakeRegularRewardSheetTableName)
        .Add(RewardInterval)
        .Add(LockupInterval);

    private static string Named(string value, string prefix, string name) => value switch
    {
        null or "" => throw new ArgumentException($"{name} is null or empty"),
        _ when !value.StartsWith(prefix, StringComparison.Ordinal) => throw new ArgumentException(name),
        _ => value,
    };

    private static long Positive(long value, string name) =>
        value > 0 ? value : throw new ArgumentOutOfRangeException(name, $"{name} must be greater than 0");
}
