namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>An item of a character, and the price that it wants for it in the older shop.</summary>
public abstract class SaleAction : PlayerAction, ISellV2
{
    public Address sellerAvatarAddress;
    public Guid tradableId;
    public int count;
    public FungibleAssetValue price;
    public ItemSubType itemSubType;

    Address ISellV2.SellerAvatarAddress => sellerAvatarAddress;

    Guid ISellV2.TradableId => tradableId;

    int ISellV2.Count => count;

    FungibleAssetValue ISellV2.Price => price;

    string ISellV2.ItemSubType => itemSubType.ToString();

    protected override Address Mover => sellerAvatarAddress;

    protected override string LogName => nameof(Sell);

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("sva", sellerAvatarAddress.Serialize()),
        ("ii", tradableId.Serialize()),
        ("item_count", count.Serialize()),
        ("p", price.Serialize()),
        ("ist", itemSubType.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        sellerAvatarAddress = plainValue["sva"].ToAddress();
        tradableId = plainValue["ii"].ToGuid();
        count = plainValue["item_count"].ToInteger();
        price = plainValue["p"].ToFungibleAssetValue();
        itemSubType = plainValue["ist"].ToEnum<ItemSubType>();
    }
}
