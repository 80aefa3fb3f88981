/*
 * Converts byte arrays, immutable byte arrays and nullable immutable ones to hexadecimal JSON
 * strings. The factory picks a pair of functions for the requested type, and one shared converter
 * does the reading and writing through byte[].
 */
namespace Libzarn.Common.JsonConverters;

using System.Collections.Immutable;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Bytes as hexadecimal text, in every type that holds them.</summary>
public class ByteArrayJsonConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert == typeof(byte[]) || typeToConvert == typeof(ImmutableArray<byte>) || typeToConvert == typeof(ImmutableArray<byte>?);

    /// <summary>
    /// The types differ in their null: byte[] and the nullable array keep it, while a plain
    /// immutable array reads JSON null as empty.
    /// </summary>
    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        typeToConvert == typeof(byte[]) ? new Converter<byte[]?>(bytes => bytes, bytes => bytes)
        : typeToConvert == typeof(ImmutableArray<byte>) ? new Converter<ImmutableArray<byte>>(
            bytes => [.. bytes ?? []], bytes => [.. bytes])
        : new Converter<ImmutableArray<byte>?>(bytes => bytes is null ? null : [.. bytes], bytes => bytes?.ToArray());

    private sealed class Converter<T>(Func<byte[]?, T> wrap, Func<T, byte[]?> unwrap) : JsonConverter<T>
    {
        /// <summary>
        /// Lets null reach wrap and unwrap, which decide what it means for their type.
        /// </summary>
        public override bool HandleNull => true;

        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            wrap(reader.GetString() is { } hex ? ByteUtil.ParseHex(hex) : null);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(unwrap(value) is { } bytes ? ByteUtil.Hex(bytes) : null);
    }
}
