namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What others sell, and the basket for it.</summary>
public sealed class BuyView : ShopView
{
    public required CartView cartView { get; init; }

    public required IReadOnlyList<ItemTypeFilter> itemTypeFilters { get; init; }

    public required PushButton sortButton { get; init; }

    public required Button sortOrderButton { get; init; }

    public required Image sortOrderIcon { get; init; }

    public required Button searchButton { get; init; }

    public required Button resetButton { get; init; }

    /// <summary>To the filters that the market keeps in the browser.</summary>
    public required SignButton customFiltersButton { get; init; }

    public required PushButton showCartButton { get; init; }

    public required CheckLine levelLimitToggle { get; init; }

    public required TextField inputField { get; init; }

    public required Label inputPlaceholder { get; init; }

    public required Spinner loading { get; init; }
}
