namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>Who can be challenged in this round, and how one stands oneself.</summary>
public sealed partial class ArenaBoard : Widget
{
    /// <summary>The action points that a duel takes.</summary>
    public const int NecessaryActionPoint = Action.Arena.Battle.CostAp;

    private readonly List<ArenaBoardPlayerCell> _cells = [];
    private IReadOnlyList<AvailableOpponentResponse> _boundedData = [];
    private SeasonResponse? _seasonData;

    public required Func<ArenaBoardPlayerCell> Cell { get; init; }

    public required Button BackButton { get; init; }

    /// <summary>The player's own hero, in the ring.</summary>
    public required HeroStand Stand { get; init; }

    public required LevelFace CharacterView { get; init; }

    public required Label MyName { get; init; }

    public required Label MyCp { get; init; }

    /// <summary>The rank.</summary>
    public required Label MyRating { get; init; }

    public required Label MyScore { get; init; }

    public required Label MyScoreChangesInRound { get; init; }

    public required Label MyWinLose { get; init; }

    public required Label MyWinLoseChangesInRound { get; init; }

    /// <summary>A press shows the ranking of the clans.</summary>
    public required Button ClanObj { get; init; }

    public required Image MyClanIcon { get; init; }

    public required Image ClanEmptyIcon { get; init; }

    public required Label MyClanName { get; init; }

    /// <summary>Seen as long as new opponents are being looked for.</summary>
    public required SceneObject LoadingObj { get; init; }

    public required PushButton RefreshBtn { get; init; }

    public required Label RefeshCountText { get; init; }

    public required Label RoundText { get; init; }

    private static ArenaServiceClient Client => ApiClients.Instance.Arenaservicemanager.Client;

    private static string Token => ArenaServiceManager.CreateCurrentJwt();

    /// <summary>
    /// Asks the arena for everything that stands on it. When something is missing, the player is back at the gate and reads why.
    /// </summary>
    public async Task ShowAsync(bool ignoreShowAnimation = false)
    {
        var loading = Find<LoadingScreen>();
        loading.Show(LoadingScreen.LoadingType.Arena);
        try
        {
            await LoadAsync();
        }
        catch (ArenaServiceException e)
        {
            Close(ignoreCloseAnimation: true);
            Find<ArenaJoin>().Show();
            Find<IconAndButtonSystem>().Show("UI_ERROR", e.Message);
            return;
        }
        finally
        {
            loading.Close();
        }

        Find<HeaderMenuStatic>().Show(AssetVisibleState.Arena);
        UpdateBillboard();
        UpdateScrolls();
        UpdateRound();
        RefreshStateUpdate();
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadingObj.SetActive(false);
        CloseWidget = () =>
        {
            Close();
            Find<ArenaJoin>().ShowAsync().Forget("The way back to the arena's gate");
        };
        BackButton.SetAction(CloseWidget);
        RefreshBtn.SetAction(RefreshArenaBoard);
        ClanObj.SetAction(() => Find<ClanRankPopup>().Show());
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(RxProps.ArenaRoundChanged.Subscribe(_ => ArenaJoin.BeginRound(this)));
        OwnWhileActive(OnDeactivatedStaticObservable.Where(window => window is AvatarInfoPopup).Subscribe(_ => UpdateBillboard()));
        UpdateBillboard(); // the hero may have changed his outfit before a duel, and come back
    }

    /// <summary>Asks the service for opponents, if it has not found any for the hero in this round.</summary>
    private static async Task<IReadOnlyList<AvailableOpponentResponse>> GetOpponentsAsync()
    {
        var reply = await Client.GetAvailableopponentsAsync(Token);
        if (reply.Status == 404)
        {
            return await FindOpponentsAsync([], whenNobody: "UI_ARENA_GET_OPPONENTS_FAILED");
        }

        return reply.Value is { Length: > 0 } known
            ? known
            : throw new ArenaServiceException(reply.IsSuccess ? "UI_ARENA_GET_OPPONENTS_FAILED" : "UI_ARENABOARD_GET_FAILED");
    }

    /// <param name="old">Those of the last search.</param>
    /// <param name="whenNobody">Says that there are none.</param>
    private static async Task<IReadOnlyList<AvailableOpponentResponse>> FindOpponentsAsync(
        IReadOnlyList<AvailableOpponentResponse> old, string whenNobody = "UI_ARENABOARD_GET_FAILED")
    {
        var reply = await Client.PostAvailableopponentsRefreshAsync(Token);
        if (reply.Status == 0
            && (await Announcement.SayAsync(() => Client.GetAvailableopponentsAsync(Token))).Value is { Length: > 0 } now
            && !now.Select(opponent => opponent.AvatarAddress).SequenceEqual(old.Select(opponent => opponent.AvatarAddress)))
        {
            return now; // the search has taken place, and only its answer was lost: another one would cost again
        }

        return reply.Value is { Length: > 0 } found ? found : throw new ArenaServiceException(reply.Status switch
        {
            400 or 401 or 503 => $"UI_ARENA_SERVICE_POST_AVAILABLE_OPPONENTS_REFRESH_FAILED_{reply.Status}",
            423 => "UI_ARENA_SERVICE_LOCKED",
            _ => reply.IsSuccess ? whenNobody : "UI_ARENABOARD_GET_FAILED",
        });
    }

