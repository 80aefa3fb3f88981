/*
 * Calculates with exact ratios of big integers, so that expected shares and rewards carry no
 * rounding of their own; only the conversion to double is approximate.
 */
namespace Velmora.Tests.Delegation;

using System.Numerics;

/// <summary>An exact number, for keeping the books by hand.</summary>
internal readonly struct Fraction(BigInteger numerator, BigInteger denominator)
{
    /// <summary>
    /// Reducing at once keeps the numbers small over long sums: 6/4 is stored as 3/2. Zero becomes
    /// 0/1, since the divisor is then the denominator itself.
    /// </summary>
    private readonly BigInteger _numerator = numerator / BigInteger.GreatestCommonDivisor(numerator, denominator);
    private readonly BigInteger _denominator = denominator / BigInteger.GreatestCommonDivisor(numerator, denominator);

    public static implicit operator Fraction(BigInteger value) => new(value, 1);

    public static implicit operator Fraction(int value) => new(value, 1);

    public static Fraction operator +(Fraction left, Fraction right) => new(
        (left._numerator * right._denominator) + (right._numerator * left._denominator), left._denominator * right._denominator);

    public static Fraction operator -(Fraction left, Fraction right) => left + (right * -1);

    public static Fraction operator *(Fraction left, Fraction right) =>
        new(left._numerator * right._numerator, left._denominator * right._denominator);

    public static Fraction operator /(Fraction left, Fraction right) =>
        new(left._numerator * right._denominator, left._denominator * right._numerator);

    /// <summary>
    /// The difference of logarithms avoids converting huge integers to double, where they could
    /// overflow. For zero the exponential of minus infinity gives 0.
    /// </summary>
    public static explicit operator double(Fraction value) =>
        Math.Exp(BigInteger.Log(BigInteger.Abs(value._numerator)) - BigInteger.Log(value._denominator)) * value._numerator.Sign;
}
