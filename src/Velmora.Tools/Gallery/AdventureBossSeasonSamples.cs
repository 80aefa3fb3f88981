namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.State;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>What a season of the tower tells from its first day to its last, and the heroes before they go there.</summary>
internal static class AdventureBossSeasonSamples
{
    private const string Ground = "place/tower";

    private const string Boss = "UI/Icons/BigCharacter/207007";

    private static readonly Reward[] Found = [new("icon/coin", 5, 980), new("icon/dust", 7, 36), new("icon/spark", 6, 12)];

    /// <summary>One hero has called the boss, and nobody came.</summary>
    private static AdventureBossSeason Lonely
    {
        get
        {
            BountyBoard bounties = new(1);
            bounties.Investors.Add(new(default, "Bramble", new(Currencies.GuildGold, 100, 0)));
            return new(new(1, 0, 100, 200), bounties, new(1), new("0000000000000000000000000000000000000001"), null);
        }
    }

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<AdventureBossStartNotificationPopup>("tower-start", behind: Ground),
        Drawn.Of<AdventureBossOpenInfoPopup>("tower-open", behind: Ground),
        Drawn.Of<AdventureBossQmzRandomRewardPopup>("tower-raffle", behind: Ground),
        Drawn.Of<AdventureBoss_UnlockLockedFloorPopup>("tower-unlock", behind: Ground),
        Drawn.Of<AdventureBossStageBuff>("tower-buff", behind: Ground),
        Drawn.Of<AdventureBossResultPopup>("tower-result", behind: Ground),
        Drawn.Of<AdventureBossResultPopup>("tower-result-again", popup => Hide(popup.FirstRewardGroup), Ground),
        Drawn.Of<AdventureBossResultPopup>("tower-result-nothing", Lost, Ground),
        Drawn.Of<PreviousSeasonReportPopup>("tower-report", behind: Ground),
        Drawn.Of<PreviousSeasonReportPopup>("tower-report-nobody", popup => popup.Show(Lonely), Ground),
        Drawn.Of<AdventureBossRewardInfoPopup>("tower-prizes", behind: Ground),
        Drawn.Of<AdventureBossRewardInfoPopup>(
            "tower-prizes-before", popup => popup.BaseItemViews.Show(new Reward("icon/dust", 7), new Reward("icon/spark", 6)), Ground),
        Drawn.Of<AdventureBossRewardInfoPopup>("tower-prizes-floors", popup => popup.ToggleFloor.IsOn = true, Ground),
        Drawn.Of<AdventureBossRewardInfoPopup>("tower-prizes-bounty", popup => popup.ToggleOperational.IsOn = true, Ground),
        Drawn.Of<AdventureBossPreparation>("tower-preparation"),
    ];

    [Sample]
    private static void Fill(AdventureBossStartNotificationPopup popup)
    {
        popup.BossImage.Sprite = Assets.Load<Sprite>(Boss);
        popup.ContinueText.Text = L10nManager.Localize("UI_ADVENTUREBOSS_START_NOTI_SUB_DESC", 3);
    }

    [Sample]
    private static void Fill(AdventureBossOpenInfoPopup popup) => popup.BossImage.Sprite = Assets.Load<Sprite>(Boss);

    [Sample]
    private static void Fill(AdventureBossQmzRandomRewardPopup popup)
    {
        popup.ExploreWinnerName.Text = "Juniper";
        popup.ExploreReward.Text = "5,420";
    }

    [Sample]
    private static void Fill(AdventureBoss_UnlockLockedFloorPopup popup)
    {
        popup.FloorName.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_FLOORS", 11, 15);
        popup.FloorDescription.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_UNLOCK_FLOOR_DESC", 11, 15);
        popup.GoldUnlockButton.Ask(new Cost("icon/coin", 40));
        popup.GoldenDustUnlockButton.Ask(new Cost("icon/dust", 200, IsEnough: false));
    }

    [Sample]
    private static void Fill(AdventureBossStageBuff buff) => buff.TextStageBuff.Text = "Foes strike 20% harder";

    [Sample]
    private static void Fill(AdventureBossResultPopup popup)
    {
        popup.VictoryImageContainer.Word.Label.Text = "Victory";
        popup.VictoryImageContainer.Hero.Show(Cast.Rowan);
        Hide(popup.DefeatImageContainer.SceneObject);
        popup.SubTitle.Text = L10nManager.Localize("ADVENTURE_BOSS_RESULT_SUB_TITLE", 12);
        popup.ScoreText.Text = "4,200";
        popup.CumulativeScoreText.Text = "16,680";
        popup.ApPotionUsed.Text = L10nManager.Localize("ADVENTURE_BOSS_RESULT_AP_POTION_USED", 3, 6);
        popup.FirstRewardsItemView.Show(new Reward("icon/dust", 7, 20), new Reward("icon/spark", 6, 5));
        popup.SecondRewardsItemView.Show(Found);
    }

    private static void Lost(AdventureBossResultPopup popup)
    {
        SamplePlayer.Tell();
        popup.Show(0);
    }

    [Sample]
    private static void Fill(PreviousSeasonReportPopup popup)
    {
        (string Name, string Price)[] payers = [("Wren", "42,000"), ("Oakley", "18,500"), ("Fern", "12,000")];
        for (var i = 0; i < payers.Length; i++)
        {
            (popup.OperationalRankUserNames[i].Text, popup.OperationalRankBounties[i].Text) = payers[i];
        }

        popup.NobodyText.SceneObject.SetActive(false);
        popup.Fit.Least = 540;
        popup.TotalBounty.Text = "108,400";
        popup.MyBounty.Text = "2,400";
        popup.RandomWinner.Text = "Juniper";
        popup.RandomWinnerBounty.Text = "5,420";
        popup.TotalScore.Text = "364,900";
        popup.TotalExplorer.Text = "86";
        popup.TotalExplorerApUsage.Text = "1,204";
        popup.MyScore.Text = "12,480 (3.42%)";
        popup.MyApUsage.Text = "18";
        popup.MyBountyRewards.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26));
        popup.MyExploreRewards.Show(Found);
    }

    [Sample]
    private static void Fill(AdventureBossRewardInfoPopup popup)
    {
        popup.RemainingBlockTime.Text = SampleTexts.Time(0, 20, 32);
        popup.TotalScore.Text = "364,900";
        popup.MyScore.Text = "12,480 (3.42%)";
        popup.ParticipantsCount.Text = "86";
        popup.UsedApPotion.Text = "1,204 (18)";
        popup.RewardRemainTimeText.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_REWARDS_REMAIN_TIME", 0, SampleTexts.Time(0, 10, 30));
        popup.ScoreSubDesc.Text = L10nManager.Localize(
            "UI_ADVENTURE_BOSS_REWARD_INFO_SCORE_SUB_DESC", "5,420", AdventureBossHelper.ExplorersPercent);
        popup.BaseItemViews.Show(Found);
        for (var i = 0; i < popup.FloorRewardCells.Count; i++)
        {
            var cell = popup.FloorRewardCells[i];
            var floor = popup.FloorRewardCells.Count - i;
            cell.FloorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_FORMAT", floor);
            cell.FloorDescText.Text = L10nManager.Localize("UI_ADVENTUREBOSS_FLOOR_REWARD_DESC");
            cell.RewardItemViews.Show(new Reward("icon/dust", 7, floor * 2), new Reward("icon/spark", 6, floor));
            cell.ReceivedObj.SetActive(floor < 10);
        }

        new Box(popup.BossImgRoot.SceneObject).Image(At.Fill(), Boss);
        popup.CurrentSeasonBossName.Text = "Mother of Mist";
        popup.CurrentSeasonBossRewardViews.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26));
        for (var i = 0; i < popup.BossRewardCells.Count; i++)
        {
            var cell = popup.BossRewardCells[i];
            new Box(cell.BossImgRoot.SceneObject).Image(At.Fill(), $"UI/Icons/BigCharacter/20{6 + i}007");
            cell.ConfirmRewardItemView.Show("icon/dust", 7);
            cell.RandomRewardItemViews.Show(new Reward("icon/spark", 6), new Reward("icon/crystal", 5));
        }
    }

    [Sample]
    private static void Fill(AdventureBossPreparation screen)
    {
        screen.CloseButtonText.Text = "Climb";
        screen.StartButton.Ask(new Cost("icon/food", 3));
        screen.Enemies.Show("1/3");
        screen.Enemies.Caption.Text = "Floor 10";
        screen.Enemies.Tell(won: 45);
        screen.MarketButton!.SceneObject.SetActive(true);
        Hide(screen.CoverToBlockClick, screen.BlockStartingTextObject);
        HeaderSamples.Over(screen, AssetVisibleState.AdventureBoss);
    }
}
