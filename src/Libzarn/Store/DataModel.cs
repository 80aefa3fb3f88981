namespace Libzarn.Store;

using System.Collections;
using System.Collections.Immutable;
using System.Numerics;
using System.Reflection;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>
/// A record whose public properties are its stored form, each under its own name. They may be plain values, lists and dictionaries of
/// such, and other records. One that is part of another offers a public constructor that takes its stored form.
/// </summary>
public abstract class DataModel
{
    private static readonly ImmutableArray<Type> KeyTypes = [typeof(ImmutableArray<byte>), typeof(Guid), typeof(Address), typeof(string)];

    private static readonly ImmutableArray<Type> ScalarTypes =
        [.. KeyTypes, typeof(bool), typeof(int), typeof(long), typeof(BigInteger)];

    private PropertyInfo[]? _propertyInfos;

    protected DataModel()
    {
    }

    protected DataModel(Dictionary encoded)
    {
        _ = encoded ?? throw new NullReferenceException($"Argument {nameof(encoded)} cannot be null.");
        foreach (var property in PropertyInfos)
        {
            var value = encoded[property.Name];
            CheckNotNullable(property.PropertyType);
            property.SetValue(this, DecodeFromIValue(value, property.PropertyType));
        }
    }

    private PropertyInfo[] PropertyInfos => _propertyInfos ??= GetType().GetProperties();

    public Dictionary Encode() => new(PropertyInfos.Select(property =>
    {
        CheckNotNullable(property.PropertyType);
        return KeyValuePair.Create((IKey)new Text(property.Name), EncodeToIValue(property.GetValue(this)));
    }));

    private static IValue EncodeToIValue(object? value) => value switch
    {
        null => throw new NotSupportedException("Null value is not supported"),
        bool boolean => new Tagvex.Types.Boolean(boolean),
        int number => new Integer(number),
        long number => new Integer(number),
        BigInteger number => new Integer(number),
        ImmutableArray<byte> or Guid or Address or string => EncodeToIKey(value),
        DataModel model => model.Encode(),
        IList list => EncodeToListIValue(list),
        IDictionary dict => EncodeToDictionaryIValue(dict),
        _ => throw InvalidType(value, nameof(value)),
    };

    private static IKey EncodeToIKey(object key) => key switch
    {
        ImmutableArray<byte> bytes => new Binary(bytes),
        Guid guid => new Binary(guid.ToByteArray()),
        Address address => new Binary(address.ByteArray),
        string text => new Text(text),
        _ => throw InvalidType(key, nameof(key)),
    };

    private static List EncodeToListIValue(IList list)
    {
        if (!IsOf(list.GetType(), typeof(ImmutableList<>)))
        {
            throw InvalidType(list, nameof(list));
        }

        CheckElement(list.GetType().GenericTypeArguments[0], list, nameof(list));
        return new(list.Cast<object?>().Select(EncodeToIValue));
    }

    private static Dictionary EncodeToDictionaryIValue(IDictionary dict)
    {
        if (!IsOf(dict.GetType(), typeof(ImmutableDictionary<,>)))
        {
            throw InvalidType(dict, nameof(dict));
        }

        var types = dict.GetType().GenericTypeArguments;
        if (!KeyTypes.Contains(types[0]))
        {
            throw new ArgumentException($"Invalid key type {types[0]} encountered for {nameof(dict)}: {dict}", nameof(dict));
        }

        CheckElement(types[1], dict, nameof(dict));
        return new(dict.Keys.Cast<object>().Select(key => KeyValuePair.Create(EncodeToIKey(key), EncodeToIValue(dict[key]))));
    }

    private static object DecodeFromIValue(IValue value, Type type) => value switch
    {
        Null => throw new NotSupportedException($"Null value is not supported: {type}"),
        Tagvex.Types.Boolean boolean => (bool)boolean,
        Integer number when type == typeof(int) => (int)number,
        Integer number when type == typeof(long) => (long)number,
        Integer number when type == typeof(BigInteger) => number.Value,
        Binary binary when type == typeof(ImmutableArray<byte>) => binary.ByteArray,
        Binary binary when type == typeof(Guid) => new Guid(binary.ByteArray.AsSpan()),
        Binary binary when type == typeof(Address) => new Address(binary.ByteArray),
        Text text when type == typeof(string) => text.Value,
        List list => DecodeFromListIValue(list, type),
        Dictionary dict when type.IsSubclassOf(typeof(DataModel)) =>
            Activator.CreateInstance(type, BindingFlags.CreateInstance | BindingFlags.DoNotWrapExceptions, null, [dict], null)!,
        Dictionary dict => DecodeFromDictionaryIValue(dict, type),
        _ => throw new ArgumentException($"Failed to decode {value} to target type {type}", nameof(value)),
    };

    private static object DecodeFromListIValue(List list, Type type)
    {
        CheckTarget(type, typeof(ImmutableList<>));
        var element = type.GenericTypeArguments[0];
        object[] values = [.. ((IEnumerable<IValue>)list).Select(value => DecodeFromIValue(value, element))];
        return ScalarTypes.Contains(element)
            ? Call(ToList<object>, [element], values)
            : throw new ArgumentException($"Invalid generic type {element} encountered.", nameof(type));
    }

    private static object DecodeFromDictionaryIValue(Dictionary dict, Type type)
    {
        CheckTarget(type, typeof(ImmutableDictionary<,>));
        var types = type.GenericTypeArguments;
        (object Key, object Value)[] pairs =
            [.. dict.AsEnumerable().Select(pair => (DecodeFromIValue(pair.Key, types[0]), DecodeFromIValue(pair.Value, types[1])))];
        return KeyTypes.Contains(types[0]) && ScalarTypes.Contains(types[1])
            ? Call(ToDictionary<object, object>, types, pairs)
            : throw new ArgumentException($"Invalid key {types[0]} type and/or value {types[1]} type encountered.", nameof(type));
    }

    private static ImmutableList<T> ToList<T>(object[] values) => [.. values.Cast<T>()];

    private static ImmutableDictionary<TKey, TValue> ToDictionary<TKey, TValue>((object Key, object Value)[] pairs)
        where TKey : notnull => pairs.ToImmutableDictionary(pair => (TKey)pair.Key, pair => (TValue)pair.Value);

    /// <summary>Calls a generic method for types that only the record knows.</summary>
    private static object Call<T>(Func<T, object> method, Type[] types, T argument) => method.Method.GetGenericMethodDefinition()
        .MakeGenericMethod(types).Invoke(null, BindingFlags.DoNotWrapExceptions, null, [argument], null)!;

    private static bool IsOf(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    private static void CheckNotNullable(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } scalar && ScalarTypes.Contains(scalar))
        {
            throw new NotSupportedException($"Nullable value type is not supported: {type}");
        }
    }

    private static void CheckElement(Type type, object collection, string name)
    {
        if (IsOf(type, typeof(ImmutableList<>)) || IsOf(type, typeof(ImmutableDictionary<,>)))
        {
            throw new NotSupportedException($"Nested collection is not supported: {type}");
        }

        CheckNotNullable(type);
        if (!ScalarTypes.Contains(type))
        {
            throw new ArgumentException($"Invalid value type {type} encountered for {name}: {collection}", name);
        }
    }

    private static void CheckTarget(Type type, Type definition)
    {
        if (!IsOf(type, definition))
        {
            throw new ArgumentException($"Invalid target property type {type} encountered.", nameof(type));
        }
    }

    private static ArgumentException InvalidType(object value, string name) => new($"Invalid type encountered for {name}: {value}", name);
}
