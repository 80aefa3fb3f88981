namespace Velmora.Model.Stake;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>
/// Since when an agent has staked, by which terms, and when it last got rewards. What it staked is the balance of the record's
/// address: of the main currency up to version 2, of guild coins since.
/// </summary>
public readonly record struct StakeState : IState
{
    public const string StateTypeName = "stake_state";
    public const int LatestStateTypeVersion = 3;

    public readonly int StateVersion;
    public readonly Contract Contract;
    public readonly long StartedBlockIndex;
    public readonly long ReceivedBlockIndex;

    public StakeState(Contract contract, long startedBlockIndex, long receivedBlockIndex = 0, int stateVersion = LatestStateTypeVersion)
    {
        StartedBlockIndex = NotNegative(startedBlockIndex, nameof(startedBlockIndex));
        ReceivedBlockIndex = NotNegative(receivedBlockIndex, nameof(receivedBlockIndex));
        Contract = contract ?? throw new ArgumentNullException(nameof(contract));
        StateVersion = stateVersion;
    }

    public StakeState(LegacyStakeState legacyStakeState, Contract contract)
        : this(
            contract,
            legacyStakeState?.StartedBlockIndex ?? throw new ArgumentNullException(nameof(legacyStakeState)),
            legacyStakeState.ReceivedBlockIndex,
            stateVersion: 2)
    {
    }

    /// <summary>Refuses what is not a stake: some actions find out in this way what stands at an address.</summary>
    public StakeState(IValue serialized)
    {
        var list = serialized as List ?? throw new ArgumentException("serialized should be List type.", nameof(serialized));
        if (list is not [Text { Value: StateTypeName }, Integer { Value: var version }, ..]
            || version == 1
            || version > LatestStateTypeVersion)
        {
            throw new ArgumentException("serialized doesn't have valid header.", nameof(serialized));
        }

        StateVersion = (int)version;
        Contract = new Contract(list[2]);
        StartedBlockIndex = (Integer)list[3];
        ReceivedBlockIndex = (Integer)list[4];
    }

    /// <summary>The first block in which the stake can be taken back.</summary>
    public long CancellableBlockIndex => StartedBlockIndex + Contract.LockupInterval;

    /// <summary>The beginning of the period in which rewards were received last.</summary>
    public long ClaimedBlockIndex => ReceivedBlockIndex == 0
        ? StartedBlockIndex
        : StartedBlockIndex + ((ReceivedBlockIndex - StartedBlockIndex) / Contract.RewardInterval * Contract.RewardInterval);

    public long ClaimableBlockIndex => ClaimedBlockIndex + Contract.RewardInterval;

    public static Address DeriveAddress(Address agentAddress) => agentAddress.Derive("stake");

    public IValue Serialize() => List.Empty
        .Add(StateTypeName).Add(StateVersion).Add(Contract.Serialize()).Add(StartedBlockIndex).Add(ReceivedBlockIndex);

    private static long NotNegative(long value, string name) => value >= 0
        ? value
        : throw new ArgumentOutOfRangeException(name, value, $"{name} should be greater than or equal to 0.");
}
