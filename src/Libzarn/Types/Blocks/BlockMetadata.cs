/*
 * Validates and holds the fields of a block that are known before evaluation, and derives the
 * pre-evaluation hash from them. The constructors all end in the first, so copied and decoded
 * metadata obey the same rules on version, index, key, previous hash and last commit.
 * MakeCandidateData lays the fields out for hashing, and DerivePreEvaluationHash encodes and
 * digests that layout. The transaction and evidence hashes are taken as given; BlockContent
 * compares them with the actual lists.
 */
namespace Libzarn.Types.Blocks;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>What a proposer fixes before anything is evaluated.</summary>
public sealed class BlockMetadata : IBlockMetadata
{
    /// <summary>
    /// The highest version the constructor accepts and the one given to new blocks, so a new
    /// version must be assigned here before it can be used.
    /// </summary>
    public const int CurrentProtocolVersion = EvidenceProtocolVersion;

    public const int TransferFixProtocolVersion = 1;

    /// <summary>From here on blocks are signed, and carry the key of their proposer.</summary>
    public const int SignatureProtocolVersion = 2;

    public const int TransactionOrderingFixProtocolVersion = 3;

    /// <summary>From here on a block's hashes and signature are checked.</summary>
    public const int PBFTProtocolVersion = 4;

    public const int WorldStateProtocolVersion = 5;

    public const int ValidatorSetAccountProtocolVersion = 6;

    public const int CurrencyAccountProtocolVersion = 7;

    public const int SlothProtocolVersion = 8;

    public const int EvidenceProtocolVersion = 9;

    private static readonly Codec Codec = new();

    public BlockMetadata(
        int protocolVersion,
        long index,
        DateTimeOffset timestamp,
        Address miner,
        PublicKey? publicKey,
        BlockHash? previousHash,
        HashDigest<SHA256>? txHash,
        BlockCommit? lastCommit,
        HashDigest<SHA256>? evidenceHash)
    {
        if (protocolVersion < 0)
        {
            throw new InvalidBlockProtocolVersionException(
                $"A block's protocol version cannot be less than zero: {protocolVersion}.", protocolVersion);
        }

        if (protocolVersion > CurrentProtocolVersion)
        {
            throw new InvalidBlockProtocolVersionException(
                $"A block's protocol version cannot be greater than {CurrentProtocolVersion}: {protocolVersion}.", protocolVersion);
        }

        if (index < 0)
        {
            throw new InvalidBlockIndexException($"A negative index is not allowed: {index}.");
        }

        // This runs before any field is set, and also settles whether miner and publicKey agree.
        CheckKey(protocolVersion, miner, publicKey);
        // The test reads as (previousHash is null) != (index == 0): it throws for block 0 with a
        // previous hash and for block 5 without one.
        if (previousHash is null != (index == 0))
        {
            throw new InvalidBlockPreviousHashException($"{nameof(previousHash)} can be null if and only if {nameof(index)} is 0.");
        }

        // Block 5 must carry the commit of height 4. For block 0 the height would have to be -1,
        // which BlockCommit refuses, so the first block can't have a last commit.
        if (lastCommit is not null && lastCommit.Height != index - 1)
        {
            throw new InvalidBlockLastCommitException(
                $"The lastcommit height {lastCommit.Height} of block #{index} should match the previous block's index {index - 1}.");
        }

        if (lastCommit is not null && lastCommit.BlockHash != previousHash)
        {
            throw new InvalidBlockLastCommitException(
                $"The lastcommit blockhash {lastCommit.BlockHash} of block #{index} should match the previous block's hash {previousHash}.");
        }

        ProtocolVersion = protocolVersion;
        Index = index;
        // Normalising to UTC gives the same instant one textual form in the candidate data,
        // whatever offset it came with.
        Timestamp = timestamp.ToUniversalTime();
        Miner = miner;
        PublicKey = publicKey;
        PreviousHash = previousHash;
        TxHash = txHash;
        LastCommit = lastCommit;
        EvidenceHash = evidenceHash;
    }

