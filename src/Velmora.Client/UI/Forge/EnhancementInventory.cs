namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Everything that can go into the fire.</summary>
public sealed class EnhancementInventory : Component
{
    public required IReadOnlyList<CategoryToggle> categoryToggles { get; init; }

    public required DropDown gradeFilter { get; init; }

    public required DropDown elementalFilter { get; init; }

    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }

    public sealed record CategoryToggle(ToggleControl Toggle, ItemSubType Type);
}
