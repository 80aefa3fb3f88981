/*
 * Formats chain values on top of BinFormatter, each as its raw bytes or, for currencies and
 * amounts, as the codec's encoding of the serialized value. They differ in what nil means: a
 * default value, null or an error. Both directions of a type must agree on that.
 */
namespace Velmora.Formatters;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex;
using Velmora.Model.State;

/// <summary>The zero address is written as nil.</summary>
public sealed class AddressFormatter : BinFormatter<Address>
{
    protected override byte[]? BytesOf(Address value) => value == default ? null : value.ToByteArray();

    protected override Address FromBytes(byte[] bytes) => new(bytes);

    protected override Address FromNil() => default;
}

/// <summary>
/// The default currency goes as nil and comes back as default, without passing through Serialize or
/// the codec.
/// </summary>
public sealed class CurrencyFormatter : BinFormatter<Currency>
{
    protected override byte[]? BytesOf(Currency value) => value == default ? null : new Codec().Encode(value.Serialize());

    protected override Currency FromBytes(byte[] bytes) => new(new Codec().Decode(bytes));

    protected override Currency FromNil() => default;
}

/// <summary>
/// An amount is never written as nil, so reading one is an error.
/// </summary>
public sealed class FungibleAssetValueFormatter : BinFormatter<FungibleAssetValue>
{
    protected override byte[] BytesOf(FungibleAssetValue value) => new Codec().Encode(value.Serialize());

    protected override FungibleAssetValue FromBytes(byte[] bytes) => new Codec().Decode(bytes).ToFungibleAssetValue();

    protected override FungibleAssetValue FromNil() =>
        throw new InvalidOperationException("ReadBytes from serialized FungibleAssetValue is null.");
}

/// <summary>
/// A default digest is written as its bytes, not as nil as for addresses; on reading, nil meets the
/// base class's exception.
/// </summary>
public sealed class HashDigestFormatter : BinFormatter<HashDigest<SHA256>>
{
    protected override byte[] BytesOf(HashDigest<SHA256> value) => value.ToByteArray();

    protected override HashDigest<SHA256> FromBytes(byte[] bytes) => new(bytes);
}

/// <summary>
/// Null and nil stand for each other, so a missing id survives the round trip.
/// </summary>
public sealed class TxIdFormatter : BinFormatter<TxId?>
{
    protected override byte[]? BytesOf(TxId? value) => value?.ToByteArray();

    protected override TxId? FromBytes(byte[] bytes) => new TxId(bytes);

    protected override TxId? FromNil() => null;
}

/// <summary>
/// Written from Format(true), and nil is refused on reading.
/// </summary>
public sealed class PublicKeyFormatter : BinFormatter<PublicKey>
{
    protected override byte[] BytesOf(PublicKey value) => value.Format(true);

    protected override PublicKey FromBytes(byte[] bytes) => new(bytes);

    protected override PublicKey FromNil() => throw new InvalidOperationException("ReadBytes from serialized PublicKey is null.");
}
