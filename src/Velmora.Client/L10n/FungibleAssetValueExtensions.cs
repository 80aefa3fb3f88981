namespace Velmora.L10n;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.ViewData;

public static class FungibleAssetValueExtensions
{
    /// <summary>Whole units only.</summary>
    public static string ToCurrencyNotation(this FungibleAssetValue asset) => asset.MajorUnit.ToCurrencyNotation();

    public static Sprite GetIconSprite(this FungibleAssetValue asset) => SpriteHelper.GetFavIcon(asset.Currency.Ticker);

    /// <summary>Whether it may be offered on the market.</summary>
    public static bool IsTradable(this FungibleAssetValue asset) => RestrictionHelper.CanRegisterCurrency(asset.Currency);
}
