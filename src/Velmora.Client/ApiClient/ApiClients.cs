namespace Velmora.ApiClient;

using System.Diagnostics.CodeAnalysis;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.ApiClient.Market;
using Velmora.ApiClient.Partner;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>The services beside the chain, each at the address that the options give.</summary>
public sealed class ApiClients
{
    private static readonly RunLocal<ApiClients> Shared = new(() => new());

    private ApiClients()
    {
        Initialize(new());
        IsInitialized = false;
    }

    public static ApiClients Instance => Shared.Value;

    public QuillmoorAPIClient DataProviderClient { get; private set; }

    /// <summary>The node that the player is connected with.</summary>
    public QuillmoorAPIClient RpcGraphQlClient { get; private set; }

    public QuillmoorAPIClient RavloClient { get; private set; }

    public MarketServiceClient MarketServiceClient { get; private set; }

    public SeasonPassServiceManager SeasonPassServiceManager { get; private set; }

    public ArenaServiceManager Arenaservicemanager { get; private set; }

    public QmkServiceManager QmkServiceManager { get; private set; }

    /// <summary>Whether the options were read.</summary>
    public bool IsInitialized { get; private set; }

    public QelUrl QelURL { get; private set; } = new();

    public void SetQelUrl() => QelURL = QelUrl.Load(Platform.GetStreamingAssetsPath("qelUrl.json"));

    [MemberNotNull(nameof(DataProviderClient), nameof(RpcGraphQlClient), nameof(RavloClient), nameof(MarketServiceClient))]
    [MemberNotNull(nameof(SeasonPassServiceManager), nameof(Arenaservicemanager), nameof(QmkServiceManager))]
    public void Initialize(CommandLineOptions options)
    {
        DataProviderClient = new(options.ApiServerHost);
        RpcGraphQlClient = new(string.IsNullOrEmpty(options.RpcServerHost) ? null : $"http://{options.RpcServerHost}/graphql");
        RavloClient = new(options.RavloServiceHost);
        MarketServiceClient = new(options.MarketServiceHost);
        SeasonPassServiceManager?.Dispose();
        SeasonPassServiceManager = new(options.SeasonPassServiceHost);
        if (string.IsNullOrEmpty(options.ArenaServiceHost))
        {
            QmDebug.Log("ArenaServiceManager Initialized Fail url is Null");
        }

        Arenaservicemanager = new(options.ArenaServiceHost);
        QmkServiceManager = new(options.PortalHost);
        IsInitialized = true;
    }
}
