namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>The piece that grows; a press takes it out again.</summary>
public sealed class UpgradeEquipmentSlot : Component
{
    public required IReadOnlyList<Button> removeButtons { get; init; }

    public required Image itemImage { get; init; }

    public required SceneObject plusContainer { get; init; }

    public required SceneObject emptyEffectContainer { get; init; }

    public required SceneObject stageEffectContainer { get; init; }

    public required SceneObject itemContainer { get; init; }

    /// <summary>Shows a piece, or an empty place when there is none.</summary>
    public void Show(Equipment? item)
    {
        if (item is not null && !itemContainer.ActiveSelf)
        {
            Transform.Punch(0.1f, 0.4f, 2);
        }

        itemImage.Sprite = item?.GetIconSprite();
        foreach (var part in (SceneObject[])[itemContainer, stageEffectContainer, .. removeButtons.Select(button => button.SceneObject)])
        {
            part.SetActive(item is not null);
        }

        plusContainer.SetActive(item is null);
        emptyEffectContainer.SetActive(item is null);
    }
}
