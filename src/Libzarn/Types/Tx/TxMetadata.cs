/*
 * Keeps a transaction's signer, nonce, chain, addresses and time in a changeable object, without
 * its actions, gas terms or signature. It can start from a bare public key, from a transaction or
 * from a Tagvex dictionary, and ToTagvex writes it back out. Its keys have the same bytes as those
 * of TxMarshaler, so the two must stay in step for entries to be readable by both.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>The older record of a transaction's signer side.</summary>
public class TxMetadata
{
    private static readonly Binary NonceKey = new("n"u8.ToArray());
    private static readonly Binary SignerKey = new("s"u8.ToArray());
    private static readonly Binary GenesisHashKey = new("g"u8.ToArray());
    private static readonly Binary UpdatedAddressesKey = new("u"u8.ToArray());
    private static readonly Binary PublicKeyKey = new("p"u8.ToArray());
    private static readonly Binary TimestampKey = new("t"u8.ToArray());

    /// <summary>
    /// Leaves the rest at its initial values: nonce 0, no addresses, no genesis hash and the
    /// current time. The other constructors chain here and then overwrite them.
    /// </summary>
    public TxMetadata(PublicKey publicKey) => PublicKey = publicKey;

    public TxMetadata(ITransaction transaction)
        : this(transaction.PublicKey)
    {
        Nonce = transaction.Nonce;
        GenesisHash = transaction.GenesisHash;
        UpdatedAddresses = transaction.UpdatedAddresses;
        Timestamp = transaction.Timestamp;
    }

    /// <summary>
    /// The signer entry is not read, because Signer is derived from the public key.
    /// </summary>
    public TxMetadata(Dictionary dictionary)
        : this(new PublicKey(((Binary)dictionary[PublicKeyKey]).ByteArray))
    {
        Nonce = (Integer)dictionary[NonceKey];
        GenesisHash = dictionary.TryGetValue(GenesisHashKey, out var genesisHash) ? new BlockHash(genesisHash) : null;
        // Addresses that occur twice in the list collapse into one.
        UpdatedAddresses = ((List)dictionary[UpdatedAddressesKey]).Select(address => new Address(address)).ToImmutableHashSet();
        // The Timestamp property hides the type of the same name inside this class, hence the
        // Common prefix.
        Timestamp = Common.Timestamp.Parse((Text)dictionary[TimestampKey]);
    }

    public long Nonce { get; set; }

    public Address Signer => PublicKey.Address;

    public IImmutableSet<Address> UpdatedAddresses { get; set; } = ImmutableHashSet<Address>.Empty;

    public DateTimeOffset Timestamp { get; set; } = Clock.UtcNow;

    public PublicKey PublicKey { get; }

    public BlockHash? GenesisHash { get; set; }

    public Dictionary ToTagvex()
    {
        var dictionary = Dictionary.Empty
            .Add(NonceKey, Nonce)
            .Add(SignerKey, Signer.Encoded)
            .Add(UpdatedAddressesKey, new List(UpdatedAddresses.Select(address => address.Encoded)))
            .Add(PublicKeyKey, PublicKey.ToImmutableArray(false))
            .Add(TimestampKey, Common.Timestamp.ToText(Timestamp.ToUniversalTime()));
        // A null genesis hash leaves the key out, which the dictionary constructor reads back as
        // null.
        return GenesisHash is { } genesisHash ? dictionary.Add(GenesisHashKey, genesisHash.Encoded) : dictionary;
    }

    public override string ToString() => TxText.Describe(nameof(TxMetadata), [
        $"Nonce = {Nonce},",
        $"Signer = {Signer},",
        $"{TxText.Addresses(UpdatedAddresses)};",
        $"PublicKey = {PublicKey},",
        $"Timestamp = {Common.Timestamp.ToText(Timestamp.ToUniversalTime())},",
        $"GenesisHash = {GenesisHash?.ToString() ?? "(null)"},",
    ]);
}
