/*
 * Converts a stat to and from the four-byte key that StatMap reads in its dictionary form, low
 * byte first, so CRI is 04 00 00 00.
 */
namespace Velmora.Model.Stat;

using System.Buffers.Binary;
using Tagvex.Types;

public static class StatTypeExtension
{
    /// <summary>Four bytes, the lowest first.</summary>
    public static Binary Serialize(StatType statType)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, (int)statType);
        return new Binary(bytes);
    }

    /// <summary>
    /// Throws on fewer than four bytes; the number itself is not checked against StatType.
    /// </summary>
    public static StatType Deserialize(Binary serialized) =>
        (StatType)BinaryPrimitives.ReadInt32LittleEndian(serialized.ByteArray.AsSpan());
}
