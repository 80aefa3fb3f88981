namespace Velmora.Tests.Chains;

using Libzarn.Common;
using Velmora.Helper;

/// <summary>
/// The clock and the ids of one chain. They go into what is signed, and from there into every draw: with its own ones a chain
/// lives through the same fights in every run. Whoever works outside of it has the machine's.
/// </summary>
internal sealed class OwnTime
{
    private static readonly AsyncLocal<OwnTime?> Current = new();

    private DateTimeOffset _now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
    private int _ids;

    static OwnTime()
    {
        Clock.Source = new Source();
        NewId.Source = () => Current.Value is { } own ? new Guid(++own._ids, 0, 0x4000, [0x80, 0, 0, 0, 0, 0, 0, 0]) : Guid.NewGuid();
    }

    public void Pass(TimeSpan time) => _now += time;

    public T Within<T>(Func<T> work)
    {
        var outer = Current.Value;
        Current.Value = this;
        try
        {
            return work();
        }
        finally
        {
            Current.Value = outer;
        }
    }

    private sealed class Source : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Current.Value?._now ?? System.GetUtcNow();
    }
}
