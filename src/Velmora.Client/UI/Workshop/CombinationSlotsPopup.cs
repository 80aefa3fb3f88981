namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.State;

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

    /// <summary>What it costs to end all this work now.</summary>
    public static int GetWorkingSlotsOpenCost(IReadOnlyList<CombinationSlotState> stateList, long currentBlockIndex) => 0;

    public void UpdateSlots()
    {
    }

    public void UpdateSlots(long blockIndex, IReadOnlyDictionary<int, CombinationSlotState>? states = null)
    {
    }

    public bool TryGetEmptyCombinationSlot(out int slotIndex)
    {
        slotIndex = -1;
        return false;
    }

    public void OnSendCombinationAction(int slotIndex, long requiredBlockIndex, ItemUsable itemUsable)
    {
    }

    public void OnSendRapidCombination(int slotIndex) => OnSendRapidCombination([slotIndex]);

    public void OnSendRapidCombination(IReadOnlyList<int> slotIndexList)
    {
    }

    public void ClearSlots()
    {
    }

    public void SetLockLoading(int slotIndex, bool isLoading)
    {
    }
}
