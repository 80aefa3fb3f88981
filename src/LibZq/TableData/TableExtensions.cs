/*
 * Turns the text of cells into numbers, flags, lists, fractions and currencies for the table rows.
 * The TryParse methods do the work and report failure as false; the Parse methods wrap them and
 * either throw through Refuse or return the given default. Currencies are built from smaller
 * private parsers for minters and maximum supply, which keep "none given" apart from "unreadable".
 */
namespace Velmora.TableData;

using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;

/// <summary>
/// What a cell may say. The strict readers refuse a cell with its own text as message and so refuse the whole sheet;
/// the others fall back to a default or to nothing.
/// </summary>
public static class TableExtensions
{
    /// <summary>The cells from a column on, when all that must be there are.</summary>
    internal static string[] From(this IReadOnlyList<string> fields, int start, params ReadOnlySpan<string> required) =>
        fields.Count >= start + required.Length
            ? [.. fields.Skip(start)]
            : throw new SheetRowColumnException(
                $"{required[Math.Max(0, fields.Count - start)]} is missing in \"{string.Join(',', fields)}\".");

    /// <summary>
    /// Keeps the decimal point and the signs the same whatever the culture of the machine, so a
    /// sheet reads alike everywhere.
    /// </summary>
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>
    /// Takes a leading sign and spaces around the number, but no separators or decimals; a number
    /// beyond the range of int fails too.
    /// </summary>
    public static bool TryParseInt(string value, out int result) => int.TryParse(value, NumberStyles.Integer, Invariant, out result);

    public static bool TryParseLong(string value, out long result) => long.TryParse(value, NumberStyles.Integer, Invariant, out result);

    /// <summary>
    /// Takes thousands separators as well: "1,000.5" gives 1000.5.
    /// </summary>
    public static bool TryParseDecimal(string value, out decimal result) =>
        decimal.TryParse(value, NumberStyles.Number, Invariant, out result);

    /// <summary>
    /// Takes an exponent, so "1e3" gives 1000.
    /// </summary>
    public static bool TryParseFloat(string value, out float result) => float.TryParse(value, NumberStyles.Float, Invariant, out result);

    public static bool TryParseBigInteger(string value, out BigInteger result) =>
        BigInteger.TryParse(value, NumberStyles.Integer, Invariant, out result);

    public static int ParseInt(string value) => TryParseInt(value, out var result) ? result : throw Refuse(value);

    /// <summary>
    /// The default also covers text that is there but unreadable, so a typing error passes without
    /// notice.
    /// </summary>
    public static int ParseInt(string value, int defaultValue) => TryParseInt(value, out var result) ? result : defaultValue;

    public static long ParseLong(string value) => TryParseLong(value, out var result) ? result : throw Refuse(value);

    public static long ParseLong(string value, long defaultValue) => TryParseLong(value, out var result) ? result : defaultValue;

    public static decimal ParseDecimal(string value) => TryParseDecimal(value, out var result) ? result : throw Refuse(value);

    public static decimal ParseDecimal(string value, decimal defaultValue) =>
        TryParseDecimal(value, out var result) ? result : defaultValue;

    public static BigInteger ParseBigInteger(string value) => TryParseBigInteger(value, out var result) ? result : throw Refuse(value);

    /// <summary>
    /// Only "true" and "false" count, in any case; "1" or "yes" gives the default.
    /// </summary>
    public static bool ParseBool(string value, bool defaultValue) => bool.TryParse(value, out var result) ? result : defaultValue;

    /// <summary>Only counts: nothing for 0 and below.</summary>
    public static int? ParseIntOrNull(string? value) =>
        value is not null && TryParseInt(value.Trim(), out var result) && result > 0 ? result : null;

    /// <summary>
    /// Blank text counts as nothing, and other text loses the spaces around it.
    /// </summary>
    public static string? ParseStringOrNull(string? value) => string.IsNullOrWhiteSpace(value) ? null : value.Trim();

    public static SwapRateSheet.Fraction ParseFraction(string value) =>
        TryParseFraction(value, out var result) ? result : throw Refuse(value);

    public static bool TryParseFraction(string value, out SwapRateSheet.Fraction result)
    {
        // Callers that ignore a false return see 1/1, not 0/0.
        result = new(1, 1);
        // Needs exactly one slash: " 3 / 4 " gives 3 and 4, while "3" and "1/2/3" fail.
        if (value.Split('/') is not [var first, var second]
            || !TryParseBigInteger(first.Trim(), out var numerator)
            || !TryParseBigInteger(second.Trim(), out var denominator))
        {
            return false;
        }

        result = new(numerator, denominator);
        return true;
    }

    public static Currency ParseCurrency(string value) => TryParseCurrency(value, out var result) ? result : throw Refuse(value);

