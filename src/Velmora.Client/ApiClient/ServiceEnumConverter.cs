namespace Velmora.ApiClient;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// Writes members by their exact names, and reads numbers as well. What a service spells otherwise stands in a table; members that begin
/// with a digit there have a line before it here.
/// </summary>
public sealed class ServiceEnumConverter<T> : JsonConverter<T>
    where T : struct, Enum
{
    /// <summary>The service's word, and the member that it means.</summary>
    public static Dictionary<string, string> InvalidEnumMapping { get; } =
        Enum.GetNames<T>().Where(name => name.StartsWith('_')).ToDictionary(name => name[1..]);

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Number)
        {
            return (T)Enum.ToObject(typeof(T), reader.GetInt32());
        }

        var text = reader.TokenType == JsonTokenType.String
            ? reader.GetString()!
            : throw new JsonException($"Expected token type to be Number or String but got {reader.TokenType}");
        return Enum.TryParse<T>(InvalidEnumMapping.GetValueOrDefault(text, text), out var value)
            && (Enum.IsDefined(value) || int.TryParse(text, out _))
            ? value
            : throw new JsonException($"{typeof(T).Name} has no member {text}.");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(InvalidEnumMapping.FirstOrDefault(word => word.Value == $"{value}").Key ?? $"{value}");
}
