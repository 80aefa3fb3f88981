/*
 * Holds a block's metadata with its checked pre-evaluation hash and derives what a finished block
 * needs: the signature and the block hash. Both start from MakeCandidateData, which is encoded
 * without a signature for signing and verifying, and with the signature, if there is one, for
 * hashing. The state root hash is passed in at each of these steps, so the same value must be used
 * throughout.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>A header before its block's actions have run.</summary>
public sealed class PreEvaluationBlockHeader(BlockMetadata metadata, HashDigest<SHA256> preEvaluationHash)
    : BlockStage(metadata), IPreEvaluationBlockHeader
{
    private static readonly Codec Codec = new();

    public PreEvaluationBlockHeader(IPreEvaluationBlockHeader header)
        : this(new BlockMetadata(header), header.PreEvaluationHash)
    {
    }

    public HashDigest<SHA256> PreEvaluationHash { get; } = CheckPreEvaluationHash(metadata, preEvaluationHash);

    /// <summary>Blocks of the oldest versions are taken with the hash that they bring.</summary>
    public static HashDigest<SHA256> CheckPreEvaluationHash(BlockMetadata metadata, HashDigest<SHA256> preEvaluationHash)
    {
        if (metadata.ProtocolVersion < BlockMetadata.PBFTProtocolVersion)
        {
            return preEvaluationHash;
        }

        // Recomputes the hash from the metadata, so a header of these versions cannot be built
        // with another hash.
        var expected = metadata.DerivePreEvaluationHash();
        return expected == preEvaluationHash
            ? expected
            : throw new InvalidBlockPreEvaluationHashException(
                $"Given {nameof(preEvaluationHash)} {preEvaluationHash} does not match the expected value {expected}.",
                preEvaluationHash.ByteArray,
                expected.ByteArray);
    }

    /// <summary>
    /// Omits the signature entry when there is none, so unsigned and signed data differ by that one
    /// entry.
    /// </summary>
    public Dictionary MakeCandidateData(HashDigest<SHA256> stateRootHash, ImmutableArray<byte>? signature = null)
    {
        var data = Metadata.MakeCandidateData().Add("state_root_hash", stateRootHash.ByteArray);
        return signature is { } bytes ? data.Add("signature", bytes) : data;
    }

    /// <summary>
    /// Signs just for the proposer named in the metadata: a missing public key is an
    /// InvalidOperationException, a different one an ArgumentException.
    /// </summary>
    public ImmutableArray<byte> MakeSignature(PrivateKey privateKey, HashDigest<SHA256> stateRootHash)
    {
        if (PublicKey is null)
        {
            throw new InvalidOperationException(
                "The block with the protocol version < 2 cannot be signed, because it lacks its miner's public key so that others " +
                "cannot verify its signature.");
        }

        return privateKey.PublicKey.Equals(PublicKey)
            ? [.. privateKey.Sign(Codec.Encode(MakeCandidateData(stateRootHash)))]
            : throw new ArgumentException(
                "The given private key does not match to the proposer's public key." +
                $"Block's public key: {PublicKey}\nDerived public key: {privateKey.PublicKey}\n",
                nameof(privateKey));
    }

    /// <summary>
    /// A block with neither key nor signature passes, since MakeSignature cannot sign without a
    /// key. With just one of the two present the result is false.
    /// </summary>
    public bool VerifySignature(ImmutableArray<byte>? signature, HashDigest<SHA256> stateRootHash) => (PublicKey, signature) switch
    {
        ({ } key, { } bytes) => key.Verify(Codec.Encode(MakeCandidateData(stateRootHash)), bytes),
        (null, null) => true,
        _ => false,
    };

    /// <summary>
    /// The signature is part of the hashed data, so a block's hash changes once it is signed.
    /// </summary>
    public BlockHash DeriveBlockHash(HashDigest<SHA256> stateRootHash, ImmutableArray<byte>? signature) =>
        BlockHash.DeriveFrom(Codec.Encode(MakeCandidateData(stateRootHash, signature)));
}
