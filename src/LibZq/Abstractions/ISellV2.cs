/*
 * Describes an item put up for sale: seller, tradable id, count, price and subtype.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public interface ISellV2
{
    Address SellerAvatarAddress { get; }

    Guid TradableId { get; }

    int Count { get; }

    FungibleAssetValue Price { get; }

    string ItemSubType { get; }

    /// <summary>
    /// An implementer that has no order id need not declare this member; readers then get null.
    /// </summary>
    Guid? OrderId => null;
}
