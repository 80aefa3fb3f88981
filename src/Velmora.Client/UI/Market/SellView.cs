namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using ShopItem = Velmora.UI.Model.ShopItem;

/// <summary>What the character himself has put up for sale.</summary>
public sealed class SellView : ShopView
{
    private ShopItem? _selected;

    public required DropDown KindFilter { get; init; }

    public required DropDown SortFilter { get; init; }

    protected override IEnumerable<ProductResponseModel> Offers =>
        [.. ReactiveShopState.SellItemProducts.Value, .. ReactiveShopState.SellFungibleAssetProducts.Value];

    public override Observable<Unit> OffersChanged => Observable.Merge(
        ReactiveShopState.SellItemProducts.AsUnitObservable(), ReactiveShopState.SellFungibleAssetProducts.AsUnitObservable(),
        LoadingHelper.Offers.CountChanged.AsUnitObservable());

    protected override string EmptyKey => Offers.Any() ? "UI_NOTHING_FOUND" : "UI_MARKET_NOTHING_OFFERED";

    public void ClearSelectedItem() => Select(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        KindFilter.Options = [.. ItemSubTypeFilterExtension.Filters.Select(filter => filter.TypeToString(useSell: true))];
        SortFilter.Options =
            [.. ShopSortFilterExtension.ShopSortFilters.Select(sort => L10nManager.Localize($"UI_{sort}".ToUpperInvariant()))];
        KindFilter.Changed.Merge(SortFilter.Changed).Subscribe(_ => Turn(0)).AddTo(this);
    }

    protected override void Reset()
    {
        KindFilter.SetSilently(0);
        SortFilter.SetSilently(0);
        _selected = null;
    }

    protected override IEnumerable<ShopItem> GetSortedModels(IEnumerable<ShopItem> items) =>
        Sort(items, ItemSubTypeFilterExtension.Filters[KindFilter.Index], (ShopSortFilter)SortFilter.Index);

    /// <summary>Sorts offers, the highest value first; currencies stand behind all things.</summary>
    internal static IEnumerable<ShopItem> Sort(IEnumerable<ShopItem> items, ItemSubTypeFilter filter, ShopSortFilter sort)
    {
        var all = items.Where(item => filter == ItemSubTypeFilter.All
            || (item.ItemBase is { } thing ? IsOf(thing, filter) : item.FungibleAssetValue.GetItemSubTypeFilter() == filter))
            .ToArray();
        var things = all.Where(item => item.ItemBase is not null).OrderByDescending(item => KeyOf(item, sort));
        return
        [
            .. sort == ShopSortFilter.Class ? things.ThenByDescending(item => item.ItemBase!.ItemType) : things,
            .. all.Where(item => item.ItemBase is null),
        ];
    }

    /// <summary>Chooses an offer; a second press lets go of it.</summary>
    protected override void OnClickItem(ShopItem item)
    {
        Select(item == _selected || item.Loading.Value ? null : item);
        if (_selected is not null)
        {
            ClickItemAction?.Invoke(item);
        }
    }

    private static bool IsOf(ItemBase item, ItemSubTypeFilter filter) =>
        filter is not (ItemSubTypeFilter.RuneStone or ItemSubTypeFilter.PetSoulStone)
            && item.ItemSubType == filter.ToItemSubType()
            && (filter.ToItemStatType() is var stat
                && (stat == Velmora.Model.Stat.StatType.NONE || (item as Consumable)?.MainStat == stat));

    private static decimal KeyOf(ShopItem item, ShopSortFilter sort)
    {
        var product = (ItemProductResponseModel)item.Product;
        var equipment = item.ItemBase as Equipment;
        return sort switch
        {
            ShopSortFilter.CP => product.CombatPoint,
            ShopSortFilter.Price => product.Price,
            ShopSortFilter.Class => item.Grade,
            ShopSortFilter.Crystal => product.Crystal,
            ShopSortFilter.CrystalPerPrice => product.CrystalPerPrice,
            ShopSortFilter.EquipmentLevel => equipment?.Level ?? 0,
            ShopSortFilter.OptionCount => equipment?.GetOptionCountFromCombination() ?? 0,
            ShopSortFilter.UnitPrice => product.Price / Math.Max(1, product.Quantity),
            _ => throw new ArgumentOutOfRangeException(nameof(sort), sort, null),
        };
    }

    private void Select(ShopItem? item)
    {
        _selected?.Selected.Value = false;
        _selected = item;
        _selected?.Selected.Value = true;
    }
}
