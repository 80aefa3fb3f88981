namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetSelectionPopup
{
    [Template("UI/Prefabs/UI_PetSelectionPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PetSelectionPopup", 470, 540, box =>
    {
        var pets = box.PetInventory(At.Fill(24, 44, 22, 28), hasSelectButton: true);
        box.Banner("UI_PET_SELECT_TITLE", width: 310);
        return new PetSelectionPopup { PetInventory = pets };
    });
}
