namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Several things of one grade run together and become one, with luck a finer one.</summary>
public sealed partial class Synthesis : Widget
{
    public required SynthesisModule synthesisModule { get; init; }

    public required SynthesisScroll synthesisScroll { get; init; }

    public required IReadOnlyList<SynthesizeTapGroup> synthesisTapGroup { get; init; }

    public required Button closeButton { get; init; }

    public void CheckTutorial()
    {
    }

    public sealed record SynthesizeTapGroup(ItemSubType itemSubType, ToggleControl tabButton);
}
