namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Model.Item;

/// <summary>A thing or an amount that has been received.</summary>
public sealed record MailReward(ItemBase? ItemBase, FungibleAssetValue FavFungibleAssetValue, BigInteger Count, bool IsPurchased)
{
    public MailReward(ItemBase itemBase, BigInteger count, bool isPurchased = false)
        : this(itemBase, default, count, isPurchased)
    {
    }

    public MailReward(FungibleAssetValue fav, BigInteger count, bool isPurchased = false)
        : this(null, fav, count, isPurchased)
    {
    }
}
