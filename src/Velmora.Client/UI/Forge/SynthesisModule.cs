namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What was chosen, and what may come of it.</summary>
public sealed class SynthesisModule : Component
{
    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }

    public required CostButton synthesisButton { get; init; }

    public required Button removeAllButton { get; init; }

    public required SceneObject buttonBlockerOnSynthesis { get; init; }

    public required Image pendantItemIcon { get; init; }

    public required Image itemBackground { get; init; }

    public required SceneObject actionLoadingIndicator { get; init; }

    public required SceneObject possibleSynthesisTextObj { get; init; }

    public required SceneObject impossibleSynthesisTextObj { get; init; }

    public required Label numberSynthesisText { get; init; }

    public required Label successRateText { get; init; }
}
