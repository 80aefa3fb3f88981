/*
 * Gives reasons for refusing a block their own exception types under InvalidBlockException, so a
 * handler can catch one cause or the whole family. The transaction count types go through
 * BlockPolicyViolationException, which separates network policy from other refusals. Several types
 * keep the offending values as properties or add them to the message, and three hash mismatch
 * types also compare by value.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;

/// <summary>A block is refused.</summary>
public class InvalidBlockException(string message) : Exception(message);

/// <summary>The block may be sound, but this network does not take it.</summary>
public class BlockPolicyViolationException(string message) : InvalidBlockException(message);

public class InvalidBlockTxCountException(string message, int txCount) : BlockPolicyViolationException(message)
{
    public int TxCount { get; } = txCount;
}

public class InvalidBlockTxCountPerSignerException(string message, Address signer, int txCount) : BlockPolicyViolationException(message)
{
    public Address Signer { get; } = signer;

    public int TxCount { get; } = txCount;
}

/// <summary>
/// Derives straight from InvalidBlockException, so a handler for policy violations does not catch a
/// size refusal.
/// </summary>
public class InvalidBlockBytesLengthException(string message, long bytesLength) : InvalidBlockException(message)
{
    public long BytesLength { get; } = bytesLength;
}

public class InvalidBlockCommitException(string message) : InvalidBlockException(message);

public class InvalidBlockHashException(string message) : InvalidBlockException(message);

public class InvalidBlockIndexException(string message) : InvalidBlockException(message);

public class InvalidBlockLastCommitException(string message) : InvalidBlockException(message);

public class InvalidBlockPreviousHashException(string message) : InvalidBlockException(message);

public class InvalidBlockTimestampException(string message) : InvalidBlockException(message);

public class InvalidBlockProtocolVersionException(string message, int actualProtocolVersion) : InvalidBlockException(message)
{
    public int ActualProtocolVersion { get; } = actualProtocolVersion;
}

/// <summary>
/// The key is appended to the message when given, and a null key leaves the message as passed.
/// </summary>
public class InvalidBlockPublicKeyException(string message, PublicKey? invalidPublicKey = null)
    : InvalidBlockException(invalidPublicKey is null ? message : $"{message}\nInvalid public key: {invalidPublicKey}")
{
    public PublicKey? InvalidPublicKey { get; } = invalidPublicKey;
}

/// <summary>
/// Builds the message from the text, then the key, then the signature in hex, skipping either of
/// the last two when it is null. An empty signature that is not null still adds its label.
/// </summary>
public class InvalidBlockSignatureException(string message, PublicKey? publicKey, ImmutableArray<byte>? invalidSignature)
    : InvalidBlockException(message +
        (publicKey is null ? string.Empty : $"\nPublic key: {publicKey}") +
        (invalidSignature is { } signature ? $"\nInvalid signature: {ByteUtil.Hex(signature)}" : string.Empty))
{
    public PublicKey? PublicKey { get; } = publicKey;

    public ImmutableArray<byte>? InvalidSignature { get; } = invalidSignature;
}

/// <summary>
/// Both hashes go into the message, and a null one prints as nothing after its label.
/// </summary>
public class InvalidBlockTxHashException(string message, HashDigest<SHA256>? blockTxHash, HashDigest<SHA256>? calculatedTxHash)
    : InvalidBlockException(
        $"{message}\nIn block header: {blockTxHash}\nCalculated: {calculatedTxHash}"), IEquatable<InvalidBlockTxHashException>
{
    public HashDigest<SHA256>? BlockTxHash { get; } = blockTxHash;

    public HashDigest<SHA256>? CalculatedTxHash { get; } = calculatedTxHash;

    /// <summary>
    /// Compares the two hashes and leaves Message out, so the same mismatch reported in different
    /// words counts as equal.
    /// </summary>
    public bool Equals(InvalidBlockTxHashException? other) =>
        other is not null && BlockTxHash == other.BlockTxHash && CalculatedTxHash == other.CalculatedTxHash;

    public override bool Equals(object? obj) => Equals(obj as InvalidBlockTxHashException);

    public override int GetHashCode() => (BlockTxHash, CalculatedTxHash).GetHashCode();
}

public class InvalidBlockEvidenceHashException(
    string message, HashDigest<SHA256>? blockEvidenceHash, HashDigest<SHA256>? calculatedEvidenceHash)
    : InvalidBlockException($"{message}\nIn block header: {blockEvidenceHash}\nCalculated: {calculatedEvidenceHash}"),
        IEquatable<InvalidBlockEvidenceHashException>
{
    public HashDigest<SHA256>? BlockEvidenceHash { get; } = blockEvidenceHash;

    public HashDigest<SHA256>? CalculatedEvidenceHash { get; } = calculatedEvidenceHash;

    /// <summary>
    /// As with the transaction hash, two null hashes on the same side match and the message text
    /// does not count.
    /// </summary>
    public bool Equals(InvalidBlockEvidenceHashException? other) => other is not null
        && BlockEvidenceHash == other.BlockEvidenceHash
        && CalculatedEvidenceHash == other.CalculatedEvidenceHash;

    public override bool Equals(object? obj) => Equals(obj as InvalidBlockEvidenceHashException);

    public override int GetHashCode() => (BlockEvidenceHash, CalculatedEvidenceHash).GetHashCode();
}

/// <summary>
/// Takes the actual hash first and the expected one second, both of the same type, so a swap
/// compiles and reverses the report.
/// </summary>
public class InvalidBlockPreEvaluationHashException(
    string message, ImmutableArray<byte> actualPreEvaluationHash, ImmutableArray<byte> expectedPreEvaluationHash)
    : InvalidBlockException(message), IEquatable<InvalidBlockPreEvaluationHashException>
{
    public ImmutableArray<byte> ActualPreEvaluationHash { get; } = actualPreEvaluationHash;

    public ImmutableArray<byte> ExpectedPreEvaluationHash { get; } = expectedPreEvaluationHash;

    /// <summary>
    /// Compares the arrays by content, because ImmutableArray equality looks at the underlying
    /// array reference. Message counts here too.
    /// </summary>
    public bool Equals(InvalidBlockPreEvaluationHashException? other) => other is not null
        && Message == other.Message
        && ActualPreEvaluationHash.SequenceEqual(other.ActualPreEvaluationHash)
        && ExpectedPreEvaluationHash.SequenceEqual(other.ExpectedPreEvaluationHash);

    public override bool Equals(object? obj) => Equals(obj as InvalidBlockPreEvaluationHashException);

    /// <summary>
    /// Equal exceptions have equal messages, so the message alone keeps the contract with Equals.
    /// ImmutableArray hash codes follow the array reference and would break it.
    /// </summary>
    public override int GetHashCode() => Message.GetHashCode(StringComparison.Ordinal);
}

/// <summary>
/// Expected comes before actual here, the reverse of InvalidBlockPreEvaluationHashException, and a
/// swap of the two would compile.
/// </summary>
public class InvalidBlockStateRootHashException(
    string message, HashDigest<SHA256> expectedStateRootHash, HashDigest<SHA256> actualStateRootHash) : InvalidBlockException(message)
{
    public HashDigest<SHA256> ActualStateRootHash { get; } = actualStateRootHash;

    public HashDigest<SHA256> ExpectedStateRootHash { get; } = expectedStateRootHash;
}

public class InvalidGenesisBlockException(string message, BlockHash networkExpected, BlockHash stored) : InvalidBlockException(message)
{
    public BlockHash NetworkExpected { get; } = networkExpected;

    public BlockHash Stored { get; } = stored;
}
