namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>The recipes of one kind, and the ways to other kinds.</summary>
public sealed class RecipeScroll : Component
{
    private readonly List<RecipeCell> _cells = [];
    private IReadOnlyList<SheetRow<int>> _rows = [];
    private bool _isDescending;
    private Routine? _entrance;

    public enum Filter
    {
        UNLOCK_STAGE,
        NAME,
        LEVEL,
        GRADE,
    }

    public required Func<RecipeCell> CellTemplate { get; init; }

    public required RectTransform Viewport { get; init; }

    public required IReadOnlyList<EquipmentCategoryToggle> EquipmentCategoryToggles { get; init; }

    public required IReadOnlyList<ConsumableCategoryToggle> ConsumableCategoryToggles { get; init; }

    public required SceneObject EquipmentTab { get; init; }

    public required SceneObject ConsumableTab { get; init; }

    public required EventScheduleTab EventTab { get; init; }

    public required SortArea Sorting { get; init; }

    public required LabelledPart EmptyObjectText { get; init; }

    public required OpenAllRecipeArea OpenAllRecipes { get; init; }

    public IEnumerable<RecipeCell> Cells => _cells.Where(cell => cell.SceneObject.ActiveSelf);

    private static RecipeModel Model => Craft.SharedModel;

    /// <param name="IndicatorImage">Marks the kind that has a new recipe.</param>
    public sealed record EquipmentCategoryToggle(ToggleControl Toggle, ItemSubType Type, Badge IndicatorImage);

    public sealed record ConsumableCategoryToggle(ToggleControl Toggle, StatType Type);

    public sealed record EventScheduleTab(SceneObject Container, BlocksAndDatesPeriod BlocksAndDatesPeriod, Label RemainingTimeText);

    public sealed record SortArea(SceneObject Container, DropDown Filter, Button Button, Image ButtonArrow);

    /// <summary>The button that opens all recipes that the player can pay for.</summary>
    public sealed record OpenAllRecipeArea(SceneObject Container, Button Button, Label CostText);

    public void ShowAsEquipment(ItemSubType type, EquipmentItemRecipeSheet.Row? jumpToRecipe = null)
    {
        Model.DisplayingItemSubtype = type;
        EquipmentCategoryToggles.FirstOrDefault(toggle => toggle.Type == type)?.Toggle.SetSilently(true);
        ShowRows([.. RecipeModel.EquipmentsOf(type)], Filter.UNLOCK_STAGE, EquipmentTab, "UI_WORKSHOP_EMPTY_CATEGORY");
        UpdateUnlockAllButton();
        JumpTo(jumpToRecipe ?? _rows.LastOrDefault(row => Model.IsOpen((EquipmentItemRecipeSheet.Row)row)));
    }

    public void ShowAsFood(StatType type, ConsumableItemRecipeSheet.Row? jumpToRecipe = null)
    {
        ConsumableCategoryToggles.FirstOrDefault(toggle => toggle.Type == type)?.Toggle.SetSilently(true);
        ShowRows([.. RecipeModel.ConsumablesOf(type)], Filter.LEVEL, ConsumableTab, "UI_WORKSHOP_EMPTY_CATEGORY");
        JumpTo(jumpToRecipe ?? _rows.LastOrDefault(row => RecipeModel.LevelOf(row) <= States.Instance.CurrentAvatarState?.Level));
    }

    /// <summary>Shows the event's recipes for food and materials.</summary>
    public void ShowAsEventConsumable()
    {
        ShowRows(RecipeModel.EventRecipes, Filter.LEVEL, null, "UI_EVENT_NOT_IN_PROGRESS");
        UpdateEventSchedule(Game.Instance.Agent.BlockIndex);
    }

    /// <summary>Sorts stably, and leaves out recipes that no stage opens, except during events.</summary>
    public static List<T> GetSortedItems<T>(IEnumerable<T> items, Filter selectedFilter, bool isAscending)
        where T : SheetRow<int>
    {
        Func<T, IComparable> key = selectedFilter switch
        {
            Filter.UNLOCK_STAGE => row => (row as EquipmentItemRecipeSheet.Row)?.UnlockStage ?? row.Key,
            Filter.NAME => row => RecipeModel.ResultOf(row).GetLocalizedName(hasColor: false, useElementalIcon: false),
            Filter.LEVEL => row => RecipeModel.LevelOf(row),
            _ => row => RecipeModel.ResultOf(row).Grade,
        };
        return [.. (isAscending ? items.OrderBy(key) : items.OrderByDescending(key))
            .Where(row => row is not EquipmentItemRecipeSheet.Row { UnlockStage: RecipeModel.Never } recipe
                || recipe.IsEventEquipmentRecipe())];
    }

    /// <summary>Locks, prices and marks as they are now.</summary>
    public void UpdateCells()
    {
        foreach (var cell in Cells)
        {
            cell.Show(cell.Row!, checkLocked: true);
        }

        MarkCells();
        UpdateUnlockAllButton();
    }

    /// <summary>Marks the chosen recipe, and the one that a quest asks for together with its kind.</summary>
    public void MarkCells()
    {
        var asked = Model.NotifiedRow;
        var kind = asked?.GetResultEquipmentItemRow().ItemSubType;
        foreach (var toggle in EquipmentCategoryToggles)
        {
            toggle.IndicatorImage.Show(toggle.Type == kind);
        }

        foreach (var cell in Cells)
        {
            cell.Mark(Model.SelectedRow.Value, asked);
        }
    }

