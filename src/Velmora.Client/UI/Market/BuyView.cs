namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>What others sell, and the basket for it.</summary>
public sealed class BuyView : ShopView
{
    public const int CartMaxCount = 20;

    /// <summary>How many pages are fetched together.</summary>
    private const int PagesAtOnce = 15;

    /// <summary>The offers in the basket, or the one whose tooltip is open.</summary>
    private readonly List<ShopItem> _selected = [];
    private ItemTypeFilter _kind = null!;
    private ItemSubTypeFilter _filter;
    private ShopSortFilter _sort;
    private bool _isAscending;
    private string _search = string.Empty;
    private int _loadingCount;
    private Action<IReadOnlyList<ShopItem>>? _onBuyMultiple;

    public required CartView CartView { get; init; }

    /// <summary>The keeper and his buttons, whose place the basket takes.</summary>
    public required SceneObject Stall { get; init; }

    public required IReadOnlyList<ItemTypeFilter> ItemTypeFilters { get; init; }

    public required DropDown SortDropdown { get; init; }

    public required Button SortOrderButton { get; init; }

    public required Image SortOrderIcon { get; init; }

    public required Button SearchButton { get; init; }

    public required Button ResetButton { get; init; }

    /// <summary>Leads to the filters that the market keeps in the browser.</summary>
    public required SignButton CustomFiltersButton { get; init; }

    public required PushButton ShowCartButton { get; init; }

    public required CheckLine LevelLimitToggle { get; init; }

    public required TextField InputField { get; init; }

    public required Label InputPlaceholder { get; init; }

    public required Spinner Loading { get; init; }

    /// <summary>Ends with the newest answer of the market.</summary>
    internal Task Answer { get; private set; } = Task.CompletedTask;

    public bool IsFocused => InputField.IsFocused;

    public bool IsCartEmpty => _selected.Count == 0;

    protected override IEnumerable<ProductResponseModel> Offers =>
        [.. ReactiveShopState.BuyItemProducts.Value, .. ReactiveShopState.BuyFungibleAssetProducts.Value];

    public override Observable<Unit> OffersChanged =>
        ReactiveShopState.BuyItemProducts.AsUnitObservable().Merge(ReactiveShopState.BuyFungibleAssetProducts.AsUnitObservable());

    protected override bool IsWaiting => _loadingCount > 0;

    protected override string EmptyKey => _search.Length > 0 || LevelLimitToggle.IsOn ? "UI_NOTHING_FOUND" : "UI_MARKET_EMPTY";

    private bool IsMultiple => CartView.SceneObject.ActiveSelf;

    /// <param name="onBuyMultiple">What the screen does with the whole basket.</param>
    public void SetAction(Action<IReadOnlyList<ShopItem>> onBuyMultiple) => _onBuyMultiple = onBuyMultiple;

    public void ClearSelectedItems()
    {
        _selected.ForEach(item => item.Selected.Value = false);
        _selected.Clear();
        CartView.UpdateCart([]);
    }

    /// <summary>Shows the goods of this kind.</summary>
    internal void TurnTo(ItemSubTypeFilter goods)
    {
        var kind = ItemTypeFilters.First(kind => kind.SubTypeFilters.Contains(goods));
        Choose(kind, kind.SubTypeFilters.Index().First(part => part.Item == goods).Index);
    }

    /// <summary>Fills the open basket again after a deal that has failed.</summary>
    internal void PutBack(IEnumerable<Guid> products)
    {
        if (IsMultiple)
        {
            foreach (var item in Recall(products).Except(_selected).Take(CartMaxCount - _selected.Count).ToArray())
            {
                Select(item);
            }

            CartView.UpdateCart(_selected);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var kind in ItemTypeFilters)
        {
            kind.ToggleDropdown.Pressed.Subscribe(_ => Choose(kind, 0)).AddTo(this);
            for (var i = 0; i < kind.Items.Count; i++)
            {
                var part = i;
                kind.Items[i].Pressed.Subscribe(_ => Choose(kind, part)).AddTo(this);
            }
        }

        SortDropdown.Changed.Subscribe(index => Sort(_kind.SortFilters[index])).AddTo(this);
        SortOrderButton.SetAction(() => Sort(_sort, !_isAscending));
        SearchButton.SetAction(() => Search(InputField.Text));
        ResetButton.SetAction(() => Search(string.Empty));
        InputField.EditEnded.Subscribe(Search).AddTo(this);
        // The field keeps the focus, so that the next search can be typed at once.
        InputField.EditEnded.Where(_ => Input.WentDown(Key.Return)).Subscribe(_ => InputField.Focus()).AddTo(this);
        LevelLimitToggle.Changed.Subscribe(_ => Load()).AddTo(this);
        ShowCartButton.SetAction(() =>
        {
            if (IsMultiple)
            {
                HideCart();
            }
            else
            {
                ShowCart(true);
            }
        });
        CartView.Set(BuyCart, HideCart, Drop);
        CustomFiltersButton.Button.SleepsWhile(MarketFilters.IsOpening);
        CustomFiltersButton.Button.SetAction(() => MarketFilters.OpenAsync(() => Exists && IsActive).Forget("The market's own filters"));
    }

