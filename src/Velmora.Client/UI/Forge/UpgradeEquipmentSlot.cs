namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>The piece that grows; a press takes it out again.</summary>
public sealed class UpgradeEquipmentSlot : Component
{
    public required IReadOnlyList<Button> RemoveButtons { get; init; }

    public required Image ItemImage { get; init; }

    public required SceneObject PlusContainer { get; init; }

    public required SceneObject EmptyEffectContainer { get; init; }

    public required SceneObject StageEffectContainer { get; init; }

    public required SceneObject ItemContainer { get; init; }

    /// <summary>Shows a piece, or an empty place when there is none.</summary>
    public void Show(Equipment? item)
    {
        if (item is not null && !ItemContainer.ActiveSelf)
        {
            Transform.Punch(0.1f, 0.4f, 2);
        }

        ItemImage.Sprite = item?.GetIconSprite();
        foreach (var part in (SceneObject[])[ItemContainer, StageEffectContainer, .. RemoveButtons.Select(button => button.SceneObject)])
        {
            part.SetActive(item is not null);
        }

        PlusContainer.SetActive(item is null);
        EmptyEffectContainer.SetActive(item is null);
    }
}
