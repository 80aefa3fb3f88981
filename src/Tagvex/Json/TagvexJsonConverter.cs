/*
 * Converts between IValue trees and JSON, recursing in both directions. Write picks a JSON form by
 * the value's type: null, booleans, arrays and objects map directly, while integers, binaries and
 * texts become marked strings. Read goes through ReadValue, which walks the tokens and hands
 * strings to DecodeStringValue; that method takes integers and leaves the rest to DecodeStringKey,
 * which also decodes property names. EncodeKey and EncodeBinary put on the marks that these
 * decoders look for, so both sides must change together. Base64Threshold affects only writing.
 */
namespace Tagvex.Json;

using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Tagvex.Types;

/// <summary>
/// Values as JSON. Every string tells its kind by how it begins: U+FEFF a text, "0x" or "b64:" a binary, a digit or "-" an integer.
/// </summary>
public class TagvexJsonConverter(int base64Threshold) : JsonConverter<IValue>
{
    private const char TextMark = '\uFEFF';
    private const string HexMark = "0x";
    private const string Base64Mark = "b64:";

    public TagvexJsonConverter()
        : this(256)
    {
    }

    /// <summary>Binaries of this many bytes and more are written in Base64.</summary>
    public int Base64Threshold { get; } = base64Threshold;

    public override IValue Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        // A reader that has not read anything yet stands on no token, so it is moved to the first
        // one; a serializer hands over a reader that already stands on the value.
        if (reader.TokenType == JsonTokenType.None)
        {
            Advance(ref reader);
        }

