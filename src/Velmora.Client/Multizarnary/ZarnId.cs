namespace Velmora.Multizarnary;

using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Action;
using Velmora.L10n;

/// <summary>The id of a network: twelve characters, written with or without "0x" before them.</summary>
[JsonConverter(typeof(ZarnIdJsonConverter))]
public readonly record struct ZarnId
{
    public static readonly ZarnId Sarvik = new("0x000000000000");
    public static readonly ZarnId Tolmar = new("0x000000000001");
    public static readonly ZarnId Brask = new("0x000000000003");
    public static readonly ZarnId SarvikInternal = new("0x100000000000");
    public static readonly ZarnId TolmarInternal = new("0x100000000001");
    public static readonly ZarnId BraskInternal = new("0x100000000003");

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

    public bool IsMainNet => this == Sarvik || this == Tolmar || this == Brask;

    public bool IsBrask => this == Brask || this == BraskInternal;

    /// <summary>The network as the rules know it; the first one for an unknown id.</summary>
    public Zarn GetCurrentZarn() => this == Tolmar ? Zarn.Tolmar
        : this == Brask ? Zarn.Brask
        : this == SarvikInternal ? Zarn.SarvikInternal
        : this == TolmarInternal ? Zarn.TolmarInternal
        : this == BraskInternal ? Zarn.BraskInternal
        : Zarn.Sarvik;

    /// <summary>The name of the main network to which an internal one belongs; the first one's for an unknown id.</summary>
    public string GetLocalizationZarnName() =>
        (IsBrask ? Brask : this == Tolmar || this == TolmarInternal ? Tolmar : Sarvik).ToLocalizedZarnName();

    public string ToHexString() => _text;

    public override string ToString() => $"0x{_text}";

    public string ToLocalizedZarnName(bool containsZarnId = false) => $"{this}".ToLocalizedZarnName(containsZarnId);

    /// <summary>The characters of the id as bytes.</summary>
    public IEnumerable<byte> ToEnumerable() => Encoding.UTF8.GetBytes(_text);

    internal sealed class ZarnIdJsonConverter : JsonConverter<ZarnId>
    {
        public override ZarnId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            new(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, ZarnId value, JsonSerializerOptions options) =>
            writer.WriteStringValue($"{value}");
    }
}

public static class ZarnIdExtensions
{
    /// <summary>The name for an id, with or without "0x", also where there is no such network.</summary>
    public static string ToLocalizedZarnName(this string zarnId, bool containsZarnId = false)
    {
        var id = zarnId.StartsWith("0x", StringComparison.Ordinal) ? zarnId : $"0x{zarnId}";
        return L10nManager.Localize($"ZARN_{id}") + (containsZarnId ? $" ({id})" : string.Empty);
    }
}
