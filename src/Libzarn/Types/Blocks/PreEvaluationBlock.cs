/*
 * Pairs a block's content with its pre-evaluation hash and turns the pair into a signed Block once
 * the state root hash is known. The header built from the same metadata does the hashing and
 * signing, while transactions and evidence are read from the content.
 */
namespace Libzarn.Types.Blocks;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>A block before its actions have run.</summary>
public sealed class PreEvaluationBlock(BlockContent content, HashDigest<SHA256> preEvaluationHash)
    : BlockStage(content.Metadata), IPreEvaluationBlock
{
    public PreEvaluationBlock(IPreEvaluationBlockHeader header, IEnumerable<Transaction> transactions, IEnumerable<EvidenceBase> evidence)
        : this(new BlockContent(header, transactions, evidence), header.PreEvaluationHash)
    {
    }

    /// <summary>
    /// Building the header checks the hash, so a hash that it refuses throws while this block is
    /// being constructed.
    /// </summary>
    public PreEvaluationBlockHeader Header { get; } = new(content.Metadata, preEvaluationHash);

    public IReadOnlyList<Transaction> Transactions => content.Transactions;

    public IReadOnlyList<EvidenceBase> Evidence => content.Evidence;

    public HashDigest<SHA256> PreEvaluationHash => Header.PreEvaluationHash;

    public Block Sign(PrivateKey privateKey, HashDigest<SHA256> stateRootHash)
    {
        // The signature comes first because the block hash covers it.
        var signature = Header.MakeSignature(privateKey, stateRootHash);
        return new(this, (stateRootHash, signature, Header.DeriveBlockHash(stateRootHash, signature)));
    }
}
