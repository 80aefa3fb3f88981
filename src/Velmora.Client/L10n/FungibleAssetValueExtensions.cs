namespace Velmora.L10n;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.ViewData;

public static class FungibleAssetValueExtensions
{
    /// <summary>Whole units only.</summary>
    public static string ToCurrencyNotation(this FungibleAssetValue asset) => asset.MajorUnit.ToCurrencyNotation();

    /// <summary>The whole amount, to the last digit: 1,234.56.</summary>
    public static string ToAmount(this FungibleAssetValue asset)
    {
        var text = asset.GetQuantityString();
        return asset.MajorUnit.Parted() + (text.IndexOf('.', StringComparison.Ordinal) is > 0 and var dot ? text[dot..] : string.Empty);
    }

    /// <summary>The amount with the name of its currency.</summary>
    public static string ToPrice(this FungibleAssetValue asset) => $"{asset.ToAmount()} {asset.Currency.Ticker}";

    public static Sprite GetIconSprite(this FungibleAssetValue asset) => SpriteHelper.GetFavIcon(asset.Currency.Ticker);
}
