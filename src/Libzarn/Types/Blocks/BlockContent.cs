/*
 * Binds lists of transactions and evidence to the metadata that names them by hash. The
 * constructor copies each list, derives its hash and compares it with the one in the metadata, so
 * callers must derive the hashes with the static methods here before they create the metadata.
 * Propose then adds the pre-evaluation hash to move on to the next stage.
 */
namespace Libzarn.Types.Blocks;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>A block's metadata with exactly the transactions and the evidence that it names.</summary>
public sealed class BlockContent : BlockStage, IBlockContent
{
    public BlockContent(BlockMetadata metadata, IEnumerable<Transaction> transactions, IEnumerable<EvidenceBase> evidence)
        : base(metadata)
    {
        // Copying first means the sequence is enumerated once, and the items that are hashed are
        // the items that are kept.
        Transactions = [.. transactions];
        var txHash = DeriveTxHash(Transactions);
        if (metadata.TxHash != txHash)
        {
            throw new InvalidBlockTxHashException($"The block #{metadata.Index}'s {nameof(TxHash)} is invalid.", metadata.TxHash, txHash);
        }

        Transactions.ValidateTxNonces(metadata.Index);

        Evidence = [.. evidence];
        var evidenceHash = DeriveEvidenceHash(Evidence);
        if (metadata.EvidenceHash != evidenceHash)
        {
            throw new InvalidBlockEvidenceHashException(
                $"The block #{metadata.Index}'s {nameof(EvidenceHash)} is invalid.", metadata.EvidenceHash, evidenceHash);
        }
    }

    public BlockContent(IBlockMetadata metadata, IEnumerable<Transaction> transactions, IEnumerable<EvidenceBase> evidence)
        : this(new BlockMetadata(metadata), transactions, evidence)
    {
    }

    /// <summary>
    /// Succeeds only when both hashes in the metadata are null, since empty lists derive to null.
    /// </summary>
    public BlockContent(BlockMetadata metadata)
        : this(metadata, [], [])
    {
    }

    public IReadOnlyList<Transaction> Transactions { get; }

    public IReadOnlyList<EvidenceBase> Evidence { get; }

    public static HashDigest<SHA256>? DeriveTxHash(IEnumerable<Transaction> transactions) =>
        DeriveHash(transactions, tx => tx.Id, tx => tx.Serialize(), "Transactions", nameof(transactions));

    public static HashDigest<SHA256>? DeriveEvidenceHash(IEnumerable<EvidenceBase> evidence) =>
        DeriveHash(evidence, item => item.Id, item => item.Serialize(), "Evidence", nameof(evidence));

    public PreEvaluationBlock Propose() => new(this, Metadata.DerivePreEvaluationHash());

    /// <summary>The hash of the items' encoded list, which is never built; nothing for no items.</summary>
    private static HashDigest<SHA256>? DeriveHash<T, TId>(
        IEnumerable<T> items, Func<T, TId> idOf, Func<T, byte[]> serialize, string name, string parameter)
        where TId : struct, IComparable<TId>
    {
        using var hasher = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        // The list's opening and closing markers surround the items' serialized bytes, fed in one
        // by one. BlockMarshaler instead wraps each item in a Binary, so its lists would not give
        // this hash.
        hasher.AppendData("l"u8);
        // Stays null until the first item has been added, and so also tells an empty sequence from
        // a filled one.
        TId? previous = null;
        foreach (var item in items)
        {
            var id = idOf(item);
            // For the first item the comparison is null > 0, which is false. Equal neighbours
            // pass: ids 1, 2, 2 are accepted, while 2, 1 throws.
            if (previous?.CompareTo(id) > 0)
            {
                throw new ArgumentException($"{name} must be ordered by their Ids.", parameter);
            }

            hasher.AppendData(serialize(item));
            previous = id;
        }

        hasher.AppendData("e"u8);
        return previous is null ? null : new HashDigest<SHA256>(hasher.GetHashAndReset());
    }
}