    /// <summary>Ticker, decimal places, minters, whether the total supply is tracked, maximum supply; separated by ";".</summary>
    public static bool TryParseCurrency(string value, out Currency currency)
    {
        currency = default;
        // All five parts must be there, so an absent minter list or maximum is written as "null"
        // and not left out.
        if (value.Split(';', StringSplitOptions.TrimEntries) is not [var ticker, var places, var minterList, var flag, var maximum]
            || !TryParseInt(places, out var decimalPlaces)
            || !TryParseMinters(minterList, out var minters)
            || !TryParseMaximumSupply(maximum, out var maximumSupply))
        {
            return false;
        }

        try
        {
            var decimals = unchecked((byte)decimalPlaces);
            // An unreadable flag counts as true. "ABC;2;null;true;100:0" gives a capped currency,
            // and with "null" as the last part an uncapped one.
            switch (ParseBool(flag, true), maximumSupply)
            {
                case (true, { } supply):
                    currency = Currency.Capped(ticker, decimals, supply, minters);
                    return true;
                case (true, null):
                    currency = Currency.Uncapped(ticker, decimals, minters);
                    return true;
                case (false, null):
                    currency = Currency.Legacy(ticker, decimals, minters);
                    return true;
                // A maximum makes no sense without a tracked supply, so this combination is
                // refused.
                default:
                    return false;
            }
        }
        catch (ArgumentException)
        {
            return false; // the parts do not fit each other
        }
    }

    public static List<int> ParseIntList(string? value) => ParseList(value, ':');

    /// <summary>
    /// The number is cast without a check against the names of the enum, so an undefined one stays
    /// in the list.
    /// </summary>
    public static List<ItemSubType> ParseItemSubTypes(string? value) => ParseList(value, ':').ConvertAll(number => (ItemSubType)number);

    /// <summary>Separated by commas, so that a cell holds one at most.</summary>
    public static List<RuneType> ParseRuneTypes(string? value) => ParseList(value, ',').ConvertAll(number => (RuneType)number);

    public static List<ElementalType> ParseElementalTypes(string? value) =>
        ParseList(value, ':').ConvertAll(number => (ElementalType)number);

    public static List<SkillTargetType> ParseSkillTargetTypes(string? value) =>
        ParseList(value, ':').ConvertAll(number => (SkillTargetType)number);

    /// <summary>
    /// Entries that are no numbers are skipped, and order and duplicates are kept: "1:x:3" gives 1
    /// and 3. Null or empty text gives an empty list.
    /// </summary>
    private static List<int> ParseList(string? value, char separator)
    {
        List<int> numbers = [];
        foreach (var entry in (value ?? string.Empty).Split(separator, StringSplitOptions.TrimEntries))
        {
            if (TryParseInt(entry, out var number))
            {
                numbers.Add(number);
            }
        }

        return numbers;
    }

    /// <summary>
    /// True with a null set means that no minters are named; false means that the text is
    /// unreadable.
    /// </summary>
    private static bool TryParseMinters(string value, out IImmutableSet<Address>? minters)
    {
        minters = null;
        if (IsNull(value))
        {
            return true;
        }

        var set = ImmutableHashSet.CreateBuilder<Address>();
        foreach (var text in value.Split(':'))
        {
            // One bad address refuses the whole list, so that no currency is built with a part of
            // its minters.
            if (!TryParseAddress(text, out var minter))
            {
                return false;
            }

            // The set drops repeated addresses.
            set.Add(minter);
        }

        minters = set.ToImmutable();
        return true;
    }

    private static bool TryParseAddress(string value, out Address address)
    {
        // The constructor reports bad text by throwing, which is turned into false here;
        // exceptions of other kinds pass through.
        try
        {
            address = new(value);
            return true;
        }
        catch (ArgumentException)
        {
            address = default;
            return false;
        }
    }

    /// <summary>
    /// As with the minters, "null" succeeds without a value. "100:50" gives 100 major and 50 minor
    /// units, and both parts are needed.
    /// </summary>
    private static bool TryParseMaximumSupply(string value, out (BigInteger Major, BigInteger Minor)? maximumSupply)
    {
        maximumSupply = null;
        if (IsNull(value))
        {
            return true;
        }

        if (value.Split(':', StringSplitOptions.TrimEntries) is not [var first, var second]
            || !TryParseBigInteger(first, out var major)
            || !TryParseBigInteger(second, out var minor))
        {
            return false;
        }

        maximumSupply = (major, minor);
        return true;
    }

    private static bool IsNull(string value) => value.Equals("null", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Returns the exception without throwing it, so that callers can use it in a throw expression.
    /// </summary>
    private static ArgumentException Refuse(string value) => new(value);
}
