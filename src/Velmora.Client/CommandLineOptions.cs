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
    private const string
        NamedByNetwork = "the chosen network names its own.",
        ForNodes = "only a client that is a node itself reads it.",
        Forgotten = "published files may still name it.";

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

    [CommandLineOption("zarn-registry-url", "Address of the list of networks.")]
    public string? ZarnRegistryUrl { get; set => field = Note(value); }

    [CommandLineOption("default-zarn-id", "Network to play on until the player chooses one.")]
    public string? DefaultZarnId { get; set => field = Note(value); }

    [CommandLineOption("selected-zarn-id", "Network to play on, whatever the player has chosen.")]
    public string? SelectedZarnId { get; set => field = Note(value); }

    [CommandLineOption("private-key", "Key to sign in with, in place of the stored one.")]
    [JsonIgnore]
    public string? PrivateKey { get; set => field = Note(value); }

    [CommandLineOption("keystore-path", "Folder of the player's keys.")]
    [JsonIgnore]
    public string? KeyStorePath { get; set => field = Note(value); }

    [CommandLineOption("host", Idle = Forgotten)]
    public string? Host { get; set => field = Note(value); }

    [CommandLineOption("port", Idle = Forgotten)]
    public int? Port { get => field == 0 ? null : field; set => field = Note(value); }

    [CommandLineOption("no-miner", Idle = ForNodes)]
    public bool NoMiner { get; set => field = Note(value); }

    [CommandLineOption("ice-servers", Idle = Forgotten)]
    public IReadOnlyList<string> IceServers { get; set => field = Keep(value); } = [];

    [CommandLineOption("peer", Idle = Forgotten)]
    public IReadOnlyList<string> Peers { get; set => field = Keep(value); } = [];

    [CommandLineOption("storage-path", "Folder of a stored chain, which the settings then offer to clear.")]
    [JsonIgnore]
    public string? StoragePath { get; set => field = Note(value); }

    [CommandLineOption("storage-type", Idle = ForNodes)]
    public string? StorageType { get; set => field = Note(value); }

    [CommandLineOption("rpc-client", Idle = Forgotten)]
    public bool RpcClient { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-host", Idle = NamedByNetwork)]
    public string? RpcServerHost { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-hosts", Idle = NamedByNetwork)]
    public IReadOnlyList<string> RpcServerHosts { get; set => field = Keep(value); } = [];

    [CommandLineOption("ravlo-service-hosts", Idle = NamedByNetwork)]
    public string? RavloServiceHost { get; set => field = Note(value); }

    [CommandLineOption("rpc-server-port", Idle = NamedByNetwork)]
    public int RpcServerPort { get; set => field = Note(value); }

    [CommandLineOption("rpc-keepalive-disabled", "Send no signs of life over a quiet connection to the node.")]
    public bool RpcKeepaliveDisabled { get; set => field = Note(value); }

    [CommandLineOption(
        "rpc-keepalive-time-ms", "Milliseconds between signs of life, 0 for the default. Nodes may refuse more than one in ten seconds.")]
    public int RpcKeepaliveTimeMs { get; set => field = Note(value); }

    [CommandLineOption("rpc-keepalive-timeout-ms", "Milliseconds to wait for the answer to a sign of life, 0 for the default.")]
    public int RpcKeepaliveTimeoutMs { get; set => field = Note(value); }

    [CommandLineOption("auto-play", Idle = ForNodes)]
    public bool AutoPlay { get; set => field = Note(value); }

    [CommandLineOption("console-sink", Idle = ForNodes)]
    public bool ConsoleSink { get; set => field = Note(value); }

    [CommandLineOption("development", "Track no usage events.")]
    public bool Development { get; set => field = Note(value); }

    [CommandLineOption("maintenance", "Say that the game is closed for maintenance.")]
    public bool Maintenance { get; set => field = Note(value); }

    [CommandLineOption("maintenance-max-version", "Newest version that is closed for maintenance, such as 420.0.1; without it, all are.")]
    public string? MaintenanceMaxVersion { get; set => field = Note(value); }

    [CommandLineOption("min-required-version", "Oldest version that may still play, such as 420.0.2.")]
    public string? MinRequiredVersion { get; set => field = Note(value); }

    [CommandLineOption("testEnd", "Say that the test of the game is over.")]
    public bool TestEnd { get; set => field = Note(value); }

    [CommandLineOption("app-protocol-version", "Version of the network, shown until the node has told its own.", Short = 'V')]
    public string? AppProtocolVersion { get; set => field = Note(value); }

    [CommandLineOption("trusted-app-protocol-version-signer", Idle = Forgotten, Short = 'T')]
    public IReadOnlyList<string> TrustedAppProtocolVersionSigners { get; set => field = Keep(value); } = [];

    [CommandLineOption("genesis-block-path", Idle = NamedByNetwork)]
    public string? GenesisBlockPath { get; set => field = Note(value); }

    [CommandLineOption("language", "Language of the game, such as en, ko or pt-BR.")]
    public string? Language { get; set => field = Note(value); }

    [CommandLineOption("api-server-host", Idle = NamedByNetwork)]
    public string? ApiServerHost { get; set => field = Note(value); }

    [CommandLineOption("on-boarding-host", Idle = Forgotten)]
    public string? OnBoardingHost { get; set => field = Note(value); }

    [CommandLineOption("sentry-sample-rate", Idle = Forgotten)]
    public double SentrySampleRate { get; set => field = Note(value); }

    [CommandLineOption("market-service-host", Idle = NamedByNetwork)]
    public string? MarketServiceHost { get; set => field = Note(value); }

    [CommandLineOption("zida-pledge-portal-url", "Address of the portal where players have their accounts.")]
    public string? ZidaPledgePortalUrl { get; set => field = Note(value); }

    [CommandLineOption("deep-link", "Address with which a page of the portal comes back to the game.")]
    [JsonIgnore]
    public string? DeepLink { get; set => field = Note(value); }

    [CommandLineOption("ingame-debug-console", "Open a console for developers in the game.")]
    public bool IngameDebugConsole { get; set => field = Note(value); }

    [CommandLineOption(
        "developer-windows",
        "Tools for developers, with a space between two: panel, battles, crafts, characters, testbed, arena.")]
    [JsonIgnore]
    public IReadOnlyList<string> DeveloperWindows { get; set => field = Keep(value); } = [];

    [CommandLineOption("arena-service-host", Idle = NamedByNetwork)]
    public string? ArenaServiceHost { get; set => field = Note(value); }

    [CommandLineOption("season-pass-service-host", "Address of the service for season passes.")]
    public string? SeasonPassServiceHost { get; set => field = Note(value); }

    [CommandLineOption("portal-host", "Address of the portal of partner games.")]
    public string? PortalHost { get; set => field = Note(value); }

    [CommandLineOption("community-url", "Page where players meet and talk.")]
    public string? CommunityUrl { get; set => field = Note(value); }

    [CommandLineOption("google-market-url", "Page with the newest version of the game.")]
    public string? GoogleMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("apple-market-url", Idle = Forgotten)]
    public string? AppleMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("one-store-market-url", Idle = Forgotten)]
    public string? OneStoreMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("required-update", "Say that a newer version is needed.")]
    public bool RequiredUpdate { get; set => field = Note(value); }

    [CommandLineOption("guild-service-url", Idle = Forgotten)]
    public string? GuildServiceUrl { get; set => field = Note(value); }

    [CommandLineOption("guild-icon-bucket", Idle = Forgotten)]
    public string? GuildIconBucket { get; set => field = Note(value); }

    [CommandLineOption("enable-guest-login", "Let players look around with a key that all guests share.")]
    public bool EnableGuestLogin { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-error", "Track errors as usage events.")]
    public bool MixpanelDebugError { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-assert", Idle = Forgotten)]
    public bool MixpanelDebugAssert { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-exception", "Track exceptions as usage events.")]
    public bool MixpanelDebugException { get; set => field = Note(value); }

    [CommandLineOption("mixpanel-debug-warning", "Track warnings as usage events.")]
    public bool MixpanelDebugWarning { get; set => field = Note(value); }

    [CommandLineOption("sheet-bucket-url", "Address from which changed tables are loaded.")]
    public string? SheetBucketUrl { get; set => field = Note(value); }

    [CommandLineOption("sheet-view-url", "Page that shows a table; the name of the table follows.")]
    public string? SheetViewUrl { get; set => field = Note(value); }

    [CommandLineOption("state-restore-url", "Address of the service that restores an account's states.")]
    public string? StateRestoreUrl { get; set => field = Note(value); }

    [CommandLineOption("web-market-url", "Page of the market on the web.")]
    public string? WebMarketUrl { get; set => field = Note(value); }

    [CommandLineOption("market-filters-url", "Page with the players' own filters for the market.")]
    public string? MarketFiltersUrl { get; set => field = Note(value); }

    [CommandLineOption("play-to-earn-sender", "Account that pays what is earned by playing.")]
    public string? PlayToEarnSender { get; set => field = Note(value); }

    /// <summary>The network tells how long its blocks take.</summary>
    public double? SecondsPerBlock { get; set => field = Note(value); }

    /// <summary>What is set, for the log, but for what opens an account.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (property, option) in CommandLineParser.OptionsOf<CommandLineOptions>()
            .Where(known => known.Property.Name is not (nameof(PrivateKey) or nameof(DeepLink))))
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
