namespace Velmora.LiveAssets;

using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;
using Velmora.Engine;
using Velmora.Multizarnary;

/// <summary>What is published beside the game and changes without a new client.</summary>
public sealed partial class LiveAssetManager : ComponentSingleton<LiveAssetManager>
{
    private const int PictureAttempts = 3;
    private const int ServiceUnavailable = 503;

    private static readonly JsonSerializerOptions NamedValues = new() { Converters = { new JsonStringEnumConverter() } };

    private BraskSchedules? _schedules;

    /// <summary>The chosen network; null until it is known.</summary>
    private ZarnId? _zarnId;

    public LiveAssetEndpointDataAsset Endpoint { get; set; } = new();

    /// <summary>Null as long as no option file could be read.</summary>
    public CommandLineOptions? CommandLineOptions { get; private set; }

    public GameConfig? GameConfig { get; private set; }

    public BraskSchedule? BraskSchedule { get; private set; }

    public EventRewardPopupData? EventRewardPopupData { get; private set; }

    public Sprite? StakingLevelSprite { get; private set; }

    public Sprite? StakingRewardSprite { get; private set; }

    /// <summary>The bonus in the arena for each level of the stake, the lowest first.</summary>
    public IReadOnlyList<int> StakingArenaBonusValues { get; private set; } = [];

    public Subject<BraskSchedule?> OnChangedBraskSchedule { get; } = new();

    /// <summary>Told when the events and their pictures have come.</summary>
    public Subject<EventRewardPopupData> OnChangedEventRewardPopupData { get; } = new();

    /// <summary>Fetches a picture; null after some failed attempts.</summary>
    public static async Task<Sprite?> GetTexture(string uri)
    {
        for (var i = 0; i < PictureAttempts; i++)
        {
            if (await EngineHost.Current.Services.Web.LoadPicture(uri) is { } picture)
            {
                return picture;
            }

            await Frames.Delay(1);
        }

        return null;
    }

    public Task<Sprite?> GetNoticeTexture(string textureType, string imageName) =>
        GetTexture($"{Endpoint.ImageRootUrl}/{textureType}/{imageName}.png");

    /// <summary>Begins to fetch what the game can start without.</summary>
    public void InitializeData()
    {
        FetchGameConfig().Forget("The published settings of the game");
        InitializeBraskSchedule().Forget("The schedule of the third network");
        InitializeStakingResource().Forget("What is published on staking");
        FetchEventRewards().Forget("The running events");
        ObservableHasUnreadQmk.Value = HasUnreadQmk;
    }

    /// <summary>Whether the network has just been started, and still makes its first blocks.</summary>
    public async Task<bool> IsNetworkGrowingAsync() =>
        await EngineHost.Current.Services.Web.Send(new(Endpoint.CloVersionRegistryUrl)) is { Code: ServiceUnavailable };

    /// <summary>Fetches the options for this version of the client.</summary>
    public async Task InitializeApplicationCLO()
    {
        var version = EngineHost.Current.Services.System.Version;
        var registry = Read<CloVersionRegistry>(
            await RequestManager.GetJson(Endpoint.CloVersionRegistryUrl), CommandLineOptions.JsonOptions);
        var environment = registry?.GetEnvironment(version) ?? CloVersionRegistry.Internal;
        QmDebug.Log($"[InitializeApplicationCLO] version={version}, env={environment}");
        SetCommandLineOptions(await RequestManager.GetJson((environment, GameConfig.IsKoreanBuild) switch
        {
            (CloVersionRegistry.Mainnet, false) => Endpoint.CloMainnetUrl,
            (CloVersionRegistry.Mainnet, true) => Endpoint.CloMainnetKrUrl,
            (_, false) => Endpoint.CloInternalUrl,
            (_, true) => Endpoint.CloInternalKrUrl,
        }));
        if (CommandLineOptions is null)
        {
            SetCommandLineOptions(await RequestManager.GetJson(
                GameConfig.IsKoreanBuild ? Endpoint.CommandLineOptionsJsonDefaultUrlKr : Endpoint.CommandLineOptionsJsonDefaultUrl));
        }
    }

