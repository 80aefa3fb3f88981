namespace Velmora.Blockchain;

using Libzarn.Common;
using Libzarn.Crypto;

public static class PrivateKeyExtensions
{
    /// <summary>The key as players copy and enter it, with the leading zeros that the key's bytes lack.</summary>
    public static string ToHexWithZeroPaddings(this PrivateKey key) => ByteUtil.Hex(key.ByteArray).PadLeft(2 * PrivateKey.KeyByteSize, '0');
}
