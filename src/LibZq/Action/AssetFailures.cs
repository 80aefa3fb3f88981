/*
 * Defines the exceptions for refused balance, supply, minting and transfer operations, and keeps
 * the addresses or the currency involved as typed values. Apart from
 * InvalidTransferMinterException, each type implements IFailureMembers: Members turns its values
 * into name and value pairs, and the constructor that takes a dictionary reads them back under the
 * same names. Both sides take the names from nameof, so renaming a property also changes the key
 * that existing records are read by. An instance made from a message alone leaves its typed values
 * at their defaults.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

// Each can be rebuilt from the members that its record holds.

public class BalanceDoesNotExistsException : Exception, IFailureMembers
{
    public BalanceDoesNotExistsException(string message) : base(message)
    {
    }

    public BalanceDoesNotExistsException(Address address, Currency currency) => (Address, Currency) = (address, currency);

    /// <summary>
    /// The message comes out of the same dictionary through MessageOf, although Members lists just
    /// the address and the currency.
    /// </summary>
    public BalanceDoesNotExistsException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf())
    {
        Address = members.Get<Address>(nameof(Address));
        Currency = members.Get<Currency>(nameof(Currency));
    }

    public Address Address { get; }

    public Currency Currency { get; }

    /// <summary>
    /// Names and value types have to fit what the dictionary constructor asks Get for, so a pair
    /// added here needs its counterpart there.
    /// </summary>
    public IEnumerable<KeyValuePair<string, object?>> Members => [new(nameof(Address), Address), new(nameof(Currency), Currency)];
}

public class TotalSupplyDoesNotExistException : Exception, IFailureMembers
{
    public TotalSupplyDoesNotExistException(string message) : base(message)
    {
    }

    public TotalSupplyDoesNotExistException(Currency currency) => Currency = currency;

    public TotalSupplyDoesNotExistException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf()) =>
        Currency = members.Get<Currency>(nameof(Currency));

    public Currency Currency { get; }

    public IEnumerable<KeyValuePair<string, object?>> Members => [new(nameof(Currency), Currency)];
}

public class InvalidMinterException : Exception, IFailureMembers
{
    /// <summary>
    /// Private, yet its name, underscore included, is the key in Members; after a rename, older
    /// records would yield the default address.
    /// </summary>
    private readonly Address _signer;

    public InvalidMinterException()
    {
    }

    public InvalidMinterException(string message) : base(message)
    {
    }

    public InvalidMinterException(Address signer) => _signer = signer;

    /// <summary>
    /// A missing key, or a value that is not a byte array, gives the default address instead of an
    /// exception.
    /// </summary>
    public InvalidMinterException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf()) =>
        _signer = members.TryGetValue(nameof(_signer), out var bytes) && bytes is byte[] signer ? new Address(signer) : default;

    /// <summary>
    /// Holds the signer as raw bytes, because the dictionary constructor accepts nothing but a byte
    /// array under this key.
    /// </summary>
    public IEnumerable<KeyValuePair<string, object?>> Members => [new(nameof(_signer), _signer.ToByteArray())];
}

public class InvalidTransferMinterException : Exception
{
    public InvalidTransferMinterException(string message) : base(message)
    {
    }

    /// <summary>
    /// Copies the minters into an immutable set, so duplicates collapse and later changes to the
    /// caller's collection do not show here.
    /// </summary>
    public InvalidTransferMinterException(IEnumerable<Address> minters, Address sender, Address recipient) =>
        (Minters, Sender, Recipient) = (minters.ToImmutableHashSet(), sender, recipient);

    /// <summary>
    /// Null when the exception was made from a message alone, so check it before listing the
    /// minters.
    /// </summary>
    public IImmutableSet<Address>? Minters { get; }

    public Address Sender { get; }

    public Address Recipient { get; }
}

public class InvalidTransferRecipientException : Exception, IFailureMembers
{
    public InvalidTransferRecipientException(string message) : base(message)
    {
    }

    public InvalidTransferRecipientException(Address sender, Address recipient) => (Sender, Recipient) = (sender, recipient);

    public InvalidTransferRecipientException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf())
    {
        Sender = members.Get<Address>(nameof(Sender));
        Recipient = members.Get<Address>(nameof(Recipient));
    }

    public Address Sender { get; }

    public Address Recipient { get; }

    public IEnumerable<KeyValuePair<string, object?>> Members => [new(nameof(Sender), Sender), new(nameof(Recipient), Recipient)];
}

public class InvalidTransferSignerException : Exception, IFailureMembers
{
    public InvalidTransferSignerException(string message) : base(message)
    {
    }

    public InvalidTransferSignerException(Address txSigner, Address sender, Address recipient) =>
        (TxSigner, Sender, Recipient) = (txSigner, sender, recipient);

    public InvalidTransferSignerException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf())
    {
        TxSigner = members.Get<Address>(nameof(TxSigner));
        Sender = members.Get<Address>(nameof(Sender));
        Recipient = members.Get<Address>(nameof(Recipient));
    }

    public Address TxSigner { get; }

    public Address Sender { get; }

    public Address Recipient { get; }

    public IEnumerable<KeyValuePair<string, object?>> Members =>
        [new(nameof(TxSigner), TxSigner), new(nameof(Sender), Sender), new(nameof(Recipient), Recipient)];
}
