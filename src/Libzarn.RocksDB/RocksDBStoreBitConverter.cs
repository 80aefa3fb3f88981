namespace Libzarn.RocksDBStore;

using System.Buffers.Binary;
using System.Text;

/// <summary>Numbers are big-endian, so that the order of their bytes is their own.</summary>
public static class RocksDBStoreBitConverter
{
    public static long ToInt64(byte[] value) => BinaryPrimitives.ReadInt64BigEndian(value);

    public static string GetString(byte[] value) => Encoding.UTF8.GetString(value);

    public static byte[] GetBytes(long value)
    {
        var bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64BigEndian(bytes, value);
        return bytes;
    }

    public static byte[] GetBytes(string value) => Encoding.UTF8.GetBytes(value);
}
