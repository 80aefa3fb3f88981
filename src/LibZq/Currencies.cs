/*
 * Turns tickers into currencies and back, always with null as the minter, so a ticker is enough to
 * rebuild a currency. GetCurrencyByTicker refuses the main ticker and passes the rest to
 * GetMinterlessCurrency, which tries exact names first and then the rune and soulstone prefixes.
 * Wrapping puts a prefix in front of a ticker, and item currencies carry the item's id and
 * tradability in theirs. The code keeps no mutable state, so its methods may be called in any
 * order.
 */
namespace Velmora;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.TableData;

/// <summary>
/// The game's money, known by ticker alone because anyone's rules may mint it. The main currency is not here:
/// every world names its own.
/// </summary>
public static partial class Currencies
{
    public const string WrappedCurrencyTickerPrefix = "FAV__";
    /// <summary>
    /// Followed by T or NT and the item id, as in Item_T_500; ParseItemCurrency relies on this
    /// shape.
    /// </summary>
    public const string ItemCurrencyTickerPrefix = "Item_";

    private const string MainTicker = "QMZ";

    public static readonly Currency Crystal = Currency.Legacy("CRYSTAL", 18, null);
    public static readonly Currency Garage = Currency.Uncapped("GARAGE", 18, null);
    public static readonly Currency StakeRune = Currency.Legacy("RUNE_GOLDENLEAF", 0, null);
    public static readonly Currency DailyRewardRune = Currency.Legacy("RUNE_ADVENTURER", 0, null);
    public static readonly Currency RerizLiberationRune = Currency.Legacy("RUNESTONE_RERIZ_LIBERATION", 0, null);
    public static readonly Currency RerizBlessingRune = Currency.Legacy("RUNESTONE_RERIZ_BLESSING", 0, null);
    public static readonly Currency SarvikWeaknessRune = Currency.Legacy("RUNESTONE_SARVIK_WEAKNESS", 0, null);
    public static readonly Currency SarvikWisdomRune = Currency.Legacy("RUNESTONE_SARVIK_WISDOM", 0, null);
    public static readonly Currency Zida = Currency.Legacy("Zida", 18, null);
    public static readonly Currency GuildGold = Currency.Uncapped("GUILD_GOLD", 18, null);

    /// <summary>
    /// The fixed names come before the prefix tests because they have 18 decimal places, while
    /// whatever the prefixes match gets none. The prefixes ignore case but the ticker is passed on
    /// as written, so rune_a and RUNE_A are both accepted and give currencies with different
    /// tickers.
    /// </summary>
    public static Currency GetMinterlessCurrency([NotNull] string? ticker) => ticker switch
    {
        null or "" => throw new ArgumentNullException(nameof(ticker), "ticker should not be null or empty."),
        "CRYSTAL" => Crystal,
        "GARAGE" => Garage,
        _ when IsRuneTicker(ticker) => GetRune(ticker),
        _ when IsSoulstoneTicker(ticker) => GetSoulStone(ticker),
        _ => throw new ArgumentException($"Invalid ticker: {ticker}", nameof(ticker)),
    };

    public static Currency GetCurrencyByTicker(string ticker) => ticker == MainTicker
        ? throw new ArgumentException(
            "QMZ is not supported by GetCurrencyByTicker. Use Currency.Legacy directly or GetGoldCurrency from IWorld.", nameof(ticker))
        : GetMinterlessCurrency(ticker);

    public static bool IsRuneTicker(string ticker) => Begins(ticker, "rune_") || Begins(ticker, "runestone_");

    public static bool IsSoulstoneTicker(string ticker) => Begins(ticker, "soulstone_");

    /// <summary>
    /// The prefix is not checked here: GetMinterlessCurrency tests it before calling, and other
    /// callers must pass a rune's ticker themselves.
    /// </summary>
    public static Currency GetRune(string ticker) => WithoutDecimals(ticker);

    public static Currency GetSoulStone(string ticker) => WithoutDecimals(ticker);

    /// <summary>
    /// Sorting is deferred, so an empty ticker throws when the result is enumerated and not at this
    /// call.
    /// </summary>
    public static IOrderedEnumerable<Currency> GetRunes(params string[] tickers) => InOrder(tickers.Select(GetRune));

    public static IOrderedEnumerable<Currency> GetSoulStones(params string[] tickers) => InOrder(tickers.Select(GetSoulStone));

    /// <summary>
    /// A missing sheet throws at once, because the tickers are gathered into an array before the
    /// deferred sorting begins.
    /// </summary>
    public static IOrderedEnumerable<Currency> GetRunes(RuneSheet? sheet) => GetRunes(Tickers(sheet, row => row.Ticker));