        return ReadValue(ref reader);
    }

    public override void Write(Utf8JsonWriter writer, IValue value, JsonSerializerOptions options)
    {
        switch (value)
        {
            case Null:
                writer.WriteNullValue();
                break;
            case Types.Boolean boolean:
                writer.WriteBooleanValue(boolean.Value);
                break;
            case Integer integer:
                writer.WriteStringValue(integer.Inspect());
                break;
            case IKey key:
                writer.WriteStringValue(EncodeKey(key));
                break;
            case List list:
                writer.WriteStartArray();
                foreach (var element in list)
                {
                    Write(writer, element, options);
                }

                writer.WriteEndArray();
                break;
            case Dictionary dictionary:
                writer.WriteStartObject();
                // Entries come in KeyComparer order, so equal dictionaries give their properties
                // in the same order.
                foreach (var (key, element) in dictionary)
                {
                    writer.WritePropertyName(EncodeKey(key));
                    Write(writer, element, options);
                }

                writer.WriteEndObject();
                break;
            // A null reference matches no case above and ends here too, hence the null-conditional
            // access.
            default:
                throw new JsonException($"Unsupported Tagvex value type: {value?.GetType().FullName}");
        }

        writer.Flush();
    }

    public static IValue DecodeStringValue(string s)
    {
        // An integer starts with "-" or a digit, but "0" also starts the hex mark, so the
        // character after it decides: "0" and "05" are integers, "0x05" is a binary. "0X05" counts
        // as an integer and then fails to parse.
        if (s is not (['-' or (>= '1' and <= '9'), ..] or ['0'] or ['0', not 'x', ..]))
        {
            return DecodeStringKey(s);
        }

        try
        {
            return ParseNumber(s, NumberStyles.Integer);
        }
        catch (FormatException e)
        {
            throw new JsonException($"Unexpected number format: {s}", e);
        }
    }

    /// <summary>
    /// The mark U+FEFF is matched as a char and the prefixes ordinally, because a culture-sensitive
    /// comparison may ignore that character. Integers have no branch here, so a property name such
    /// as "12" is refused.
    /// </summary>
    public static IKey DecodeStringKey(string s) => s switch
    {
        "" => throw new JsonException("Empty string is not allowed."),
        [TextMark, ..] => new Text(s[1..]),
        _ when s.StartsWith(HexMark, StringComparison.Ordinal) => Binary.FromHex(s, HexMark.Length),
        _ when s.StartsWith(Base64Mark, StringComparison.Ordinal) => Binary.FromBase64(s[Base64Mark.Length..]),
        _ => throw new JsonException($"Invalid string format: {s}"),
    };

    /// <summary>
    /// With the default threshold of 256, 255 bytes become "0x" and 510 digits, while 256 bytes
    /// become "b64:" and 344 characters.
    /// </summary>
    public string EncodeBinary(Binary binary) =>
        binary.ByteArray.Length >= Base64Threshold ? Base64Mark + binary.ToBase64() : HexMark + binary.ToHex();

    private static IValue ReadValue(ref Utf8JsonReader reader)
    {
        // Tested on entry to each value, before the recursion goes deeper, so that the input
        // cannot choose how much stack is used.
        if (reader.CurrentDepth > Tagvex.Decoder.MaxDepth)
        {
            throw new JsonException($"Values are nested more than {Tagvex.Decoder.MaxDepth} deep.");
        }

        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                // Pairs are gathered in input order; the Dictionary constructor sorts them, merges
                // repeated equal pairs and throws when one key has two different values.
                var pairs = new List<KeyValuePair<IKey, IValue>>();
                while (Advance(ref reader) != JsonTokenType.EndObject)
                {
                    if (reader.TokenType != JsonTokenType.PropertyName)
                    {
                        throw new JsonException("Expected property name.");
                    }

                    var key = DecodeStringKey(reader.GetString()!);
                    // Steps from the property name to its value, since ReadValue expects the
                    // reader to stand on the value's first token.
                    Advance(ref reader);
                    pairs.Add(new(key, ReadValue(ref reader)));
                }

                return new Dictionary(pairs);
            case JsonTokenType.StartArray:
                var elements = ImmutableArray.CreateBuilder<IValue>();
                while (Advance(ref reader) != JsonTokenType.EndArray)
                {
                    elements.Add(ReadValue(ref reader));
                }

                return new List(elements.ToImmutable());
            case JsonTokenType.String:
                return DecodeStringValue(reader.GetString()!);
            case JsonTokenType.Number:
                // Numbers within 64 bits take the short way. A larger one, such as
                // 9223372036854775808, is parsed from its raw digits, and AllowLeadingSign lets
                // neither a fraction nor an exponent through.
                return reader.TryGetInt64(out var number)
                    ? new Integer(number)
                    : ParseNumber(RawText(ref reader), NumberStyles.AllowLeadingSign);
            case JsonTokenType.True:
                return new Types.Boolean(true);
            case JsonTokenType.False:
                return new Types.Boolean(false);
            case JsonTokenType.Null:
                return Null.Value;
            default:
                throw new JsonException($"Unexpected token type: {reader.TokenType} ({reader.BytesConsumed})");
        }
    }

    private static JsonTokenType Advance(ref Utf8JsonReader reader) =>
        reader.Read() ? reader.TokenType : throw new JsonException("Unexpected end of JSON.");

    /// <summary>
    /// A token that crosses a buffer boundary is held in ValueSequence, any other in ValueSpan.
    /// JSON numbers consist of ASCII characters, so the decoding loses nothing.
    /// </summary>
    private static string RawText(ref Utf8JsonReader reader) => reader.HasValueSequence
        ? Encoding.ASCII.GetString(reader.ValueSequence)
        : Encoding.ASCII.GetString(reader.ValueSpan);

    /// <summary>
    /// The length is tested before parsing because the cost of BigInteger.Parse grows faster than
    /// the length. A minus sign counts towards the limit.
    /// </summary>
    private static Integer ParseNumber(string digits, NumberStyles styles) => digits.Length <= Integer.MaxDigits
        ? new(BigInteger.Parse(digits, styles, CultureInfo.InvariantCulture))
        : throw new JsonException($"A number has more than {Integer.MaxDigits} digits.");

    /// <summary>
    /// The mark keeps a text "12" from being read as an integer, and turns an empty text into a
    /// string of one character, as an empty string is refused on reading.
    /// </summary>
    private string EncodeKey(IKey key) => key switch
    {
        Binary binary => EncodeBinary(binary),
        Text text => TextMark + text.Value,
        _ => throw new JsonException("Dictionary key must be either Binary or Text."),
    };
}
