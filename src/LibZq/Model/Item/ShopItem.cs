namespace Velmora.Model.Item;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>A listing of the older shop. Its product id alone makes it what it is.</summary>
public class ShopItem : IState
{
    public const string ExpiredBlockIndexKey = SerializeKeys.ExpiredBlockIndexKey;

    public ShopItem(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid productId,
        FungibleAssetValue price,
        ITradableItem tradableItem)
        : this(sellerAgentAddress, sellerAvatarAddress, productId, price, 0, tradableItem)
    {
    }

    public ShopItem(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid productId,
        FungibleAssetValue price,
        long expiredBlockIndex,
        ITradableItem tradableItem,
        int tradableItemCount = 1)
    {
        SellerAgentAddress = sellerAgentAddress;
        SellerAvatarAddress = sellerAvatarAddress;
        ProductId = productId;
        Price = price;
        ExpiredBlockIndex = expiredBlockIndex;
        switch (tradableItem)
        {
            case ItemUsable itemUsable:
                ItemUsable = itemUsable;
                break;
            case Costume costume:
                Costume = costume;
                break;
            case ITradableFungibleItem tradableFungibleItem:
                TradableFungibleItem = tradableFungibleItem;
                TradableFungibleItemCount = tradableItemCount;
                break;
            default:
                throw new ArgumentOutOfRangeException("tradableItem should be able to case as ItemUsable or Costume or Material");
        }
    }

    public ShopItem(Dictionary serialized)
    {
        SellerAgentAddress = serialized[SerializeKeys.LegacySellerAgentAddressKey].ToAddress();
        SellerAvatarAddress = serialized[SerializeKeys.LegacySellerAvatarAddressKey].ToAddress();
        ProductId = serialized[SerializeKeys.LegacyProductIdKey].ToGuid();
        Price = serialized[SerializeKeys.LegacyPriceKey].ToFungibleAssetValue();
        ItemUsable = (ItemUsable?)ItemOf(serialized, SerializeKeys.LegacyItemUsableKey);
        Costume = (Costume?)ItemOf(serialized, SerializeKeys.LegacyCostumeKey);
        TradableFungibleItem = (ITradableFungibleItem?)ItemOf(serialized, SerializeKeys.TradableFungibleItemKey);
        TradableFungibleItemCount = serialized.GetInteger(SerializeKeys.TradableFungibleItemCountKey);
        ExpiredBlockIndex = serialized.GetLong(ExpiredBlockIndexKey);
    }

    public Address SellerAgentAddress { get; }

    public Address SellerAvatarAddress { get; }

    public Guid ProductId { get; }

    public FungibleAssetValue Price { get; }

    public ItemUsable? ItemUsable { get; }

    public Costume? Costume { get; }

    public ITradableFungibleItem? TradableFungibleItem { get; }

    public int TradableFungibleItemCount { get; }

    /// <summary>The listed item, of whichever of the three kinds.</summary>
    public ITradableItem TradableItem =>
        (ITradableItem?)ItemUsable ?? (ITradableItem?)Costume ?? TradableFungibleItem
            ?? throw new InvalidOperationException($"The listing {ProductId} holds no item.");

    public long ExpiredBlockIndex
    {
        get;
        private set => field = value >= 0
            ? value
            : throw new ArgumentOutOfRangeException($"{nameof(ExpiredBlockIndex)} must be 0 or more, but {value}");
    }

    public IValue Serialize()
    {
        var serialized = SellerAndPrice();
        serialized = ItemUsable is null ? serialized : serialized.Add(SerializeKeys.LegacyItemUsableKey, ItemUsable.Serialize());
        serialized = Costume is null ? serialized : serialized.Add(SerializeKeys.LegacyCostumeKey, Costume.Serialize());
        serialized = TradableFungibleItem is null
            ? serialized
            : serialized.Add(SerializeKeys.TradableFungibleItemKey, TradableFungibleItem.Serialize());
        serialized = TradableFungibleItemCount == 0
            ? serialized
            : serialized.Add(SerializeKeys.TradableFungibleItemCountKey, TradableFungibleItemCount.Serialize());
        return ExpiredBlockIndex == 0 ? serialized : serialized.Add(ExpiredBlockIndexKey, ExpiredBlockIndex.Serialize());
    }

    /// <summary>The form of the first listings, which were of equipment and food alone.</summary>
    public IValue SerializeBackup1() => SellerAndPrice().Add(SerializeKeys.LegacyItemUsableKey, ItemUsable!.Serialize());

    public override bool Equals(object? obj) => obj?.GetType() == GetType() && ProductId == ((ShopItem)obj).ProductId;

    public override int GetHashCode() => ProductId.GetHashCode();

    private static ItemBase? ItemOf(Dictionary serialized, string key) =>
        serialized.TryGetValue(key, out var item) ? ItemFactory.Deserialize(item) : null;

    private Dictionary SellerAndPrice() => Dictionary.Empty
        .Add(SerializeKeys.LegacySellerAgentAddressKey, SellerAgentAddress.Serialize())
        .Add(SerializeKeys.LegacySellerAvatarAddressKey, SellerAvatarAddress.Serialize())
        .Add(SerializeKeys.LegacyProductIdKey, ProductId.Serialize())
        .Add(SerializeKeys.LegacyPriceKey, Price.Serialize());
}
