namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;

public class CommittedActionContext(
    Address signer,
    TxId? txId,
    Address miner,
    long blockIndex,
    int blockProtocolVersion,
    HashDigest<SHA256> previousState,
    int randomSeed,
    bool isPolicyAction) : ICommittedActionContext
{
    public CommittedActionContext(IActionContext context)
        : this(
            context.Signer,
            context.TxId,
            context.Miner,
            context.BlockIndex,
            context.BlockProtocolVersion,
            context.PreviousState.Trie.Hash,
            context.RandomSeed,
            context.IsPolicyAction)
    {
    }

    public Address Signer => signer;

    public TxId? TxId => txId;

    public Address Miner => miner;

    public long BlockIndex => blockIndex;

    public int BlockProtocolVersion => blockProtocolVersion;

    public HashDigest<SHA256> PreviousState => previousState;

    public int RandomSeed => randomSeed;

    public bool IsPolicyAction => isPolicyAction;

    public IRandom GetRandom() => new Random(randomSeed);
}
