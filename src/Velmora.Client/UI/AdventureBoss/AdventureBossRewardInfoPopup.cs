namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.State;
using Velmora.TableData.AdventureBoss;

/// <summary>What a season has to give: for points, for floors, and for those who pay.</summary>
public sealed partial class AdventureBossRewardInfoPopup : PopupWidget
{
    public required RadioGroup toggleGroup { get; init; }

    public required ToggleControl toggleScore { get; init; }

    public required ToggleControl toggleFloor { get; init; }

    public required ToggleControl toggleOperational { get; init; }

    public required SceneObject contentsScore { get; init; }

    public required SceneObject contentsFloor { get; init; }

    public required SceneObject contentsOperational { get; init; }

    public required Label remainingBlockTime { get; init; }

    public required Label totalScore { get; init; }

    public required Label myScore { get; init; }

    public required Label participantsCount { get; init; }

    /// <summary>The potions used by all players, and by the player.</summary>
    public required Label usedApPotion { get; init; }

    public required Label scoreSubDesc { get; init; }

    public required Label rewardRemainTimeText { get; init; }

    public required RewardRow baseItemViews { get; init; }

    /// <summary>The highest floor first.</summary>
    public required IReadOnlyList<FloorRewardCell> floorRewardCells { get; init; }

    public required ScrollView floorRewardScroll { get; init; }

    public required RectTransform bossImgRoot { get; init; }

    public required Label currentSeasonBossName { get; init; }

    public required RewardRow currentSeasonBossRewardViews { get; init; }

    public required IReadOnlyList<BossRewardCell> bossRewardCells { get; init; }

    public required Button closeButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (Game.instance.AdventureBossData is not { Season.Value: { } season, Boss: { } boss })
        {
            return;
        }

        ShowScore(season);
        ShowFloors(season);
        ShowBounties(season, boss);
        toggleScore.IsOn = true;
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        Open(toggleScore, contentsScore);
        Open(toggleFloor, contentsFloor);
        Open(toggleOperational, contentsOperational);
    }

    private void Open(ToggleControl tab, SceneObject contents)
    {
        contents.SetActive(tab.IsOn);
        tab.Changed.Subscribe(contents.SetActive).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.instance.Agent.BlockIndex).Subscribe(now =>
        {
            var left = Game.instance.AdventureBossData.SeasonInfo.Value.EndBlockIndex - now;
            remainingBlockTime.Text = left.BlockRangeToTimeSpanString();
            if (left < 0)
            {
                Close();
            }
        }));
    }

    private void ShowScore(AdventureBossSeason season)
    {
        var (score, total) = (season.Explorer?.Score ?? 0, season.Explorations.TotalPoint);
        totalScore.Text = total.ToString("#,0", CultureInfo.InvariantCulture);
        myScore.Text = string.Create(CultureInfo.InvariantCulture, $"{score:#,0} ({(total > 0 ? score * 100.0 / total : 0):0.#}%)");
        participantsCount.Text = season.Explorations.ExplorerCount.ToString("#,0", CultureInfo.InvariantCulture);
        usedApPotion.Text = string.Create(
            CultureInfo.InvariantCulture, $"{season.Explorations.UsedApPotion:#,0} ({season.Explorer?.UsedApPotion ?? 0})");
        var interval = States.Instance.GameConfigState!.AdventureBossClaimInterval;
        rewardRemainTimeText.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARDS_REMAIN_TIME", interval, interval.BlockRangeToTimeSpanString());
        scoreSubDesc.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARD_INFO_SCORE_SUB_DESC", AdventureBossHelper.CalculateRaffleReward(season.Bounties).Whole());
        baseItemViews.Show(season.AddExploreRewards(new(null, [], [])));
    }

    private void ShowFloors(AdventureBossSeason season)
    {
        var floors = BossRewards.Floors(1, int.MaxValue)
            .OrderByDescending(floor => floor.Floor)
            .Where(floor => floor.FirstRewards().Any())
            .ToArray();
        for (var i = 0; i < floorRewardCells.Count; i++)
        {
            floorRewardCells[i].SceneObject.SetActive(i < floors.Length);
            if (i < floors.Length)
            {
                floorRewardCells[i].Show(floors[i], isReceived: season.Explorer?.Floor >= floors[i].Floor);
            }
        }

        var below = Math.Max(0, (season.Explorer?.Floor ?? 0) - 1);
        floorRewardScroll.Position = new(
            0, Math.Max(0, (floors.Length - below) * (FloorHeight + FloorSpacing) - FloorSpacing - PageHeight));
    }

    private void ShowBounties(AdventureBossSeason season, AdventureBossSheet.Row boss)
    {
        bossImgRoot.ShowBoss(boss.BossId);
        currentSeasonBossName.Text = L10nManager.LocalizeCharacterName(boss.BossId);
        if (season.Investor is null)
        {
            currentSeasonBossRewardViews.ShowKinds(season.Bounties);
        }
        else
        {
            currentSeasonBossRewardViews.Show(season.AddBountyRewards(new(null, [], [])));
        }

        var all = TableSheets.Instance.AdventureBossSheet.Values.ToArray();
        for (var i = 0; i < bossRewardCells.Count; i++)
        {
            bossRewardCells[i].SceneObject.SetActive(i < all.Length);
            if (i < all.Length)
            {
                bossRewardCells[i].Show(all[i]);
            }
        }
    }
}
