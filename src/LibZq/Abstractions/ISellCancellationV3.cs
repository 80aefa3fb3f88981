/*
 * Identifies a cancelled sale by order, tradable item, seller and subtype.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface ISellCancellationV3
{
    Guid OrderId { get; }

    Guid TradableId { get; }

    Address SellerAvatarAddress { get; }

    string ItemSubType { get; }
}
