namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;

/// <summary>The second shop: a record for each kind of item, and sixteen for the kinds that are sold most.</summary>
public class ShardedShopState : State
{
    public static readonly IReadOnlyList<string> AddressKeys = [.. "0123456789abcdef".Select(digit => digit.ToString())];

    public ShardedShopState(Address address) : base(address)
    {
    }

    public ShardedShopState(Dictionary serialized) : base(serialized)
    {
        foreach (var item in serialized["pr"].ToEnumerable(item => new ShopItem((Dictionary)item)))
        {
            Products.Add(item.ProductId, item);
        }
    }

    public OrderedDictionary<Guid, ShopItem> Products { get; } = [];

    public static Address DeriveAddress(ItemSubType itemSubType, Guid productId) => DeriveAddress(itemSubType, productId.ToString()[..1]);

    public static Address DeriveAddress(ItemSubType itemSubType, string nonce) => DeriveAddress(string.Empty, itemSubType, nonce);

    /// <summary>Puts the item in the place of an older listing, if there is one.</summary>
    public void Register(ShopItem shopItem) => Products[shopItem.ProductId] = shopItem;

    public override IValue Serialize() => SerializeBase().Add("pr", new List(Products.Values.Select(item => item.Serialize())));

    internal static Address DeriveAddress(string prefix, ItemSubType itemSubType, string nonce) => itemSubType switch
    {
        ItemSubType.Food or ItemSubType.Weapon or ItemSubType.Armor or ItemSubType.Belt or ItemSubType.Necklace or ItemSubType.Ring
            or ItemSubType.Hourglass or ItemSubType.ApStone => Addresses.Shop.Derive($"{prefix}{itemSubType}-{nonce}"),
        ItemSubType.FullCostume or ItemSubType.HairCostume or ItemSubType.EarCostume or ItemSubType.EyeCostume
            or ItemSubType.TailCostume or ItemSubType.Title => Addresses.Shop.Derive($"{prefix}{itemSubType}"),
        _ => throw new InvalidItemTypeException($"Unsupported ItemType: {itemSubType}"),
    };
}
