namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.State;

/// <summary>The tower of the adventure boss: the bounty on the boss, how far the player has climbed, and the floors.</summary>
public sealed partial class AdventureBoss : Widget
{
    /// <summary>The part of the screen through which the tower is seen.</summary>
    public required RectTransform TowerWindow { get; init; }

    /// <summary>All floors, the first one at the foot; moved down as the player climbs.</summary>
    public required RectTransform TowerRect { get; init; }

    public required IReadOnlyList<AdventureBossFloor> Floors { get; init; }

    public required Button BackButton { get; init; }

    public required Label BossName { get; init; }

    public required RectTransform BossImageParent { get; init; }

    public required Label TotalBounty { get; init; }

    /// <summary>The prize of the raffle among those who have offered a bounty.</summary>
    public required Label RandomRewardText { get; init; }

    public required InvestorLine MyBounty { get; init; }

    public required PushButton AddBountyButton { get; init; }

    public required PushButton ViewAllButton { get; init; }

    public required Label RemainingBlockTime { get; init; }

    public required Bar RemainingBlockTimeSlider { get; init; }

    public required Label ClearFloor { get; init; }

    public required Label Score { get; init; }

    public required RewardRow BaseItemViews { get; init; }

    /// <summary>Hidden until the player has earned a reward.</summary>
    public required SceneObject RewardsHeading { get; init; }

    public required Button RewardInfoButton { get; init; }

    public required Button PreviousSeasonButton { get; init; }

    public required Button ParticipantBonusButton { get; init; }

    public required PushButton EnterButton { get; init; }

    /// <summary>The three highest bounties.</summary>
    public required IReadOnlyList<InvestorLine> Investors { get; init; }

    public required Label ParticipantsCount { get; init; }

    /// <summary>The potions used by all players, and by the player.</summary>
    public required Label UsedApPotion { get; init; }

    /// <summary>How long rewards can be taken after the season.</summary>
    public required Label RewardRemainTimeText { get; init; }

    /// <summary>The season that is shown, and its highest open floor.</summary>
    private (long Season, int Floor) _open;

    private static AdventureBossData Data => Game.Instance.AdventureBossData;

    /// <summary>How often the player may still offer a bounty in this season.</summary>
    private static int BountiesLeft =>
        Velmora.Model.AdventureBoss.Investor.MaxInvestmentCount - (Data.Season.Value?.Investor?.Count ?? 0);

