namespace Velmora.UI;

using Velmora.Model.Item;

public sealed partial class CraftResultPopup : PopupWidget
{
    public void Show(Equipment equipment, int subRecipeId)
    {
    }
}
