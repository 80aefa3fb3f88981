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
    public Address SellerAvatarAddress;
    public Guid TradableId;
    public int Count;
    public FungibleAssetValue Price;
    public ItemSubType ItemSubType;

    Address ISellV2.SellerAvatarAddress => SellerAvatarAddress;

    Guid ISellV2.TradableId => TradableId;

    int ISellV2.Count => Count;

    FungibleAssetValue ISellV2.Price => Price;

    string ISellV2.ItemSubType => ItemSubType.ToString();

    protected override Address Mover => SellerAvatarAddress;

    protected override string LogName => nameof(Sell);

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("sva", SellerAvatarAddress.Serialize()),
        ("ii", TradableId.Serialize()),
        ("item_count", Count.Serialize()),
        ("p", Price.Serialize()),
        ("ist", ItemSubType.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        SellerAvatarAddress = plainValue["sva"].ToAddress();
        TradableId = plainValue["ii"].ToGuid();
        Count = plainValue["item_count"].ToInteger();
        Price = plainValue["p"].ToFungibleAssetValue();
        ItemSubType = plainValue["ist"].ToEnum<ItemSubType>();
    }
}
