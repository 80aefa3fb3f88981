/*
 * Records who sold and who bought a product, the price and the block of the purchase, as five
 * values in fixed positions. The reading constructor passes them to the primary one, and the
 * properties have no setters, so a receipt does not change once made.
 */
namespace Velmora.Model.Market;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>What stays of a listing that was bought.</summary>
public class ProductReceipt(
    Guid productId,
    Address sellerAvatarAddress,
    Address buyerAvatarAddress,
    FungibleAssetValue price,
    long purchasedBlockIndex) : IState
{
    public ProductReceipt(List serialized)
        : this(
            serialized[0].ToGuid(),
            serialized[1].ToAddress(),
            serialized[2].ToAddress(),
            serialized[3].ToFungibleAssetValue(),
            serialized[4].ToLong())
    {
    }

    public Guid ProductId { get; } = productId;

    public Address SellerAvatarAddress { get; } = sellerAvatarAddress;

    public Address BuyerAvatarAddress { get; } = buyerAvatarAddress;

    public FungibleAssetValue Price { get; } = price;

    public long PurchasedBlockIndex { get; } = purchasedBlockIndex;

    /// <summary>
    /// Derived in two steps, from the product's address and then from the class name, so it differs
    /// from the listing's own address. Renaming the class would move the receipts.
    /// </summary>
    public static Address DeriveAddress(Guid productId) => Product.DeriveAddress(productId).Derive(nameof(ProductReceipt));

    public IValue Serialize() => new List(
        ProductId.Serialize(),
        SellerAvatarAddress.Serialize(),
        BuyerAvatarAddress.Serialize(),
        Price.Serialize(),
        PurchasedBlockIndex.Serialize());
}
