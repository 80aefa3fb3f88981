namespace Velmora.Model.State;

using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Text;
using Tagvex.Types;
using Boolean = Tagvex.Types.Boolean;

public delegate bool IValueTryParseDelegate<T>(IValue input, out T output);

/// <summary>
/// The written form of every plain value. Whole numbers of 32 and 64 bits and decimals are texts, big integers are
/// integers; a decimal keeps its trailing zeros. Whoever writes a field as an <see cref="Integer"/> does it by hand.
/// </summary>
public static partial class StateExtensions
{
    private static readonly IValue True = new Boolean(true);
    private static readonly IValue False = new Boolean(false);

    public static IValue Serialize<T>(Func<T, IValue> serializer, T? value)
        where T : struct => value is { } present ? serializer(present) : Null.Value;

    public static T? Deserialize<T>(Func<IValue, T> deserializer, IValue serialized)
        where T : struct => serialized is Null ? null : deserializer(serialized);

    public static T GetValue<T>(this Dictionary serialized, string key, T defaultValue, IValueTryParseDelegate<T> tryParser) =>
        serialized.TryGetValue(key, out var value) && tryParser(value, out var parsed) ? parsed : defaultValue;

    private static T Get<T>(Dictionary serialized, string key, T defaultValue, Func<IValue, T> reader) =>
        serialized.TryGetValue(key, out var value) ? reader(value) : defaultValue;

    // Booleans: records are full of them, so the two are there once
    public static IValue Serialize(this bool boolean) => boolean ? True : False;

    public static IValue Serialize(this bool? boolean) => Serialize(Serialize, boolean);

    public static bool ToBoolean(this IValue serialized) => (Boolean)serialized;

    public static bool? ToNullableBoolean(this IValue serialized) => Deserialize(ToBoolean, serialized);

    public static bool GetBoolean(this Dictionary serialized, string key, bool defaultValue = default) =>
        Get(serialized, key, defaultValue, ToBoolean);

    // Whole numbers
    public static IValue Serialize(this int number) => new Text(number.ToString(CultureInfo.InvariantCulture));

    public static IValue Serialize(this int? number) => Serialize(Serialize, number);

    public static int ToInteger(this IValue serialized) => int.Parse((Text)serialized, CultureInfo.InvariantCulture);

    public static int? ToNullableInteger(this IValue serialized) => Deserialize(ToInteger, serialized);

    public static int GetInteger(this Dictionary serialized, string key, int defaultValue = default) =>
        Get(serialized, key, defaultValue, ToInteger);

    public static IValue Serialize(this long number) => new Text(number.ToString(CultureInfo.InvariantCulture));

    public static IValue Serialize(this long? number) => Serialize(Serialize, number);

    public static long ToLong(this IValue serialized) => long.Parse((Text)serialized, CultureInfo.InvariantCulture);

    public static long? ToNullableLong(this IValue serialized) => Deserialize(ToLong, serialized);

    public static long GetLong(this Dictionary serialized, string key, long defaultValue = default) =>
        Get(serialized, key, defaultValue, ToLong);

    public static IValue Serialize(this BigInteger number) => new Integer(number);

    public static IValue Serialize(this BigInteger? number) => Serialize(Serialize, number);

    public static BigInteger ToBigInteger(this IValue serialized) => (Integer)serialized;

    public static BigInteger? ToNullableBigInteger(this IValue serialized) => Deserialize(ToBigInteger, serialized);

    // Decimals
    public static IValue Serialize(this decimal number) => new Text(number.ToString(CultureInfo.InvariantCulture));

    public static IValue Serialize(this decimal? number) => Serialize(Serialize, number);

    public static decimal ToDecimal(this IValue serialized) => decimal.Parse((Text)serialized, CultureInfo.InvariantCulture);

    public static decimal? ToNullableDecimal(this IValue serialized) => Deserialize(ToDecimal, serialized);

    public static decimal GetDecimal(this Dictionary serialized, string key, decimal defaultValue = default) =>
        Get(serialized, key, defaultValue, ToDecimal);

