/*
 * Pairs the public key of a transaction's signer with a nonce that is never negative, and derives
 * the signer's address from the key so that the two cannot disagree.
 */
namespace Libzarn.Types.Tx;

using Libzarn.Crypto;

public sealed class TxSigningMetadata : ITxSigningMetadata
{
    public TxSigningMetadata(PublicKey publicKey, long nonce)
    {
        // Zero is a valid nonce; -1 throws.
        if (nonce < 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(nonce), $"The nonce must be greater than or equal to 0, but {nonce} was given.");
        }

        PublicKey = publicKey;
        Nonce = nonce;
    }

    public TxSigningMetadata(ITxSigningMetadata metadata)
        : this(metadata.PublicKey, metadata.Nonce)
    {
    }

    public PublicKey PublicKey { get; }

    public long Nonce { get; }

    public Address Signer => PublicKey.Address;

    /// <summary>
    /// Signer is not compared, since here it follows from the key.
    /// </summary>
    public bool Equals(ITxSigningMetadata? other) => other is not null && PublicKey.Equals(other.PublicKey) && Nonce == other.Nonce;

    public override bool Equals(object? obj) => Equals(obj as ITxSigningMetadata);

    public override int GetHashCode() => (PublicKey, Nonce).GetHashCode();

    public override string ToString() => TxText.Describe("TxMetadata", TxText.SigningLines(this));
}
