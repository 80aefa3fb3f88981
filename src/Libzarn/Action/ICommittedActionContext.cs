namespace Libzarn.Action;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;

/// <summary>An action's context after its block was evaluated: the world before it is only named by its state root hash.</summary>
public interface ICommittedActionContext
{
    Address Signer { get; }

    TxId? TxId { get; }

    Address Miner { get; }

    long BlockIndex { get; }

    int BlockProtocolVersion { get; }

    HashDigest<SHA256> PreviousState { get; }

    int RandomSeed { get; }

    bool IsPolicyAction { get; }

    IRandom GetRandom();
}