    // Texts
    public static IValue Serialize(this string text) => new Text(text);

    public static string ToDotnetString(this IValue serialized) => (Text)serialized;

    public static string GetString(this Dictionary serialized, string key, string defaultValue = "") =>
        Get(serialized, key, defaultValue, ToDotnetString);

    // Time stamps
    public static IValue Serialize(this DateTimeOffset dateTime) =>
        new Binary(dateTime.ToString("O", CultureInfo.InvariantCulture), Encoding.ASCII);

    public static IValue Serialize(this DateTimeOffset? dateTime) => Serialize(Serialize, dateTime);

    public static DateTimeOffset ToDateTimeOffset(this IValue serialized) => DateTimeOffset.Parse(
        Encoding.ASCII.GetString(((Binary)serialized).ByteArray.AsSpan()),
        CultureInfo.InvariantCulture,
        DateTimeStyles.RoundtripKind);

    public static DateTimeOffset? ToNullableDateTimeOffset(this IValue serialized) => Deserialize(ToDateTimeOffset, serialized);

    public static DateTimeOffset GetDateTimeOffset(this Dictionary serialized, string key, DateTimeOffset defaultValue = default) =>
        Get(serialized, key, defaultValue, ToDateTimeOffset);

    // Ids: the first three groups of the text form stand with their lowest byte first
    public static IValue Serialize(this Guid id) => new Binary(id.ToByteArray());

    public static IValue Serialize(this Guid? id) => Serialize(Serialize, id);

    public static Guid ToGuid(this IValue serialized) => new(((Binary)serialized).ByteArray.AsSpan());

    public static Guid? ToNullableGuid(this IValue serialized) => Deserialize(ToGuid, serialized);

    public static Guid GetGuid(this Dictionary serialized, string key, Guid defaultValue = default) =>
        Get(serialized, key, defaultValue, ToGuid);

    // Enumerations: the name of a member, never a number
    public static IValue Serialize(this Enum member) => new Text(member.ToString());

    public static T ToEnum<T>(this IValue serialized)
        where T : struct, Enum
    {
        var name = serialized.ToDotnetString();
        return Members<T>.ByName.TryGetValue(name, out var member)
            ? member
            : throw new ArgumentException($"Requested value '{name}' was not found.");
    }

    // Sequences
    public static IValue Serialize<T>(this IEnumerable<T> values)
        where T : IValue => new List(values.Cast<IValue>());

    public static IEnumerable<T> ToEnumerable<T>(this IValue serialized, Func<IValue, T> deserializer) =>
        ((List)serialized).Select(deserializer);

    public static List<T> ToList<T>(this IValue serialized, Func<IValue, T> deserializer)
    {
        var values = (List)serialized;
        List<T> result = new(values.Count);
        result.AddRange(values.Select(deserializer));
        return result;
    }

    public static T[] ToArray<T>(this IValue serialized, Func<IValue, T> deserializer) =>
        [.. serialized.ToEnumerable(deserializer)];

    public static HashSet<T> ToHashSet<T>(this IValue serialized, Func<IValue, T> deserializer) =>
        [.. serialized.ToEnumerable(deserializer)];

    public static ImmutableHashSet<T> ToImmutableHashSet<T>(this IValue serialized, Func<IValue, T> deserializer) =>
        [.. serialized.ToEnumerable(deserializer)];

    // Maps
    public static Dictionary SerializeMap<TKey, TValue>(
        this IEnumerable<KeyValuePair<TKey, TValue>> map, Func<TKey, IValue> writeKey, Func<TValue, IValue> writeValue) =>
        new(map.Select(pair => new KeyValuePair<IKey, IValue>((IKey)writeKey(pair.Key), writeValue(pair.Value))));

    private static class Members<T>
        where T : struct, Enum
    {
        public static readonly FrozenDictionary<string, T> ByName =
            Enum.GetNames<T>().ToFrozenDictionary(name => name, Enum.Parse<T>, StringComparer.Ordinal);
    }
}
