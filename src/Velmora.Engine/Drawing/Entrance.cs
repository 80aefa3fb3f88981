namespace Velmora.Engine;

using System.Diagnostics;

/// <summary>The parts of a figure are seen only together: none of them until all are drawn, or have taken too long.</summary>
public sealed class Entrance
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private long? _begun;

    public bool IsOver { get; private set; }

    /// <summary>Told with every frame until the entrance is over.</summary>
    public void Go(bool isDrawn) =>
        IsOver = isDrawn || Stopwatch.GetElapsedTime(_begun ??= Stopwatch.GetTimestamp()) > Patience;
}
