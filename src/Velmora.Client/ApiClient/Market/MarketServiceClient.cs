namespace Velmora.ApiClient.Market;

using System.Text.Json;
using Libzarn.Crypto;
using MarketService.Response;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;

/// <summary>The service that knows all offers. When it does not answer, there are none.</summary>
public sealed class MarketServiceClient(string? url) : RestClient(url)
{
    private static readonly JsonSerializerOptions AnyCase = new() { PropertyNameCaseInsensitive = true };

    protected override TimeSpan Patience => TimeSpan.FromSeconds(30);

    protected override JsonSerializerOptions Json => AnyCase;

    protected override IReadOnlyDictionary<string, string> Headers
    {
        get
        {
            var headers = new Dictionary<string, string>(base.Headers);
            if (States.Instance.AgentState is { } account)
            {
                headers["X-Agent-Address"] = $"{account.address}";
            }

            if (States.Instance.CurrentAvatarState is { } hero)
            {
                headers["X-Avatar-Address"] = $"{hero.address}";
            }

            return headers;
        }
    }

    /// <param name="ids">Only those of these icons, or of these things when they are no equipment.</param>
    public Task<MarketProductResponse> GetBuyProducts(
        ItemSubType itemSubType, int offset, int limit, MarketOrderType order, StatType statType, IEnumerable<int>? ids = null, bool isCustom = false)
    {
        var name = itemSubType.IsEquipment() ? "iconIds" : "itemIds";
        Repeated chosen = new(name, (ids ?? []).Cast<object>());
        return Ask($"/Market/products/items/{(int)itemSubType}?limit={limit}&offset={offset}&order={order}&stat={statType}&isCustom={isCustom}{chosen}");
    }

    public Task<MarketProductResponse> GetBuyFungibleAssetProducts(IEnumerable<string> tickers, int offset, int limit, MarketOrderType order) =>
        Ask($"/Market/products/fav?limit={limit}&offset={offset}&order={order}{new Repeated("tickers", tickers)}");

    /// <summary>All that this hero offers.</summary>
    public Task<MarketProductResponse> GetProducts(Address avatarAddress) => Ask($"/Market/products/{avatarAddress}");

    public Task<MarketProductResponse> GetProducts(Guid productId) => Ask($"/Market/products?productIds={productId}");

    private async Task<MarketProductResponse> Ask(FormattableString path)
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

        return reply.Value ?? new();
    }
}
