/*
 * Prices what goes into a garage. Each row gives a cost per unit, found by currency ticker,
 * fungible id or item id; the GetGarageCost methods multiply it by the amount and pass it through
 * ToFee, which makes a value in the garage currency. The overloads for whole lists price each
 * entry alone and add the fees with Sum. Lookups walk OrderedList, so the sheet must be filled
 * before they are called.
 */
namespace Velmora.TableData;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Assets;
using static Velmora.TableData.TableExtensions;

/// <summary>The fee, in the garage currency, for one unit of each currency and item that goes into a garage.</summary>
public class LoadIntoMyGaragesCostSheet() : Sheet<int, LoadIntoMyGaragesCostSheet.Row>(nameof(LoadIntoMyGaragesCostSheet))
{
    /// <summary>
    /// Takes the first match and throws when there is none; HasCost lets a caller ask beforehand.
    /// </summary>
    public decimal GetGarageCostPerUnit(string currencyTicker) =>
        OrderedList!.First(row => row.CurrencyTicker == currencyTicker).GarageCostPerUnit;

    /// <summary>
    /// Rows without a fungible id hold null and so never match.
    /// </summary>
    public decimal GetGarageCostPerUnit(HashDigest<SHA256> fungibleId) =>
        OrderedList!.First(row => row.FungibleId == fungibleId).GarageCostPerUnit;

    public decimal GetGarageCostPerUnit(int itemId) => OrderedList!.First(row => row.ItemId == itemId).GarageCostPerUnit;

    public bool HasCost(string currencyTicker) => OrderedList!.Any(row => row.CurrencyTicker == currencyTicker);

    public bool HasCost(HashDigest<SHA256> fungibleId) => OrderedList!.Any(row => row.FungibleId == fungibleId);

    /// <summary>
    /// Goes through the quantity's text to get a decimal of whole units with their fraction: 2.5
    /// units at 0.1 each cost 0.25.
    /// </summary>
    public FungibleAssetValue GetGarageCost(FungibleAssetValue value) => ToFee(
        GetGarageCostPerUnit(value.Currency.Ticker) * decimal.Parse(value.GetQuantityString(), CultureInfo.InvariantCulture));

    public FungibleAssetValue GetGarageCost(HashDigest<SHA256> fungibleId, int count) =>
        GetGarageCost(count, () => GetGarageCostPerUnit(fungibleId));

    public FungibleAssetValue GetGarageCost(int itemId, int count) => GetGarageCost(count, () => GetGarageCostPerUnit(itemId));

    /// <summary>
    /// A null list counts as empty, so either side may be left out; with both empty the fee is
    /// zero.
    /// </summary>
    public FungibleAssetValue GetGarageCost(
        IEnumerable<FungibleAssetValue>? values, IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? fungibleIdAndCounts) =>
        Sum([.. (values ?? []).Select(GetGarageCost), .. (fungibleIdAndCounts ?? [])
            .Select(pair => GetGarageCost(pair.FungibleId, pair.Count))]);

    /// <summary>
    /// The Tradable flag does not alter the fee.
    /// </summary>
    public FungibleAssetValue GetGarageCost(
        IEnumerable<FungibleAssetValue>? values, IEnumerable<(int ItemId, int Count, bool Tradable)>? itemIdAndCounts) =>
        Sum([.. (values ?? []).Select(GetGarageCost), .. (itemIdAndCounts ?? []).Select(pair => GetGarageCost(pair.ItemId, pair.Count))]);

    /// <summary>
    /// The cost comes as a function so that it is looked up only for a count above 0. A count of 0
    /// is free even for an id without a row, while a negative one throws before any lookup. Three
    /// units at 0.25 give 0.75.
    /// </summary>
    private static FungibleAssetValue GetGarageCost(int count, Func<decimal> costPerUnit) => count switch
    {
        < 0 => throw new ArgumentOutOfRangeException(nameof(count), "count must be positive."),
        0 => Currencies.Garage * BigInteger.Zero,
        _ => ToFee(costPerUnit() * count),
    };

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine; a local comma would
    /// change the text to be parsed.
    /// </summary>
    private static FungibleAssetValue ToFee(decimal fee) =>
        FungibleAssetValue.Parse(Currencies.Garage, fee.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Starting from zero gives an empty list a result, where Aggregate without a seed would throw.
    /// </summary>
    private static FungibleAssetValue Sum(IEnumerable<FungibleAssetValue> fees) =>
        fees.Aggregate(Currencies.Garage * BigInteger.Zero, (total, fee) => total + fee);

    /// <summary>Meant for one of the three: a currency, a fungible item, an item.</summary>
    public class Row : IdRow
    {
        public string CurrencyTicker { get; private set; } = string.Empty;

        public HashDigest<SHA256>? FungibleId { get; private set; }

        public decimal GarageCostPerUnit { get; private set; }

        public int ItemId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            CurrencyTicker = fields[1];
            // An empty cell means that the row is not for a fungible item.
            FungibleId = fields[2].Length == 0 ? null : HashDigest<SHA256>.FromString(fields[2]);
            GarageCostPerUnit = ParseDecimal(fields[3]);
            // The item column may be absent; the id is then 0.
            ItemId = fields.Count > 4 ? ParseInt(fields[4], 0) : 0;
        }
    }
}
