namespace Velmora.UI;

using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>The tooltip of materials, which also tells where they are found.</summary>
public sealed partial class MaterialTooltip : ItemTooltip
{
    public override void Show(
        ItemBase item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, int itemCount = 0)
    {
        base.Show(item, submitText, interactable, onSubmit, onClose, onBlocked, itemCount);
        ShowPlaces(item);
    }

    public override void Show(
        InventoryItem item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, System.Action? onEnhancement = null)
    {
        base.Show(item, submitText, interactable, onSubmit, onClose, onBlocked, onEnhancement);
        ShowPlaces(item.ItemBase!);
    }

    private void ShowPlaces(ItemBase item) =>
        ShowPlaces(ShortcutHelper.GetAcquisitionPlaceList(this, item.Id, item.ItemSubType, item is TradableMaterial));
}
