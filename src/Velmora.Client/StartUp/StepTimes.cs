namespace Velmora.StartUp;

using System.Diagnostics;
using System.Globalization;
using Debug = Velmora.Engine.Debug;

/// <summary>Tells in the log how long each step of the start took.</summary>
internal static class StepTimes
{
    /// <param name="step">What is waited for.</param>
    /// <param name="text">The line of the log, with {0} for the milliseconds.</param>
    public static async Task<T> Timed<T>(this Task<T> step, string text)
    {
        var start = Stopwatch.GetTimestamp();
        var result = await step;
        Tell(text, start);
        return result;
    }

    /// <inheritdoc cref="Timed{T}"/>
    public static async Task Timed(this Task step, string text)
    {
        var start = Stopwatch.GetTimestamp();
        await step;
        Tell(text, start);
    }

    public static void Tell(string text, long start) =>
        Debug.Notice(string.Format(CultureInfo.InvariantCulture, text, (long)Stopwatch.GetElapsedTime(start).TotalMilliseconds));
}
