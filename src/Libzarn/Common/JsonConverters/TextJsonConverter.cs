namespace Libzarn.Common.JsonConverters;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Writes a value as its text; what the text's reader refuses becomes a JSON error with the same message.</summary>
public abstract class TextJsonConverter<T>(Func<string, T> parse, Func<T, string> write) : JsonConverter<T>
    where T : notnull
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.String)
        {
            throw new JsonException("Expected a string.");
        }

        try
        {
            return parse(reader.GetString()!);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            throw new JsonException(e.Message, e);
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(write(value));
}
