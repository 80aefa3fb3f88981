namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>The place for one worn thing. Empty, it shows a trace of what belongs there; a low level keeps it shut.</summary>
public sealed class EquipmentSlot : Component, IPointerClick, IPointerEnter, IPointerExit
{
    private static readonly Colour Forbidden = new(1, 0.35f, 0.35f);

    private Action<EquipmentSlot>? _onClick;
    private Action<EquipmentSlot>? _onDoubleClick;
    private MessageCat? _hint;

    public required ItemType ItemType { get; init; }

    public required ItemSubType ItemSubType { get; init; }

    /// <summary>Tells the two rings and the five dishes apart.</summary>
    public int ItemSubTypeIndex { get; init; } = 1;

    public required ItemCell Cell { get; init; }

    public required string DefaultImage { get; init; }

    public required LockCover LockImage { get; init; }

    public ItemBase? Item { get; private set; }

    public bool IsEmpty => Item is null;

    public bool IsLock => LockImage.SceneObject.ActiveSelf;

    public int RequiredLevel => States.Instance.GameConfigState?.GetSlotLevel(ItemSubType, ItemSubTypeIndex) ?? 0;

    /// <summary>Empties the slot, and locks it below its level.</summary>
    public void Set(int avatarLevel)
    {
        Clear();
        LockImage.SceneObject.SetActive(avatarLevel < RequiredLevel);
        LockImage.Opens = Numbers.Level(RequiredLevel);
    }

    public void Set(ItemBase? item, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick)
    {
        _onClick = onClick;
        _onDoubleClick = onDoubleClick;
        if (item is null)
        {
            Clear();
            return;
        }

        Item = item;
        SetDim(false);
    }

    public void Clear()
    {
        Item = null;
        Cell.Show(DefaultImage, 1, marks: CellMarks.Wanted);
        LockImage.SceneObject.SetActive(false);
    }

    /// <summary>Dims the thing; one above the hero's level is always dim.</summary>
    public void SetDim(bool isDim)
    {
        if (Item is { } item)
        {
            Cell.Show(item, marks: isDim || (item is Equipment && !item.IsUsableItem()) ? CellMarks.Dim : CellMarks.None);
        }
    }

    /// <summary>Reddens a thing that the fight forbids.</summary>
    public void SetConditionDim(bool isDim)
    {
        SetDim(false);
        if (isDim && !IsEmpty)
        {
            Cell.Tray.Colour = Cell.Icon.Colour = Forbidden;
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
        {
            (e.ClickCount == 1 ? _onClick : e.ClickCount == 2 ? _onDoubleClick : null)?.Invoke(this);
        }
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (IsLock)
        {
            _hint = Widget.Find<MessageCatTooltip>().Show(
                followMouse: true, $"{L10nManager.Localize($"ITEM_SUB_TYPE_{ItemSubType}")}\n{Numbers.Level(RequiredLevel)}",
                SceneObject.GetInParents<Widget>()?.SceneObject);
        }
    }

    public void OnPointerExit(PointerEvent e)
    {
        _hint?.Hide();
        _hint = null;
    }
}
