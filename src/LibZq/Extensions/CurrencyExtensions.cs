/*
 * Saves a currency as a dictionary and rebuilds it from one. The kind of currency is not stored by
 * name: Deserialize infers it from which optional keys are present, so the two methods must agree
 * on when a key is written.
 */
namespace Velmora.Extensions;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>The form in which records keep a currency.</summary>
public static class CurrencyExtensions
{
    /// <summary>
    /// Null minters are stored as Null.Value and an empty set as an empty list, which keeps the two
    /// distinct. The decimal places go in as a one-byte array, which is what Deserialize expects.
    /// </summary>
    public static IValue Serialize(this Currency currency)
    {
        var fields = Dictionary.Empty
            .Add("ticker", currency.Ticker)
            .Add("minters", currency.Minters is null ? Null.Value : new List(currency.Minters.Select(minter => minter.Encoded)))
            .Add("decimalPlaces", new[] { currency.DecimalPlaces });
        // The supply keys are left out, not set to false or null, when they do not apply; their
        // absence carries the meaning.
        if (currency.TotalSupplyTrackable)
        {
            fields = fields.Add("totalSupplyTrackable", true);
            if (currency.MaximumSupply is { } maximum)
            {
                fields = fields.Add("maximumSupplyMajor", maximum.MajorUnit).Add("maximumSupplyMinor", maximum.MinorUnit);
            }
        }

        return fields;
    }

    public static Currency Deserialize(this Dictionary serialized)
    {
        // Anything other than a list is read as no minters set.
        IImmutableSet<Address>? minters = serialized["minters"] is List list
            ? list.Select(minter => new Address(minter)).ToImmutableHashSet()
            : null;
        string ticker = (Text)serialized["ticker"];
        var places = ((Binary)serialized["decimalPlaces"]).ByteArray[0];
        BigInteger? major = serialized.TryGetValue("maximumSupplyMajor", out var whole) ? ((Integer)whole).Value : null;
        BigInteger? minor = serialized.TryGetValue("maximumSupplyMinor", out var part) ? ((Integer)part).Value : null;

        // The flag counts by presence alone. Flag with both maximum parts gives a capped currency,
        // flag alone an uncapped one, and no keys a legacy one. A single part of the maximum, or a
        // maximum without the flag, is refused.
        return (serialized.ContainsKey("totalSupplyTrackable"), major, minor) switch
        {
            (true, { } units, { } fraction) => Currency.Capped(ticker, places, (units, fraction), minters),
            (true, null, null) => Currency.Uncapped(ticker, places, minters),
            (true, _, _) => throw new ArgumentException(
                "Both \"maximumSupplyMajor\" and \"maximumSupplyMinor\" must be  omitted or be non-negative integers.", nameof(serialized)),
            (false, null, null) => Currency.Legacy(ticker, places, minters),
            _ => throw new ArgumentException(
                "\"maximumSupplyMajor\" and \"maximumSupplyMinor\" may only be present  on non-legacy trackable currencies.",
                nameof(serialized)),
        };
    }
}
