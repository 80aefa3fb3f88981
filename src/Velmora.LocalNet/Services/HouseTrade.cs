namespace Velmora.LocalNet.Services;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Battle;
using Velmora.GameData.Design;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What equipment is worth to the heroes of the house, whether they sell or buy.</summary>
internal static class HouseTrade
{
    /// <summary>How many things a hero of the house has for sale.</summary>
    public const int OffersEach = 3;

    /// <summary>How many equal things the market has when the house adds no further one, so that the shelves show many kinds.</summary>
    private const int OffersAlike = 2;

    /// <summary>What the house gives for it at most.</summary>
    public static FungibleAssetValue ValueOf(IWorldState world, ItemUsable item) =>
        world.GetGoldCurrency() * HousePrice.Paid(CPHelper.GetCP(item));

    /// <summary>What the house asks for it.</summary>
    public static FungibleAssetValue PriceOf(IWorldState world, ItemUsable item) =>
        world.GetGoldCurrency() * HousePrice.Asked(CPHelper.GetCP(item), CrystalsOf(world, item));

    /// <summary>
    /// Whether a skill of the piece has no strength, and so weakens whoever wears the piece. The goods of older worlds may be like that.
    /// </summary>
    public static bool IsBlunt(IItem item) =>
        item is Equipment piece && piece.Skills.Exists(skill => skill is { Power: 0, StatPowerRatio: 0 });

    /// <summary>What a player offers for no more than its value. The oldest offer comes first.</summary>
    public static ItemProduct? FindBargain(IWorldState world, Predicate<Address> isOfHouse) => Market.OffersOf<ItemProduct>(world)
        .Where(
            offer => !isOfHouse(offer.SellerAgentAddress) && offer.TradableItem is ItemUsable item && offer.Price <= ValueOf(world, item))
        .MinBy(offer => offer.RegisteredBlockIndex);

    /// <summary>What a hero did not buy: whoever has sold him a thing shall not meet it again on the market at a higher price.</summary>
    public static IEnumerable<Equipment> OwnOf(AvatarState hero)
    {
        var bought = hero.MailBox.OfType<ProductBuyerMail>()
            .Select(mail => mail.Product)
            .OfType<ItemProduct>()
            .Select(product => product.TradableItem.TradableId)
            .ToHashSet();
        return hero.Inventory.Equipments.Where(item => !bought.Contains(item.ItemId));
    }

    /// <summary>What a hero of the house offers next; null when he has enough for sale, or the market enough of it.</summary>
    public static Equipment? FindOffer(IReadOnlyCollection<ItemProduct> market, Address seller, IEnumerable<Equipment> spare) =>
        market.Count(offer => offer.SellerAvatarAddress == seller) < OffersEach
            ? spare.Where(item => market.Count(offer => offer.TradableItem is ItemBase other && other.Id == item.Id) < OffersAlike)
                .MaxBy(CPHelper.GetCP)
            : null;

    /// <param name="seller">His hero.</param>
    /// <param name="priceOf">For how much each of the things goes.</param>
    /// <param name="items">What he sells.</param>
    public static RegisterProduct Offer(
        Address seller, Func<Equipment, FungibleAssetValue> priceOf, params IEnumerable<Equipment> items) => new()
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
                Price = priceOf(item),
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

    /// <summary>What the mill pays to those with the highest savings.</summary>
    private static BigInteger CrystalsOf(IWorldState world, ItemUsable item) =>
        item is Equipment piece && world.GetSheet<CrystalEquipmentGrindingSheet>() is var mill && mill.ContainsKey(piece.Id)
            && world.GetSheet<CrystalMonsterCollectionMultiplierSheet>() is var bonus
            ? CrystalCalculator.CalculateCrystal(
                [piece], enhancementFailed: false, mill, bonus, bonus.Values.MaxBy(row => row.Multiplier)!.Level).MajorUnit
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
