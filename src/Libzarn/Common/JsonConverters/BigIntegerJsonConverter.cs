/*
 * Reads and writes big integers as plain JSON numbers, taking the digits from the raw text so that
 * no floating-point type comes between.
 */
namespace Libzarn.Common.JsonConverters;

using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Keeps every digit, where the platform's numbers would round.</summary>
public class BigIntegerJsonConverter : JsonConverter<BigInteger>
{
    public override BigInteger Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.Number)
        {
            throw new JsonException($"Expected a number, not a {reader.TokenType}");
        }

        using var number = JsonDocument.ParseValue(ref reader);
        // Integer style admits a sign but neither fraction nor exponent: -12 parses, while 1.0 and
        // 1e3 raise FormatException.
        return BigInteger.Parse(number.RootElement.GetRawText(), NumberStyles.Integer, CultureInfo.InvariantCulture);
    }

    public override void Write(Utf8JsonWriter writer, BigInteger value, JsonSerializerOptions options) =>
        writer.WriteRawValue(value.ToString(CultureInfo.InvariantCulture));
}
