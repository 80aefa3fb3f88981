namespace Velmora.UI;

using Velmora.Model.Item;

public sealed partial class CustomCraftResultPopup : PopupWidget
{
    public void Show(Equipment resultEquipment) => Show();
}
