namespace Velmora.ApiClient.Market;

using System.Text.Json;
using System.Text.RegularExpressions;
using Libzarn.Crypto;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;

/// <summary>The service that knows all offers. Nothing comes when it does not answer; a network without a market has no offers.</summary>
public sealed partial class MarketServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions AnyCase = new() { PropertyNameCaseInsensitive = true };

    private readonly string _url = url ?? string.Empty;

    public bool SupportsSignedMarketFilters =>
        SupportsSignedMarketFiltersForChain("sarvik") || SupportsSignedMarketFiltersForChain("tolmar");

    protected override TimeSpan Patience => TimeSpan.FromSeconds(30);

    protected override JsonSerializerOptions Json => AnyCase;

    protected override IReadOnlyDictionary<string, string> Headers
    {
        get
        {
            var headers = new Dictionary<string, string>(base.Headers);
            if (States.Instance.AgentState is { } account)
            {
                headers["X-Agent-Address"] = $"{account.Address}";
            }

            if (States.Instance.CurrentAvatarState is { } hero)
            {
                headers["X-Avatar-Address"] = $"{hero.Address}";
            }

            return headers;
        }
    }

    /// <param name="ids">The icons of the equipment, or the ids of other things, that are looked for; none for all.</param>
    public Task<MarketProductResponse?> GetBuyProducts(
        ItemSubType itemSubType, int offset, int limit, MarketOrderType order, StatType statType,
        IEnumerable<int>? ids = null, bool isCustom = false)
    {
        var name = itemSubType.IsEquipment() ? "iconIds" : "itemIds";
        Repeated chosen = new(name, (ids ?? []).Cast<object>());
        return Ask(
            $"/Market/products/items/{(int)itemSubType}?limit={limit}&offset={offset}&order={order}&stat={statType}&isCustom={isCustom}{chosen}");
    }

    public Task<MarketProductResponse?> GetBuyFungibleAssetProducts(
        IEnumerable<string> tickers, int offset, int limit, MarketOrderType order) =>
        Ask($"/Market/products/fav?limit={limit}&offset={offset}&order={order}{new Repeated("tickers", tickers)}");

    /// <summary>All that this hero offers.</summary>
    public Task<MarketProductResponse?> GetProducts(Address avatarAddress) => Ask($"/Market/products/{avatarAddress}");

    public Task<MarketProductResponse?> GetProducts(Guid productId) => Ask($"/Market/products?productIds={productId}");

    /// <summary>The offer and its name, which is empty when the market does not tell it.</summary>
    public async Task<(string Name, ItemProductResponseModel? Item, FungibleAssetValueProductResponseModel? Asset)> GetProductInfo(
        Guid productId, bool hasColor, bool useElementalIcon)
    {
        var found = await GetProducts(productId);
        return found switch
        {
            { FungibleAssetValueProducts: [var asset, ..] } => (LocalizationExtensions.GetLocalizedFavName(asset.Ticker), null, asset),
            { ItemProducts: [var item, ..] } =>
                (TableSheets.Instance.ItemSheet[item.ItemId].GetLocalizedName(hasColor, useElementalIcon), item, null),
            _ => (string.Empty, null, null),
        };
    }

    /// <summary>About what a piece of that power fetches; null where the market does not tell.</summary>
    public async Task<long?> GetWorth(long cp) => IsInitialized ? (await Get<Worth>($"/Market/worth/{cp}")).Value?.Price : null;

    /// <summary>Only the public markets of the main networks know the filters that players make for themselves.</summary>
    public bool SupportsSignedMarketFiltersForChain(string? chain) =>
        PublicMarket().Match(_url) is { Success: true } market
            && market.Groups["chain"].Value == chain switch { "sarvik" => "Sarvik", "tolmar" => "Tolmar", _ => null };

    [GeneratedRegex(@"\A(?i:https://market(-2)?\.velmora\.localhost)(:443)?/marketProvider(?<chain>Sarvik|Tolmar)/?\z")]
    private static partial Regex PublicMarket();

    private sealed record Worth(long Price);

    private async Task<MarketProductResponse?> Ask(FormattableString path)
    {
        if (!IsInitialized)
        {
            return new();
        }

        var reply = await Get<MarketProductResponse>(path);
        if (!reply.IsSuccess)
        {
            QmDebug.LogError($"[MarketServiceClient] {reply.Status} {reply.Error}");
        }

        return reply.Value;
    }
}
