/*
 * Gives derived formatters one way to travel as a MessagePack byte block: they supply BytesOf and
 * FromBytes, and FromNil where nil has a meaning.
 */
namespace Velmora.Formatters;

using System.Buffers;
using MessagePack;
using MessagePack.Formatters;

/// <summary>For values that travel as their own canonical bytes.</summary>
public abstract class BinFormatter<T> : IMessagePackFormatter<T>
{
    public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options)
    {
        if (BytesOf(value) is { } bytes)
        {
            writer.Write(bytes);
        }
        else
        {
            writer.WriteNil();
        }
    }

    public virtual T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        // Counts one nesting level and throws beyond the allowed depth; it stands before the try
        // so that only a counted level is taken back.
        options.Security.DepthStep(ref reader);
        try
        {
            return Read(ref reader);
        }
        finally
        {
            reader.Depth--;
        }
    }

    protected T Read(ref MessagePackReader reader) => reader.ReadBytes() is { } bytes ? FromBytes(bytes.ToArray()) : FromNil();

    /// <summary>No bytes are written as nil.</summary>
    protected abstract byte[]? BytesOf(T value);

    protected abstract T FromBytes(byte[] bytes);

    /// <summary>
    /// Nil is an error unless a derived formatter gives it a value.
    /// </summary>
    protected virtual T FromNil() => throw new InvalidOperationException();
}
