namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisScroll : Component
{
    public required RectTransform CellContainer { get; init; }

    public required Func<SynthesisCell> CellTemplate { get; init; }
}
