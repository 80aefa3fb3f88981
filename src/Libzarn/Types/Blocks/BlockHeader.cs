namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;

/// <summary>A header with the proof that its proposer signed it.</summary>
public sealed class BlockHeader : IBlockHeader
{
    private readonly PreEvaluationBlockHeader _header;

    public BlockHeader(
        PreEvaluationBlockHeader preEvaluationBlockHeader,
        (HashDigest<SHA256> StateRootHash, ImmutableArray<byte>? Signature, BlockHash Hash) proof)
    {
        _header = preEvaluationBlockHeader;
        (StateRootHash, Signature, Hash) = proof;
        if (ProtocolVersion < BlockMetadata.PBFTProtocolVersion)
        {
            return;
        }

        if (!_header.VerifySignature(Signature, StateRootHash))
        {
            throw new InvalidBlockSignatureException($"The block #{Index} #{Hash}'s signature is invalid.", PublicKey, Signature);
        }

        var expected = _header.DeriveBlockHash(StateRootHash, Signature);
        if (Hash != expected)
        {
            throw new InvalidBlockHashException($"The block #{Index} {Hash} has an invalid hash; expected: {expected}.");
        }
    }

    public BlockHeader(
        PreEvaluationBlockHeader preEvaluationBlockHeader, HashDigest<SHA256> stateRootHash, ImmutableArray<byte>? signature, BlockHash hash)
        : this(preEvaluationBlockHeader, (stateRootHash, signature, hash))
    {
    }

    public BlockHeader(IBlockHeader header)
        : this(new PreEvaluationBlockHeader(header), (header.StateRootHash, header.Signature, header.Hash))
    {
    }

    public HashDigest<SHA256> StateRootHash { get; }

    public ImmutableArray<byte>? Signature { get; }

    public BlockHash Hash { get; }

    public HashDigest<SHA256> PreEvaluationHash => _header.PreEvaluationHash;

    public int ProtocolVersion => _header.ProtocolVersion;

    public long Index => _header.Index;

    public DateTimeOffset Timestamp => _header.Timestamp;

    public Address Miner => _header.Miner;

    public PublicKey? PublicKey => _header.PublicKey;

    public BlockHash? PreviousHash => _header.PreviousHash;

    public HashDigest<SHA256>? TxHash => _header.TxHash;

    public BlockCommit? LastCommit => _header.LastCommit;

    public HashDigest<SHA256>? EvidenceHash => _header.EvidenceHash;

    public override string ToString() => $"#{Index} {Hash}";
}
