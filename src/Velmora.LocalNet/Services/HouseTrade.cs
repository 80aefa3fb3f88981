namespace Velmora.LocalNet.Services;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What equipment is worth to the heroes of the house, whether they sell or buy.</summary>
internal static class HouseTrade
{
    /// <summary>So many things a hero of the house has for sale.</summary>
    public const int OffersEach = 3;

    /// <summary>
    /// Whoever makes the simplest sword for nine crystals a coin and sells it to the house must not find a piece there that the mill turns
    /// into more.
    /// </summary>
    private const int CrystalsOfCoin = 8;

    public static FungibleAssetValue PriceOf(IWorldState world, ItemUsable item) =>
        world.GetGoldCurrency() * BigInteger.Max(10 + (int)(CPHelper.GetCP(item) / 50), CrystalsOf(world, item) / CrystalsOfCoin);

    /// <summary>What a player offers for no more than that. The oldest offer comes first.</summary>
    public static ItemProduct? FindBargain(IWorldState world, Predicate<Address> isOfHouse) => Market.OffersOf<ItemProduct>(world)
        .Where(
            offer => !isOfHouse(offer.SellerAgentAddress) && offer.TradableItem is ItemUsable item && offer.Price <= PriceOf(world, item))
        .MinBy(offer => offer.RegisteredBlockIndex);

    /// <summary>Each at its price.</summary>
    public static RegisterProduct Offer(IWorldState world, Address seller, params IEnumerable<Equipment> items) => new()
    {
        AvatarAddress = seller,
        RegisterInfos =
        [
            .. items.Select(item => new RegisterInfo
            {
                AvatarAddress = seller,
                TradableId = ((ITradableItem)item).TradableId,
                ItemCount = 1,
                Type = ProductType.NonFungible,
                Price = PriceOf(world, item),
            }),
        ],
    };

    public static BuyProduct Buy(Address buyer, ItemProduct offer) => new()
    {
        AvatarAddress = buyer,
        ProductInfos = [InfoOf(offer)],
    };

    public static CancelProductRegistration TakeBack(ItemProduct offer) =>
        new() { AvatarAddress = offer.SellerAvatarAddress, ProductInfos = [InfoOf(offer)] };

    private static BigInteger CrystalsOf(IWorldState world, ItemUsable item) =>
        item is Equipment piece && world.GetSheet<CrystalEquipmentGrindingSheet>() is var mill && mill.ContainsKey(piece.Id)
            ? CrystalCalculator.CalculateCrystal(
                [piece], enhancementFailed: false, mill, world.GetSheet<CrystalMonsterCollectionMultiplierSheet>(),
                stakingLevel: 0).MajorUnit
            : 0;

    private static ItemProductInfo InfoOf(ItemProduct offer) => new()
    {
        ProductId = offer.ProductId,
        Price = offer.Price,
        AgentAddress = offer.SellerAgentAddress,
        AvatarAddress = offer.SellerAvatarAddress,
        Type = offer.Type,
        ItemSubType = offer.TradableItem.ItemSubType,
        TradableId = offer.TradableItem.TradableId,
    };
}