    protected override void Reset()
    {
        LevelLimitToggle.SetSilently(false);
        InputField.Text = _search = string.Empty;
        ResetButton.SceneObject.SetActive(false);
        ShowCart(false);
        Choose(ItemTypeFilters[0], 0);
    }

    /// <summary>In the order of the market.</summary>
    protected override IEnumerable<ShopItem> GetSortedModels(IEnumerable<ShopItem> items) =>
        items.Where(item => !LevelLimitToggle.IsOn || (item.ItemBase is not null && !item.LevelLimited));

    /// <summary>Turns to a page; near the last known one, more offers are fetched.</summary>
    protected override void Turn(int page)
    {
        base.Turn(page);
        if (_loadingCount == 0 && PageSize * (page + 1) >= Offers.Count())
        {
            Load(reset: false);
        }
    }

    protected override void OnClickItem(ShopItem item)
    {
        if (!IsMultiple)
        {
            ClearSelectedItems();
            Select(item);
            ClickItemAction?.Invoke(item);
        }
        else if (_selected.Contains(item))
        {
            Drop(item);
        }
        else if (item.Expired.Value)
        {
            OneLineSystem.Refuse("UI_SALE_PERIOD_HAS_EXPIRED");
        }
        else if (_selected.Count == CartMaxCount)
        {
            OneLineSystem.Refuse("NOTIFICATION_BUY_WISHLIST_FULL");
        }
        else
        {
            Select(item);
            CartView.UpdateCart(_selected);
        }
    }

    protected override void UpdateView()
    {
        CustomFiltersButton.SceneObject.SetActive(MarketFilters.AreAvailable);
        if (IsMultiple)
        {
            _selected.FindAll(item => item.Expired.Value).ForEach(Drop);
            CartView.UpdateCart(_selected);
        }
    }

    private void Choose(ItemTypeFilter kind, int part)
    {
        foreach (var other in ItemTypeFilters)
        {
            other.Dropdown.SetActive(other == kind);
        }

        kind.ToggleDropdown.SetSilently(true);
        kind.Items[part].SetSilently(true);
        _kind = kind;
        _filter = kind.SubTypeFilters[part];
        SortDropdown.Options = [.. kind.SortFilters.Select(sort => L10nManager.Localize($"UI_{sort}".ToUpperInvariant()))];
        SortDropdown.SetSilently(0);
        Sort(kind.SortFilters[0]);
    }

    /// <summary>The cheapest piece comes first, and of everything else the most.</summary>
    private void Sort(ShopSortFilter sort) => Sort(sort, sort == ShopSortFilter.UnitPrice);

    private void Sort(ShopSortFilter sort, bool isAscending)
    {
        _sort = sort;
        _isAscending = isAscending;
        SortOrderIcon.Transform.LocalScale = new(1, isAscending ? -1 : 1, 1);
        Load();
    }

    private void Search(string text)
    {
        if (text != _search)
        {
            InputField.Text = _search = text;
            ResetButton.SceneObject.SetActive(text.Length > 0);
            Load();
        }
    }

    /// <summary>Asks the market again, and begins with the first page.</summary>
    internal void Load(bool reset = true)
    {
        Answer = LoadAsync(reset);
        Answer.Forget("What the market offers");
    }

    private async Task LoadAsync(bool reset)
    {
        if (reset)
        {
            base.Turn(0);
        }

        GoodsSearch search = new(_filter, _search, LevelLimitToggle.IsOn);
        var order = _sort.ToMarketOrderType(_isAscending);
        var limit = PageSize * PagesAtOnce;
        Loading.SceneObject.SetActive(++_loadingCount > 0);
        try
        {
            if (_filter is ItemSubTypeFilter.RuneStone or ItemSubTypeFilter.PetSoulStone)
            {
                await ReactiveShopState.RequestBuyFungibleAssetsAsync(search.GetTickers(), order, limit, reset);
            }
            else
            {
                var (ids, isCustom) = search.GetIds();
                await ReactiveShopState.RequestBuyProductsAsync(_filter, order, limit, reset, ids, isCustom);
            }
        }
        finally
        {
            Loading.SceneObject.SetActive(--_loadingCount > 0);
            Refresh();
            TellIfSilent();
        }
    }

    private void Select(ShopItem item)
    {
        _selected.Add(item);
        item.Selected.Value = true;
    }

    private void Drop(ShopItem item)
    {
        _selected.Remove(item);
        item.Selected.Value = false;
        CartView.UpdateCart(_selected);
    }

    private void ShowCart(bool isShown)
    {
        ClearSelectedItems();
        CartView.SceneObject.SetActive(isShown);
        Stall.SetActive(!isShown);
    }

    private void HideCart()
    {
        if (IsCartEmpty)
        {
            ShowCart(false);
        }
        else
        {
            AskToLeave(() => ShowCart(false));
        }
    }

    private void BuyCart()
    {
        if (_selected.Exists(item => item.Expired.Value))
        {
            OneLineSystem.Refuse("UI_SALE_PERIOD_HAS_EXPIRED");
        }
        else
        {
            _onBuyMultiple?.Invoke([.. _selected]);
        }
    }

    /// <summary>Asks before a filled basket is given up.</summary>
    internal static void AskToLeave(System.Action leave) => Widget.Find<TwoButtonSystem>().Show(
        L10nManager.Localize("UI_CLOSE_BUY_WISH_LIST"), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_NO"), leave, isFree: true);
}
