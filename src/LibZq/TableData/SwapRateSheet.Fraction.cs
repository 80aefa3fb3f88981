namespace Velmora.TableData;

using System.Numerics;

public partial class SwapRateSheet
{
    /// <summary>Never reduced: 1/2 and 2/4 differ.</summary>
    public readonly record struct Fraction(BigInteger Numerator, BigInteger Denominator);
}
