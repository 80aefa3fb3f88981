namespace Velmora.Helper;

using System.Diagnostics;

/// <summary>How long something took, for the log alone: no rule may depend on it.</summary>
public readonly struct Elapsed
{
    private readonly long _start;

    private Elapsed(long start) => _start = start;

    public TimeSpan Passed => Stopwatch.GetElapsedTime(_start);

    public static Elapsed Start() => new(Stopwatch.GetTimestamp());
}
