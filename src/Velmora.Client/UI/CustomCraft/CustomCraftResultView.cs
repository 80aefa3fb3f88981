namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftResultView : Component
{
    public required Image itemView { get; init; }

    public required Label itemNameText { get; init; }

    public required Label baseStatText { get; init; }

    public required Label optionCpText { get; init; }

    /// <summary>How few have a better one.</summary>
    public required Label topPercentText { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> optionViews { get; init; }

    public required CoveredItemOptionView skillView { get; init; }
}
