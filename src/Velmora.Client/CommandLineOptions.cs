namespace Velmora;

using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// The client's options, from its command line or from the file that its network publishes. Published files cannot name keys and folders:
/// those are for the player's own machine to decide.
/// </summary>
public sealed class CommandLineOptions
{
    /// <summary>
    /// How published files are read. They are written by hand, so comments, commas at the end and any case of names are allowed.
    /// </summary>
    public static JsonSerializerOptions JsonOptions { get; } = new()
    {
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        PropertyNameCaseInsensitive = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DictionaryKeyPolicy = JsonNamingPolicy.CamelCase,
    };

    /// <summary>Nothing has been set yet.</summary>
    [JsonIgnore]
    public bool Empty { get; private set; } = true;

    [CommandLineOption("zarn-registry-url", "zarn registry url")]
    public string? ZarnRegistryUrl { get; set => field = Note(value); }

    [CommandLineOption("default-zarn-id", "zarn id")]
    public string? DefaultZarnId { get; set => field = Note(value); }

    [CommandLineOption("selected-zarn-id", "zarn id")]
    public string? SelectedZarnId { get; set => field = Note(value); }

    [CommandLineOption("private-key", "The private key to use.")]
    [JsonIgnore]
    public string? PrivateKey { get; set => field = Note(value); }

    [CommandLineOption("keystore-path", "The keystore path.")]
    [JsonIgnore]
    public string? KeyStorePath { get; set => field = Note(value); }

    [CommandLineOption("host", "The host name to use.")]
    public string? Host { get; set => field = Note(value); }

    [CommandLineOption("port", "The source port to use.")]
    public int? Port { get => field == 0 ? null : field; set => field = Note(value); }

    [CommandLineOption("no-miner", "Do not mine block.")]
    public bool NoMiner { get; set => field = Note(value); }

    [CommandLineOption("ice-servers", "STUN/TURN servers to use. (Usage: --ice-servers serverA serverB ...)")]
    public IReadOnlyList<string> IceServers { get; set => field = Keep(value); } = [];

    [CommandLineOption("peer", "Peers to add. (Usage: --peer peerA peerB ...)")]
    public IReadOnlyList<string> Peers { get; set => field = Keep(value); } = [];

    [CommandLineOption("storage-path", "The path to store game data.")]
    [JsonIgnore]
    public string? StoragePath { get; set => field = Note(value); }

    [CommandLineOption("storage-type", "The storage type to use.")]
    public string? StorageType { get; set => field = Note(value); }

    [CommandLineOption("rpc-client", "Play in client mode.")]
    public bool RpcClient { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-host", "The host name for client mode.")]
    public string? RpcServerHost { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-hosts", "The host names for client mode.")]
    public IReadOnlyList<string> RpcServerHosts { get; set => field = Keep(value); } = [];

    [CommandLineOption("ravlo-service-hosts", "The host names for client mode.")]
    public string? RavloServiceHost { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-port", "The port number for client mode.")]
    public int RpcServerPort { get; set => field = Note(value); }

    [CommandLineOption("rpc-keepalive-disabled", "Disable gRPC HTTP/2 keepalive PINGs on the RPC channel.")]
    public bool RpcKeepaliveDisabled { get; set => field = Note(value); }

    [CommandLineOption(
        "rpc-keepalive-time-ms",
        "gRPC keepalive PING interval in ms. 0 = use built-in default. Values below ~10000 risk server-side ENHANCE_YOUR_CALM rejection.")]
    public int RpcKeepaliveTimeMs { get; set => field = Note(value); }

    [CommandLineOption("rpc-keepalive-timeout-ms", "gRPC keepalive PING ACK timeout in ms. 0 = use built-in default.")]
    public int RpcKeepaliveTimeoutMs { get; set => field = Note(value); }

    [CommandLineOption("auto-play", "Play automatically in background.")]
    public bool AutoPlay { get; set => field = Note(value); }

    [CommandLineOption("console-sink", "Write logs on console.")]
    public bool ConsoleSink { get; set => field = Note(value); }

    [CommandLineOption("development", "Turn on development mode.")]
    public bool Development { get; set => field = Note(value); }

    [CommandLineOption("maintenance", "Turn on maintenance mode.")]
    public bool Maintenance { get; set => field = Note(value); }

    [CommandLineOption("maintenance-max-version", "Apply maintenance only to versions <= this value (e.g. '420.0.1'). No limit if empty.")]
    public string? MaintenanceMaxVersion { get; set => field = Note(value); }

    [CommandLineOption(
        "min-required-version", "Minimum required version. Clients below this version are forced to update (e.g. '420.0.2').")]
    public string? MinRequiredVersion { get; set => field = Note(value); }

    [CommandLineOption("testEnd", "Test has ended.")]
    public bool TestEnd { get; set => field = Note(value); }

    [CommandLineOption("app-protocol-version", "App protocol version token.", Short = 'V')]
    public string? AppProtocolVersion { get; set => field = Note(value); }

    [CommandLineOption("trusted-app-protocol-version-signer", "Trustworthy signers who claim new app protocol versions", Short = 'T')]
    public IReadOnlyList<string> TrustedAppProtocolVersionSigners { get; set => field = Keep(value); } = [];

    [CommandLineOption("genesis-block-path")]
    public string? GenesisBlockPath { get; set => field = Note(value); }

    [CommandLineOption("language", "Choose language.")]
    public string? Language { get; set => field = Note(value); }

    [CommandLineOption("api-server-host", "Host for the internal api client.")]
    public string? ApiServerHost { get; set => field = Note(value); }

    [CommandLineOption("on-boarding-host", "on boarding host")]
    public string? OnBoardingHost { get; set => field = Note(value); }

    [CommandLineOption("sentry-sample-rate", "sample rate for sentry trace")]
    public double SentrySampleRate { get; set => field = Note(value); }

    [CommandLineOption("market-service-host", "shop service host")]
    public string? MarketServiceHost { get; set => field = Note(value); }

    [CommandLineOption("zida-pledge-portal-url", "zida pledge portal url")]
    public string? ZidaPledgePortalUrl { get; set => field = Note(value); }

    [CommandLineOption("ingame-debug-console", "Turn on ingame debug console")]
    public bool IngameDebugConsole { get; set => field = Note(value); }

    [CommandLineOption("developer-windows", "Tools for those who build the game: panel battles crafts characters arena")]
    [JsonIgnore]
    public IReadOnlyList<string> DeveloperWindows { get; set => field = Keep(value); } = [];

    [CommandLineOption("arena-service-host", "arena service host")]
    public string? ArenaServiceHost { get; set => field = Note(value); }

    [CommandLineOption("season-pass-service-host", "season pass service host")]
    public string? SeasonPassServiceHost { get; set => field = Note(value); }

    [CommandLineOption("portal-host", "portal service host (QMK link-status)")]
    public string? PortalHost { get; set => field = Note(value); }

    [CommandLineOption("community-url", "page where players meet and talk")]
    public string? CommunityUrl { get; set => field = Note(value); }

    [CommandLineOption("google-market-url", "google market url")]
    public string? GoogleMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("apple-market-url", "apple market url")]
    public string? AppleMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("one-store-market-url", "one store market url")]
    public string? OneStoreMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("required-update", "required update")]
    public bool RequiredUpdate { get; set => field = Note(value); }

