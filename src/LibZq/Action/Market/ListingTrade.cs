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
        bought.Id = random.GenerateRandomGuid();
        Buy7.SellerResult sold = new()
        {
            ShopItem = listing,
            ItemUsable = bought.ItemUsable,
            Costume = bought.Costume,
            TradableFungibleItem = bought.TradableFungibleItem,
            TradableFungibleItemCount = bought.TradableFungibleItemCount,
            Gold = listing.Price - tax,
            Id = random.GenerateRandomGuid(),
        };
        world = world
            .TransferAsset(context, context.Signer, Addresses.GoldCurrency, tax)
            .TransferAsset(context, context.Signer, listing.SellerAgentAddress, sold.Gold);

        buyer.Update(new BuyerMail(bought, block, bought.Id, block));
        Receive(buyer, bought);
        buyer.QuestList.UpdateTradeQuest(TradeType.Buy, listing.Price);
        seller.Update(new SellerMail(sold, block, sold.Id, block));
        seller.QuestList.UpdateTradeQuest(TradeType.Sell, listing.Price);
        seller.UpdatedAt = block;
        seller.BlockIndex = block;
        return sold;
    }

    private static void Receive(AvatarState buyer, Buy7.BuyerResult bought)
    {
        if (bought.ItemUsable is { } itemUsable)
        {
            buyer.UpdateFromAddItem(itemUsable, canceled: false);
        }

        if (bought.Costume is { } costume)
        {
            buyer.UpdateFromAddCostume(costume);
        }

        if (bought.TradableFungibleItem is TradableMaterial material)
        {
            buyer.UpdateFromAddItem(material, bought.TradableFungibleItemCount, canceled: false);
        }
    }
}
