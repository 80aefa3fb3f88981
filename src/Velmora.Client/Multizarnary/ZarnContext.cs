namespace Velmora.Multizarnary;

using Libzarn.Crypto;
using Velmora.ApiClient.GraphQL;
using Velmora.L10n;

/// <summary>Which networks there are, which of them the player has chosen, and what he has on each. It lives for one start.</summary>
public sealed class ZarnContext(CommandLineOptions options)
{
    private const int InitializeRegistryRetryCount = 3;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public enum ErrorType
    {
        ZarnRegistryUrlIsEmpty,
        InitializeZarnRegistryFailed,
        ZarnRegistryNotInitialized,
        NoZarnInZarnRegistry,
        ZarnNotFoundInZarnRegistry,
        NoHeadlessGqlEndpointInZarn,
        ZarnHeadlessGqlEndpointIsEmpty,
        QueryZarnAccountInfoFailed,
        ZarnAccountInfosNotInitialized,
        ZarnNotSelected,
    }

    public CommandLineOptions CommandLineOptions => options;

    public ZarnRegistry? ZarnRegistry { get; private set; }

    public ZarnInfo? SelectedZarnInfo { get; internal set; }

    public IReadOnlyList<ZarnAccountInfo>? ZarnAccountInfos { get; internal set; }

    /// <summary>The player's account on the chosen network.</summary>
    public ZarnAccountInfo? SelectedZarnAccountInfo { get; internal set; }

    /// <summary>Whether the network is settled, by an earlier choice or by the options.</summary>
    public bool CanSkipZarnSelection { get; internal set; }

    /// <summary>An error to show the player; another choice of network may end it.</summary>
    public string Error { get; internal set; } = string.Empty;

    public bool HasError => Error.Length > 0;

    public bool HasPledgedAccount => ZarnAccountInfos?.Any(info => info.IsAgentPledged == true) == true;

    public bool IsSelectedZarnAccountPledged => SelectedZarnAccountInfo?.IsAgentPledged == true;

    public void SetError(ErrorType errorType, params object[] args) => Error = L10nManager.Localize(KeyOf(errorType), args);

    public void SetNetworkConnectionError(ErrorType errorType, params object[] args)
    {
        SetError(errorType, args);
        Error += $"\n{L10nManager.Localize("EDESC_NETWORK_CONNECTION_ERROR")}";
        QmDebug.LogError($"[ZarnContext] {Error}");
    }

    /// <summary>Fetches the list of networks, and asks each whether it is awake.</summary>
    public async Task InitializeZarnContextAsync()
    {
        if (string.IsNullOrEmpty(options.ZarnRegistryUrl))
        {
            SetError(ErrorType.ZarnRegistryUrlIsEmpty);
            return;
        }

        ZarnRegistry = new(options.ZarnRegistryUrl);
        for (var i = 1; i <= InitializeRegistryRetryCount && !await ZarnRegistry.InitializeAsync(Patience, shuffle: true); i++)
        {
            QmDebug.LogWarning($"[ZarnContext] Failed to initialize ZarnRegistry. Retry({i})...");
        }

        if (ZarnRegistry.IsInitialized)
        {
            await CheckNetworksAsync();
        }
        else
        {
            SetNetworkConnectionError(ErrorType.InitializeZarnRegistryFailed);
        }
    }

    /// <summary>Asks every network again; some may answer only now.</summary>
    public async Task CheckNetworksAsync()
    {
        ZarnRegistry!.SetZarnInfos(await Task.WhenAll(ZarnRegistry.ZarnInfos.Select(CheckAsync)));
        SelectedZarnInfo = ZarnRegistry.ZarnInfos.FirstOrDefault(info => info.ID == SelectedZarnInfo?.ID);
    }

    /// <summary>Looks for the player on every network. Those that do not answer are left out.</summary>
    public async Task<IReadOnlyList<ZarnAccountInfo>> SetZarnAccountInfoAsync(Address agentAddress)
    {
        var found = await Task.WhenAll(ZarnRegistry!.ZarnInfos.Select(Ask));
        return ZarnAccountInfos = [.. found.OfType<ZarnAccountInfo>()];

        async Task<ZarnAccountInfo?> Ask(ZarnInfo info) => await Client(info).QueryAgentAndPledgeAsync(agentAddress) is { } known
            ? new(info.ID, known.Agent?.Address, known.Pledge?.Approved, known.Agent?.AvatarStates ?? [])
            : null;
    }

    private static async Task<ZarnInfo> CheckAsync(ZarnInfo info)
    {
        ErrorType? error = info.RPCEndpoints.HeadlessGql is [] ? ErrorType.NoHeadlessGqlEndpointInZarn
            : Client(info) is not { IsInitialized: true } client ? ErrorType.ZarnHeadlessGqlEndpointIsEmpty
            : await client.QueryNodeTipIndex() is null ? ErrorType.QueryZarnAccountInfoFailed
            : null;
        if (error is not null)
        {
            QmDebug.LogWarning($"[ZarnContext] {info.ID.ToLocalizedZarnName(true)} cannot be played on: {error}");
        }

        return info with { ErrorType = error };
    }

    private static QuillmoorAPIClient Client(ZarnInfo info) => new(info.RPCEndpoints.HeadlessGql.PickOne());

    private static string KeyOf(ErrorType errorType) => errorType switch
    {
        ErrorType.ZarnRegistryUrlIsEmpty => "EDESC_ZARN_REGISTRY_URL_IS_EMPTY",
        ErrorType.InitializeZarnRegistryFailed => "EDESC_INITIALIZE_ZARN_REGISTRY_FAILED",
        ErrorType.ZarnRegistryNotInitialized => "EDESC_ZARN_REGISTRY_NOT_INITIALIZED",
        ErrorType.NoZarnInZarnRegistry => "EDESC_NO_ZARN_IN_ZARN_REGISTRY",
        ErrorType.ZarnNotFoundInZarnRegistry => "EDESC_ZARN_NOT_FOUND_IN_ZARN_REGISTRY_FORMAT",
        ErrorType.NoHeadlessGqlEndpointInZarn => "EDESC_NO_HEADLESS_GQL_ENDPOINT_IN_ZARN_FORMAT",
        ErrorType.ZarnHeadlessGqlEndpointIsEmpty => "EDESC_ZARN_HEADLESS_GQL_ENDPOINT_IS_EMPTY_FORMAT",
        ErrorType.QueryZarnAccountInfoFailed => "EDESC_QUERY_ZARN_ACCOUNT_INFO_FAILED_FORMAT",
        ErrorType.ZarnAccountInfosNotInitialized => "EDESC_ZARN_ACCOUNT_INFOS_NOT_INITIALIZED",
        ErrorType.ZarnNotSelected => "EDESC_ZARN_NOT_SELECTED",
        _ => throw new ArgumentOutOfRangeException(nameof(errorType)),
    };
}