    private async Task LoadAsync()
    {
        States.Instance.DressFor(BattleType.Arena);
        _boundedData = LoadingObj.ActiveSelf ? [] : await GetOpponentsAsync();
        _ = await RxProps.ArenaInfo.UpdateAsync(Game.Instance.Agent.BlockTipStateRootHash)
            ?? throw new ArenaServiceException("UI_ARENA_INFO_GET_FAILED");
        ShowClans((await Client.GetClansLeaderboardAsync(Token)).Value is { Leaderboard.Count: > 0 });
        _seasonData = RxProps.GetSeasonResponseByBlockIndex(Game.Instance.Agent.BlockIndex)
            ?? throw new ArenaServiceException("UI_ARENA_SEASONDATA_GET_FAILED");
    }

    private void UpdateBillboard()
    {
        if (RxProps.ArenaInfo.Value is not { } info)
        {
            return; // the arena has not answered
        }

        var avatar = States.Instance.CurrentAvatarState!;
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Arena);
        Stand.Show(avatar, equipments, costumes);
        CharacterView.Show(Stand.Look!, avatar.Level);
        MyName.Text = avatar.NameWithHash;
        MyCp.Text = States.Instance.TotalCP(BattleType.Arena).Parted();
        MyRating.Text = info.Rank.Parted();
        MyScore.Text = info.Score.Parted();
        MyScoreChangesInRound.Text = $"{info.CurrentRoundScoreChange:+#;-#;0}";
        MyScoreChangesInRound.Colour = info.CurrentRoundScoreChange < 0 ? Lost : Won;
        var won = info.TotalWin - info.CurrentRoundWinChange;
        var lost = info.TotalLose - info.CurrentRoundLoseChange;
        MyWinLose.Text = $"{won.Parted()} / {lost.Parted()}";
        MyWinLoseChangesInRound.Text = $"{info.CurrentRoundWinChange} / {info.CurrentRoundLoseChange}";
        MyWinLoseChangesInRound.Colour = info.CurrentRoundWinChange > 0 ? Won : Look.Quiet.Letters.Fill;
        MyClanName.Text = info.ClanInfo is { } clan ? Markup.Escape(clan.Name) : "-";
        MyClanIcon.Enabled = false;
        ClanEmptyIcon.Enabled = true;
        ShowClanAsync(info.ClanInfo?.ImageURL ?? string.Empty).Forget("The sign of the clan");
    }

    private async Task ShowClanAsync(string url)
    {
        if (url.Length > 0
            && await EngineHost.Current.Services.Web.LoadPicture(url) is { } picture
            && RxProps.ArenaInfo.Value?.ClanInfo?.ImageURL == url)
        {
            MyClanIcon.Sprite = picture;
            MyClanIcon.Enabled = true;
            ClanEmptyIcon.Enabled = false;
        }
    }

    private void UpdateScrolls() =>
        _cells.Fill(Cell, _boundedData, (row, opponent) => row.UpdateContent(opponent, () => Choose(opponent)));

    private void UpdateRound()
    {
        var rounds = _seasonData!.Rounds;
        var round = _seasonData.GetCurrentRound(Game.Instance.Agent.BlockIndex);
        RoundText.Text = round is null
            ? string.Empty
            : L10nManager.Localize("UI_ARENA_ROUND_TEXT", rounds.ToList().IndexOf(round) + 1, rounds.Count);
    }

    /// <summary>
    /// Opens the preparation for a duel; a player without action points or tickets is shown first how to get them. While new opponents are
    /// looked for, the service takes no duel against the old ones.
    /// </summary>
    private void Choose(AvailableOpponentResponse opponent)
    {
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            return;
        }

        if (LoadingObj.ActiveSelf)
        {
            OneLineSystem.Tell("UI_ARENA_SEARCHING");
            return;
        }

        if (ReactiveAvatarState.ActionPoint < NecessaryActionPoint)
        {
            Find<HeaderMenuStatic>().ActionPoint.ShowMaterialNavigationPopup();
        }
        else if (RxProps.ArenaInfo.Value?.BattleTicketStatus is { RemainingTicketsPerRound: > 0 })
        {
            Close();
            Find<ArenaBattlePreparation>().Show(_seasonData!, opponent);
        }
        else
        {
            Find<ArenaTicketPopup>().Show();
        }
    }
}
