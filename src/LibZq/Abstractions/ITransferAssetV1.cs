/*
 * Describes one transfer between two addresses; the amount bears its own currency.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public interface ITransferAssetV1
{
    Address Sender { get; }

    Address Recipient { get; }

    FungibleAssetValue Amount { get; }

    string? Memo { get; }
}
