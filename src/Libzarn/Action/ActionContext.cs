namespace Libzarn.Action;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

public class ActionContext(
    Address signer,
    TxId? txid,
    Address miner,
    long blockIndex,
    int blockProtocolVersion,
    BlockCommit? lastCommit,
    IWorld previousState,
    int randomSeed,
    bool isPolicyAction,
    FungibleAssetValue? maxGasPrice = null,
    IReadOnlyList<ITransaction>? txs = null,
    IReadOnlyList<EvidenceBase>? evidence = null) : IActionContext
{
    public Address Signer => signer;

    public TxId? TxId => txid;

    public Address Miner => miner;

    public long BlockIndex => blockIndex;

    public int BlockProtocolVersion => blockProtocolVersion;

    public BlockCommit? LastCommit => lastCommit;

    public IWorld PreviousState => previousState;

    public int RandomSeed => randomSeed;

    public bool IsPolicyAction => isPolicyAction;

    public FungibleAssetValue? MaxGasPrice => maxGasPrice;

    public IReadOnlyList<ITransaction> Txs => isPolicyAction && txs is not null ? txs : [];

    public IReadOnlyList<EvidenceBase> Evidence { get; } = evidence ?? [];

    public IRandom GetRandom() => new Random(randomSeed);
}
