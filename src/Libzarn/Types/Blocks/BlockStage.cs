namespace Libzarn.Types.Blocks;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;

/// <summary>Every stage of a block, from its content to the signed whole, answers for the metadata that it was made with.</summary>
public abstract class BlockStage(BlockMetadata metadata) : IBlockMetadata
{
    public BlockMetadata Metadata => metadata;

    public int ProtocolVersion => metadata.ProtocolVersion;

    public long Index => metadata.Index;

    public DateTimeOffset Timestamp => metadata.Timestamp;

    public Address Miner => metadata.Miner;

    public PublicKey? PublicKey => metadata.PublicKey;

    public BlockHash? PreviousHash => metadata.PreviousHash;

    public HashDigest<SHA256>? TxHash => metadata.TxHash;

    public BlockCommit? LastCommit => metadata.LastCommit;

    public HashDigest<SHA256>? EvidenceHash => metadata.EvidenceHash;
}
