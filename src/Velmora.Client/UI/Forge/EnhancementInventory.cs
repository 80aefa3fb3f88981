namespace Velmora.UI;

using System.Collections.Frozen;
using R3;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>The things that can be enhanced or taken in, one kind at a time.</summary>
public sealed class EnhancementInventory : Component
{
    private int[] _grades = [0];
    private IReadOnlySet<Guid> _worn = FrozenSet<Guid>.Empty;

    /// <summary>A chosen value stands for one element, 0 for all.</summary>
    public enum Elemental
    {
        All,
        Normal,
        Fire,
        Water,
        Land,
        Wind,
    }

    public required IReadOnlyList<CategoryToggle> CategoryToggles { get; init; }

    public required DropDown GradeFilter { get; init; }

    public required DropDown ElementalFilter { get; init; }

    public required ThingScroll Scroll { get; init; }

    public required LabelledPart EmptyText { get; init; }

    /// <summary>How the window that holds this list marks a thing.</summary>
    public Func<ItemBase, CellMarks> MarksOf { get; set; } = _ => CellMarks.None;

    public Observable<ItemBase> Clicked => Scroll.Context.OnClick;

    /// <summary>The kind that is shown, beside hammers.</summary>
    public ItemSubType Kind { get; private set; } = ItemSubType.Weapon;

    /// <summary>The things that the filters let through.</summary>
    public IReadOnlyList<(ItemBase Item, int Count)> Items { get; private set; } = [];

    public bool IsWorn(ItemBase item) => item is Equipment equipment && _worn.Contains(equipment.ItemId);

    /// <summary>Sets both filters to all.</summary>
    public void ClearFilters()
    {
        GradeFilter.SetSilently(0);
        ElementalFilter.SetSilently(0);
    }

    /// <summary>Opens the tab of this kind.</summary>
    public void ShowKind(ItemSubType kind)
    {
        CategoryToggles.FirstOrDefault(toggle => toggle.Type == kind)?.Toggle.SetSilently(true);
        Kind = kind;
        Refresh(jumpToFirst: true);
    }

    /// <summary>Reads the bag again.</summary>
    public void Refresh(bool jumpToFirst = false)
    {
        _worn = States.Instance.Worn;
        Items = [.. Find()];
        Scroll.UpdateData(Items, jumpToFirst);
        EmptyText.Whole.SetActive(Items.Count == 0);
        EmptyText.Label.Text = L10nManager.Localize(
            GradeFilter.Index > 0 || ElementalFilter.Index > 0 ? "UI_NOTHING_FOUND"
            : States.Instance.CurrentAvatarState?.Inventory.Equipments.Any(item => item.ItemSubType == Kind) == true ? "UI_BAG_IN_FORGE"
            : Kind is ItemSubType.Aura or ItemSubType.Grimoire ? "UI_BAG_SUMMONED"
            : "UI_BAG_NO_EQUIPMENT");
    }

    public void MarkCells() => Scroll.Refresh();

    protected override void OnCreated()
    {
        Scroll.Context.MarksOf = item => MarksOf(item)
            | (IsWorn(item) ? CellMarks.Worn : item.IsUsableItem() ? CellMarks.None : CellMarks.Locked);
        foreach (var toggle in CategoryToggles)
        {
            toggle.Toggle.Changed.Where(on => on).Subscribe(_ => ShowKind(toggle.Type)).AddTo(this);
        }

        _grades =
            [0, .. TableSheets.Instance.EquipmentItemSheet.Values.Select(row => row.Grade).Where(grade => grade > 0).Distinct().Order()];
        GradeFilter.Options = [.. _grades.Select(grade => L10nManager.Localize(grade == 0 ? "UI_GRADE" : $"UI_ITEM_GRADE_{grade}"))];
        ElementalFilter.Options = [.. Enum.GetValues<Elemental>().Select(element => L10nManager.Localize(
            element == Elemental.All ? "UI_ELEMENT" : $"ELEMENTAL_TYPE_{$"{element}".ToUpperInvariant()}"))];
        GradeFilter.Changed.Merge(ElementalFilter.Changed).Subscribe(_ => Refresh(jumpToFirst: true)).AddTo(this);
    }

    /// <summary>A window that closes may have changed what the hero wears, as the letter of a finished piece does.</summary>
    protected override void OnActivated() => OwnWhileActive(Widget.OnDeactivatedStaticObservable.Subscribe(_ => Refresh()));

    /// <summary>The strongest first; what the hero cannot use yet comes last.</summary>
    private IEnumerable<(ItemBase Item, int Count)> Find()
    {
        if (States.Instance.CurrentAvatarState is not { } hero)
        {
            return [];
        }

        var now = Game.Instance.Agent.BlockIndex;
        var free = hero.Inventory.Items.Where(entry => !entry.Locked && entry.ItemBase.ReadyAt() <= now).ToArray();
        var grade = _grades[Math.Max(0, GradeFilter.Index)];
        var element = (Elemental)Math.Max(0, ElementalFilter.Index);
        var equipment = free.Select(entry => entry.ItemBase).OfType<Equipment>()
            .Where(item => item.ItemSubType == Kind
                && (grade == 0 || item.Grade == grade)
                && (element == Elemental.All || item.ElementalType == (ElementalType)(element - 1)))
            .ToLookup(item => item.IsUsableItem());
        return [
            .. free.Where(entry => EnhancementPreview.IsHammer(entry.ItemBase) && !ItemEnhancement.HammerBannedTypes.Contains(Kind))
                .Select(entry => (entry.ItemBase, entry.Count)),
            .. equipment[true].OrderByDescending(item => item.Grade).ThenByDescending(CPHelper.GetCP).Concat(equipment[false]).Select(
                item => ((ItemBase)item, 1)),
        ];
    }

    public sealed record CategoryToggle(ToggleControl Toggle, ItemSubType Type);
}
