/*
 * Names the sort orders of the shop and translates each, with a direction, into the number that
 * the market service uses.
 */
namespace Velmora.Lookup;

using Velmora.ApiClient.Market;

public enum ShopSortFilter
{
    CP,
    Price,
    Class,
    Crystal,
    CrystalPerPrice,
    EquipmentLevel,
    OptionCount,
    UnitPrice,
}

public static class ShopSortFilterExtension
{
    public static IReadOnlyList<ShopSortFilter> ShopSortFilters { get; } = Enum.GetValues<ShopSortFilter>();

    /// <summary>
    /// Every filter owns two neighbouring numbers, ascending first: Price, 1, gives 2 or,
    /// descending, 3. Both enums must therefore keep the same order.
    /// </summary>
    public static MarketOrderType ToMarketOrderType(this ShopSortFilter type, bool isAscending) =>
        Enum.IsDefined(type)
            ? (MarketOrderType)((2 * (int)type) + (isAscending ? 0 : 1))
            : throw new ArgumentOutOfRangeException(nameof(type), type, null);
}
