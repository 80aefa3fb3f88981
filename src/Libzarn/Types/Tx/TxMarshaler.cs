/*
 * Turns transactions into Tagvex dictionaries and bytes, and back. Marshaling works in layers: the
 * invoice and the signing metadata merge into the unsigned form, and the signature is added on
 * top, so the signed bytes never contain it. Reading takes the same single dictionary and lets
 * each layer pick out its own keys. The constructors of the built objects then check the values,
 * so bad gas terms or a negative nonce fail there.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>The forms of transactions that are signed, hashed, stored and sent.</summary>
public static class TxMarshaler
{
    /// <summary>
    /// The one-byte keys are part of the signed bytes, so changing one changes what signatures are
    /// checked against. Case matters: a small s is the signer and a capital S the signature.
    /// </summary>
    private static readonly Binary UpdatedAddressesKey = new("u"u8.ToArray());
    private static readonly Binary TimestampKey = new("t"u8.ToArray());
    private static readonly Binary GenesisHashKey = new("g"u8.ToArray());
    private static readonly Binary MaxGasPriceKey = new("m"u8.ToArray());
    private static readonly Binary GasLimitKey = new("l"u8.ToArray());
    private static readonly Binary NonceKey = new("n"u8.ToArray());
    private static readonly Binary SignerKey = new("s"u8.ToArray());
    private static readonly Binary PublicKeyKey = new("p"u8.ToArray());
    private static readonly Binary SignatureKey = new("S"u8.ToArray());
    private static readonly Binary ActionsKey = new("a"u8.ToArray());

    private static readonly Codec Codec = new();

    public static Dictionary MarshalTxInvoice(this ITxInvoice invoice)
    {
        // Converting to UTC first makes equal instants with different offsets yield the same text
        // and so the same signed bytes. The addresses are listed in the order in which the set
        // enumerates them, so that order is signed too.
        var dictionary = Dictionary.Empty
            .Add(ActionsKey, invoice.Actions.Encoded)
            .Add(UpdatedAddressesKey, new List(invoice.UpdatedAddresses.Select(address => address.Encoded)))
            .Add(TimestampKey, Timestamp.ToText(invoice.Timestamp.ToUniversalTime()));
        // Optional fields are left out when null instead of being written as a Tagvex null; the
        // reading side takes a missing key as null.
        dictionary = invoice.GenesisHash is { } genesisHash ? dictionary.Add(GenesisHashKey, genesisHash.Encoded) : dictionary;
        dictionary = invoice.MaxGasPrice is { } maxGasPrice ? dictionary.Add(MaxGasPriceKey, maxGasPrice.Serialize()) : dictionary;
        return invoice.GasLimit is { } gasLimit ? dictionary.Add(GasLimitKey, gasLimit) : dictionary;
    }

    public static Dictionary MarshalTxSigningMetadata(this ITxSigningMetadata metadata) => Dictionary.Empty
        .Add(NonceKey, metadata.Nonce)
        .Add(SignerKey, metadata.Signer.Encoded)
        .Add(PublicKeyKey, metadata.PublicKey.ToImmutableArray(false));

    /// <summary>
    /// The two halves share no key, so the merge has nothing to overwrite.
    /// </summary>
    public static Dictionary MarshalUnsignedTx(this IUnsignedTx unsignedTx) =>
        unsignedTx.MarshalTxInvoice().AddRange(unsignedTx.MarshalTxSigningMetadata());

    public static Dictionary MarshalTransaction(this Transaction transaction) =>
        transaction.MarshalUnsignedTx().Add(SignatureKey, transaction.Signature);

    /// <summary>
    /// UnsignedTx.CreateMessage signs and verifies exactly these bytes, so a change in any
    /// marshaling step above reaches every signature.
    /// </summary>
    public static byte[] SerializeUnsignedTx(this IUnsignedTx unsignedTx) => Codec.Encode(unsignedTx.MarshalUnsignedTx());

    /// <summary>
    /// Addresses and timestamp are read as required entries, while the rest may be missing; missing
    /// actions become an empty list. A dictionary with a gas price but no gas limit fails in the
    /// TxInvoice constructor.
    /// </summary>
    public static TxInvoice UnmarshalTxInvoice(Dictionary dictionary) => new(
        dictionary.TryGetValue(GenesisHashKey, out var genesisHash) ? new BlockHash(genesisHash) : null,
        new AddressSet(((List)dictionary[UpdatedAddressesKey]).Select(address => new Address(address))),
        Timestamp.Parse((Text)dictionary[TimestampKey]),
        dictionary.TryGetValue(ActionsKey, out var actions) ? new TxActionList(actions) : TxActionList.Empty,
        dictionary.TryGetValue(MaxGasPriceKey, out var maxGasPrice) ? new FungibleAssetValue(maxGasPrice) : null,
        dictionary.TryGetValue(GasLimitKey, out var gasLimit) ? (long)(Integer)gasLimit : null);

    /// <summary>The signer is whoever holds the key; what the dictionary says of him is not read.</summary>
    public static TxSigningMetadata UnmarshalTxSigningMetadata(Dictionary dictionary) =>
        new(new PublicKey(((Binary)dictionary[PublicKeyKey]).ByteArray), (Integer)dictionary[NonceKey]);

    public static UnsignedTx UnmarshalUnsignedTx(Dictionary dictionary) =>
        new(UnmarshalTxInvoice(dictionary), UnmarshalTxSigningMetadata(dictionary));

    /// <summary>
    /// Null covers both a missing signature and an entry that is not a binary; each caller decides
    /// what that means.
    /// </summary>
    public static ImmutableArray<byte>? UnmarshalTransactionSignature(Dictionary dictionary) =>
        dictionary.TryGetValue(SignatureKey, out var signature) && signature is Binary binary ? binary.ByteArray : null;

    public static Transaction UnmarshalTransaction(Dictionary dictionary)
    {
        // With no signature there is nothing to verify, so this stops before the rest of the
        // dictionary is read.
        var signature = UnmarshalTransactionSignature(dictionary) ?? throw new DecodingException("Transaction signature is missing.");
        return UnmarshalUnsignedTx(dictionary).Verify(signature);
    }

    /// <summary>
    /// A missing signature becomes an empty one here instead of an error.
    /// </summary>
    public static Transaction UnmarshalTransactionWithoutVerification(Dictionary dictionary) =>
        UnmarshalUnsignedTx(dictionary).CombineWithoutVerification(UnmarshalTransactionSignature(dictionary) ?? []);

    public static IUnsignedTx DeserializeUnsignedTx(byte[] bytes) => UnmarshalUnsignedTx(DecodeDictionary(bytes));

    public static IUnsignedTx DeserializeUnsignedTx(ImmutableArray<byte> bytes) => DeserializeUnsignedTx(bytes.ToArray());

    public static Transaction DeserializeTransactionWithoutVerification(byte[] bytes) =>
        UnmarshalTransactionWithoutVerification(DecodeDictionary(bytes));

    public static Transaction DeserializeTransactionWithoutVerification(ImmutableArray<byte> bytes) =>
        DeserializeTransactionWithoutVerification(bytes.ToArray());

    /// <summary>
    /// The codec accepts any single value at the top level, so a list or an integer, though well
    /// encoded, has to be turned away here.
    /// </summary>
    private static Dictionary DecodeDictionary(byte[] bytes) => Codec.Decode(bytes) switch
    {
        Dictionary dictionary => dictionary,
        var value => throw new DecodingException($"Expected a {typeof(Dictionary).FullName}, but {value.GetType().Name} given."),
    };
}
