namespace Velmora.State;

using Velmora.ApiClient;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;

/// <summary>What is on offer, as far as the player has looked through it, and what he offers himself.</summary>
public static class ReactiveShopState
{
    /// <summary>How long offers of the older shop last.</summary>
    internal const long LegacyLifetime = 36000;

    private static readonly RunLocal<Shelves> Current = new(() => new());

    public static ReactiveValue<IReadOnlyList<ItemProductResponseModel>> BuyItemProducts => Current.Value.Items.Shown;

    public static ReactiveValue<IReadOnlyList<FungibleAssetValueProductResponseModel>> BuyFungibleAssetProducts =>
        Current.Value.Assets.Shown;

    public static ReactiveValue<IReadOnlyList<ItemProductResponseModel>> SellItemProducts => Current.Value.OwnItems;

    public static ReactiveValue<IReadOnlyList<FungibleAssetValueProductResponseModel>> SellFungibleAssetProducts => Current.Value.OwnAssets;

    /// <summary>The market did not answer when it was asked last.</summary>
    public static ReactiveValue<bool> IsSilent => Current.Value.IsSilent;

    private static MarketServiceClient Client => ApiClients.Instance.MarketServiceClient;

    /// <summary>Fetches the next page, or the first one of a new search.</summary>
    /// <param name="ids">The icons of the equipment, or the ids of other things, that are looked for; none for all.</param>
    public static async Task RequestBuyProductsAsync(
        ItemSubTypeFilter filter, MarketOrderType orderType, int limit, bool reset,
        IReadOnlyCollection<int>? ids = null, bool isCustom = false)
    {
        Current.Value.Assets.Clear();
        await Current.Value.Items.LoadAsync(reset, async offset =>
        {
            var page = Hear(
                await Client.GetBuyProducts(filter.ToItemSubType(), offset, limit, orderType, filter.ToItemStatType(), ids, isCustom));
            return (page?.ItemProducts, page?.TotalCount ?? 0);
        });
    }

    /// <inheritdoc cref="RequestBuyProductsAsync"/>
    public static async Task RequestBuyFungibleAssetsAsync(
        IReadOnlyCollection<string> tickers, MarketOrderType orderType, int limit, bool reset)
    {
        Current.Value.Items.Clear();
        await Current.Value.Assets.LoadAsync(reset, async offset =>
        {
            var page = Hear(await Client.GetBuyFungibleAssetProducts(tickers, offset, limit, orderType));
            return (page?.FungibleAssetValueProducts, page?.TotalCount ?? 0);
        });
    }

    /// <summary>Fetches the player's offers; the old ones stay when the market does not answer.</summary>
    public static async Task RequestSellProductsAsync()
    {
        var question = ++Current.Value.OwnQuestions;
        var answer = await Client.GetProducts(States.Instance.CurrentAvatarState!.Address);
        if (question == Current.Value.OwnQuestions && Hear(answer) is { } page) // else a newer answer is on its way, or has come
        {
            SellItemProducts.Value = page.ItemProducts;
            SellFungibleAssetProducts.Value = page.FungibleAssetValueProducts;
        }
    }

    /// <summary>The player's own offer of things; null for an unknown one.</summary>
    public static ItemProductResponseModel? GetSellItemProduct(Guid productId) =>
        SellItemProducts.Value.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>The player's own offer of runes or soul stones; null for an unknown one.</summary>
    public static FungibleAssetValueProductResponseModel? GetSellFungibleAssetProduct(Guid productId) =>
        SellFungibleAssetProducts.Value.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>How many offers the search has fetched that still last, with the player's own and those that he buys.</summary>
    public static int GetCachedBuyItemCount(ItemSubTypeFilter filter) =>
        filter is ItemSubTypeFilter.RuneStone or ItemSubTypeFilter.PetSoulStone ? Current.Value.Assets.Count : Current.Value.Items.Count;

    public static void ClearCache()
    {
        Current.Value.Items.Clear();
        Current.Value.Assets.Clear();
        Current.Value.OwnQuestions++;
        SellItemProducts.Value = [];
        SellFungibleAssetProducts.Value = [];
    }

    /// <summary>Hides offers that the player buys, although the service may still list them.</summary>
    internal static void Take(IEnumerable<Guid> products)
    {
        Current.Value.Taken.UnionWith(products);
        Current.Value.ShowAll();
    }

    internal static void GiveBack(IEnumerable<Guid> products)
    {
        Current.Value.Taken.ExceptWith(products);
        Current.Value.ShowAll();
    }

    private static MarketProductResponse? Hear(MarketProductResponse? answer)
    {
        IsSilent.Value = answer is null;
        return answer;
    }

    private sealed class Shelves
    {
        public Shelves() => (Items, Assets) = (new(Taken), new(Taken));

        public HashSet<Guid> Taken { get; } = [];

        public Shelf<ItemProductResponseModel> Items { get; }

        public Shelf<FungibleAssetValueProductResponseModel> Assets { get; }

        public ReactiveValue<bool> IsSilent { get; } = new(false);

        /// <summary>How often the player's own offers were asked for: only the newest answer counts.</summary>
        public int OwnQuestions { get; set; }

        public ReactiveValue<IReadOnlyList<ItemProductResponseModel>> OwnItems { get; } = new([]);

        public ReactiveValue<IReadOnlyList<FungibleAssetValueProductResponseModel>> OwnAssets { get; } = new([]);

        public void ShowAll()
        {
            Items.Show();
            Assets.Show();
        }
    }

    /// <summary>Fills page by page. The player's own offers, and those that have ended, are not shown.</summary>
    private sealed class Shelf<T>(HashSet<Guid> taken)
        where T : ProductResponseModel
    {
        private readonly OrderedDictionary<Guid, T> _known = [];
        private bool _isComplete;
        private int _question;

        public ReactiveValue<IReadOnlyList<T>> Shown { get; } = new([]);

        public int Count => _known.Values.Count(Lasts);

        public async Task LoadAsync(bool reset, Func<int, Task<(IReadOnlyList<T>? Products, int TotalCount)>> ask)
        {
            if (reset)
            {
                _question++;
            }
            else if (_isComplete)
            {
                return;
            }

            var question = _question;
            var (products, total) = await ask(reset ? 0 : _known.Count);
            if (question != _question)
            {
                return; // another search has begun meanwhile
            }

            if (reset)
            {
                _known.Clear();
            }

            foreach (var product in products ?? [])
            {
                _known.TryAdd(product.ProductId, product);
            }

            _isComplete = products is not null && (products.Count == 0 || _known.Count >= total);
            Show();
        }

        public void Show()
        {
            var account = States.Instance.AgentState?.Address;
            Shown.Value =
            [
                .. _known.Values.Where(
                    product => product.SellerAgentAddress != account && !taken.Contains(product.ProductId) && Lasts(product)),
            ];
        }

        public void Clear()
        {
            _question += 1;
            _isComplete = false;
            _known.Clear();
            Shown.Value = [];
        }

        private static bool Lasts(T product) =>
            !product.Legacy || product.RegisteredBlockIndex + LegacyLifetime > Game.Instance.Agent.BlockIndex;
    }
}
