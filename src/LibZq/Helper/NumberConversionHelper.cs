namespace Velmora.Helper;

using System.Numerics;

/// <summary>Conversions that stop at the end of the range instead of failing; a fraction is cut off toward zero.</summary>
public static class NumberConversionHelper
{
    public static int SafeDecimalToInt32(decimal value) => (int)decimal.Clamp(value, int.MinValue, int.MaxValue);

    public static long SafeDecimalToInt64(decimal value) => (long)decimal.Clamp(value, long.MinValue, long.MaxValue);

    public static int SafeBigIntegerToInt32(BigInteger value) => (int)BigInteger.Clamp(value, int.MinValue, int.MaxValue);
}
