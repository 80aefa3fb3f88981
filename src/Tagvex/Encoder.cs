/*
 * Writes values in the form that Decoder reads, either into one array or into a stream. The array
 * path allocates by EncodingLength and passes the unwritten rest of the span from call to call.
 * The stream path writes large lists and dictionaries element by element and hands everything else
 * to the array path, so a big container never needs a buffer of its full size.
 */
namespace Tagvex;

using System.Buffers.Text;
using System.Text;
using Tagvex.Types;

internal static class Encoder
{
    /// <summary>Up to this length a value is encoded as a whole on its way into a stream.</summary>
    private const int StreamingThreshold = 4096;

    public static byte[] Encode(IValue value)
    {
        // EncodingLength must match what is written: if too small, the writes run out of span and
        // throw; if too large, zero bytes remain at the end.
        var buffer = new byte[value.EncodingLength];
        Encode(value, buffer);
        return buffer;
    }

    public static void Encode(IValue value, Stream output)
    {
        if (!output.CanWrite)
        {
            throw new ArgumentException("stream cannot be written to", nameof(output));
        }

        // A long text or binary has no elements to split into, so it is encoded whole whatever its
        // size.
        if (value.EncodingLength <= StreamingThreshold || value is not (List or Dictionary))
        {
            output.Write(Encode(value));
            return;
        }

        if (value is List list)
        {
            output.WriteByte((byte)'l');
            foreach (var element in list)
            {
                Encode(element, output);
            }
        }
        else
        {
            output.WriteByte((byte)'d');
            // Entries go out in the dictionary's own order, and Decoder accepts only strictly
            // rising keys.
            foreach (var (key, element) in (Dictionary)value)
            {
                Encode(key, output);
                Encode(element, output);
            }
        }

        output.WriteByte(CommonVariables.Suffix);
    }

    /// <summary>Writes the value to the start of the buffer and returns what is left of it.</summary>
    private static Span<byte> Encode(IValue value, Span<byte> buffer)
    {
        switch (value)
        {
            case Null:
                return Write((byte)'n', buffer);
            case Types.Boolean boolean:
                return Write(boolean.Value ? (byte)'t' : (byte)'f', buffer);
            case Integer integer:
                buffer = Write((byte)'i', buffer);
                // Numbers that fit a long are formatted straight into the buffer; larger ones go
                // through a string.
                buffer = integer.TryGetInt64(out var number)
                    ? WriteNumber(number, buffer)
                    : buffer[Encoding.ASCII.GetBytes(integer.Inspect(), buffer)..];
                return Write(CommonVariables.Suffix, buffer);
            case Binary binary:
                var bytes = binary.ByteArray.AsSpan();
                // The inner call runs first, so the length comes before the separator: three bytes
                // are written as the digit 3, the separator and the bytes.
                buffer = Write(CommonVariables.Separator, WriteNumber(bytes.Length, buffer));
                bytes.CopyTo(buffer);
                return buffer[bytes.Length..];
            case Text text:
                // The length counts UTF-8 bytes, as Decoder expects, not characters: "é" is one
                // character but two bytes.
                buffer = WriteNumber(text.Utf8Length, Write((byte)'u', buffer));
                buffer = Write(CommonVariables.Separator, buffer);
                return buffer[Encoding.UTF8.GetBytes(text.Value, buffer)..];
            case List list:
                buffer = Write((byte)'l', buffer);
                foreach (var element in list)
                {
                    buffer = Encode(element, buffer);
                }

                return Write(CommonVariables.Suffix, buffer);
            case Dictionary dictionary:
                buffer = Write((byte)'d', buffer);
                foreach (var (key, element) in dictionary)
                {
                    // The argument is evaluated first, so the key is written before its element.
                    buffer = Encode(element, Encode(key, buffer));
                }

                return Write(CommonVariables.Suffix, buffer);
            default:
                throw new ArgumentException($"Unsupported type: {value?.GetType().FullName}", nameof(value));
        }
    }

    private static Span<byte> Write(byte marker, Span<byte> buffer)
    {
        buffer[0] = marker;
        return buffer[1..];
    }

    /// <summary>
    /// Writes plain decimal digits without padding: 300 takes three bytes, and the returned span
    /// starts after them.
    /// </summary>
    private static Span<byte> WriteNumber(long number, Span<byte> buffer)
    {
        Utf8Formatter.TryFormat(number, buffer, out var written);
        return buffer[written..];
    }
}
