/*
 * Completes a pre-evaluation header with a state root hash, signature and block hash. The
 * constructors all lead to the first, which verifies the signature and then recomputes the block
 * hash, both through the pre-evaluation header. Failure throws, so a header of protocol version 4
 * or later exists only with a matching proof.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;

/// <summary>A header with the proof that its proposer signed it.</summary>
public sealed class BlockHeader : BlockStage, IBlockHeader
{
    public BlockHeader(
        PreEvaluationBlockHeader preEvaluationBlockHeader,
        (HashDigest<SHA256> StateRootHash, ImmutableArray<byte>? Signature, BlockHash Hash) proof)
        : base(preEvaluationBlockHeader.Metadata)
    {
        // The properties are set before the checks because the exception messages read them.
        PreEvaluationHash = preEvaluationBlockHeader.PreEvaluationHash;
        (StateRootHash, Signature, Hash) = proof;
        // Versions 0 to 3 keep the given proof without these checks, and their signature may be
        // null.
        if (ProtocolVersion < BlockMetadata.PBFTProtocolVersion)
        {
            return;
        }

        if (!preEvaluationBlockHeader.VerifySignature(Signature, StateRootHash))
        {
            throw new InvalidBlockSignatureException($"The block #{Index} #{Hash}'s signature is invalid.", PublicKey, Signature);
        }

        // The block hash covers the state root hash and the signature, so a change to either calls
        // for a new hash.
        var expected = preEvaluationBlockHeader.DeriveBlockHash(StateRootHash, Signature);
        if (Hash != expected)
        {
            throw new InvalidBlockHashException($"The block #{Index} {Hash} has an invalid hash; expected: {expected}.");
        }
    }

    public BlockHeader(
        PreEvaluationBlockHeader preEvaluationBlockHeader, HashDigest<SHA256> stateRootHash,
        ImmutableArray<byte>? signature, BlockHash hash)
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

    public HashDigest<SHA256> PreEvaluationHash { get; }

    public override string ToString() => $"#{Index} {Hash}";
}
