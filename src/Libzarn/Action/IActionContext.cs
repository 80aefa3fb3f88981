namespace Libzarn.Action;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>All that an action may know of the chain while it runs.</summary>
public interface IActionContext
{
    /// <summary>The transaction's signer; outside a transaction the block's miner.</summary>
    Address Signer { get; }

    TxId? TxId { get; }

    Address Miner { get; }

    long BlockIndex { get; }

    int BlockProtocolVersion { get; }

    BlockCommit? LastCommit { get; }

    IWorld PreviousState { get; }

    int RandomSeed { get; }

    bool IsPolicyAction { get; }

    FungibleAssetValue? MaxGasPrice { get; }

    /// <summary>The block's transactions; empty for all but policy actions.</summary>
    IReadOnlyList<ITransaction> Txs { get; }

    IReadOnlyList<EvidenceBase> Evidence { get; }

    /// <summary>A new source from <see cref="RandomSeed"/>: two calls give two equal sequences.</summary>
    IRandom GetRandom();
}
