/*
 * Describes transfers from one sender to several recipients, sharing one memo.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public interface ITransferAssetsV1
{
    Address Sender { get; }

    List<(Address Recipient, FungibleAssetValue Amount)> Recipients { get; }

    string? Memo { get; }
}
