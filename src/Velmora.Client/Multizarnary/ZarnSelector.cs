namespace Velmora.Multizarnary;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;

/// <summary>
/// Chooses the player's network and his account there. The network's addresses become those of the options, one of each kind.
/// </summary>
public static class ZarnSelector
{
    private const string CachedKey = "CachedZarnIdStringKey";

    private static readonly ZarnId DefaultZarnId = ZarnId.Tolmar;
    private static readonly RunLocal<Subject<(ZarnContext, ZarnInfo)>> Networks = new(() => new());
    private static readonly RunLocal<Subject<(ZarnContext, ZarnAccountInfo)>> Accounts = new(() => new());

    public static Subject<(ZarnContext Context, ZarnInfo ZarnInfo)> SelectedZarnInfoSubject => Networks.Value;

    public static Subject<(ZarnContext Context, ZarnAccountInfo AccountInfo)> SelectedZarnAccountInfoSubject => Accounts.Value;

    /// <summary>
    /// Chooses the network at the start: the one that the options force, the player's last choice, the one that the options or the game
    /// propose, or the first of the list. A last choice that cannot be played on any more is passed over, or no later start would ever
    /// succeed.
    /// </summary>
    public static ZarnContext InitializeSelectedZarnInfo(ZarnContext context)
    {
        QmDebug.Log("[ZarnSelector] Initializing CurrentZarnInfo...");
        if (!HasNetworks(context))
        {
            return context;
        }

        var options = context.CommandLineOptions;
        var cached = EngineHost.Current.Services.Preferences.GetText(CachedKey);
        foreach (var (id, isChosen) in new[]
        {
            (options.SelectedZarnId, true), (cached, true), (options.DefaultZarnId, false), ($"{DefaultZarnId}", false),
        })
        {
            if (context.ZarnRegistry!.TryGetZarnInfoByIdString(id, out var info) && info.RPCEndpoints.HeadlessGrpc is not [])
            {
                SelectZarnById(context, info.ID);
                context.CanSkipZarnSelection = isChosen && !context.HasError;
                if (context.CanSkipZarnSelection)
                {
                    QmDebug.Log("[ZarnSelector] Can skip zarn selection.");
                }

                return context;
            }
        }

        return SelectZarnById(context, context.ZarnRegistry!.ZarnInfos[0].ID);
    }

    public static ZarnContext SelectZarnById(ZarnContext context, ZarnId id)
    {
        QmDebug.Log($"[ZarnSelector] Selecting zarn by id({id})...");
        if (!HasNetworks(context) || context.SelectedZarnInfo?.ID == id)
        {
            return context;
        }

        if (!context.ZarnRegistry!.TryGetZarnInfoById(id, out var info))
        {
            return Refuse(context, $"{id}", id.ToLocalizedZarnName());
        }

        context.SelectedZarnInfo = info;
        context.Error = string.Empty;
        EngineHost.Current.Services.Preferences.Set(CachedKey, $"{id}");
        UpdateCommandLineOptions(context);
        if (context.HasError)
        {
            QmDebug.LogWarning($"[ZarnSelector] Failed to select zarn({id}, {info.Name}).");
        }
        else
        {
            QmDebug.Log($"[ZarnSelector] Zarn({id}, {info.Name}) selected successfully.");
            SelectedZarnInfoSubject.OnNext((context, info));
            UpdateSelectedZarnAccountInfo(context);
        }

        return context;
    }

    /// <summary>Selects a network by its id as text, with or without "0x".</summary>
    public static ZarnContext SelectZarnByIdString(ZarnContext context, string text)
    {
        QmDebug.Log($"[ZarnSelector] Selecting zarn by id string({text})...");
        if (!HasNetworks(context))
        {
            return context;
        }

        return context.ZarnRegistry!.TryGetZarnInfoByIdString(text, out var info)
            ? SelectZarnById(context, info.ID)
            : Refuse(context, text, text.ToLocalizedZarnName());
    }

    public static ZarnContext SelectZarnAccountInfo(ZarnContext context, ZarnId id)
    {
        QmDebug.Log($"[ZarnSelector] SelectZarnAccountInfo() invoked. zarn id({id})");
        if (context.ZarnAccountInfos is not { } infos)
        {
            QmDebug.LogWarning("[ZarnSelector] ZarnAccountInfos is null. Use UpdateZarnAccountInfosAsync() before calling this method.");
            context.SetError(ZarnContext.ErrorType.ZarnAccountInfosNotInitialized);
        }
        else if (infos.FirstOrDefault(info => info.ZarnId == id) is not { } info)
        {
            QmDebug.LogWarning($"[ZarnSelector] There is no zarn account info for zarn id({id}).");
        }
        else if (info != context.SelectedZarnAccountInfo)
        {
            context.SelectedZarnAccountInfo = info;
            SelectedZarnAccountInfoSubject.OnNext((context, info));
        }

        return context;
    }

