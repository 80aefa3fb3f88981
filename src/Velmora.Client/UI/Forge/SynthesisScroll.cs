namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The list of grades from which pieces can be merged, and the maker of its cells.</summary>
public sealed class SynthesisScroll : Component
{
    public required RectTransform CellContainer { get; init; }

    public required Func<SynthesisCell> CellTemplate { get; init; }
}