    /// <summary>
    /// Creates metadata of the current version, with the miner taken from the key. The null check
    /// sits in the argument because the address is read before the main constructor can test the
    /// key.
    /// </summary>
    public BlockMetadata(
        long index,
        DateTimeOffset timestamp,
        PublicKey publicKey,
        BlockHash? previousHash,
        HashDigest<SHA256>? txHash,
        BlockCommit? lastCommit,
        HashDigest<SHA256>? evidenceHash)
        : this(
            CurrentProtocolVersion,
            index,
            timestamp,
            (publicKey ?? throw new ArgumentNullException(nameof(publicKey))).Address,
            publicKey,
            previousHash,
            txHash,
            lastCommit,
            evidenceHash)
    {
    }

    public BlockMetadata(IBlockMetadata metadata)
        : this(
            metadata.ProtocolVersion,
            metadata.Index,
            metadata.Timestamp,
            metadata.Miner,
            metadata.PublicKey,
            metadata.PreviousHash,
            metadata.TxHash,
            metadata.LastCommit,
            metadata.EvidenceHash)
    {
    }

    public int ProtocolVersion { get; }

    public long Index { get; }

    public DateTimeOffset Timestamp { get; }

    public Address Miner { get; }

    public PublicKey? PublicKey { get; }

    public BlockHash? PreviousHash { get; }

    public HashDigest<SHA256>? TxHash { get; }

    public BlockCommit? LastCommit { get; }

    public HashDigest<SHA256>? EvidenceHash { get; }

    /// <summary>The form from which the block's hashes and its signature are computed; it is stored in another one.</summary>
    public Dictionary MakeCandidateData()
    {
        // The keys and value forms here feed the hash, so renaming a key, dropping the empty nonce
        // or changing the timestamp text gives existing blocks different hashes. These long names
        // are separate from the short keys of BlockMarshaler.
        var data = Dictionary.Empty
            .Add("index", Index)
            .Add("timestamp", Common.Timestamp.ToText(Timestamp))
            .Add("nonce", Array.Empty<byte>());
        // Version 0 and null values add no key, so their absence is itself part of what is hashed.
        data = ProtocolVersion != 0 ? data.Add("protocol_version", ProtocolVersion) : data;
        data = PreviousHash is { } previousHash ? data.Add("previous_hash", previousHash.ByteArray) : data;
        data = TxHash is { } txHash ? data.Add("transaction_fingerprint", txHash.ByteArray) : data;
        // The commit enters as its own digest, not with its votes, which keeps the data small
        // while still binding them.
        data = LastCommit is { } lastCommit ? data.Add("last_commit", lastCommit.ToHash().ByteArray) : data;
        data = EvidenceHash is { } evidenceHash ? data.Add("evidence_hash", evidenceHash.ByteArray) : data;
        // Signed versions name the proposer by key and versions 0 and 1 by address, never by both.
        return PublicKey is { } publicKey
            ? data.Add("public_key", publicKey.ToImmutableArray(true))
            : data.Add("reward_beneficiary", Miner.Encoded);
    }

    /// <summary>
    /// BlockContent.Propose uses this to create the next stage. The state root hash and the
    /// signature are not part of it, as neither is known yet.
    /// </summary>
    public HashDigest<SHA256> DerivePreEvaluationHash() => HashDigest<SHA256>.DeriveFrom(Codec.Encode(MakeCandidateData()));

    private static void CheckKey(int protocolVersion, Address miner, PublicKey? publicKey)
    {
        // Versions 0 and 1 must have no key, and their miner address is then accepted as given.
        if (protocolVersion < SignatureProtocolVersion)
        {
            if (publicKey is not null)
            {
                throw new InvalidBlockPublicKeyException("Argument publicKey should be null for protocolVersion < 2.", publicKey);
            }

            return;
        }

        if (publicKey is null)
        {
            throw new InvalidBlockPublicKeyException("Argument publicKey cannot be null for protocolVersion >= 2.");
        }

        // Ties the two together, which is what lets the stored and hashed forms leave out the
        // miner when a key is present.
        if (miner != publicKey.Address)
        {
            throw new InvalidBlockPublicKeyException(
                "Argument miner should match the derived address of publicKey for protocolVersion >= 2.", publicKey);
        }
    }
}
