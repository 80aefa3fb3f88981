namespace Velmora.Blockchain;

using Libzarn.Common;
using Libzarn.Crypto;

public static class PrivateKeyExtensions
{
    /// <summary>As players copy and enter it. The key itself gives the bytes without the zeros before them.</summary>
    public static string ToHexWithZeroPaddings(this PrivateKey key) => ByteUtil.Hex(key.ByteArray).PadLeft(2 * PrivateKey.KeyByteSize, '0');
}
