namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>Goods on shelves, page by page. They follow what is offered, and grow old with the blocks.</summary>
public abstract class ShopView : Component
{
    private readonly Dictionary<Guid, ShopItem?> _known = [];
    private readonly List<ShopItemView> _cells = [];
    private readonly List<RectTransform> _planks = [];
    private bool _isStale;

    public required Button NextPageButton { get; init; }

    public required Button PreviousPageButton { get; init; }

    public required Label PageText { get; init; }

    /// <summary>Says that there is nothing.</summary>
    public required Label EmptyText { get; init; }

    /// <summary>The grid of goods; its size gives the number of cells on a page.</summary>
    public required GridGroup GridLayoutGroup { get; init; }

    public required RectTransform ShelfContainer { get; init; }

    /// <summary>Creates a plank.</summary>
    public required Func<RectTransform> Shelf { get; init; }

    /// <summary>Creates a cell.</summary>
    public required Func<ShopItemView> Cell { get; init; }

    /// <summary>All that could be shown, in the order of the market.</summary>
    protected abstract IEnumerable<ProductResponseModel> Offers { get; }

    /// <summary>Tells whenever other things are offered.</summary>
    public abstract Observable<Unit> OffersChanged { get; }

    protected virtual bool IsWaiting => false;

    /// <summary>What is said where there is nothing.</summary>
    protected abstract string EmptyKey { get; }

    protected Action<ShopItem>? ClickItemAction { get; private set; }

    /// <summary>As many as the shelves hold.</summary>
    protected int PageSize { get; private set; } = 1;

    protected int Page { get; private set; }

    private IReadOnlyList<ShopItem> Goods { get; set; } = [];

    /// <summary>The number of pages. When all shelves are full, an empty page follows for what comes next.</summary>
    private int PageCount => (Goods.Count / PageSize) + 1;

    /// <param name="clickItem">What the screen does with a thing that was chosen.</param>
    public void Show(Action<ShopItem> clickItem)
    {
        ClickItemAction = clickItem;
        _known.Clear();
        Measure();
        Reset();
        Turn(0);
    }

    protected override void OnCreated()
    {
        NextPageButton.SetAction(() => Turn(Page + 1));
        PreviousPageButton.SetAction(() => Turn(Page - 1));
    }

    protected override void OnActivated()
    {
        OwnWhileActive(OffersChanged.Subscribe(_ => Refresh()));
        OwnWhileActive(ReactiveShopState.IsSilent.Subscribe(_ => Refresh()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => Refresh()));
    }

    protected override void OnFrame()
    {
        if (_isStale)
        {
            _isStale = false;
            Fill();
        }
    }

    /// <summary>Tells the player when the market does not answer: the old offers stay on the shelves and look like an answer.</summary>
    internal static void TellIfSilent()
    {
        if (ReactiveShopState.IsSilent.Value)
        {
            OneLineSystem.Push(MailType.Auction, L10nManager.Localize("UI_MARKET_SILENT"), NotificationCell.NotificationType.Alert);
        }
    }

    /// <summary>Covers the market until its answer is there.</summary>
    internal static async Task CoverAsync(Task answer)
    {
        if (answer.IsCompleted)
        {
            return;
        }

        var screen = Widget.Find<LoadingScreen>();
        screen.Show(LoadingScreen.LoadingType.Shop);
        await Task.WhenAny(answer);
        screen.Close();
    }

    /// <summary>Fills the shelves in the next frame, once for any number of calls.</summary>
    protected void Refresh() => _isStale = true;

    protected virtual void Turn(int page)
    {
        Page = page;
        Refresh();
    }

    /// <summary>Clears filters and search.</summary>
    protected abstract void Reset();

    protected abstract IEnumerable<ShopItem> GetSortedModels(IEnumerable<ShopItem> items);

    protected abstract void OnClickItem(ShopItem item);

    /// <summary>Called after the shelves were filled.</summary>
    protected virtual void UpdateView()
    {
    }

    private void Fill()
    {
        Measure();
        Goods = [.. GetSortedModels(Offers.Select(Know).OfType<ShopItem>())];
        foreach (var item in _known.Values.OfType<ShopItem>())
        {
            item.Expired.Value = item.ExpiredBlockIndex <= Game.Instance.Agent.BlockIndex;
            item.Loading.Value = LoadingHelper.Offers.Contains(item.Product.ProductId);
        }

        Page = Math.Clamp(Page, 0, PageCount - 1);
        _cells.Fill(Cell, Goods.Skip(Page * PageSize).Take(PageSize), (view, item) => view.Set(item, OnClickItem));
        PageText.Text = (Page + 1).ToString(CultureInfo.InvariantCulture);
        PreviousPageButton.Interactable = Page > 0;
        NextPageButton.Interactable = Page < PageCount - 1;
        PageText.SceneObject.SetActive(PageCount > 1);
        PreviousPageButton.SceneObject.SetActive(PageCount > 1);
        NextPageButton.SceneObject.SetActive(PageCount > 1);
        EmptyText.SceneObject.SetActive(Goods.Count == 0 && !IsWaiting);
        EmptyText.Text = L10nManager.Localize(ReactiveShopState.IsSilent.Value ? "UI_MARKET_SILENT" : EmptyKey);
        UpdateView();
    }

    /// <summary>Those of the products that were shown since the market was entered.</summary>
    protected IEnumerable<ShopItem> Recall(IEnumerable<Guid> products) =>
        products.Select(id => _known.GetValueOrDefault(id)).OfType<ShopItem>();

    /// <summary>The offer for a product; null for things that this client does not know.</summary>
    private ShopItem? Know(ProductResponseModel product)
    {
        if (!_known.TryGetValue(product.ProductId, out var item))
        {
            try
            {
                item = new(product);
            }
            catch (KeyNotFoundException)
            {
                QmDebug.LogError($"Failed to get itemBase from {product}");
            }

            _known.Add(product.ProductId, item);
        }

        return item;
    }

    private void Measure()
    {
        var room = GridLayoutGroup.Rect.Size;
        var size = GridLayoutGroup.CellSize;
        var spacing = GridLayoutGroup.Spacing;
        var columns = Math.Max(1, (int)((room.X + spacing.X) / (size.X + spacing.X)));
        var rows = Math.Max(1, (int)((room.Y + spacing.Y) / (size.Y + spacing.Y)));
        PageSize = columns * rows;
        while (_planks.Count < rows)
        {
            _planks.Add(Shelf());
        }

        _planks.Select(plank => plank.SceneObject).ShowFirst(rows);
    }
}
