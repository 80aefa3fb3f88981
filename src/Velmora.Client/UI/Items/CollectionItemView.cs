namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>One thing that a row asks for.</summary>
public sealed class CollectionItemView : Component
{
    private IDisposable? _following;

    public required ItemCell Cell { get; init; }

    public required Animator Animator { get; init; }

    /// <summary>Points at the thing that is being chosen now.</summary>
    public required SceneObject SelectArrowObject { get; init; }

    /// <summary>Shows a thing and follows its marks until another one is set. A thing that the hero does not have yet is dark.</summary>
    public void Set(CollectionMaterial model, Action<CollectionMaterial> onClick)
    {
        _following?.Dispose();
        Cell.SetAction(() => onClick(model));
        _following = Disposable.Combine(
            model.Selected.CombineLatest(model.Registered, (_, _) => Unit.Default).Subscribe(_ => Fill(model)),
            model.Focused.Subscribe(SelectArrowObject.SetActive),
            model.Registered.Where(isRegistered => isRegistered).Subscribe(_ => Animator.SetTrigger("Register")));
    }

    protected override void OnDiscarded()
    {
        _following?.Dispose();
        base.OnDiscarded();
    }

    private void Fill(CollectionMaterial model)
    {
        var row = model.Row;
        var isEquipment = model.ItemType == ItemType.Equipment;
        var isThere = model.Active || model.Registered.Value || model.Enough;
        Cell.Show(
            TableSheets.Instance.ItemSheet.TryGetValue(row.ItemId, out var item)
                ? SpriteHelper.GetItemIcon(item.Id, item.ItemSubType, item.Grade)
                : SpriteHelper.GetItemIcon(row.ItemId),
            model.Grade,
            model.ItemType is ItemType.Material or ItemType.Consumable ? row.Count : 0,
            isEquipment ? row.Level : 0,
            (isThere ? CellMarks.None : CellMarks.Dim) | (model.Selected.Value ? CellMarks.Chosen : CellMarks.None)
                | (model.Registered.Value ? CellMarks.Taken : CellMarks.None));
        Cell.ShowMake(row.SkillContains ? 1 : 0, row.SkillContains ? 1 : 0);
        Cell.Level.Colour = Cell.Count.Colour = !model.Active && model.HasItem && !model.IsEnoughAmount
            ? Palette.GetColor(ColorType.TextDenial)
            : Colour.White;
    }
}
