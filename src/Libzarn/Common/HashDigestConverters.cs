/*
 * Connects HashDigest<T> to text, to the platform's type conversion and to JSON. An attribute on a
 * generic type cannot name a converter that uses its type parameter, so both attributes name a
 * non-generic class, which builds a private Converter<T> for the concrete digest by reflection.
 * Both converters parse with FromString and write with ToString, so the two text forms agree.
 */
namespace Libzarn.Common;

using System.ComponentModel;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Common.JsonConverters;

public static class HashDigestExtensions
{
    public static HashDigest<T> ToHashDigest<T>(this string hexDigest)
        where T : HashAlgorithm => HashDigest<T>.FromString(hexDigest);
}

/// <summary>
/// Forwards each call to the inner converter that the constructor picks for the digest type.
/// </summary>
public class HashDigestTypeConverter : TypeConverter
{
    private readonly TypeConverter _converter;

    /// <summary>
    /// The platform passes the type under conversion to this constructor; an open
    /// HashDigest&lt;&gt; is refused because it has no algorithm to build a converter for.
    /// </summary>
    public HashDigestTypeConverter(Type type)
    {
        if (!type.IsConstructedGenericType || type.GetGenericTypeDefinition() != typeof(HashDigest<>))
        {
            throw new ArgumentException("Only usable with a constructed HashDigest<T>.", nameof(type));
        }

        _converter = (TypeConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type.GetGenericArguments()))!;
    }

    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) => _converter.CanConvertFrom(context, sourceType);

    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
        _converter.ConvertFrom(context, culture, value);

    public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) =>
        _converter.CanConvertTo(context, destinationType);

    public override object? ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
        _converter.ConvertTo(context, culture, value, destinationType);

    private sealed class Converter<T>() : TextTypeConverter<HashDigest<T>>(HashDigest<T>.FromString, digest => digest.ToString())
        where T : HashAlgorithm;
}

public class HashDigestJsonConverter : JsonConverterFactory
{
    /// <summary>
    /// Must accept constructed digests alone, since CreateConverter reuses their type argument
    /// without checking it again.
    /// </summary>
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsConstructedGenericType && typeToConvert.GetGenericTypeDefinition() == typeof(HashDigest<>);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert.GetGenericArguments()))!;

    private sealed class Converter<T>() : TextJsonConverter<HashDigest<T>>(HashDigest<T>.FromString, digest => digest.ToString())
        where T : HashAlgorithm;
}
