namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using static ArenaJoinSeasonInfo;

/// <summary>The gate of the arena: the seasons of a championship hang over the ring, and the chosen one tells what it gives.</summary>
public sealed partial class ArenaJoin : Widget
{
    private int _totalMedalCountForThisChampionship;

    public required ArenaJoinSeasonScroll Scroll { get; init; }

    /// <summary>Which of the seasons hangs in the middle.</summary>
    public required PagerDots BarScroll { get; init; }

    public required ArenaJoinSeasonInfo SeasonInfo { get; init; }

    /// <summary>Stands in place of the join button, and says why there is none.</summary>
    public required Label BottomButtonText { get; init; }

    public required PushButton JoinButton { get; init; }

    public required ArenaJoinMissionButton MissionButton { get; init; }

    public required Button BackButton { get; init; }

    /// <summary>Stands in place of the arena's own seasons when set; for those who lay out the gate.</summary>
    public ArenaJoinSO? Sample { get; set; }

    private IReadOnlyList<SeasonResponse> Seasons => Sample?.Seasons ?? RxProps.ArenaSeasonResponses.Value;

    private int MedalCount => Sample?.Conditions.Current ?? _totalMedalCountForThisChampionship;

    private static long Block => Game.Instance.Agent.BlockIndex;

    /// <summary>Leads from a window of the arena back to the gate when a new round begins.</summary>
    public static void BeginRound(Widget window) => Lobby.LeadFrom(window, () =>
    {
        Lobby.Pass(() => Find<ArenaJoin>().ShowAsync().Forget("The arena's new round"));
        Find<OneButtonSystem>().Show(L10nManager.Localize("UI_ARENA_ROUND_CHAGED"), L10nManager.Localize("UI_OK"), null);
    });

    /// <summary>Asks the arena for its seasons and the hero's medals first.</summary>
    public async Task ShowAsync(bool ignoreShowAnimation = false)
    {
        var loading = Find<LoadingScreen>();
        loading.Show(LoadingScreen.LoadingType.Arena);
        var way = Lobby.HoldWindows();
        try
        {
            await RxProps.UpdateSeasonResponsesAsync(Block);
            if (RxProps.CurrentArenaSeasonId != -1)
            {
                var reply = await ApiClients.Instance.Arenaservicemanager.Client.GetUsersClassifybychampionshipMedalsAsync(
                    Block, ArenaServiceManager.CreateCurrentJwt());
                if (reply is { IsSuccess: true, Value: { } medals })
                {
                    _totalMedalCountForThisChampionship = medals.TotalMedalCountForThisChampionship;
                }
                else
                {
                    QmDebug.LogError($"[ArenaJoin] Failed to get the medals | Error: {reply.Error}");
                }
            }
        }
        finally
        {
            way.Dispose();
            loading.Close();
        }

        if (RxProps.CurrentArenaSeasonId != -1)
        {
            Show(ignoreShowAnimation);
            return;
        }

        Lobby.Enter(showScreen: true);
        Find<IconAndButtonSystem>().Show("UI_ERROR", "UI_ARENAJOIN_SEASON_INFO_GET_FAILED");
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Arena);
        AudioController.Instance.PlayMusic(MusicCode.Ranking);
        var seasons = Seasons;
        if (seasons.Count > 0)
        {
            var current = seasons.ToList().FindIndex(season => season.Id == RxProps.CurrentArenaSeasonId);
            Scroll.SetData(seasons, current < 0 ? seasons.Count - 1 : current);
            BarScroll.Show(seasons.Count);
            UpdateInfo();
        }

        base.Show(ignoreShowAnimation);
    }

    public void TutorialActionSeasonPassGuidePopup() => Find<SeasonPassNewPopup>().ShowLesson();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () =>
        {
            Close(ignoreCloseAnimation: true);
            Lobby.Enter(showScreen: true);
        };
        BackButton.SetAction(CloseWidget);
        SubmitWidget = JoinButton.Press;
        JoinButton.SetAction(() =>
        {
            Close();
            Find<ArenaBoard>().ShowAsync().Forget("The arena's board");
        });
        BarScroll.SetAction(Scroll.SelectCell);
        Scroll.OnSelectionChanged.Subscribe(_ => UpdateInfo()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Where(_ => Scroll.Count > 0)
            .Subscribe(_ => UpdateBottomButtons()));
    }

    private static string TitleOf(SeasonResponse season) => season.ArenaType switch
    {
        ArenaType.OFF_SEASON => L10nManager.Localize("UI_OFF_SEASON"),
        ArenaType.SEASON => $"{L10nManager.Localize("UI_SEASON")} {season.SeasonGroupId}",
        ArenaType.CHAMPIONSHIP => $"{L10nManager.Localize("UI_CHAMPIONSHIP")} {season.SeasonGroupId}",
        _ => throw new ArgumentOutOfRangeException(nameof(season), season.ArenaType, null),
    };

    private static bool IsOpen(SeasonResponse season) => season.StartBlockIndex <= Block && Block <= season.EndBlockIndex;

    /// <summary>Between two seasons no medals are needed.</summary>
    private bool HasMedalsFor(SeasonResponse season)
    {
        var asks = season.ArenaType == ArenaType.CHAMPIONSHIP || (season.ArenaType == ArenaType.SEASON && IsOpen(season));
        return !asks || MedalCount >= season.RequiredMedalCount;
    }

    private void UpdateInfo()
    {
        var season = Scroll.SelectedItemData;
        var last = Seasons[^1];
        BarScroll.Page = Scroll.SelectedIndex;
        SeasonInfo.SetData(
            TitleOf(season), season,
            season.ArenaType switch
            {
                ArenaType.OFF_SEASON => RewardType.Courage,
                ArenaType.SEASON => RewardType.Medal | RewardType.QMZ | RewardType.Courage,
                _ => RewardType.QMZ | RewardType.Courage, // medals open the championship, which gives none
            });
        MissionButton.Show(last.RequiredMedalCount, MedalCount);
        UpdateBottomButtons();
    }

    /// <summary>Shows the join button, or that medals are missing.</summary>
    private void UpdateBottomButtons()
    {
        var season = Scroll.SelectedItemData;
        var mayJoin = HasMedalsFor(season);
        BottomButtonText.Text = mayJoin ? string.Empty : L10nManager.Localize("UI_NOT_ENOUGH_ARENA_MEDALS");
        BottomButtonText.SceneObject.SetActive(!mayJoin);
        JoinButton.Whole.SetActive(mayJoin);
        JoinButton.Interactable = IsOpen(season);
        JoinButton.Text = Block < season.StartBlockIndex
            ? L10nManager.Localize("UI_ARENA_STARTS_IN", (season.StartBlockIndex - Block).BlockRangeToCountdown(limitUnit: true))
            : L10nManager.Localize("UI_ARENA_ENTER");
    }
}
