/*
 * Divides and limits amounts in whole smallest units, with the direction of rounding fixed by the
 * method that is called.
 */
namespace Velmora.Delegation;

using System.Numerics;
using Libzarn.Types.Assets;

internal static class AssetRounding
{
    public static FungibleAssetValue DivideUp(this FungibleAssetValue value, BigInteger divisor)
    {
        var (quotient, remainder) = value.DivRem(divisor);
        // Raw value 10 divided by 3 leaves 1 over and gives 4; 9 leaves nothing and gives 3. The
        // unit added is the currency's smallest.
        return remainder.Sign > 0 ? FungibleAssetValue.FromRawValue(value.Currency, quotient.RawValue + 1) : quotient;
    }

    /// <summary>Rounded down, as everything that is paid out.</summary>
    public static FungibleAssetValue Portion(this FungibleAssetValue whole, BigInteger share, BigInteger totalShares) =>
        (whole * share).DivRem(totalShares).Quotient;

    public static FungibleAssetValue AtMost(this FungibleAssetValue value, FungibleAssetValue limit) => value > limit ? limit : value;
}
