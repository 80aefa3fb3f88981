namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;

/// <summary>What a season has to give: for points, for floors, and for those who pay.</summary>
public sealed partial class AdventureBossRewardInfoPopup : PopupWidget
{
    public required RadioGroup ToggleGroup { get; init; }

    public required ToggleControl ToggleScore { get; init; }

    public required ToggleControl ToggleFloor { get; init; }

    public required ToggleControl ToggleOperational { get; init; }

    public required SceneObject ContentsScore { get; init; }

    public required SceneObject ContentsFloor { get; init; }

    public required SceneObject ContentsOperational { get; init; }

    public required Label RemainingBlockTime { get; init; }

    public required Label TotalScore { get; init; }

    public required Label MyScore { get; init; }

    public required Label ParticipantsCount { get; init; }

    /// <summary>The potions used by all players, and by the player.</summary>
    public required Label UsedApPotion { get; init; }

    public required Label ScoreSubDesc { get; init; }

    public required Label RewardRemainTimeText { get; init; }

    /// <summary>Hidden while nothing can be expected.</summary>
    public required SceneObject BaseItemsTitle { get; init; }

    public required RewardRow BaseItemViews { get; init; }

    /// <summary>The highest floor first.</summary>
    public required IReadOnlyList<FloorRewardCell> FloorRewardCells { get; init; }

    public required ScrollView FloorRewardScroll { get; init; }

    public required RectTransform BossImgRoot { get; init; }

    public required Label CurrentSeasonBossName { get; init; }

    public required RewardRow CurrentSeasonBossRewardViews { get; init; }

    public required IReadOnlyList<BossRewardCell> BossRewardCells { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (GameConfig.IsKoreanBuild || Game.Instance.AdventureBossData is not { Season.Value: { } season, Boss: not null })
        {
            return;
        }

        ShowScore(season);
        ShowFloors(season);
        ShowBounties(season);
        ToggleScore.IsOn = true;
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Open(ToggleScore, ContentsScore, ShowScore);
        Open(ToggleFloor, ContentsFloor, ShowFloors);
        Open(ToggleOperational, ContentsOperational, ShowBounties);
    }

    /// <summary>Others climb and pay while the window is open: each page is filled anew when it is opened.</summary>
    private void Open(ToggleControl tab, SceneObject contents, Action<AdventureBossSeason> fill)
    {
        contents.SetActive(tab.IsOn);
        tab.Changed.Subscribe(isOn =>
        {
            contents.SetActive(isOn);
            if (isOn && Game.Instance.AdventureBossData.Season.Value is { } season)
            {
                fill(season);
            }
        }).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.Instance.Agent.BlockIndex).Subscribe(now =>
        {
            var left = Game.Instance.AdventureBossData.SeasonInfo.Value.EndBlockIndex - now;
            RemainingBlockTime.Text = left.BlockRangeToCountdown();
            if (left < 0)
            {
                Close();
            }
        }));
    }

    private void ShowScore(AdventureBossSeason season)
    {
        var score = season.Explorer?.Score ?? 0;
        var total = season.Explorations.TotalPoint;
        TotalScore.Text = total.Parted();
        MyScore.Text = Numbers.With(score, Numbers.Share(score, total));
        ParticipantsCount.Text = season.Explorations.ExplorerCount.Parted();
        UsedApPotion.Text = Numbers.With(season.Explorations.UsedApPotion, (season.Explorer?.UsedApPotion ?? 0).Parted());
        var interval = States.Instance.GameConfigState!.AdventureBossClaimInterval;
        RewardRemainTimeText.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARDS_REMAIN_TIME", interval, interval.BlockRangeToTimeSpanString());
        ScoreSubDesc.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARD_INFO_SCORE_SUB_DESC", AdventureBossHelper.CalculateRaffleReward(season.Bounties).ToAmount(),
            AdventureBossHelper.ExplorersPercent);
        var expected = season.AddExploreRewards(new(null, [], []));
        BaseItemViews.Show(expected);
        BaseItemsTitle.SetActive(!expected.IsEmpty());
    }

    private void ShowFloors(AdventureBossSeason season)
    {
        var floors = BossRewards.Floors(1, int.MaxValue)
            .OrderByDescending(floor => floor.Floor)
            .Where(floor => floor.FirstRewards().Any())
            .ToArray();
        FloorRewardCells.Show(floors, (cell, floor) => cell.Show(floor, isReceived: season.Explorer?.Floor >= floor.Floor));
        var below = Math.Max(0, (season.Explorer?.Floor ?? 0) - 1);
        FloorRewardScroll.Position = new(
            0, Math.Max(0, (floors.Length - below) * (FloorHeight + FloorSpacing) - FloorSpacing - PageHeight));
    }

    private void ShowBounties(AdventureBossSeason season)
    {
        BossImgRoot.ShowBoss(season.Info.BossId);
        CurrentSeasonBossName.Text = L10nManager.LocalizeCharacterName(season.Info.BossId);
        if (season.Investor is null)
        {
            CurrentSeasonBossRewardViews.ShowKinds(season.Bounties);
        }
        else
        {
            CurrentSeasonBossRewardViews.Show(season.AddBountyRewards(new(null, [], [])));
        }

        var all = TableSheets.Instance.AdventureBossSheet.Values.ToArray();
        BossRewardCells.Show(all, (cell, boss) => cell.Show(boss));
    }
}
