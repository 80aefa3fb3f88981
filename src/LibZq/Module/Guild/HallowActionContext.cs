/*
 * Provides an action context whose members all throw NotImplementedException. GuildModule passes
 * it to the GuildRepository that serves its queries on a world state, where a context is required
 * but no action is running. Creating it is harmless; a method such as MakeGuild or JoinGuild fails
 * on such a repository as soon as it reads the signer.
 */
namespace Velmora.Module.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>Stands in for a running action where records are only read: whoever asks it for anything has made a mistake.</summary>
public sealed class HallowActionContext : IActionContext
{
    public Address Signer => throw new NotImplementedException();

    public TxId? TxId => throw new NotImplementedException();

    public Address Miner => throw new NotImplementedException();

    /// <summary>
    /// Delegating, undelegating and redelegating in GuildParticipantModule take this as an
    /// argument, so on a reading repository they stop here before the delegation call begins.
    /// </summary>
    public long BlockIndex => throw new NotImplementedException();

    public int BlockProtocolVersion => throw new NotImplementedException();

    public BlockCommit? LastCommit => throw new NotImplementedException();

    public IWorld PreviousState => throw new NotImplementedException();

    public int RandomSeed => throw new NotImplementedException();

    public bool IsPolicyAction => throw new NotImplementedException();

    public FungibleAssetValue? MaxGasPrice => throw new NotImplementedException();

    public IReadOnlyList<ITransaction> Txs => throw new NotImplementedException();

    public IReadOnlyList<EvidenceBase> Evidence => throw new NotImplementedException();

    public IRandom GetRandom() => throw new NotImplementedException();
}
