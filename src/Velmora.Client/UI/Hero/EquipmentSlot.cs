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

    public required ItemType itemType { get; init; }

    public required ItemSubType itemSubType { get; init; }

    /// <summary>Tells the two rings and the five dishes apart.</summary>
    public int itemSubTypeIndex { get; init; } = 1;

    public required ItemCell cell { get; init; }

    public required string defaultImage { get; init; }

    public required LockCover lockImage { get; init; }

    public ItemBase? Item { get; private set; }

    public bool IsEmpty => Item is null;

    public bool IsLock => lockImage.SceneObject.ActiveSelf;

    private int RequiredLevel => States.Instance.GameConfigState?.GetSlotLevel(itemSubType, itemSubTypeIndex) ?? 0;

    /// <summary>Empties the slot, and locks it below its level.</summary>
    public void Set(int avatarLevel)
    {
        Clear();
        lockImage.SceneObject.SetActive(avatarLevel < RequiredLevel);
        lockImage.Opens = Numbers.Level(RequiredLevel);
    }

    public void Set(ItemBase? item, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick)
    {
        (_onClick, _onDoubleClick) = (onClick, onDoubleClick);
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
        cell.Show(defaultImage, 1, marks: CellMarks.Wanted);
        lockImage.SceneObject.SetActive(false);
    }

    /// <summary>Dims the thing; one above the hero's level is always dim.</summary>
    public void SetDim(bool isDim)
    {
        if (Item is { } item)
        {
            cell.Show(item, marks: isDim || (item is Equipment && !item.IsUsableItem()) ? CellMarks.Dim : CellMarks.None);
        }
    }

    /// <summary>Reddens a thing that the fight forbids.</summary>
    public void SetConditionDim(bool isDim)
    {
        SetDim(false);
        if (isDim && !IsEmpty)
        {
            cell.Tray.Colour = cell.Icon.Colour = Forbidden;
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
                followMouse: true, $"{L10nManager.Localize($"ITEM_SUB_TYPE_{itemSubType}")}\n{Numbers.Level(RequiredLevel)}",
                SceneObject.GetInParents<Widget>()?.SceneObject);
        }
    }

    public void OnPointerExit(PointerEvent e)
    {
        _hint?.Hide();
        _hint = null;
    }
}
