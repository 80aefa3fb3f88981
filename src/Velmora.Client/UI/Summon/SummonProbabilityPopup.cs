namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All that a bud may give, the rarest first.</summary>
public sealed partial class SummonProbabilityPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Func<SummonDetailCell> cell { get; init; }

    public required Label titleText { get; init; }

    public required SceneObject silverDustIconObj { get; init; }

    public required SceneObject goldDustIconObj { get; init; }

    public required SceneObject rubyDustIconObj { get; init; }

    public required SceneObject emeraldDustIconObj { get; init; }
}
