/*
 * Reads what an avatar owns straight from a world state, so tests can check bag and market after
 * an action has run. CountOf and ProductsOf take the state, and ToRequest turns a stored product
 * into the request that names it.
 */
namespace Velmora.Tests.Action;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Market;
using Velmora.Module;

/// <summary>What a character has in its bag and on the market.</summary>
internal static class Belongings
{
    /// <summary>
    /// Adds up stacks, since one item id may lie in several entries; an id that is not in the bag
    /// gives 0.
    /// </summary>
    public static int CountOf(this IWorldState world, Address avatar, int itemId) =>
        world.GetInventoryV2(avatar).Items.Where(entry => entry.ItemBase.Id == itemId).Sum(entry => entry.Count);

    /// <summary>
    /// Expects the avatar's product list and the state of each listed id to exist, as there is no
    /// fallback for null.
    /// </summary>
    public static Product[] ProductsOf(this IWorldState world, Address avatar) =>
    [
        .. new ProductsState((List)world.GetLegacyState(ProductsState.DeriveAddress(avatar))!).ProductIds
            .Select(id => ProductFactory.DeserializeProduct((List)world.GetLegacyState(Product.DeriveAddress(id))!)),
    ];

    /// <summary>Names the listing as buyers and its seller do.</summary>
    public static IProductInfo ToRequest(this Product product, FungibleAssetValue? price = null)
    {
        IProductInfo info = product is ItemProduct { TradableItem: var item }
            ? new ItemProductInfo { TradableId = item.TradableId, ItemSubType = item.ItemSubType }
            : new FavProductInfo();
        info.ProductId = product.ProductId;
        info.Type = product.Type;
        // Passing a price lets a test name one that differs from the listing.
        info.Price = price ?? product.Price;
        info.AgentAddress = product.SellerAgentAddress;
        info.AvatarAddress = product.SellerAvatarAddress;
        return info;
    }
}
