/*
 * Turns blocks into nested dictionaries with short binary keys, and back. Writing goes in layers:
 * the metadata fields come first, the pre-evaluation hash is added, then the state root hash,
 * block hash and signature, all in one flat header dictionary. MarshalBlock puts that header
 * beside the transaction and evidence lists. Reading passes the same flat header to each layer's
 * method, which picks out its own keys. Absent optional values are left out, so their readers use
 * TryGetValue.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>The form in which blocks are stored and sent. Whatever is read passes every check of the types that it becomes.</summary>
public static class BlockMarshaler
{
    // Block
    private static readonly Binary HeaderKey = new("H"u8.ToArray());
    /// <summary>
    /// Left out of a block that has no transactions, as the evidence key is for one without
    /// evidence.
    /// </summary>
    private static readonly Binary TransactionsKey = new("T"u8.ToArray());
    private static readonly Binary EvidenceKey = new("V"u8.ToArray());

    // Header
    private static readonly Binary ProtocolVersionKey = new([0x00]);
    private static readonly Binary IndexKey = new("i"u8.ToArray());
    private static readonly Binary TimestampKey = new("t"u8.ToArray());
    private static readonly Binary MinerKey = new("m"u8.ToArray());
    private static readonly Binary PublicKeyKey = new("P"u8.ToArray());
    /// <summary>
    /// Case alone separates this key from the public key's "P", as it separates "c" from "C", "v"
    /// from "V" and "s" from "S". A new header key must differ from the rest, because the header's
    /// layers share one dictionary.
    /// </summary>
    private static readonly Binary PreviousHashKey = new("p"u8.ToArray());
    private static readonly Binary TxHashKey = new("x"u8.ToArray());
    private static readonly Binary LastCommitKey = new("C"u8.ToArray());
    private static readonly Binary EvidenceHashKey = new("v"u8.ToArray());
    private static readonly Binary PreEvaluationHashKey = new("c"u8.ToArray());
    private static readonly Binary StateRootHashKey = new("s"u8.ToArray());
    private static readonly Binary SignatureKey = new("S"u8.ToArray());
    private static readonly Binary HashKey = new("h"u8.ToArray());

    public static Dictionary MarshalBlockMetadata(IBlockMetadata metadata)
    {
        // Index and timestamp are the only fields written unconditionally. The time is converted
        // to UTC here because another IBlockMetadata implementation may hold a different offset.
        var fields = Dictionary.Empty
            .Add(IndexKey, metadata.Index)
            .Add(TimestampKey, Timestamp.ToText(metadata.Timestamp.ToUniversalTime()));
        // Version 0 is expressed by leaving the key out, and UnmarshalBlockMetadata reads a
        // missing key as 0.
        fields = metadata.ProtocolVersion != 0 ? fields.Add(ProtocolVersionKey, metadata.ProtocolVersion) : fields;
        fields = metadata.PreviousHash is { } previousHash ? fields.Add(PreviousHashKey, previousHash.Encoded) : fields;
        fields = metadata.TxHash is { } txHash ? fields.Add(TxHashKey, txHash.Encoded) : fields;
        // Just one of the two is written. With a public key the miner is redundant, since
        // BlockMetadata requires it to be the key's address: a version 9 block stores "P" and a
        // version 1 block stores "m".
        fields = metadata.PublicKey is { } publicKey
            ? fields.Add(PublicKeyKey, publicKey.ToImmutableArray(true))
            : fields.Add(MinerKey, metadata.Miner.Encoded);
        fields = metadata.LastCommit is { } lastCommit ? fields.Add(LastCommitKey, lastCommit.Encoded) : fields;
        return metadata.EvidenceHash is { } evidenceHash ? fields.Add(EvidenceHashKey, evidenceHash.Encoded) : fields;
    }

    /// <summary>
    /// Lets a caller that already has the metadata dictionary extend it without marshalling the
    /// metadata again; the other overload starts from the header object.
    /// </summary>
    public static Dictionary MarshalPreEvaluationBlockHeader(Dictionary marshaledMetadata, HashDigest<SHA256> preEvaluationHash) =>
        marshaledMetadata.Add(PreEvaluationHashKey, preEvaluationHash.Encoded);

    public static Dictionary MarshalPreEvaluationBlockHeader(IPreEvaluationBlockHeader header) =>
        MarshalPreEvaluationBlockHeader(MarshalBlockMetadata(header), header.PreEvaluationHash);

    /// <summary>
    /// Expects a dictionary that already holds the metadata and the pre-evaluation hash; it adds
    /// only this layer's values.
    /// </summary>
    public static Dictionary MarshalBlockHeader(
        Dictionary marshaledPreEvaluatedBlockHeader, HashDigest<SHA256> stateRootHash, ImmutableArray<byte>? signature, BlockHash hash)
    {
        var fields = marshaledPreEvaluatedBlockHeader.Add(StateRootHashKey, stateRootHash.Encoded).Add(HashKey, hash.Encoded);
        // A null signature leaves no key, which UnmarshalBlockHeaderSignature turns back into
        // null.
        return signature is { } bytes ? fields.Add(SignatureKey, bytes) : fields;
    }

    public static Dictionary MarshalBlockHeader(IBlockHeader header) =>
        MarshalBlockHeader(MarshalPreEvaluationBlockHeader(header), header.StateRootHash, header.Signature, header.Hash);

    /// <summary>
    /// The serialized transaction is stored as an opaque byte string, not as a nested value, so
    /// reading it takes a second decoding step.
    /// </summary>
    public static Binary MarshalTransaction(Transaction tx) => new(tx.Serialize());

    public static List MarshalTransactions(IReadOnlyList<Transaction> txs) => new(txs.Select(MarshalTransaction));

    public static Binary MarshalEvidence(EvidenceBase ev) => new(ev.Serialize());

    public static List MarshalEvidence(IReadOnlyList<EvidenceBase> evidence) => new(evidence.Select(MarshalEvidence));

    /// <summary>
    /// Empty lists are dropped, so a block without transactions and evidence is a dictionary with
    /// the header alone. UnmarshalBlockTransactions and UnmarshalBlockEvidence give empty lists for
    /// the missing keys.
    /// </summary>
    public static Dictionary MarshalBlock(Dictionary marshaledBlockHeader, List marshaledTransactions, List marshaledEvidence)
    {
        var fields = Dictionary.Empty.Add(HeaderKey, marshaledBlockHeader);
        fields = marshaledTransactions.Count > 0 ? fields.Add(TransactionsKey, marshaledTransactions) : fields;
        return marshaledEvidence.Count > 0 ? fields.Add(EvidenceKey, marshaledEvidence) : fields;
    }

    public static Dictionary MarshalBlock(this Block block) =>
        MarshalBlock(MarshalBlockHeader(block.Header), MarshalTransactions(block.Transactions), MarshalEvidence(block.Evidence));

    /// <summary>
    /// Reads the index alone, so a caller can learn it without building the metadata and running
    /// its checks.
    /// </summary>
    public static long UnmarshalBlockMetadataIndex(Dictionary marshaledMetadata) => (Integer)marshaledMetadata[IndexKey];

    /// <summary>
    /// Undoes MarshalBlockMetadata. Index and timestamp are required and the other values have a
    /// fallback, but the BlockMetadata constructor still decides whether the combination is
    /// allowed: a missing previous hash, for example, is accepted only at index 0.
    /// </summary>
    public static BlockMetadata UnmarshalBlockMetadata(Dictionary marshaled)
    {
        // When a key is present the miner is derived from it below, and the miner entry is neither
        // needed nor read. Without one, the miner entry must exist.
        var publicKey = marshaled.TryGetValue(PublicKeyKey, out var key) ? new PublicKey(((Binary)key).ByteArray) : null;
        return new(
            marshaled.TryGetValue(ProtocolVersionKey, out var version) ? (Integer)version : 0,
            UnmarshalBlockMetadataIndex(marshaled),
            Timestamp.Parse((Text)marshaled[TimestampKey]),
            publicKey?.Address ?? new Address(marshaled[MinerKey]),
            publicKey,
            marshaled.TryGetValue(PreviousHashKey, out var previousHash) ? new BlockHash(previousHash) : null,
            marshaled.TryGetValue(TxHashKey, out var txHash) ? new HashDigest<SHA256>(txHash) : null,
            marshaled.TryGetValue(LastCommitKey, out var lastCommit) ? new BlockCommit(lastCommit) : null,
            marshaled.TryGetValue(EvidenceHashKey, out var evidenceHash) ? new HashDigest<SHA256>(evidenceHash) : null);
    }

    public static HashDigest<SHA256> UnmarshalPreEvaluationHash(Dictionary marshaled) => new(marshaled[PreEvaluationHashKey]);

    /// <summary>
    /// Both calls get the same dictionary, because the pre-evaluation hash sits among the metadata
    /// fields and not around them.
    /// </summary>
    public static PreEvaluationBlockHeader UnmarshalPreEvaluationBlockHeader(Dictionary marshaled) =>
        new(UnmarshalBlockMetadata(marshaled), UnmarshalPreEvaluationHash(marshaled));

    /// <summary>
    /// Takes a whole block and steps into its header first, while UnmarshalBlockHeaderHash takes
    /// the header itself. Neither compares the stored hash with the contents; that happens when a
    /// BlockHeader is built.
    /// </summary>
    public static BlockHash UnmarshalBlockHash(Dictionary marshaledBlock) =>
        UnmarshalBlockHeaderHash((Dictionary)marshaledBlock[HeaderKey]);

    public static BlockHash UnmarshalBlockHeaderHash(Dictionary marshaledBlockHeader) => new(marshaledBlockHeader[HashKey]);

    public static HashDigest<SHA256> UnmarshalBlockHeaderStateRootHash(Dictionary marshaledBlockHeader) =>
        new(marshaledBlockHeader[StateRootHashKey]);

    public static ImmutableArray<byte>? UnmarshalBlockHeaderSignature(Dictionary marshaledBlockHeader) =>
        marshaledBlockHeader.TryGetValue(SignatureKey, out var signature) ? ((Binary)signature).ByteArray : null;

    /// <summary>
    /// The BlockHeader constructor checks the signature and the hash from protocol version 4 on, so
    /// this can throw on a well-formed dictionary.
    /// </summary>
    public static BlockHeader UnmarshalBlockHeader(Dictionary marshaled) => new(
        UnmarshalPreEvaluationBlockHeader(marshaled),
        UnmarshalBlockHeaderStateRootHash(marshaled),
        UnmarshalBlockHeaderSignature(marshaled),
        UnmarshalBlockHeaderHash(marshaled));

    /// <summary>
    /// The collection is built at once, so a malformed transaction throws here and not later during
    /// enumeration.
    /// </summary>
    public static IReadOnlyList<Transaction> UnmarshalTransactions(List marshaled) =>
        [.. marshaled.Select(tx => Transaction.Deserialize(((Binary)tx).ToByteArray()))];

    public static IReadOnlyList<Transaction> UnmarshalBlockTransactions(Dictionary marshaledBlock) =>
        marshaledBlock.TryGetValue(TransactionsKey, out var transactions) ? UnmarshalTransactions((List)transactions) : [];

    public static IReadOnlyList<EvidenceBase> UnmarshalEvidence(List marshaled) =>
        [.. marshaled.Select(ev => EvidenceBase.Deserialize(((Binary)ev).ToByteArray()))];

    public static IReadOnlyList<EvidenceBase> UnmarshalBlockEvidence(Dictionary marshaledBlock) =>
        marshaledBlock.TryGetValue(EvidenceKey, out var evidence) ? UnmarshalEvidence((List)evidence) : [];

    /// <summary>
    /// The header's proof is checked twice for protocol version 4 and later: once when the header
    /// is read, and again when Block combines it with the transactions and evidence.
    /// </summary>
    public static Block UnmarshalBlock(Dictionary marshaled) => new(
        UnmarshalBlockHeader((Dictionary)marshaled[HeaderKey]), UnmarshalBlockTransactions(marshaled), UnmarshalBlockEvidence(marshaled));
}
