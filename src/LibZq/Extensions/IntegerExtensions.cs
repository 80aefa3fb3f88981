namespace Velmora.Extensions;

public static class IntegerExtensions
{
    /// <summary>10000 is the whole; the result keeps four decimal places.</summary>
    public static decimal NormalizeFromTenThousandths(this int value) => value * 0.0001m;
}
