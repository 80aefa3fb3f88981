namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisScroll : Component
{
    public required RectTransform cellContainer { get; init; }

    public required Func<SynthesisCell> cellTemplate { get; init; }
}
