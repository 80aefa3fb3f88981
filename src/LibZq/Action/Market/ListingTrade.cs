namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;

/// <summary>How a listing of the first two shops changed hands: both sides got a mail with the outcome.</summary>
internal static class ListingTrade
{
    /// <summary>The buyer gets what <paramref name="bought"/> names; what the seller gets is returned.</summary>
    public static Buy7.SellerResult Trade(
        this ShopItem listing, IActionContext context, ref IWorld world, Buy7.BuyerResult bought, AvatarState buyer,
        AvatarState seller, IRandom random)
    {
        var block = context.BlockIndex;
        var tax = Buy.GetTax(listing.Price);
        bought.id = random.GenerateRandomGuid();
        Buy7.SellerResult sold = new()
        {
            shopItem = listing,
            itemUsable = bought.itemUsable,
            costume = bought.costume,
            tradableFungibleItem = bought.tradableFungibleItem,
            tradableFungibleItemCount = bought.tradableFungibleItemCount,
            gold = listing.Price - tax,
            id = random.GenerateRandomGuid(),
        };
        world = world
            .TransferAsset(context, context.Signer, Addresses.GoldCurrency, tax)
            .TransferAsset(context, context.Signer, listing.SellerAgentAddress, sold.gold);

        buyer.Update(new BuyerMail(bought, block, bought.id, block));
        Receive(buyer, bought);
        buyer.questList.UpdateTradeQuest(TradeType.Buy, listing.Price);
        seller.Update(new SellerMail(sold, block, sold.id, block));
        seller.questList.UpdateTradeQuest(TradeType.Sell, listing.Price);
        (seller.updatedAt, seller.blockIndex) = (block, block);
        return sold;
    }

    private static void Receive(AvatarState buyer, Buy7.BuyerResult bought)
    {
        if (bought.itemUsable is { } itemUsable)
        {
            buyer.UpdateFromAddItem(itemUsable, canceled: false);
        }

        if (bought.costume is { } costume)
        {
            buyer.UpdateFromAddCostume(costume);
        }

        if (bought.tradableFungibleItem is TradableMaterial material)
        {
            buyer.UpdateFromAddItem(material, bought.tradableFungibleItemCount, canceled: false);
        }
    }
}
