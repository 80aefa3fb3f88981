/*
 * Packs and unpacks whole byte arrays as gzip in memory, with a cap on the unpacked size.
 */
namespace Velmora.Helper;

using System.IO.Compression;

internal static class Gzip
{
    /// <summary>
    /// 64 &lt;&lt; 20 is 67,108,864 bytes.
    /// </summary>
    private const int MostBytes = 64 << 20;

    public static byte[] Compress(ReadOnlySpan<byte> bytes)
    {
        var output = new MemoryStream();
        // The stream must be closed before the output is read, or the last block and the trailer
        // would be missing.
        using (var gzip = new GZipStream(output, CompressionLevel.Optimal))
        {
            gzip.Write(bytes);
        }

        return output.ToArray();
    }

    /// <summary>No more than every machine can hold: all of them must come to the same answer.</summary>
    public static byte[] Decompress(byte[] compressed)
    {
        using var gzip = new GZipStream(new MemoryStream(compressed), CompressionMode.Decompress);
        var output = new MemoryStream();
        var buffer = new byte[81920];
        while (gzip.Read(buffer) is > 0 and var count)
        {
            // Checked before writing, so output never grows past the cap; exactly MostBytes still
            // passes.
            output.Write(buffer, 0, output.Length + count <= MostBytes
                ? count
                : throw new InvalidDataException($"The data unpacks to more than {MostBytes} bytes."));
        }

        return output.ToArray();
    }
}
