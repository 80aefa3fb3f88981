namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Floors of a climb; those behind the hero are ticked.</summary>
public sealed class FloorProgressBar : Component
{
    public required IReadOnlyList<Image> floors { get; init; }

    public required IReadOnlyList<Image> floorsCompleted { get; init; }

    public required Label floorText { get; init; }
}