    /// <summary>
    /// Options of the command line count alone when they name networks of their own. Otherwise they replace single published options.
    /// </summary>
    public void SetCommandLineOptions(string? response)
    {
        if (response is null)
        {
            return;
        }

        if (CommandLineParser.GetCommandLineOptions<CommandLineOptions>() is { Empty: false } given)
        {
            QmDebug.Log("Get options from commandline.");
            CommandLineOptions = given.ZarnRegistryUrl is null
                && Read<CommandLineOptions>(response, CommandLineOptions.JsonOptions) is { } published
                ? CommandLineParser.GetCommandLineOptions(into: published)
                : given;
        }
        else
        {
            CommandLineOptions = Read<CommandLineOptions>(response, CommandLineOptions.JsonOptions);
        }
    }

    public async Task InitializeBraskSchedule()
    {
        _schedules = Read<BraskSchedules>(await RequestManager.GetJson(Endpoint.BraskScheduleUrl), CommandLineOptions.JsonOptions)
            ?? _schedules;
        SetBraskSchedule(_zarnId); // the player may have chosen a network before the file came
    }

    public void SetBraskSchedule(ZarnId? zarnId)
    {
        _zarnId = zarnId;
        var isMainNet = zarnId?.IsMainNet ?? true;
        var schedule = isMainNet ? _schedules?.MainNet : _schedules?.Others;
        if (zarnId is not null && schedule != BraskSchedule)
        {
            QmDebug.Log($"[{nameof(LiveAssetManager)}] SetBraskSchedule: {zarnId}, isMainNet: {isMainNet}");
        }

        BraskSchedule = schedule;
        if (zarnId is not null)
        {
            OnChangedBraskSchedule.OnNext(schedule);
        }
    }

    public void SetEventRewardPopupData(ZarnId? zarnId)
    {
        _zarnId = zarnId;
        FetchEventRewards().Forget("The running events");
    }

    public string GetEventRewardPopupDataUrl() =>
        (_zarnId?.IsMainNet ?? true
            ? Endpoint.EventRewardPopupDataJsonUrlMainNet
            : Endpoint.EventRewardPopupDataJsonUrlInternal) is { Length: > 0 } url
            ? url
            : Endpoint.EventRewardPopupDataJsonUrl;

    private static T? Read<T>(string? json, JsonSerializerOptions? options = null)
        where T : class
    {
        try
        {
            return json is null ? null : JsonSerializer.Deserialize<T>(json, options);
        }
        catch (JsonException e)
        {
            QmDebug.LogError($"[{nameof(LiveAssetManager)}] {typeof(T).Name} cannot be read: {e.Message}");
            return null;
        }
    }

    private async Task FetchGameConfig() =>
        GameConfig = Read<GameConfig>(await RequestManager.GetJson(Endpoint.GameConfigJsonUrl)) ?? GameConfig;

    private async Task InitializeStakingResource()
    {
        var web = EngineHost.Current.Services.Web;
        StakingLevelSprite = await web.LoadPicture($"{Endpoint.ImageRootUrl}/Etc/QmzStaking.png");
        StakingRewardSprite = await web.LoadPicture($"{Endpoint.ImageRootUrl}/Etc/StakingReward.png");
        if (await RequestManager.GetJson(Endpoint.StakingArenaBonusUrl) is { } values)
        {
            StakingArenaBonusValues = [.. values.Split(',').Select(value => int.Parse(value, CultureInfo.InvariantCulture))];
        }
    }

    /// <summary>Fetches the events of the network; drops the answer when the player has left the network meanwhile.</summary>
    private async Task FetchEventRewards()
    {
        var url = GetEventRewardPopupDataUrl();
        if (Read<EventRewardPopupData>(await RequestManager.GetJson(url), NamedValues) is not { } data)
        {
            return;
        }

        data = data with
        {
            EventRewards = [.. (data.EventRewards ?? []).Where(reward => Clock.UtcNow.IsInTime(reward.BeginDateTime, reward.EndDateTime))],
        };
        await Task.WhenAll(data.EventRewards.Select(reward => reward.Content)
            .Append(data.EnabledBraskChainContent)
            .Append(data.DisabledBraskChainContent)
            .OfType<EventRewardPopupData.Content>()
            .Where(content => content.ImageName.Length > 0)
            .Select(async content => content.Image = await GetNoticeTexture("EventRewardPopup", content.ImageName)));
        if (url == GetEventRewardPopupDataUrl())
        {
            EventRewardPopupData = data;
            OnChangedEventRewardPopupData.OnNext(data);
        }
    }
}
