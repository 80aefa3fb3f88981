namespace Velmora.ApiClient.Arena;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Reads and writes members by their exact names, and those that the service misspells by its own.</summary>
public sealed class ArenaEnumConverter<T> : JsonConverter<T>
    where T : struct, Enum
{
    /// <summary>The service's word, and the member that it means.</summary>
    public static Dictionary<string, string> InvalidEnumMapping { get; } = [];

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var text = reader.TokenType == JsonTokenType.String ? reader.GetString()! : throw new JsonException("Expected a string.");
        return Enum.TryParse<T>(InvalidEnumMapping.GetValueOrDefault(text, text), out var value) && Enum.IsDefined(value)
            ? value
            : throw new JsonException($"{typeof(T).Name} has no member {text}.");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(InvalidEnumMapping.FirstOrDefault(word => word.Value == $"{value}").Key ?? $"{value}");
}
