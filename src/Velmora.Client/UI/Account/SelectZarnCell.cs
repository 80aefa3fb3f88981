namespace Velmora.UI;

using Velmora.Engine;

public sealed class SelectZarnCell : Component
{
    public required ListStrip button { get; init; }

    /// <summary>Green while the world answers.</summary>
    public required Image lamp { get; init; }

    public required Badge newMark { get; init; }
}
