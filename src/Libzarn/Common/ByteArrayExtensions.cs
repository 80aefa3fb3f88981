/*
 * Matches byte arrays by content through spans; an empty prefix fits every array, and an absent
 * pattern gives -1.
 */
namespace Libzarn.Common;

public static class ByteArrayExtensions
{
    public static bool StartsWith(this byte[] bytes, byte[] prefix)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        ArgumentNullException.ThrowIfNull(prefix);
        return bytes.AsSpan().StartsWith(prefix);
    }

    public static int IndexOf(this byte[] bytes, byte[] pattern) => bytes.AsSpan().IndexOf(pattern);
}
