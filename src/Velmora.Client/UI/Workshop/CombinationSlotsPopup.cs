namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everything that is being made, and how long it still takes.</summary>
public sealed partial class CombinationSlotsPopup : PopupWidget
{
    public required IReadOnlyList<CombinationSlot> slots { get; init; }

    /// <summary>Where the list of pets comes in beside the board.</summary>
    public required RectTransform petInventory { get; init; }

    /// <summary>Ends all work at once.</summary>
    public required PushButton rapidCombinationButton { get; init; }

    public required Label openCostText { get; init; }

    public required Button closeButton { get; init; }

    public void OnCraftActionRender(int slotIndex)
    {
    }

    public void ClearSlot(int slotIndex)
    {
    }
}