    protected override void OnCreated()
    {
        foreach (var toggle in EquipmentCategoryToggles)
        {
            toggle.Toggle.Changed.Where(on => on).Subscribe(_ => ShowAsEquipment(toggle.Type)).AddTo(this);
        }

        foreach (var toggle in ConsumableCategoryToggles)
        {
            toggle.Toggle.Changed.Where(on => on).Subscribe(_ => ShowAsFood(toggle.Type)).AddTo(this);
        }

        Sorting.Filter.Options = [.. Enum.GetValues<Filter>().Select(filter => L10nManager.Localize($"UI_{filter}"))];
        Sorting.Filter.Changed.Subscribe(_ => Sort(isDescending: false)).AddTo(this);
        Sorting.Button.SetAction(() => Sort(!_isDescending));
        OpenAllRecipes.Button.SetAction(OpenEveryAvailableRecipes);
    }

    protected override void OnActivated()
    {
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(UpdateEventSchedule));
        OwnWhileActive(
            States.Instance.UnlockedRecipeIds.CountChanged.Merge(LoadingHelper.UnlockRecipes.CountChanged).Subscribe(_ => UpdateCells()));
        OwnWhileActive(AgentStateSubject.Crystal.Subscribe(_ => UpdateCells()));
    }

    private void ShowRows(IReadOnlyList<SheetRow<int>> rows, Filter filter, SceneObject? tab, string nothing)
    {
        _rows = rows;
        Model.SelectedRow.Value = null;
        EquipmentTab.SetActive(tab == EquipmentTab);
        ConsumableTab.SetActive(tab == ConsumableTab);
        EventTab.Container.SetActive(tab is null && rows.Count > 0);
        OfferAll(false);
        Sorting.Container.SetActive(rows.Count > 0);
        EmptyObjectText.Label.Text = L10nManager.Localize(nothing);
        EmptyObjectText.Whole.SetActive(rows.Count == 0);
        Sorting.Filter.SetSilently((int)filter);
        Sort(isDescending: false);
    }

    private void Sort(bool isDescending)
    {
        _isDescending = isDescending;
        Sorting.ButtonArrow.Transform.LocalScale = new(1, isDescending ? -1 : 1, 1);
        _cells.Fill(
            CellTemplate, GetSortedItems(_rows, (Filter)Sorting.Filter.Index, !isDescending),
            (cell, row) => cell.Show(row, checkLocked: true));
        MarkCells();
        Scroll.Position = default;
        _entrance?.Stop();
        _entrance = IsActive ? StartRoutine(Enter()) : null;
    }

    private ScrollView Scroll => Viewport.SceneObject.Get<ScrollView>()!;

    private void JumpTo(SheetRow<int>? row)
    {
        if (_cells.Find(cell => cell.SceneObject.ActiveSelf && ReferenceEquals(cell.Row, row)) is { } cell)
        {
            Layout.Now(Scroll.Content);
            Scroll.Position = new(0, Math.Clamp(-cell.Rect.AnchoredPosition.Y - (Scroll.Rect.Size.Y / 2), 0, Scroll.Range.Y));
        }
    }

    /// <summary>The cells appear one after another.</summary>
    private Co Enter()
    {
        var cells = Cells.Take(24).ToArray();
        Array.ForEach(cells, cell => cell.CanvasGroup.Alpha = 0);
        try
        {
            foreach (var cell in cells)
            {
                cell.CanvasGroup.Fade(1, 0.15f);
                yield return Wait.Seconds(0.015);
            }
        }
        finally
        {
            Array.ForEach(cells, cell => cell.CanvasGroup.Alpha = 1);
        }
    }

    private void UpdateEventSchedule(long blockIndex)
    {
        if (RxProps.EventScheduleRowForRecipe.Value is { } schedule)
        {
            EventTab.BlocksAndDatesPeriod.Show(
                schedule.StartBlockIndex, schedule.RecipeEndBlockIndex, blockIndex, BlockIndexExtensions.BlockInterval, DateTime.UtcNow);
            EventTab.RemainingTimeText.Text = (schedule.RecipeEndBlockIndex - blockIndex).BlockRangeToCountdown();
        }
    }

    private void UpdateUnlockAllButton()
    {
        var (ids, cost) = EquipmentTab.ActiveSelf ? Model.GetUnlockable() : ([], 0);
        OfferAll(ids.Count > 0);
        OpenAllRecipes.CostText.Text = cost.Parted();
        OpenAllRecipes.CostText.Colour = Palette.GetColor(
            States.Instance.CrystalBalance.MajorUnit >= cost ? ColorType.ButtonEnabled : ColorType.TextDenial);
    }

    private void OfferAll(bool isOffered)
    {
        OpenAllRecipes.Container.SetActive(isOffered);
        RecipeScrollLayout.Place(Viewport, isOffered);
    }

    private void OpenEveryAvailableRecipes()
    {
        var (ids, cost) = Model.GetUnlockable();
        var crystal = States.Instance.CrystalBalance;
        var usage = L10nManager.Localize("UI_UNLOCK_RECIPES_FORMAT", ids.Count);
        Widget.Find<PaymentPopup>().ShowCheckPaymentCrystal(crystal.MajorUnit, cost, crystal.GetPaymentFormatText(usage, cost), () =>
        {
            ActionManager.Instance.UnlockEquipmentRecipe([.. ids], cost);
            foreach (var cell in Cells.Where(cell => ids.Contains(cell.Row!.Key))) // after sending, which shows all cells anew
            {
                cell.Unlock();
            }
        });
    }
}
