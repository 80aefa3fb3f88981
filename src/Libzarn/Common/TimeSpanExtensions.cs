/*
 * Scales time spans by a floating-point number, rounding to whole ticks and refusing results that
 * do not fit.
 */
namespace Libzarn.Common;

public static class TimeSpanExtensions
{
    public static TimeSpan Multiply(this TimeSpan timeSpan, double factor) => double.IsNaN(factor)
        ? throw new ArgumentException("TimeSpan does not accept floating point Not-a-Number values.", nameof(factor))
        : IntervalFromDoubleTicks(Math.Round(timeSpan.Ticks * factor));

    public static TimeSpan Divide(this TimeSpan timeSpan, double divisor) => double.IsNaN(divisor)
        ? throw new ArgumentException("TimeSpan does not accept floating point Not-a-Number values.", nameof(divisor))
        : IntervalFromDoubleTicks(Math.Round(timeSpan.Ticks / divisor));

    /// <summary>
    /// long.MaxValue becomes 2^63 as a double, one more than a long can hold, so that value is
    /// mapped before the cast. Dividing by zero gives an infinity or NaN and ends in the exception.
    /// </summary>
    public static TimeSpan IntervalFromDoubleTicks(double ticks) => ticks switch
    {
        (double)long.MaxValue => TimeSpan.MaxValue,
        > long.MaxValue or < long.MinValue or double.NaN =>
            throw new OverflowException("TimeSpan overflowed because the duration is too long."),
        _ => TimeSpan.FromTicks((long)ticks),
    };
}
