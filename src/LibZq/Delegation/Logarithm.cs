namespace Velmora.Delegation;

using System.Numerics;

/// <summary>
/// Logarithms that are the same on every machine. Those of the platform may differ in the last digit, and for round numbers that digit
/// says how long they are.
/// </summary>
public static class Logarithm
{
    private const int FractionBits = 128;
    private const int DoubleBits = 53;

    private static readonly BigInteger Two = TwiceArtanh(1, 3);
    private static readonly double NaturalTwo = Natural(2);
    private static readonly double NaturalTen = Natural(10);

    /// <summary>To the base of ten. Each of these steps rounds, and chains rely on what comes out.</summary>
    public static double ToTen(BigInteger value)
    {
        if (value <= int.MaxValue)
        {
            return Natural((double)value) / NaturalTen;
        }

        var bits = (int)value.GetBitLength();
        var top = (ulong)(bits < 64 ? value << (64 - bits) : value >> (bits - 64));
        return (Natural(top) / NaturalTen) + ((bits - 64) / (NaturalTen / NaturalTwo));
    }

    /// <summary>Of a whole number above 0, as near as a double can be.</summary>
    public static double Natural(double value)
    {
        var number = new BigInteger(value);
        var exponent = (int)number.GetBitLength() - 1;
        var power = BigInteger.One << exponent;
        return Round((exponent * Two) + TwiceArtanh(number - power, number + power));
    }

    /// <summary>The logarithm of (d + n) / (d - n) by its series, with a fixed number of bits behind the point.</summary>
    private static BigInteger TwiceArtanh(BigInteger numerator, BigInteger denominator)
    {
        var term = (numerator << (FractionBits + 1)) / denominator;
        var sum = BigInteger.Zero;
        for (var odd = 1; !term.IsZero; odd += 2)
        {
            sum += term / odd;
            term = term * numerator * numerator / (denominator * denominator);
        }

        return sum;
    }

    private static double Round(BigInteger value)
    {
        var excess = (int)value.GetBitLength() - DoubleBits;
        return value.IsZero ? 0 : Math.ScaleB((double)(((value >> (excess - 1)) + 1) >> 1), excess - FractionBits);
    }
}
