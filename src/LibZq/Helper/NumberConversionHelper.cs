namespace Velmora.Helper;

using System.Numerics;

/// <summary>Truncates toward zero and stops at the ends of the smaller type.</summary>
public static class NumberConversionHelper
{
    public static int SafeDecimalToInt32(decimal value) => (int)Math.Clamp(value, int.MinValue, int.MaxValue);

    public static long SafeDecimalToInt64(decimal value) => (long)Math.Clamp(value, long.MinValue, long.MaxValue);

    public static int SafeBigIntegerToInt32(BigInteger value) => (int)BigInteger.Clamp(value, int.MinValue, int.MaxValue);
}
