namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All work at once.</summary>
public sealed partial class CombinationSlotAllPopup : PopupWidget
{
    public required CostButton rapidCombinationButton { get; init; }

    public required UIBackground bgButton { get; init; }

    public required IReadOnlyList<ItemCell> itemViews { get; init; }
}
