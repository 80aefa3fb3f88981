namespace Velmora.L10n;

using System.Globalization;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.ViewData;

public static class FungibleAssetValueExtensions
{
    /// <summary>Whole units only.</summary>
    public static string ToCurrencyNotation(this FungibleAssetValue asset) => asset.MajorUnit.ToCurrencyNotation();

    /// <summary>The whole amount, to the last digit: 1,234.56.</summary>
    public static string ToAmount(this FungibleAssetValue asset)
    {
        var parts = asset.GetQuantityString().Split('.');
        var whole = asset.MajorUnit.Parted();
        return parts.Length > 1 ? whole + Numbers.Culture.NumberFormat.NumberDecimalSeparator + parts[1] : whole;
    }

    /// <summary>With the parts of a unit.</summary>
    public static decimal ToDecimal(this FungibleAssetValue asset) =>
        decimal.Parse(asset.GetQuantityString(), CultureInfo.InvariantCulture);

    /// <summary>The amount with the name of its currency.</summary>
    public static string ToPrice(this FungibleAssetValue asset) => $"{asset.ToAmount()} {asset.Currency.Ticker}";

    public static Sprite GetIconSprite(this FungibleAssetValue asset) => SpriteHelper.GetFavIcon(asset.Currency.Ticker);

    /// <summary>Whether the currency may be offered on the market.</summary>
    public static bool IsTradable(this FungibleAssetValue asset) => RestrictionHelper.CanRegisterCurrency(asset.Currency);
}
