namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Lookup;

/// <summary>A kind of goods, what it is divided into, and by what it can be sorted. The first of each is chosen with it.</summary>
public sealed record ItemTypeFilter(
    Tab ToggleDropdown, SceneObject Dropdown, IReadOnlyList<ToggleControl> Items, IReadOnlyList<ItemSubTypeFilter> SubTypeFilters,
    IReadOnlyList<ShopSortFilter> SortFilters);
