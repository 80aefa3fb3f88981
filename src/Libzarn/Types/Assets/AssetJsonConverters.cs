namespace Libzarn.Types.Assets;

using System.Collections.Immutable;
using System.Numerics;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Libzarn.Crypto;

/// <summary>A maximum supply as decimal text that always shows its point; the digits behind it are its places.</summary>
public class MaximumSupplyJsonConverter : JsonConverter<FungibleAssetValue>
{
    public override FungibleAssetValue Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var text = reader.TokenType == JsonTokenType.String
            ? reader.GetString()!
            : throw new JsonException("MaximumSupply must be a string.");
        var places = text.IndexOf('.', StringComparison.Ordinal) is >= 0 and var point ? text.Length - point - 1 : 0;
        return FungibleAssetValue.Parse(Currency.Uncapped("FAKE", checked((byte)places), null), text);
    }

    public override void Write(Utf8JsonWriter writer, FungibleAssetValue value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.GetQuantityString() + (value.MinorUnit.IsZero ? ".0" : string.Empty));
}

public class CurrencyJsonConverter : JsonConverter<Currency>
{
    public override Currency Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var form = JsonSerializer.Deserialize<Form>(ref reader, options)
            ?? throw new JsonException("Expected an object representation of Currency.");
        var ticker = form.Ticker ?? throw new JsonException("Missing field: \"Ticker\".");
        IImmutableSet<Address>? minters = form.Minters?.ToImmutableHashSet();
        var currency = (form.TotalSupplyTrackable, form.MaximumSupply) switch
        {
            (true, { } supply) => Currency.Capped(ticker, form.DecimalPlaces, Rescale(supply, form.DecimalPlaces), minters),
            (true, null) => Currency.Uncapped(ticker, form.DecimalPlaces, minters),
            (false, null) => Currency.Legacy(ticker, form.DecimalPlaces, minters),
            _ => throw new JsonException("Maximum supply is not available for legacy untracked currencies."),
        };
        return currency.Hash == form.Hash
            ? currency
            : throw new JsonException(
                $"Invalid currency hash; expected {currency.Hash}, but got {form.Hash}. " +
                "This probably means the given data is inconsistent with the given hash.\n" +
                $"  ticker: {currency.Ticker}\n  decimalPlaces: {currency.DecimalPlaces}\n" +
                $"  minters: {(minters is null ? "N/A" : string.Join(", ", minters))}\n" +
                $"  totalSupplyTrackable: {currency.TotalSupplyTrackable}\n  maximumSupply: {currency.MaximumSupply?.ToString() ?? "N/A"}");
    }

    public override void Write(Utf8JsonWriter writer, Currency value, JsonSerializerOptions options) => JsonSerializer.Serialize(
        writer,
        new Form(
            value.Hash,
            value.Ticker,
            value.DecimalPlaces,
            value.Minters,
            value.TotalSupplyTrackable,
            value.MaximumSupply),
        options);

    /// <summary>The text leaves out zeros at the end, so that its minor unit may be counted in larger steps.</summary>
    private static (BigInteger Major, BigInteger Minor) Rescale(FungibleAssetValue supply, byte decimalPlaces) => (
        supply.MajorUnit, supply.MinorUnit * BigInteger.Pow(10, Math.Max(0, decimalPlaces - supply.Currency.DecimalPlaces)));

    private sealed record Form(
        [property: JsonConverter(typeof(HashDigestJsonConverter))] HashDigest<SHA1> Hash,
        string? Ticker,
        byte DecimalPlaces,
        IEnumerable<Address>? Minters,
        bool TotalSupplyTrackable,
        [property: JsonConverter(typeof(MaximumSupplyJsonConverter))] FungibleAssetValue? MaximumSupply);
}

public class FungibleAssetValueJsonConverter : JsonConverter<FungibleAssetValue>
{
    public override FungibleAssetValue Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            throw new JsonException("Expected an object representation of FungibleAssetValue.");
        }

        string? quantity = null;
        Currency? currency = null;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            if (quantity is not null && currency is not null)
            {
                throw new JsonException($"Unexpected token: {reader.TokenType}.");
            }
            var name = reader.TokenType == JsonTokenType.PropertyName
                ? reader.GetString()!
                : throw new JsonException("Expected a field name.");
            reader.Read();
            if (IsField(name, "Quantity", options))
            {
                quantity = reader.TokenType == JsonTokenType.String
                    ? reader.GetString()
                    : throw new JsonException("Expected a string value.");
            }
            else if (IsField(name, "Currency", options))
            {
                currency = reader.TokenType == JsonTokenType.StartObject
                    ? JsonSerializer.Deserialize<Currency>(ref reader, options)
                    : throw new JsonException("Expected an object representation of Currency.");
            }
            else
            {
                throw new JsonException($"Unexpected field name: {name}.");
            }
        }

        return FungibleAssetValue.Parse(
            currency ?? throw new JsonException($"Missing field: \"{NameOf("Currency", options)}\"."),
            quantity ?? throw new JsonException($"Missing field: \"{NameOf("Quantity", options)}\"."));
    }

    public override void Write(Utf8JsonWriter writer, FungibleAssetValue value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteString(NameOf("Quantity", options), value.GetQuantityString());
        writer.WritePropertyName(NameOf("Currency", options));
        JsonSerializer.Serialize(writer, value.Currency, options);
        writer.WriteEndObject();
    }

    private static string NameOf(string field, JsonSerializerOptions options) => options.PropertyNamingPolicy?.ConvertName(field) ?? field;

    private static bool IsField(string name, string field, JsonSerializerOptions options) => name.Equals(
        NameOf(field, options), options.PropertyNameCaseInsensitive ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal);
}
