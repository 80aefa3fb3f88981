namespace Libzarn.Store;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>How a store keeps a block: its header, and only the ids of its transactions and evidence.</summary>
public readonly struct BlockDigest : IBlockMetadata, IBlockExcerpt
{
    private static readonly Binary HeaderKey = new([0x48]);
    private static readonly Binary TransactionIdsKey = new([0x54]);
    private static readonly Binary EvidenceIdsKey = new([0x56]);
    private static readonly Codec Codec = new();

    private readonly BlockMetadata _metadata;
    private readonly HashDigest<SHA256> _preEvaluationHash;

    public BlockDigest(
        BlockHeader header, ImmutableArray<ImmutableArray<byte>> txIds, ImmutableArray<ImmutableArray<byte>> evidenceIds)
    {
        _metadata = header.Metadata;
        _preEvaluationHash = header.PreEvaluationHash;
        StateRootHash = header.StateRootHash;
        Signature = header.Signature;
        Hash = header.Hash;
        TxIds = txIds;
        EvidenceIds = evidenceIds;
    }

    public BlockDigest(Dictionary dict)
    {
        var header = (Dictionary)dict[HeaderKey];
        _metadata = BlockMarshaler.UnmarshalBlockMetadata(header);
        _preEvaluationHash = BlockMarshaler.UnmarshalPreEvaluationHash(header);
        StateRootHash = BlockMarshaler.UnmarshalBlockHeaderStateRootHash(header);
        Signature = BlockMarshaler.UnmarshalBlockHeaderSignature(header);
        Hash = BlockMarshaler.UnmarshalBlockHeaderHash(header);
        TxIds = ReadIds(dict, TransactionIdsKey);
        EvidenceIds = ReadIds(dict, EvidenceIdsKey);
    }

    public BlockHash Hash { get; }

    public HashDigest<SHA256> StateRootHash { get; }

    public ImmutableArray<byte>? Signature { get; }

    public ImmutableArray<ImmutableArray<byte>> TxIds { get; }

    public ImmutableArray<ImmutableArray<byte>> EvidenceIds { get; }

    public int ProtocolVersion => _metadata.ProtocolVersion;

    public long Index => _metadata.Index;

    public DateTimeOffset Timestamp => _metadata.Timestamp;

    public Address Miner => _metadata.Miner;

    public PublicKey? PublicKey => _metadata.PublicKey;

    public BlockHash? PreviousHash => _metadata.PreviousHash;

    public HashDigest<SHA256>? TxHash => _metadata.TxHash;

    public BlockCommit? LastCommit => _metadata.LastCommit;

    public HashDigest<SHA256>? EvidenceHash => _metadata.EvidenceHash;

    public static BlockDigest FromBlock(Block block) => new(
        block.Header,
        [.. block.Transactions.Select(tx => tx.Id.ByteArray)],
        [.. block.Evidence.Select(evidence => evidence.Id.ByteArray)]);

    public static BlockDigest Deserialize(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        var value = Codec.Decode(bytes);
        return value is Dictionary dict
            ? new BlockDigest(dict)
            : throw new DecodingException($"Expected {typeof(Dictionary)} but {value.GetType()}");
    }

    /// <summary>Rebuilds the header, with all of its checks.</summary>
    public BlockHeader GetHeader() =>
        new(new PreEvaluationBlockHeader(_metadata, _preEvaluationHash), (StateRootHash, Signature, Hash));

    public Dictionary ToTagvex()
    {
        var header = BlockMarshaler.MarshalBlockHeader(
            BlockMarshaler.MarshalPreEvaluationBlockHeader(BlockMarshaler.MarshalBlockMetadata(_metadata), _preEvaluationHash),
            StateRootHash,
            Signature,
            Hash);
        var digest = Dictionary.Empty.Add(HeaderKey, header);
        digest = TxIds.IsEmpty ? digest : digest.Add(TransactionIdsKey, WriteIds(TxIds));
        return EvidenceIds.IsEmpty ? digest : digest.Add(EvidenceIdsKey, WriteIds(EvidenceIds));
    }

    public byte[] Serialize() => Codec.Encode(ToTagvex());

    private static List WriteIds(ImmutableArray<ImmutableArray<byte>> ids) => new(ids.Select(id => (IValue)new Binary(id)));

    private static ImmutableArray<ImmutableArray<byte>> ReadIds(Dictionary dict, Binary key) =>
        dict.TryGetValue(key, out var ids) ? [.. ((List)ids).Select(id => ((Binary)id).ByteArray)] : [];
}
