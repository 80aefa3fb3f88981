namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What fell out of the bud: one by one, the best comes last.</summary>
public sealed partial class SummonResultPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Animator animator { get; init; }

    /// <summary>For what was paid with silver dust.</summary>
    public required SummonCostButton normalDrawButton { get; init; }

    public required SummonCostButton goldenDrawButton { get; init; }

    public required RawImage videoPlayer { get; init; }

    public required Button videoSkipButton { get; init; }

    public required ResultVideoSet normalVideo { get; init; }

    public required ResultVideoSet goldenVideo { get; init; }

    public required ResultVideoSet rubyVideo { get; init; }

    public required ResultVideoSet emeraldVideo { get; init; }

    public required SummonItemView singleSummonItemView { get; init; }

    public required IReadOnlyList<SummonItemView> summonItemViews { get; init; }

    public required IReadOnlyList<SummonItemView> manySummonItemViews { get; init; }

    public required SceneObject summonItemViewParentObject { get; init; }

    public required SceneObject manySummonItemViewParentObject { get; init; }

    public required RectTransform background { get; init; }

    public required ScrollView scroll { get; init; }

    /// <summary>Played before an ordinary draw, and before one with something great in it.</summary>
    public sealed record ResultVideoSet(string result, string? great);
}
