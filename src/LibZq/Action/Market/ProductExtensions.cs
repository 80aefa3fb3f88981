namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>How listings of the market come and go.</summary>
internal static class ProductExtensions
{
    public static void Check(this IRegisterInfo info, Address avatarAddress, Currency gold)
    {
        info.ValidateAddress(avatarAddress);
        info.ValidatePrice(gold);
        info.Validate();
    }

    /// <summary>The order of the older shop that a request means.</summary>
    public static Order GetOrder(this ItemProductInfo info, IWorld world, string addressesHex)
    {
        var order = OrderFactory.Deserialize(world.RequireRecord(Order.DeriveAddress(info.ProductId), nameof(Order), $"{addressesHex} "));
        return (order, info.Type) switch
        {
            (FungibleOrder, ProductType.NonFungible) => throw new InvalidProductTypeException($"FungibleOrder not support {info.Type}"),
            (NonFungibleOrder, ProductType.Fungible) => throw new InvalidProductTypeException($"NoneFungibleOrder not support {info.Type}"),
            _ => order,
        };
    }

    /// <summary>Takes what is offered out of the seller's bag, and draws an id for the listing. Assets follow when it is opened.</summary>
    public static Product ToProduct(this IRegisterInfo info, IActionContext context, AvatarState seller, IRandom random)
    {
        Product product = info switch
        {
            RegisterInfo item =>
                new ItemProduct { TradableItem = seller.Inventory.TakeOut(item, context.BlockIndex), ItemCount = item.ItemCount },
            AssetInfo asset => new FavProduct { Asset = asset.Asset },
            _ => throw new ArgumentOutOfRangeException(nameof(info)),
        };
        product.ProductId = random.GenerateRandomGuid();
        product.Price = info.Price;
        product.RegisteredBlockIndex = context.BlockIndex;
        product.Type = info.Type;
        product.SellerAgentAddress = context.Signer;
        product.SellerAvatarAddress = info.AvatarAddress;
        return product;
    }

    public static IWorld Open(this IWorld world, IActionContext context, Product product, ProductsState products)
    {
        var address = Product.DeriveAddress(product.ProductId);
        products.ProductIds.Add(product.ProductId);
        world = product is FavProduct assets ? world.TransferAsset(context, product.SellerAvatarAddress, address, assets.Asset) : world;
        return world.SetLegacyState(address, product.Serialize());
    }

    /// <summary>The listing that the request means, struck off the seller's list.</summary>
    public static Product Close(this ProductsState products, IWorld world, IProductInfo info)
    {
        if (!products.ProductIds.Remove(info.ProductId))
        {
            throw new ProductNotFoundException($"can't find product {info.ProductId}");
        }

        var product = ProductFactory.DeserializeProduct((List)world.GetLegacyState(Product.DeriveAddress(info.ProductId))!);
        product.Validate(info);
        return product;
    }

    /// <summary>Gives the character what was listed. A seller's own things do not count for quests again.</summary>
    public static IWorld Deliver(this IWorld world, IActionContext context, Product product, AvatarState avatar, bool canceled)
    {
        if (product is FavProduct assets)
        {
            return world.TransferAsset(context, Product.DeriveAddress(product.ProductId), avatar.Address, assets.Asset);
        }

        var listed = (ItemProduct)product;
        switch (listed.TradableItem)
        {
            case Costume costume:
                avatar.UpdateFromAddCostume(costume);
                break;
            case ItemUsable itemUsable:
                avatar.UpdateFromAddItem(itemUsable, canceled);
                break;
            case TradableMaterial material:
                avatar.UpdateFromAddItem(material, listed.ItemCount, canceled);
                break;
        }

        return world;
    }

    /// <summary>Whoever buys a thing puts it on himself.</summary>
    private static ITradableItem TakeOut(this Inventory inventory, RegisterInfo info, long blockIndex)
    {
        var item = info.Type is ProductType.NonFungible
            ? inventory.TakeOne(info.TradableId)
            : inventory.TakeMany(info.TradableId, info.ItemCount, blockIndex);
        (item as IEquippableItem)?.Unequip();
        return item;
    }

    private static ITradableItem TakeOne(this Inventory inventory, Guid id) =>
        inventory.TryGetNonFungibleItem(id, out var entry) && entry.ItemBase is ITradableItem item && inventory.RemoveNonFungibleItem(id)
            ? item
            : throw new ItemDoesNotExistException($"can't find item: {id}");

    private static ITradableItem TakeMany(this Inventory inventory, Guid id, int count, long blockIndex)
    {
        if (!inventory.TryGetTradableItems(id, blockIndex, count, out var entries))
        {
            throw new ItemDoesNotExistException($"can't find item: {id}");
        }

        return inventory.TakeTradableItems(id, entries, count)
            ? (ITradableItem)entries[0].ItemBase
            : throw new ItemDoesNotExistException($"failed to remove tradable material {id}/{count}");
    }
}
