namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemMaterialSelectCell : Component
{
    public required ItemCell ItemView { get; init; }

    public required Label ItemNameText { get; init; }

    public required TextField CountInputField { get; init; }

    public required Button IncreaseCountButton { get; init; }

    public required Button DecreaseCountButton { get; init; }

    /// <summary>Stands in place of the field for a material that the hero does not have.</summary>
    public required Label Nothing { get; init; }

    public void CanChoose(bool isHeld)
    {
        foreach (var part in (Component[])[CountInputField, IncreaseCountButton, DecreaseCountButton])
        {
            part.SceneObject.SetActive(isHeld);
        }

        Nothing.SceneObject.SetActive(!isHeld);
    }
}
