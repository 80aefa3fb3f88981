namespace Velmora.Multizarnary;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The id of a network: twelve characters, written with or without "0x" before them.</summary>
[JsonConverter(typeof(ZarnIdJsonConverter))]
public readonly record struct ZarnId
{
    private const int Length = 12;

    private readonly string _text;

    public ZarnId(string value)
    {
        ArgumentException.ThrowIfNullOrEmpty(value);
        _text = value.StartsWith("0x", StringComparison.Ordinal) ? value[2..] : value;
        if (_text.Length != Length)
        {
            throw new ArgumentException($"Invalid length of {nameof(value)}: {_text.Length} != {Length}", nameof(value));
        }
    }

    public bool IsMainNet => _text is "000000000000" or "000000000001" or "000000000003";

    public string ToHexString() => _text;

    public override string ToString() => $"0x{_text}";

    internal sealed class ZarnIdJsonConverter : JsonConverter<ZarnId>
    {
        public override ZarnId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => new(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, ZarnId value, JsonSerializerOptions options) => writer.WriteStringValue($"{value}");
    }
}