    [CommandLineOption("guild-service-url", "guild service url")]
    public string? GuildServiceUrl { get; set => field = Note(value); }

    [CommandLineOption("guild-icon-bucket", "guild icon s3 bucket url")]
    public string? GuildIconBucket { get; set => field = Note(value); }

    [CommandLineOption("enable-guest-login", "enable guest login")]
    public bool EnableGuestLogin { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-error", "mixpanel debug error")]
    public bool MixpanelDebugError { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-assert", "mixpanel debug assert")]
    public bool MixpanelDebugAssert { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-exception", "mixpanel debug exception")]
    public bool MixpanelDebugException { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-warning", "mixpanel debug warning")]
    public bool MixpanelDebugWarning { get; set => field = Note(value); }

    [CommandLineOption("sheet-bucket-url", "table sheets bucket url")]
    public string? SheetBucketUrl { get; set => field = Note(value); }

    [CommandLineOption("sheet-view-url", "page that shows a table to players; the name of the table follows")]
    public string? SheetViewUrl { get; set => field = Note(value); }

    [CommandLineOption("state-restore-url", "state restore url")]
    public string? StateRestoreUrl { get; set => field = Note(value); }

    [CommandLineOption("web-market-url", "web market url")]
    public string? WebMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("market-filters-url", "page with the players' own filters for the market")]
    public string? MarketFiltersUrl { get; set => field = Note(value); }

    [CommandLineOption("play-to-earn-sender", "account that pays what is earned by playing")]
    public string? PlayToEarnSender { get; set => field = Note(value); }

    /// <summary>The network tells how long its blocks take.</summary>
    public double? SecondsPerBlock { get; set => field = Note(value); }

    /// <summary>What is set, for the log; the key is left out.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (property, option) in CommandLineParser.OptionsOf<CommandLineOptions>()
            .Where(known => known.Property.Name != nameof(PrivateKey)))
        {
            switch (property.GetValue(this))
            {
                case IReadOnlyList<string> { Count: var count } list:
                    text.Append(count > 0 ? $"[{option.Name}]\n" : string.Empty)
                        .AppendJoin(string.Empty, list.Select(item => $"{new string(' ', 12)}{item}\n"));
                    break;
                case { } value:
                    text.Append($"[{option.Name}]    {value}\n");
                    break;
            }
        }

        return text.ToString();
    }

    private T Note<T>(T value)
    {
        Empty = false;
        return value;
    }

    /// <summary>An empty list counts as not given.</summary>
    private string[] Keep(IEnumerable<string>? values)
    {
        string[] kept = [.. values ?? throw new JsonException("Expected a start of an array")];
        Empty &= kept.Length == 0;
        return kept;
    }
}