    public static IOrderedEnumerable<Currency> GetSoulStones(PetSheet? sheet) => GetSoulStones(Tickers(sheet, row => row.SoulStoneTicker));

    /// <summary>Who holds a balance of the currency: the player, or one character.</summary>
    public static Address PickAddress(Currency currency, Address agentAddress, Address avatarAddress) =>
        currency.Ticker == MainTicker || currency == Crystal || currency == Garage || currency == Zida ? agentAddress : avatarAddress;

    /// <summary>
    /// The decimal places are carried over, so an amount has the same raw value in both: CRYSTAL
    /// with 18 places becomes FAV__CRYSTAL with 18.
    /// </summary>
    public static Currency GetWrappedCurrency(Currency currency) =>
        Currency.Legacy(WrappedCurrencyTickerPrefix + currency.Ticker, currency.DecimalPlaces, null);

    public static bool IsWrappedCurrency(Currency currency) => currency.Ticker.StartsWith("FAV", StringComparison.Ordinal);

    /// <summary>
    /// FAV__CRYSTAL splits into FAV and CRYSTAL, and the second part is looked up again. The result
    /// therefore takes its decimal places from the ticker's own rules, not from the wrapped
    /// currency. The main currency has no entry in that lookup, so its wrapped form ends in an
    /// ArgumentException.
    /// </summary>
    public static Currency GetUnwrappedCurrency(Currency currency) => IsWrappedCurrency(currency)
        ? GetMinterlessCurrency(currency.Ticker.Split("__")[1])
        : throw new ArgumentException($"{currency.Ticker} is not wrapped currency", currency.Ticker);

    public static string UnwrapTicker(string ticker)
    {
        // A ticker may be wrapped more than once: FAV__FAV__Item_T_5 loses one prefix in each
        // round and ends as Item_T_5. One without the prefix comes back unchanged.
        while (ticker.StartsWith(WrappedCurrencyTickerPrefix, StringComparison.Ordinal))
        {
            ticker = ticker[WrappedCurrencyTickerPrefix.Length..];
        }

        return ticker;
    }

    public static bool IsItemCurrencyTicker(string ticker) =>
        UnwrapTicker(ticker).StartsWith(ItemCurrencyTickerPrefix, StringComparison.Ordinal);

    /// <summary>
    /// The invariant culture keeps the ticker the same on every machine; item 10 gives Item_T_10 or
    /// Item_NT_10.
    /// </summary>
    public static Currency GetItemCurrency(int itemId, bool tradable) =>
        WithoutDecimals(string.Create(CultureInfo.InvariantCulture, $"{ItemCurrencyTickerPrefix}{(tradable ? "T" : "NT")}_{itemId}"));

    public static (bool Tradable, int ItemId) ParseItemCurrency(Currency currency)
    {
        // Items are counted in whole pieces, and GetItemCurrency makes them without decimals.
        if (currency.DecimalPlaces != 0)
        {
            throw new ArgumentException($"DecimalPlaces of currency are not 0: {currency.Ticker}");
        }

        // The pattern wants exactly three parts: Item_NT_10 gives (false, 10). A wrapped ticker
        // splits into more parts and is refused, so it has to be unwrapped before it comes here.
        return currency.Ticker.Split('_') is ["Item", var kind and ("T" or "NT"), var id]
            && int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out var itemId)
                ? (kind == "T", itemId)
                : throw new ArgumentException("Format of Amount currency's ticker is invalid");
    }

    /// <summary>The order in which balances are walked wherever that order is stored.</summary>
    private static IOrderedEnumerable<Currency> InOrder(IEnumerable<Currency> currencies) =>
        currencies.OrderBy(currency => currency.Hash.GetHashCode());

    /// <summary>
    /// Rows are read in the order of the sheet; the callers sort the currencies afterwards.
    /// </summary>
    private static string[] Tickers<TRow>(Sheet<int, TRow>? sheet, Func<TRow, string> tickerOf)
        where TRow : SheetRow<int>, new() => sheet?.OrderedList is not null
        ? [.. sheet.Values.Select(tickerOf)]
        : throw new ArgumentNullException(nameof(sheet), "sheet or sheet.OrderedList is null.");

    /// <summary>
    /// Runes, soulstones and items share this shape, so the same ticker gives an equal currency
    /// whichever of their methods builds it.
    /// </summary>
    private static Currency WithoutDecimals(string ticker) => string.IsNullOrEmpty(ticker)
        ? throw new ArgumentNullException(nameof(ticker))
        : Currency.Legacy(ticker, 0, null);

    private static bool Begins(string ticker, string prefix) => ticker.StartsWith(prefix, StringComparison.OrdinalIgnoreCase);
}
