namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>All that can be told about one thing, and the one thing that can be done with it here. Each kind of thing has a tooltip of its own.</summary>
public abstract partial class ItemTooltip : NewVerticalTooltipWidget
{
    /// <summary>Stands beside the touched cell; a touch outside of it closes the tooltip.</summary>
    public RectTransform panel { get; init; } = null!;

    public ItemTooltipDetail detail { get; init; } = null!;

    public PushButton submitButton { get; init; } = null!;

    public SceneObject submitButtonContainer { get; init; } = null!;

    public PushButton enhancementButton { get; init; } = null!;

    public ItemTooltipBuy buy { get; init; } = null!;

    public ItemTooltipSell sell { get; init; } = null!;

    public ScrollView scrollbar { get; init; } = null!;

    /// <summary>Where more of it is to be had.</summary>
    public SceneObject acquisitionGroup { get; init; } = null!;

    public IReadOnlyList<SignButton> acquisitionPlaceButtons { get; init; } = null!;

    public Button descriptionButton { get; init; } = null!;

    public Tooltip acquisitionPlaceDescription { get; init; } = null!;

    /// <summary>The one for things of this kind.</summary>
    public static ItemTooltip Find(ItemType itemType) => itemType switch
    {
        ItemType.Consumable => Find<ConsumableTooltip>(),
        ItemType.Costume => Find<CostumeTooltip>(),
        ItemType.Equipment => Find<EquipmentTooltip>(),
        _ => Find<MaterialTooltip>(),
    };

    public virtual void Show(
        ItemBase item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, int itemCount = 0) =>
        Show(() => onClose?.Invoke());

    public virtual void Show(
        InventoryItem item, string submitText, bool interactable, System.Action? onSubmit,
        System.Action? onClose = null, System.Action? onBlocked = null, System.Action? onEnhancement = null) =>
        Show(() => onClose?.Invoke());
}
