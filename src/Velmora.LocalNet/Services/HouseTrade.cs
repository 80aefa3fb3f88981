namespace Velmora.LocalNet.Services;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Module;

/// <summary>What equipment is worth to the heroes of the house, whether they sell or buy.</summary>
internal static class HouseTrade
{
    public static FungibleAssetValue PriceOf(IWorldState world, ItemUsable item) => world.GetGoldCurrency() * (10 + (int)(CPHelper.GetCP(item) / 50));

    /// <summary>What a player offers for no more than that. The oldest offer comes first.</summary>
    public static ItemProduct? FindBargain(IWorldState world, Predicate<Address> isOfHouse) => Market.OffersOf<ItemProduct>(world)
        .Where(offer => !isOfHouse(offer.SellerAgentAddress) && offer.TradableItem is ItemUsable item && offer.Price <= PriceOf(world, item))
        .MinBy(offer => offer.RegisteredBlockIndex);

    public static BuyProduct Buy(Address buyer, ItemProduct offer) => new()
    {
        AvatarAddress = buyer,
        ProductInfos =
        [
            new ItemProductInfo
            {
                ProductId = offer.ProductId,
                Price = offer.Price,
                AgentAddress = offer.SellerAgentAddress,
                AvatarAddress = offer.SellerAvatarAddress,
                Type = offer.Type,
                ItemSubType = offer.TradableItem.ItemSubType,
                TradableId = offer.TradableItem.TradableId,
            },
        ],
    };
}
