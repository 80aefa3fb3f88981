/*
 * Holds the part of a transaction that its author chooses before a signer is involved: actions,
 * touched addresses, time, chain and gas terms. The other constructors chain to the first one, so
 * its checks hold for defaults and for copies of another ITxInvoice alike. The properties have no
 * setters, which lets UnsignedTx keep an instance without copying it.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;

public sealed class TxInvoice : ITxInvoice
{
    public TxInvoice(
        BlockHash? genesisHash,
        IImmutableSet<Address> updatedAddresses,
        DateTimeOffset timestamp,
        TxActionList actions,
        FungibleAssetValue? maxGasPrice,
        long? gasLimit)
    {
        ArgumentNullException.ThrowIfNull(updatedAddresses);
        // Gas terms come as a pair: a price without a limit, or a limit without a price, is
        // refused.
        if (maxGasPrice is null != gasLimit is null)
        {
            throw new ArgumentException(
                $"Either {nameof(maxGasPrice)} (null: {maxGasPrice is null}) and {nameof(gasLimit)} (null: {gasLimit is null}) " +
                "must be both null or both non-null.");
        }

        // Comparisons with null yield false, so a pair of nulls passes, and so does zero; a limit
        // of -1 throws.
        if (gasLimit < 0 || maxGasPrice?.Sign < 0)
        {
            throw new ArgumentException(
                $"Both {nameof(maxGasPrice)} ({maxGasPrice}) and {nameof(gasLimit)} ({gasLimit}) must be non-negative.");
        }

        ArgumentNullException.ThrowIfNull(actions);
        GenesisHash = genesisHash;
        // An AddressSet is kept as it is; any other set is copied into one, so the property holds
        // an AddressSet whatever the caller passed.
        UpdatedAddresses = updatedAddresses as AddressSet ?? new AddressSet(updatedAddresses);
        Timestamp = timestamp;
        Actions = actions;
        MaxGasPrice = maxGasPrice;
        GasLimit = gasLimit;
    }

    public TxInvoice(
        BlockHash? genesisHash = null,
        DateTimeOffset? timestamp = null,
        TxActionList? actions = null,
        FungibleAssetValue? maxGasPrice = null,
        long? gasLimit = null)
        : this(genesisHash, AddressSet.Empty, timestamp ?? Clock.UtcNow, actions ?? TxActionList.Empty, maxGasPrice, gasLimit)
    {
    }

    public TxInvoice(ITxInvoice invoice)
        : this(invoice.GenesisHash, invoice.UpdatedAddresses, invoice.Timestamp, invoice.Actions, invoice.MaxGasPrice, invoice.GasLimit)
    {
    }

    public BlockHash? GenesisHash { get; }

    public IImmutableSet<Address> UpdatedAddresses { get; }

    public DateTimeOffset Timestamp { get; }

    public TxActionList Actions { get; }

    public FungibleAssetValue? MaxGasPrice { get; }

    public long? GasLimit { get; }

    /// <summary>
    /// Compares by content with any implementation of the interface. Addresses are compared as
    /// sets, whatever their order, and timestamps as instants, so 12:00 at +00:00 equals 14:00 at
    /// +02:00.
    /// </summary>
    public bool Equals(ITxInvoice? other) => other is not null
        && GenesisHash == other.GenesisHash
        && other.UpdatedAddresses.SetEquals(UpdatedAddresses)
        && Timestamp == other.Timestamp
        && Actions.Equals(other.Actions)
        && Nullable.Equals(MaxGasPrice, other.MaxGasPrice)
        && GasLimit == other.GasLimit;

    public override bool Equals(object? obj) => Equals(obj as ITxInvoice);

    public override int GetHashCode() =>
        (GenesisHash, UpdatedAddresses, Timestamp, Actions, MaxGasPrice, GasLimit).GetHashCode();

    public override string ToString() => TxText.Describe(nameof(TxInvoice), TxText.InvoiceLines(this));
}
