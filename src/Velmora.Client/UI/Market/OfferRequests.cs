namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.ApiClient.Market;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.State;

/// <summary>How the chain wants to hear of an offer that the market's service has told of.</summary>
internal static class OfferRequests
{
    public static FungibleAssetValue ToQmz(this decimal price) => States.Instance.GoldBalanceState!.Gold.Currency * (BigInteger)price;

    public static FungibleAssetValue ToAsset(this FungibleAssetValueProductResponseModel offer) =>
        Currency.Legacy(offer.Ticker, offer.DecimalPlaces, null) * (BigInteger)offer.Quantity;

    public static ProductType ToProductType(this ItemType type) =>
        type is ItemType.Material ? ProductType.Fungible : ProductType.NonFungible;

    public static IProductInfo ToRequest(this ProductResponseModel offer)
    {
        ProductRequest request = offer is ItemProductResponseModel item
            ? new ItemProductInfo
            {
                Type = item.ItemType.ToProductType(), Legacy = item.Legacy, ItemSubType = item.ItemSubType, TradableId = item.TradableId,
            }
            : new FavProductInfo { Type = ProductType.FungibleAssetValue };
        request.ProductId = offer.ProductId;
        request.Price = offer.Price.ToQmz();
        request.AgentAddress = offer.SellerAgentAddress;
        request.AvatarAddress = offer.SellerAvatarAddress;
        return request;
    }

    /// <summary>The request that renews an offer at a new price.</summary>
    public static (IProductInfo, IRegisterInfo) ToRenewal(this ProductResponseModel offer, decimal price)
    {
        RegistrationRequest next = offer is ItemProductResponseModel item
            ? new RegisterInfo { Type = item.ItemType.ToProductType(), TradableId = item.TradableId, ItemCount = (int)item.Quantity }
            : new AssetInfo { Type = ProductType.FungibleAssetValue, Asset = ((FungibleAssetValueProductResponseModel)offer).ToAsset() };
        next.AvatarAddress = offer.SellerAvatarAddress;
        next.Price = price.ToQmz();
        return (offer.ToRequest(), next);
    }
}
