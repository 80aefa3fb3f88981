namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.Stat;

/// <summary>The recipes of one kind, and the ways to other kinds.</summary>
public sealed class RecipeScroll : Component
{
    public required Func<RecipeCell> cellTemplate { get; init; }

    public required RectTransform viewport { get; init; }

    public required IReadOnlyList<EquipmentCategoryToggle> equipmentCategoryToggles { get; init; }

    public required IReadOnlyList<ConsumableCategoryToggle> consumableCategoryToggles { get; init; }

    public required SceneObject equipmentTab { get; init; }

    public required SceneObject consumableTab { get; init; }

    public required EventScheduleTab eventScheduleTab { get; init; }

    public required SortArea sortArea { get; init; }

    public required Label emptyObjectText { get; init; }

    public required OpenAllRecipeArea openAllRecipeArea { get; init; }

    /// <param name="IndicatorImage">Marks the kind that has a new recipe.</param>
    public sealed record EquipmentCategoryToggle(ToggleControl Toggle, ItemSubType Type, Image IndicatorImage);

    public sealed record ConsumableCategoryToggle(ToggleControl Toggle, StatType Type);

    public sealed record EventScheduleTab(SceneObject container, Label blocksAndDatesPeriod, Label remainingTimeText);

    public sealed record SortArea(SceneObject container, DropDown filter, Button button, Image buttonArrow);

    /// <summary>Everything that can be paid for is opened at once.</summary>
    public sealed record OpenAllRecipeArea(SceneObject container, Button button, Label costText);
}
