namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Goods on shelves, page by page.</summary>
public abstract class ShopView : Component
{
    public required Button nextPageButton { get; init; }

    public required Button previousPageButton { get; init; }

    public required Label pageText { get; init; }

    /// <summary>Its size settles how many cells a page has.</summary>
    public required GridGroup gridLayoutGroup { get; init; }

    public required RectTransform shelfContainer { get; init; }

    /// <summary>One more plank.</summary>
    public required Func<RectTransform> shelf { get; init; }

    /// <summary>One more place on the planks.</summary>
    public required Func<ShopItemView> cell { get; init; }
}

/// <summary>A kind of goods and what it is divided into.</summary>
public sealed record ItemTypeFilter(Tab toggleDropdown, SceneObject dropdown, IReadOnlyList<ToggleControl> items);
