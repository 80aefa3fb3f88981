namespace Velmora.Model.State;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Item;

/// <summary>The first shop: one record of all that was on sale.</summary>
public class ShopState : State
{
    public static readonly Address ChainAddress = Addresses.Shop;

    private readonly OrderedDictionary<Guid, ShopItem> _products = [];

    public ShopState() : base(ChainAddress)
    {
    }

    public ShopState(Dictionary serialized) : base(serialized)
    {
        foreach (var (id, product) in (Dictionary)serialized["products"])
        {
            _products.Add(id.ToGuid(), new ShopItem((Dictionary)product));
        }
    }

    public IReadOnlyDictionary<Guid, ShopItem> Products => _products;

    public void Register(ShopItem shopItem)
    {
        if (!_products.TryAdd(shopItem.ProductId, shopItem))
        {
            throw new ShopStateAlreadyContainsException($"Aborted as the item already registered # {shopItem.ProductId}.");
        }
    }

    public void Unregister(ShopItem shopItem) => Unregister(shopItem.ProductId);

    public void Unregister(Guid productId)
    {
        if (!TryUnregister(productId, out _))
        {
            throw new FailedToUnregisterInShopStateException($"{nameof(_products)}, {productId}");
        }
    }

    public bool TryUnregister(Guid productId, [MaybeNullWhen(false)] out ShopItem unregisteredItem) =>
        _products.Remove(productId, out unregisteredItem);

    public bool TryGet(Address sellerAgentAddress, Guid productId, [MaybeNullWhen(false)] out ShopItem shopItem)
    {
        shopItem = _products.GetValueOrDefault(productId);
        shopItem = shopItem?.SellerAgentAddress == sellerAgentAddress ? shopItem : null;
        return shopItem is not null;
    }

    public override IValue Serialize() =>
        SerializeBase().Add("products", _products.SerializeMap(StateExtensions.Serialize, item => item.Serialize()));
}
