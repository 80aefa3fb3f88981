/*
 * Joins an invoice and signing metadata into the object that gets signed, and forwards each
 * property to the half that owns it. Signing and verifying both go through CreateMessage, which
 * encodes the current content by way of TxMarshaler, so the two sides work on the same bytes for
 * the same content.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;

/// <summary>Everything that a signature covers.</summary>
public sealed class UnsignedTx(TxInvoice invoice, TxSigningMetadata signingMetadata) : IUnsignedTx
{
    /// <summary>
    /// Halves that already have the concrete types are shared, which holds up because they have no
    /// setters; others are copied and checked by their constructors.
    /// </summary>
    public UnsignedTx(ITxInvoice invoice, ITxSigningMetadata signingMetadata)
        : this(
            invoice as TxInvoice ?? new TxInvoice(invoice),
            signingMetadata as TxSigningMetadata ?? new TxSigningMetadata(signingMetadata))
    {
    }

    /// <summary>
    /// The argument serves as both halves. It is neither a TxInvoice nor a TxSigningMetadata, so
    /// both are built anew.
    /// </summary>
    public UnsignedTx(IUnsignedTx unsignedTx)
        : this(unsignedTx, unsignedTx)
    {
    }

    public IImmutableSet<Address> UpdatedAddresses => invoice.UpdatedAddresses;

    public DateTimeOffset Timestamp => invoice.Timestamp;

    public BlockHash? GenesisHash => invoice.GenesisHash;

    public TxActionList Actions => invoice.Actions;

    public FungibleAssetValue? MaxGasPrice => invoice.MaxGasPrice;

    public long? GasLimit => invoice.GasLimit;

    public long Nonce => signingMetadata.Nonce;

    public Address Signer => signingMetadata.Signer;

    public PublicKey PublicKey => signingMetadata.PublicKey;

    /// <summary>The bytes that are signed: always written anew, never the bytes that came in.</summary>
    public byte[] CreateMessage() => TxMarshaler.SerializeUnsignedTx(this);

    /// <summary>
    /// The key is compared first, because a signature from another key could not be verified
    /// against PublicKey.
    /// </summary>
    public byte[] CreateSignature(PrivateKey privateKey) => privateKey.PublicKey.Equals(PublicKey)
        ? privateKey.Sign(CreateMessage())
        : throw new ArgumentException("The given private key does not correspond to the public key.", nameof(privateKey));

    public bool VerifySignature(IReadOnlyList<byte> signature) => PublicKey.Verify(CreateMessage(), signature);

    /// <summary>
    /// Compares the invoice half alone; the next overload does the same for the signing half.
    /// </summary>
    public bool Equals(ITxInvoice? other) => invoice.Equals(other);

    public bool Equals(ITxSigningMetadata? other) => signingMetadata.Equals(other);

    public bool Equals(IUnsignedTx? other) => invoice.Equals(other) && signingMetadata.Equals(other);

    /// <summary>
    /// The static type of the cast picks the overload that compares both halves; a cast to
    /// ITxInvoice would compare only one.
    /// </summary>
    public override bool Equals(object? obj) => Equals(obj as IUnsignedTx);

    public override int GetHashCode() => (invoice, signingMetadata).GetHashCode();

    public override string ToString() =>
        TxText.Describe(nameof(TxInvoice), TxText.InvoiceLines(this, ';').Concat(TxText.SigningLines(this)));
}
