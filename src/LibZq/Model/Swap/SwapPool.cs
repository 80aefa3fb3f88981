namespace Velmora.Model.Swap;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.TableData;

/// <summary>
/// Buys one currency with another at fixed rates. It never takes more than what it gives is worth: of an offer that does not come out
/// even, the player keeps the rest.
/// </summary>
public class SwapPool(SwapRateSheet swapRateSheet)
{
    public static readonly Address Address = Addresses.SwapPool;

    public SwapRateSheet SwapRateSheet { get; } = swapRateSheet;

    /// <summary>The largest amount that the offer pays for, and what the offer is too large by.</summary>
    public static FungibleAssetValue ConvertToSwapFAV(
        FungibleAssetValue from, Currency to, BigInteger rateNumerator, BigInteger rateDenominator, out FungibleAssetValue remainder)
    {
        if (from.Currency == to)
        {
            throw new ArgumentException("Cannot swap the same currency.");
        }

        var finer = BigInteger.Pow(10, Math.Max(to.DecimalPlaces - from.Currency.DecimalPlaces, 0));
        var coarser = BigInteger.Pow(10, Math.Max(from.Currency.DecimalPlaces - to.DecimalPlaces, 0));
        var value = from.RawValue * rateNumerator * finer;
        var converted = value / rateDenominator / coarser;
        remainder = FungibleAssetValue.FromRawValue(
            from.Currency, (value - (converted * rateDenominator * coarser)) / (rateNumerator * finer));
        return FungibleAssetValue.FromRawValue(to, converted);
    }

    public FungibleAssetValue ConvertToSwapFAV(FungibleAssetValue from, Currency to, out FungibleAssetValue remainder) =>
        SwapRateSheet.TryGetValue(new(from.Currency, to), out var row) && row.Rate is { Numerator.Sign: > 0, Denominator.Sign: > 0 }
            ? ConvertToSwapFAV(from, to, row.Rate.Numerator, row.Rate.Denominator, out remainder)
            : throw new SheetRowNotFoundException(nameof(SwapRateSheet), $"{from.Currency} -> {to}");

    public IWorld Swap(IWorld world, IActionContext context, FungibleAssetValue from, Currency to)
    {
        var converted = ConvertToSwapFAV(from, to, out var remainder);
        return world
            .TransferAsset(context, context.Signer, Address, from - remainder)
            .TransferAsset(context, Address, context.Signer, converted);
    }
}
