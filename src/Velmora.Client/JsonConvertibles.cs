namespace Velmora;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Common;

/// <summary>A value that stands as a text in stored records.</summary>
public abstract class JsonConvertible<T>(T value) : IJsonOnSerializing, IJsonOnSerialized, IJsonOnDeserialized
    where T : notnull
{
    [JsonIgnore]
    public T Value { get; private set; } = value;

    /// <summary>The value as it is stored; there only while the record is written or read.</summary>
    [JsonInclude]
    [JsonPropertyName("json")]
    private string? Json { get; set; }

    public void OnSerializing() => Json = ToText(Value);

    public void OnSerialized() => Json = null;

    public void OnDeserialized()
    {
        Value = FromText(Json ?? throw new FormatException("The record holds no value."));
        Json = null;
    }

    public override bool Equals(object? obj) => obj?.GetType() == GetType() && Value.Equals(((JsonConvertible<T>)obj).Value);

    public override int GetHashCode() => Value.GetHashCode();

    protected abstract string ToText(T value);

    protected abstract T FromText(string text);
}

public sealed class JsonConvertibleBigInteger(BigInteger value) : JsonConvertible<BigInteger>(value)
{
    [JsonConstructor]
    private JsonConvertibleBigInteger()
        : this(default)
    {
    }

    public static implicit operator BigInteger(JsonConvertibleBigInteger number) => number.Value;

    public static JsonConvertibleBigInteger operator +(JsonConvertibleBigInteger a, BigInteger b) => new(a.Value + b);

    public static JsonConvertibleBigInteger operator -(JsonConvertibleBigInteger a, BigInteger b) => new(a.Value - b);

    public static JsonConvertibleBigInteger operator *(JsonConvertibleBigInteger a, BigInteger b) => new(a.Value * b);

    public static JsonConvertibleBigInteger operator /(JsonConvertibleBigInteger a, BigInteger b) => new(a.Value / b);

    public static bool operator ==(JsonConvertibleBigInteger? a, JsonConvertibleBigInteger? b) => Equals(a, b);

    public static bool operator !=(JsonConvertibleBigInteger? a, JsonConvertibleBigInteger? b) => !Equals(a, b);

    public static bool operator ==(JsonConvertibleBigInteger? a, BigInteger b) => a?.Value == b;

    public static bool operator !=(JsonConvertibleBigInteger? a, BigInteger b) => a?.Value != b;

    public override bool Equals(object? obj) => base.Equals(obj);

    public override int GetHashCode() => base.GetHashCode();

    protected override string ToText(BigInteger value) => value.ToString(CultureInfo.InvariantCulture);

    protected override BigInteger FromText(string text) => BigInteger.Parse(text, CultureInfo.InvariantCulture);
}

public sealed class JsonConvertibleGuid(Guid value) : JsonConvertible<Guid>(value)
{
    [JsonConstructor]
    private JsonConvertibleGuid()
        : this(default)
    {
    }

    protected override string ToText(Guid value) => $"{value}";

    protected override Guid FromText(string text) => Guid.Parse(text);
}

public sealed class JsonConvertibleHashDigest<T>(HashDigest<T> value) : JsonConvertible<HashDigest<T>>(value)
    where T : HashAlgorithm
{
    [JsonConstructor]
    private JsonConvertibleHashDigest()
        : this(default)
    {
    }

    protected override string ToText(HashDigest<T> value) => $"{value}";

    protected override HashDigest<T> FromText(string text) => HashDigest<T>.FromString(text);
}

/// <summary>A dictionary with keys of any kind, stored as two lists in the same order.</summary>
public sealed class JsonConvertibleDictionary<TKey, TValue>(Dictionary<TKey, TValue> value)
    : IJsonOnSerializing, IJsonOnSerialized, IJsonOnDeserialized
    where TKey : notnull
{
    public JsonConvertibleDictionary(IReadOnlyList<(TKey Key, TValue Value)> pairs)
        : this(new Dictionary<TKey, TValue>(pairs.Count))
    {
        foreach (var (key, item) in pairs)
        {
            Value.Add(key, item);
        }
    }

    [JsonConstructor]
    private JsonConvertibleDictionary()
        : this(new Dictionary<TKey, TValue>())
    {
    }

    [JsonIgnore]
    public Dictionary<TKey, TValue> Value { get; } = value;

    [JsonIgnore]
    public int Count => Value.Count;

    [JsonInclude]
    [JsonPropertyName("keys")]
    private List<TKey>? Keys { get; set; }

    [JsonInclude]
    [JsonPropertyName("values")]
    private List<TValue>? Values { get; set; }

    public void OnSerializing() => (Keys, Values) = ([.. Value.Keys], [.. Value.Values]);

    public void OnSerialized() => (Keys, Values) = (null, null);

    /// <summary>What one list has more than the other is dropped.</summary>
    public void OnDeserialized()
    {
        foreach (var (key, item) in (Keys ?? []).Zip(Values ?? []))
        {
            Value.Add(key, item);
        }

        OnSerialized();
    }
}

/// <summary>Any record as bytes, and back.</summary>
public static class ByteSerializer
{
    public static byte[] Serialize<T>(T items) => JsonSerializer.SerializeToUtf8Bytes(items);

    public static T? Deserialize<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes);
}
