namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One of everything is kept here, and each full row makes the hero stronger for good.</summary>
public sealed partial class Collection : Widget
{
    public required Button backButton { get; init; }

    public required IReadOnlyList<ItemTypeToggle> itemTypeToggles { get; init; }

    public required IReadOnlyList<StatToggle> statToggles { get; init; }

    public required CollectionEffect collectionEffect { get; init; }

    public required CollectionScroll collectionScroll { get; init; }

    public required CollectionMaterialInfo collectionMaterialInfo { get; init; }

    public required DropDown sortDropdown { get; init; }

    public required Button filterButton { get; init; }

    public required Button sortButton { get; init; }

    public required Image sortIcon { get; init; }

    public sealed record ItemTypeToggle(string type, ToggleControl toggle, Badge hasNotificationImage);

    public sealed record StatToggle(string stat, ToggleControl toggle, Badge hasNotificationImage);

    /// <summary>A page was filled.</summary>
    public void OnActionRender()
    {
    }
}
