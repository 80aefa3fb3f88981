/*
 * Joins a proposed block's contents with the proof that completes them. The main constructor
 * builds a BlockHeader from the pre-evaluation header and the proof, so a bad signature or hash
 * throws there from protocol version 4 on. Hash and proof values are then read from Header, while
 * the transactions and evidence are read from the wrapped PreEvaluationBlock. Equality and hash
 * code rest on the block hash alone.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

public sealed class Block : BlockStage, IPreEvaluationBlock, IBlockHeader, IEquatable<Block>
{
    public const int CurrentProtocolVersion = BlockMetadata.CurrentProtocolVersion;

    private readonly PreEvaluationBlock _preEvaluationBlock;

    public Block(
        PreEvaluationBlock preEvaluationBlock, (HashDigest<SHA256> StateRootHash, ImmutableArray<byte>? Signature, BlockHash Hash) proof)
        : base(preEvaluationBlock.Metadata)
    {
        Header = new(preEvaluationBlock.Header, proof);
        _preEvaluationBlock = preEvaluationBlock;
    }

    /// <summary>
    /// Takes the proof apart from the header and passes it on, so the signature and hash checks run
    /// again even for a header that has already passed them.
    /// </summary>
    public Block(IBlockHeader header, IEnumerable<Transaction> transactions, IEnumerable<EvidenceBase> evidence)
        : this(new PreEvaluationBlock(header, transactions, evidence), (header.StateRootHash, header.Signature, header.Hash))
    {
    }

    public BlockHeader Header { get; }

    public BlockHash Hash => Header.Hash;

    public ImmutableArray<byte>? Signature => Header.Signature;

    public HashDigest<SHA256> StateRootHash => Header.StateRootHash;

    public HashDigest<SHA256> PreEvaluationHash => Header.PreEvaluationHash;

    public IReadOnlyList<Transaction> Transactions => _preEvaluationBlock.Transactions;

    public IReadOnlyList<EvidenceBase> Evidence => _preEvaluationBlock.Evidence;

    public bool Equals(Block? other) => other is not null && Hash.Equals(other.Hash);

    public override bool Equals(object? obj) => Equals(obj as Block);

    public override int GetHashCode() => unchecked(16337 + (31 * Hash.GetHashCode()));

    public override string ToString() => Hash.ToString();

    /// <summary>
    /// The two-argument Equals is object's static one, which handles nulls before it reaches the
    /// override above.
    /// </summary>
    public static bool operator ==(Block? left, Block? right) => Equals(left, right);

    public static bool operator !=(Block? left, Block? right) => !Equals(left, right);
}