    /// <summary>Looks for the account of an address on every network.</summary>
    public static async Task<ZarnContext> UpdateZarnAccountInfosAsync(
        ZarnContext context, Address agentAddress, bool updateSelectedZarnAccountInfo)
    {
        if (!context.HasError && HasNetworks(context))
        {
            QmDebug.Log("[ZarnSelector] Updating ZarnAccountInfos...");
            var found = await context.SetZarnAccountInfoAsync(agentAddress);
            QmDebug.Log($"[ZarnSelector] ZarnAccountInfos({found.Count}) updated successfully.");
            if (updateSelectedZarnAccountInfo)
            {
                UpdateSelectedZarnAccountInfo(context);
            }
        }

        return context;
    }

    /// <summary>Takes the account on the chosen network for the chosen one.</summary>
    public static ZarnContext UpdateSelectedZarnAccountInfo(ZarnContext context)
    {
        QmDebug.Log("[ZarnSelector] Updating SelectedZarnAccountInfo...");
        return context is { SelectedZarnInfo: { } info, ZarnAccountInfos: not null } ? SelectZarnAccountInfo(context, info.ID) : context;
    }

    /// <summary>Lets the settings of the start speak of the chosen network, with one of its nodes at random.</summary>
    public static ZarnContext UpdateCommandLineOptions(ZarnContext context)
    {
        if (context.SelectedZarnInfo is not { } info)
        {
            QmDebug.LogWarning("[ZarnSelector] SelectedZarnInfo is null. Use SelectZarn() before calling this method.");
            context.SetError(ZarnContext.ErrorType.ZarnNotSelected);
            return context;
        }

        var options = context.CommandLineOptions;
        var endpoints = info.RPCEndpoints;
        options.SelectedZarnId = $"{info.ID}";
        options.GenesisBlockPath = info.GenesisUri;
        Uri[] nodes =
            [.. endpoints.HeadlessGrpc.Select(text => Uri.TryCreate(text, UriKind.Absolute, out var uri) ? uri : null).OfType<Uri>()];
        if (nodes is [])
        {
            context.SetError(ZarnContext.ErrorType.NoHeadlessGqlEndpointInZarn, info.ID.ToLocalizedZarnName());
            return context;
        }

        var node = nodes[PresentationRandom.Range(0, nodes.Length)];
        options.RpcServerHosts = [.. nodes.Select(uri => uri.Host)];
        options.RpcServerHost = node.Host;
        options.RpcServerPort = node.Port;
        options.ApiServerHost = endpoints.DataProviderGql.PickOne();
        options.MarketServiceHost = endpoints.MarketRest.PickOne();
        options.OnBoardingHost = endpoints.WorldBossRest.PickOne();
        options.ArenaServiceHost = endpoints.ArenaRest.PickOne();
        options.RavloServiceHost = endpoints.RavloGql.PickOne();
        options.GuildServiceUrl = endpoints.GuildRest.FirstOrDefault() ?? options.GuildServiceUrl;
        options.GuildIconBucket = string.IsNullOrEmpty(info.GuildIconBucket) ? options.GuildIconBucket : info.GuildIconBucket;
        return context;
    }

    /// <summary>One of the addresses at random, to spread players over them.</summary>
    internal static string? PickOne(this IReadOnlyList<string> list) => list is [] ? null : list[PresentationRandom.Range(0, list.Count)];

    private static ZarnContext Refuse(ZarnContext context, string id, string name)
    {
        QmDebug.LogWarning($"[ZarnSelector] There is no zarn info for zarn id({id}).");
        context.SetError(ZarnContext.ErrorType.ZarnNotFoundInZarnRegistry, name);
        return context;
    }

    private static bool HasNetworks(ZarnContext context)
    {
        if (context.ZarnRegistry is null)
        {
            QmDebug.LogWarning("[ZarnSelector] ZarnRegistry is null. Use InitializeAsync() before calling this method.");
            context.SetError(ZarnContext.ErrorType.ZarnRegistryNotInitialized);
        }
        else if (context.ZarnRegistry.ZarnInfos is [])
        {
            QmDebug.LogWarning("[ZarnSelector] ZarnRegistry.ZarnInfos is empty. It cannot proceed without zarn infos.");
            context.SetError(ZarnContext.ErrorType.NoZarnInZarnRegistry);
        }

        return context.ZarnRegistry is { ZarnInfos.Count: > 0 };
    }
}
