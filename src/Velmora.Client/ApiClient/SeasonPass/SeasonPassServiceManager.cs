namespace Velmora.ApiClient.SeasonPass;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;

/// <summary>The season passes of the player's hero: what each season offers, how far he has come, and what he can take.</summary>
public sealed class SeasonPassServiceManager : IDisposable
{
    private const int Attempts = 3;

    /// <summary>The service's offset from UTC, in which it writes deadlines.</summary>
    private static readonly TimeSpan ServiceOffset = TimeSpan.FromHours(9);

    private static readonly PassType[] PassTypes = [PassType.CouragePass, PassType.WorldClearPass, PassType.AdventureBossPass];

    private readonly Dictionary<(PassType, ActionType), int> _exp = [];
    private readonly Dictionary<PassType, DateTimeOffset> _prevClaimEnds = [];
    private readonly CompositeDisposable _news = [];

    public SeasonPassServiceManager(string? url)
    {
        Client = new(url);
        if (IsInitialized)
        {
            Observable.Interval(TimeSpan.FromMinutes(1)).Subscribe(_ => Follow()).AddTo(_news);
            Lobby.OnLobbyEnterEvent.Subscribe(_ => AvatarStateRefreshAsync().Forget("The season passes")).AddTo(_news);
            States.Instance.AvatarSelected.Subscribe(_ =>
            {
                UserSeasonPassDatas.Clear();
                AvatarStateRefreshAsync().Forget("The season passes of the chosen hero");
            }).AddTo(_news);
            InitializeSeasonPassDatasAsync().Forget("The season passes");
        }
    }

    public SeasonPassServiceClient Client { get; }

    public bool IsInitialized => Client.IsInitialized;

    public Dictionary<PassType, SeasonPassSchema> CurrentSeasonPassData { get; } = [];

    /// <summary>The levels of each pass, the lowest first.</summary>
    public Dictionary<PassType, IReadOnlyList<LevelInfoSchema>> LevelInfos { get; } = [];

    /// <summary>How far the hero has come in each running season.</summary>
    public Dictionary<PassType, UserSeasonPassSchema> UserSeasonPassDatas { get; } = [];

    public HashSet<PassType> HasClaimPassType { get; } = [];

    /// <summary>The passes whose last season still has rewards for the hero.</summary>
    public HashSet<PassType> HasPrevClaimPassType { get; } = [];

    /// <summary>The end of the courage pass's season.</summary>
    public ReactiveValue<DateTimeOffset> SeasonEndDate { get; } = new(DateTimeOffset.MinValue, always: true);

    /// <summary>The time left until <see cref="SeasonEndDate"/>.</summary>
    public ReactiveValue<string> RemainingDateTime { get; } = new(string.Empty, always: true);

    /// <summary>The hero's progress was asked for, and the answer is there, whatever it is.</summary>
    public Subject<Unit> UpdatedUserDatas { get; } = new();

    private static string Network => $"{Game.Instance.CurrentZarnId}";

    /// <summary>What the action earns; 0 when it does not count.</summary>
    public int ExpPointAmount(PassType passType, ActionType actionType) => _exp.GetValueOrDefault((passType, actionType));

    /// <summary>The points at which the level begins, and those at which the next one does.</summary>
    public (int Min, int Max) GetExp(PassType passType, int level)
    {
        if (LevelInfos.GetValueOrDefault(passType) is not { Count: >= 2 } levels)
        {
            QmDebug.Log("[SeasonPassServiceManager] LevelInfos Not Set");
            return (0, 0);
        }

        var next = Math.Min(level, levels.Count - 1);
        return (next == 0 ? 0 : levels[next - 1].Exp, levels[next].Exp);
    }

    public string GetPrevRemainingClaim(PassType passType) =>
        HasPrevClaimPassType.Contains(passType) && _prevClaimEnds.TryGetValue(passType, out var end)
            ? Remaining(end)
            : Remaining(Clock.UtcNow);

    /// <summary>Whether the hero's player has seen that there is a new season.</summary>
    public string GetSeasonPassPopupViewKey() => string.Create(
        CultureInfo.InvariantCulture,
        $"SeasonPassCouragePopupViewed {States.Instance.CurrentAvatarState!.Address.ToHex()} SeasonPassID {CurrentSeasonPassData.GetValueOrDefault(PassType.CouragePass)?.Id}");

    public async Task AvatarStateRefreshAsync()
    {
        if (!IsInitialized || Game.Instance.CurrentZarnId is null || States.Instance.CurrentAvatarState is null)
        {
            QmDebug.LogWarning("[SeasonPassServiceManager] There is no service, network or hero yet.");
            return;
        }

        await FetchCurrentSeasonPassDatas();
        await FetchUserAllStatus();
    }

    public async Task FetchUserAllStatus()
    {
        HasClaimPassType.Clear();
        HasPrevClaimPassType.Clear();
        var hero = States.Instance.CurrentAvatarState!;
        var reply = await Client.GetUserStatusAllAsync(Network, $"{hero.AgentAddress}", $"{hero.Address}");
        if (States.Instance.CurrentAvatarState?.Address != hero.Address)
        {
            return; // the answer is about another hero
        }

        if (!reply.IsSuccess)
        {
            QmDebug.LogError($"[SeasonPassServiceManager] FetchUserAllStatus error: {reply.Error}");
        }

        foreach (var status in reply.Value ?? [])
        {
            Take(status);
        }

        UpdatedUserDatas.OnNext(default);
    }

    /// <summary>Takes all that the running season has for the hero.</summary>
    public Task<Reply<ClaimResultSchema>> ReceiveAll(PassType passType) => ClaimAsync(passType, isPrevious: false);

