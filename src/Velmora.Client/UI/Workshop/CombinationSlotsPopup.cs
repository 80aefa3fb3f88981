namespace Velmora.UI;

public sealed partial class CombinationSlotsPopup : PopupWidget
{
    public void OnCraftActionRender(int slotIndex)
    {
    }

    public void ClearSlot(int slotIndex)
    {
    }
}
