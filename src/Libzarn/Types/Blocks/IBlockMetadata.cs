/*
 * Declares read-only views of a block at its successive stages. Metadata grows into content on one
 * side and into a pre-evaluation header on the other, IPreEvaluationBlock joins the two, and
 * IBlockHeader adds the state root hash and a signature that may be absent.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

// The stages of a block, from what its proposer fixes first to what everyone can check.

public interface IBlockMetadata
{
    int ProtocolVersion { get; }

    long Index { get; }

    DateTimeOffset Timestamp { get; }

    Address Miner { get; }

    PublicKey? PublicKey { get; }

    BlockHash? PreviousHash { get; }

    HashDigest<SHA256>? TxHash { get; }

    BlockCommit? LastCommit { get; }

    HashDigest<SHA256>? EvidenceHash { get; }
}

public interface IBlockContent : IBlockMetadata
{
    IReadOnlyList<Transaction> Transactions { get; }

    IReadOnlyList<EvidenceBase> Evidence { get; }
}

public interface IPreEvaluationBlockHeader : IBlockMetadata
{
    HashDigest<SHA256> PreEvaluationHash { get; }
}

public interface IPreEvaluationBlock : IBlockContent, IPreEvaluationBlockHeader;

public interface IBlockExcerpt
{
    int ProtocolVersion { get; }

    long Index { get; }

    BlockHash Hash { get; }
}

/// <summary>
/// ProtocolVersion and Index come from two bases here, so reading them through IBlockHeader needs a
/// cast to IBlockMetadata or IBlockExcerpt.
/// </summary>
public interface IBlockHeader : IPreEvaluationBlockHeader, IBlockExcerpt
{
    HashDigest<SHA256> StateRootHash { get; }

    ImmutableArray<byte>? Signature { get; }
}