    /// <summary>Claims the rewards of the last season that the hero has not taken yet.</summary>
    public Task<Reply<ClaimResultSchema>> PrevClaim(PassType passType) => ClaimAsync(passType, isPrevious: true);

    public void Dispose() => _news.Dispose();

    private static bool TryRead(string? text, TimeSpan offset, out DateTimeOffset time)
    {
        var isKnown = DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out time);
        time -= isKnown && offset != default ? offset : default;
        return isKnown;
    }

    /// <summary>Days and hours, or minutes alone; never below nothing.</summary>
    private static string Remaining(DateTimeOffset end)
    {
        var left = end - Clock.UtcNow;
        return (left.TotalHours >= 1 ? TimeSpan.FromHours((int)left.TotalHours) : left).TimespanToString();
    }

    private static async Task<T?> Retry<T>(int attempts, string what, Func<Task<Reply<T>>> ask)
        where T : class
    {
        for (var i = 0; i < attempts; i++)
        {
            var reply = await ask();
            if (reply.IsSuccess)
            {
                return reply.Value;
            }

            QmDebug.LogError($"[SeasonPassServiceManager] {what} error: {reply.Error}");
        }

        return null;
    }

    private async Task InitializeSeasonPassDatasAsync()
    {
        await FetchCurrentSeasonPassDatas();
        foreach (var type in PassTypes)
        {
            var index = CurrentSeasonPassData.GetValueOrDefault(type)?.SeasonIndex ?? 0;
            foreach (var row in await Retry(1, $"GetSeasonpassExpAsync [{type}]", () => Client.GetSeasonpassExpAsync(type, index)) ?? [])
            {
                _exp[(type, row.ActionType)] = row.Exp;
            }
        }
    }

    private async Task FetchCurrentSeasonPassDatas()
    {
        foreach (var type in PassTypes.Where(type => !IsCurrentSeasonPassValid(type)))
        {
            if (await Retry(
                Attempts, $"GetSeasonpassCurrentAsync [{type}]", () => Client.GetSeasonpassCurrentAsync(Network, type)) is { } season)
            {
                CurrentSeasonPassData[type] = season;
                if (type is PassType.CouragePass)
                {
                    SeasonEndDate.Value = TryRead(season.EndTimestamp, default, out var end) ? end : DateTimeOffset.MinValue;
                    RefreshRemainingTime();
                }
            }

            if (await Retry(Attempts, $"GetSeasonpassLevelAsync [{type}]", () => Client.GetSeasonpassLevelAsync(type)) is { } levels)
            {
                LevelInfos[type] = [.. levels.OrderBy(level => level.Level)];
            }
        }
    }

    /// <summary>Whether the pass is running; that for cleared worlds has no end.</summary>
    private bool IsCurrentSeasonPassValid(PassType type) => CurrentSeasonPassData.GetValueOrDefault(type) is { } season
        && ((TryRead(season.EndTimestamp, default, out var end) && end >= Clock.UtcNow)
            || (type is PassType.WorldClearPass && season.RewardList.Count > 0));

    /// <summary>The next season begins at the end of this one, also for a player who looks on.</summary>
    private void Follow()
    {
        RefreshRemainingTime();
        if (SeasonEndDate.Value > DateTimeOffset.MinValue && SeasonEndDate.Value < Clock.UtcNow)
        {
            AvatarStateRefreshAsync().Forget("The season passes after the turn");
        }
    }

    private void RefreshRemainingTime() => RemainingDateTime.Value = Remaining(SeasonEndDate.Value);

    private void Take(UserSeasonPassSchema status)
    {
        if (status.SeasonPass is not var (_, type, index) || !CurrentSeasonPassData.TryGetValue(type, out var season))
        {
            QmDebug.LogError($"[SeasonPassServiceManager] There is no season for {status.SeasonPass}");
            return;
        }

        var hasPremium = status.IsPremium && status.LastPremiumClaim < status.Level;
        if (index == season.SeasonIndex)
        {
            UserSeasonPassDatas[type] = status;
            Mark(HasClaimPassType, hasPremium || status.LastNormalClaim < status.Level);
        }
        else if (index + 1 == season.SeasonIndex)
        {
            var hasDeadline = TryRead(status.ClaimLimitTimestamp, ServiceOffset, out var end);
            _prevClaimEnds[type] = end;
            Mark(HasPrevClaimPassType, hasPremium && hasDeadline && Clock.UtcNow < end);
        }
        else
        {
            QmDebug.Log($"[SeasonPassServiceManager] A season long past: {type} {index}");
        }

        void Mark(HashSet<PassType> types, bool isIn) => _ = isIn ? types.Add(type) : types.Remove(type);
    }

    private async Task<Reply<ClaimResultSchema>> ClaimAsync(PassType passType, bool isPrevious)
    {
        var hero = States.Instance.CurrentAvatarState!;
        if (Game.Instance.CurrentZarnId is null || !CurrentSeasonPassData.TryGetValue(passType, out var season))
        {
            QmDebug.LogError($"[SeasonPassServiceManager] There is no season of {passType}");
            return new(0, null, string.Empty, $"There is no season of {passType}.");
        }

        ClaimRequestSchema request = new(
            Enum.Parse<ZarnID>($"_{Network}"), $"{hero.AgentAddress}", $"{hero.Address}", passType,
            season.SeasonIndex - (isPrevious ? 1 : 0), Force: false, isPrevious);
        var reply = await Announcement.SayAsync(
            () => isPrevious ? Client.PostUserClaimprevAsync(request) : Client.PostUserClaimAsync(request));
        if (!reply.IsSuccess)
        {
            QmDebug.LogError($"[SeasonPassServiceManager] {(isPrevious ? nameof(PrevClaim) : nameof(ReceiveAll))} error: {reply.Error}");
        }

        return reply;
    }
}