    /// <summary>The player's climb in this season; an empty one before the first.</summary>
    internal static Explorer Explorer => Data.Season.Value?.Explorer ?? new(default, string.Empty);

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (Data.CurrentState.Value != AdventureBossData.Phase.Progress)
        {
            Refuse("NOTIFICATION_ADVENTURE_BOSS_INVALID");
            return;
        }

        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.AdventureBoss);
        AudioController.Instance.PlayMusic(MusicCode.AdventureBossLobby);
        MeetBoss();
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Main, nameof(Close));
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Draws the tower and its boss before the window opens.</summary>
    public async Task DrawAheadAsync()
    {
        if (Data.Season.Value is { } season)
        {
            ShowSeason(season);
            Canvas.Prepare(SceneObject);
            Canvas.Prepare(Find<AdventureBossStartNotificationPopup>().SceneObject);
            await Frames.Until(() => DrawAhead.IsDone, 10, "the tower to be drawn");
        }
    }

    /// <summary>The next five floors can be had once all open ones are won.</summary>
    public void UnlockFloors()
    {
        if (LoadingHelper.UnlockFloor.Value)
        {
            Tell("NOTIFICATION_NOT_UNLOCK_WHILE_FLOOR_LOADING");
        }
        else if (Explorer is var explorer && explorer.Floor == explorer.MaxFloor)
        {
            Find<AdventureBoss_UnlockLockedFloorPopup>().Show(explorer.MaxFloor + 1);
        }
        else
        {
            Tell("NOTIFICATION_CAN_NOT_UNLOCK_FLOOR");
        }
    }

    internal void ShowSeason(AdventureBossSeason season)
    {
        var boss = season.Info.BossId;
        var explorer = season.Explorer ?? new(default, string.Empty);
        var board = season.Explorations;
        BossImageParent.ShowBoss(boss);
        BossName.Text = L10nManager.LocalizeCharacterName(boss);
        for (var i = 0; i < Floors.Count; i++)
        {
            Floors[i].Show(i + 1, explorer);
        }

        if (IsActive() && _open.Season == season.Info.Season)
        {
            foreach (var floor in Floors.Take(explorer.MaxFloor).Skip(_open.Floor))
            {
                floor.StartRoutine(floor.Flash());
            }
        }

        _open = (season.Info.Season, explorer.MaxFloor);
        var way = Math.Min(0, (TowerWindow.Size.Y / 2) - ((explorer.Floor + 0.5f) * FloorHeight));
        TowerRect.MoveAnchoredY(way, 0.35f).Ease(Ease.OutCirc);
        ClearBar(way);
        ClearFloor.Text = explorer.Floor > 0 ? FloorNames.Of(explorer.Floor) : "-";
        Score.Text = season.Explorer is null ? "0" : Numbers.With(explorer.Score, Numbers.Share(explorer.Score, board.TotalPoint));
        ParticipantsCount.Text = board.ExplorerCount.Parted();
        UsedApPotion.Text = Numbers.With(board.UsedApPotion, explorer.UsedApPotion.Parted());
        var interval = States.Instance.GameConfigState!.AdventureBossClaimInterval;
        RewardRemainTimeText.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARDS_REMAIN_TIME", interval, interval.BlockRangeToTimeSpanString());
        ShowBounties(season);
        var earned = season.AddRewards(new(null, [], []));
        BaseItemViews.Show(earned, room: 3);
        RewardsHeading.SetActive(!earned.IsEmpty());
        RewardRemainTimeText.SceneObject.SetActive(!earned.IsEmpty());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        BackButton.SetAction(() => CloseWidget!());
        AddBountyButton.Conditional().OnClickSubject.Subscribe(_ => Find<AdventureBossEnterBountyPopup>().Show()).AddTo(this);
        AddBountyButton.Conditional().OnClickDisabledSubject.Where(_ => BountiesLeft <= 0)
            .Subscribe(_ => Tell("UI_ADVENTURE_BOSS_CAN_NOT_BOUNTY"))
            .AddTo(this);
        ViewAllButton.SetAction(() => Find<AdventureBossFullBountyStatusPopup>().Show());
        EnterButton.SetAction(() => Find<AdventureBossBattlePopup>().Show());
        SubmitWidget = EnterButton.Press;
        RewardInfoButton.SetAction(() => Find<AdventureBossRewardInfoPopup>().Show());
        ParticipantBonusButton.SetAction(() => Find<AdventureBossParticipantBonusPopup>().Show());
        PreviousSeasonButton.SetAction(() => Find<PreviousSeasonReportPopup>().Show(Data.EndedSeasons.FirstOrDefault()));
        foreach (var floor in Floors)
        {
            floor.UnlockButton.SetAction(UnlockFloors);
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Tween.KillAll(TowerRect);
        TowerRect.AnchoredPosition = TowerRect.AnchoredPosition with { Y = 0 }; // each visit begins with the way up from the foot
        OwnWhileActive(Data.Season.CombineLatest(LoadingHelper.UnlockFloor, (season, _) => season).Subscribe(season =>
        {
            if (season is not null)
            {
                ShowSeason(season);
            }
        }));
        OwnWhileActive(LoadingHelper.Wanted.Subscribe(_ => UpdateOffer()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.Instance.Agent.BlockIndex).Subscribe(ShowTime));
    }

    /// <summary>Introduces the boss at the first visit of a season.</summary>
    private static void MeetBoss()
    {
        if (HeroMemory.Once("ADVENTURE_BOSS_MET", (int)Data.SeasonInfo.Value.Season))
        {
            Find<AdventureBossStartNotificationPopup>().Show();
        }
    }

    private static async Task ShareAsync()
    {
        await Data.RefreshAllByCurrentState();
        Lobby.ShowAtHome(() => Find<AdventureBossRewardPopup>().Show());
    }

    /// <summary>Hides guards and names that would be behind the bar at the top of the screen.</summary>
    /// <param name="way">How far the tower is moved; below zero after the first floors.</param>
    private void ClearBar(float way)
    {
        var bar = TowerWindow.Size.Y - BarHeight - way;
        for (var i = 0; i < Floors.Count; i++)
        {
            Floors[i].Guard.Enabled = (i * FloorHeight) + GuardTop < bar;
            Floors[i].Flag.SetActive(((i + 1) * FloorHeight) + FlagTop < bar);
        }
    }

    private void ShowBounties(AdventureBossSeason season)
    {
        TotalBounty.Text = season.Bounties.TotalBounty().Whole();
        RandomRewardText.Text = AdventureBossHelper.CalculateRaffleReward(season.Bounties).ToAmount();
        var best = season.Bounties.Investors.OrderByDescending(investor => investor.Price).ToArray();
        var mine = season.OwnBounty();
        var nameOf = BountyNames.Among([.. best, mine]);
        Investors.Show(best, (line, investor) => line.Show(nameOf(investor), investor.Count, investor.Price.Whole()));
        MyBounty.Show(nameOf(mine), mine.Count, mine.Count > 0 ? mine.Price.Whole() : "-");
        UpdateOffer();
    }

    private void UpdateOffer()
    {
        const int most = Velmora.Model.AdventureBoss.Investor.MaxInvestmentCount;
        var offer = AddBountyButton.Conditional();
        offer.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_ADD", most - BountiesLeft, most);
        offer.Interactable = BountiesLeft > 0 && !LoadingHelper.Wanted.Value;
    }

    private void ShowTime(long now)
    {
        var info = Data.SeasonInfo.Value;
        var left = info.EndBlockIndex - now;
        if (left < 0)
        {
            // The season is over: no further climb can start, and no floor can be bought.
            Questions.Withdraw();
            foreach (var open in FindWidgets()
                .Where(widget => widget is AdventureBossBattlePopup or AdventureBoss_UnlockLockedFloorPopup or AdventureBossPreparation
                    or AdventureBossFullBountyStatusPopup or AdventureBossParticipantBonusPopup).Append(this).ToArray())
            {
                open.Close(ignoreCloseAnimation: true);
            }

            ShareAsync().Forget("The share in the season that is over");
            return;
        }

        RemainingBlockTime.Text = left.BlockRangeToCountdown();
        RemainingBlockTimeSlider.Value = (float)(now - info.StartBlockIndex) / Math.Max(1, info.EndBlockIndex - info.StartBlockIndex);
    }
}
