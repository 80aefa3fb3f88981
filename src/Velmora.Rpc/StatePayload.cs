namespace Velmora.Rpc;

using System.IO.Compression;
using Tagvex;
using Tagvex.Types;

/// <summary>A value on its way between node and client: its encoding, deflated.</summary>
public static class StatePayload
{
    /// <summary>Far above all that a chain holds, and far below what a few hostile bytes can grow to.</summary>
    public const int MaxLength = 256 * 1024 * 1024;

    private static readonly Codec Codec = new();

    public static byte[] Compress(IValue value) => Deflate(Codec.Encode(value));

    public static IValue Decompress(byte[] payload) => Codec.Decode(Inflate(payload));

    public static byte[] Deflate(byte[] bytes)
    {
        var output = new MemoryStream();
        using (var deflate = new DeflateStream(output, CompressionLevel.Optimal))
        {
            deflate.Write(bytes);
        }

        return output.ToArray();
    }

    /// <summary>Refuses what is cut short, which the platform takes for a regular end.</summary>
    public static byte[] Inflate(byte[] payload, int maxLength = MaxLength)
    {
        ArgumentNullException.ThrowIfNull(payload);
        using var inflate = new DeflateStream(new WholeInput(payload), CompressionMode.Decompress);
        var output = new MemoryStream();
        var buffer = new byte[81920];
        for (int read; (read = inflate.Read(buffer)) > 0;)
        {
            output.Write(buffer, 0, read);
            if (output.Length > maxLength)
            {
                throw new InvalidDataException($"The payload inflates to more than {maxLength} bytes.");
            }
        }

        return output.ToArray();
    }

    /// <summary>The inflater only asks for more at the end of its input when it has not found its own.</summary>
    private sealed class WholeInput(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(byte[] buffer, int offset, int count) => Position < Length
            ? base.Read(buffer, offset, count)
            : throw new InvalidDataException("The payload ends too early.");
    }
}
