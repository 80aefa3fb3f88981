namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>What a season of the tower tells from its first day to its last, and the heroes before they go there.</summary>
internal static class AdventureBossSeasonSamples
{
    private const string Ground = "place/tower";

    private const string Boss = "UI/Icons/BigCharacter/207007";

    private static readonly Reward[] Found = [new("icon/coin", 5, 980), new("icon/dust", 7, 36), new("icon/spark", 6, 12)];

    public static IEnumerable<Page> All =>
    [
        Views.Of<AdventureBossStartNotificationPopup>("tower-start", behind: Ground),
        Views.Of<AdventureBossOpenInfoPopup>("tower-open", behind: Ground),
        Views.Of<AdventureBossParticipantBonusPopup>("tower-bonus", behind: Ground),
        Views.Of<AdventureBossQmzRandomRewardPopup>("tower-raffle", behind: Ground),
        Views.Of<AdventureBoss_UnlockLockedFloorPopup>("tower-unlock", behind: Ground),
        Views.Of<AdventureBossStageBuff>("tower-buff", behind: Ground),
        Views.Of<AdventureBossResultPopup>("tower-result", behind: Ground),
        Views.Of<AdventureBossResultPopup>("tower-result-again", popup => Hide(popup.firstRewardGroup), Ground),
        Views.Of<PreviousSeasonReportPopup>("tower-report", behind: Ground),
        Views.Of<AdventureBossRewardInfoPopup>("tower-prizes", behind: Ground),
        Views.Of<AdventureBossRewardInfoPopup>("tower-prizes-floors", popup => popup.toggleFloor.IsOn = true, Ground),
        Views.Of<AdventureBossRewardInfoPopup>("tower-prizes-bounty", popup => popup.toggleOperational.IsOn = true, Ground),
        Views.Of<AdventureBossPreparation>("tower-preparation"),
        Views.Of<RaidPreparation>("boss-preparation"),
        Views.Of<RaidPreparation>("boss-preparation-wait", Wait),
    ];

    [Sample]
    private static void Fill(AdventureBossStartNotificationPopup popup) =>
        (popup.bossImage.Sprite, popup.continueText.Text) = (Assets.Load<Sprite>(Boss), "Closes in 3");

    [Sample]
    private static void Fill(AdventureBossQmzRandomRewardPopup popup) =>
        (popup.exploreWinnerName.Text, popup.exploreReward.Text) = ("Juniper", "5,420");

    [Sample]
    private static void Fill(AdventureBoss_UnlockLockedFloorPopup popup)
    {
        (popup.floorName.Text, popup.floorDescription.Text) = ("11F ~ 15F", "Open floors 11 to 15? It lasts for this season.");
        popup.goldUnlockButton.Ask(new Cost("icon/coin", 40));
        popup.goldenDustUnlockButton.Ask(new Cost("icon/dust", 200, IsEnough: false));
    }

    [Sample]
    private static void Fill(AdventureBossStageBuff buff) => buff.textStageBuff.Text = "Foes strike 20% harder";

    [Sample]
    private static void Fill(AdventureBossResultPopup popup)
    {
        (popup.subTitle.Text, popup.scoreText.Text, popup.cumulativeScoreText.Text) = ("Up to the 12th floor", "4,200", "16,680");
        popup.apPotionUsed.Text = "AP potions used: 3/6";
        popup.firstRewardsItemView.Show(new Reward("icon/dust", 7, 20), new Reward("icon/spark", 6, 5));
        popup.secondRewardsItemView.Show(Found);
    }

    [Sample]
    private static void Fill(PreviousSeasonReportPopup popup)
    {
        (string Name, string Price)[] payers = [("Wren", "42,000"), ("Oakley", "18,500"), ("Fern", "12,000")];
        for (var i = 0; i < payers.Length; i++)
        {
            (popup.operationalRankUserNames[i].Text, popup.operationalRankBounties[i].Text) = payers[i];
        }

        (popup.totalBounty.Text, popup.myBounty.Text, popup.randomWinner.Text, popup.randomWinnerBounty.Text) =
            ("108,400", "2,400", "Juniper", "5,420");
        (popup.totalScore.Text, popup.totalExplorer.Text, popup.totalExplorerApUsage.Text) = ("364,900", "86", "1,204");
        (popup.myScore.Text, popup.myApUsage.Text) = ("12,480 (3.42%)", "18");
        popup.myBountyRewards.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26));
        popup.myExploreRewards.Show(Found);
    }

    [Sample]
    private static void Fill(AdventureBossRewardInfoPopup popup)
    {
        (popup.remainingBlockTime.Text, popup.totalScore.Text, popup.myScore.Text) = ("20h 32m", "364,900", "12,480 (3.42%)");
        (popup.participantsCount.Text, popup.usedApPotion.Text, popup.rewardRemainTimeText.Text) =
            ("86", "1,204 (18)", "Rewards wait 7d after the end");
        popup.scoreSubDesc.Text = "Your score decides your share. One climber also wins 5,420 QMZ in the raffle.";
        popup.baseItemViews.Show(Found);
        for (var i = 0; i < popup.floorRewardCells.Count; i++)
        {
            var (cell, floor) = (popup.floorRewardCells[i], popup.floorRewardCells.Count - i);
            (cell.floorText.Text, cell.floorDescText.Text) = ($"{floor}F", $"Floor {floor}, first time");
            cell.rewardItemViews.Show(new Reward("icon/dust", 7, floor * 2), new Reward("icon/spark", 6, floor));
            cell.receivedObj.SetActive(floor < 10);
        }

        new Box(popup.bossImgRoot.SceneObject).Image(At.Fill(), Boss);
        popup.currentSeasonBossName.Text = "Mother of Mist";
        popup.currentSeasonBossRewardViews.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26));
        for (var i = 0; i < popup.bossRewardCells.Count; i++)
        {
            var cell = popup.bossRewardCells[i];
            new Box(cell.bossImgRoot.SceneObject).Image(At.Fill(), $"UI/Icons/BigCharacter/20{6 + i}007");
            cell.confirmRewardItemView.Show("icon/dust", 7);
            cell.randomRewardItemViews.Show(new Reward("icon/spark", 6), new Reward("icon/crystal", 5));
        }
    }

    [Sample]
    private static void Fill(AdventureBossPreparation screen)
    {
        screen.closeButtonText.Text = "Climb";
        screen.startButton.Ask(new Cost("icon/food", 3));
        Hide(screen.coverToBlockClick, screen.blockStartingTextObject);
        HeaderSamples.Over(screen, AssetVisibleState.AdventureBoss);
    }

    [Sample]
    private static void Fill(RaidPreparation screen)
    {
        (screen.closeButtonText.Text, screen.crystalText.Text, screen.ticketText.Text) = ("World boss", "3,000", "1");
        Hide(screen.toggle, screen.blockStartingText.Label);
        Hide(screen.coverToBlockClick);
        HeaderSamples.Over(screen, AssetVisibleState.WorldBoss);
    }

    private static void Wait(RaidPreparation screen)
    {
        Hide(screen.startButton);
        screen.blockStartingText.Label.SceneObject.SetActive(true);
        screen.blockStartingText.Text = L10nManager.Localize("UI_BATTLE_INTERVAL");
    }
}
