namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>What grows while the player is away.</summary>
internal static class SavingsSamples
{
    private const string Lobby = "place/lobby";

    private static readonly int[] Asked = [50, 500, 5_000, 50_000, 100_000, 500_000, 1_000_000, 5_000_000];

    public static IEnumerable<Page> All =>
    [
        Views.Of<StakingPopup>("town-savings", behind: Lobby), Views.Of<StakingPopup>("town-savings-levels", savings => savings.levelBenefitsTabButton.IsOn = true, Lobby), Views.Of<StakingPopup>("town-savings-new", Newcomer, Lobby), Views.Of<StakingPopup>("town-savings-change", Change, Lobby),
        Views.Of<PatrolRewardPopup>("town-patrol", behind: Lobby), Views.Of<PatrolRewardPopup>("town-patrol-back", Back, Lobby),
    ];

    [Sample]
    private static void Fill(StakingPopup savings)
    {
        savings.levelIconImage.Sprite = Assets.Load<Sprite>(savings.levelImages[4]);
        (savings.levelText.Text, savings.stakedQmzValueText.Text, savings.depositText.Text) = ("Level 4", "50,000", "of 62,480");
        (savings.remainingBlockText.Text, savings.rewardQmzText.Text, savings.sharePowerText.Text) = ("Ripe", "+128.5", "Your share: 0.42%");
        foreach (var (line, words) in savings.buffBenefitsViews.Zip(["Arena rewards <#9bd67f>+200%", "Crystals when melting <#9bd67f>+150%", "Strength for stages <#9bd67f>-20%"]))
        {
            line.Text = words;
        }

        foreach (var (cell, reward) in savings.interestBenefitsViews.Zip((Reward[])[new("icon/hourglass", 3, 240), new("icon/food", 2, 12), new("icon/spark", 5, 60), new("icon/dust", 7, 8), new("icon/crystal", 4, 3200)]))
        {
            cell.Show(reward.Icon, reward.Grade, reward.Count);
        }

        Hide(savings.editingUIParent, savings.migrateButton.SceneObject, savings.stakingStartButton.SceneObject, savings.qmzLoadingIndicator);
        savings.unbondBlockText.Text = "2,000 come back in 5d 2h";
        savings.unbondButton.Interactable = false;
        for (var i = 0; i < savings.levels.Count; i++)
        {
            var level = savings.levels[i];
            level.IsOwn = i == 3;
            (level.Name.Text, level.Required.Text) = ($"Level {i + 1}", $"from {Asked[i]:N0}");
            level.Rewards.Show(new("icon/hourglass", 3, 60 * (i + 1)), new("icon/food", 2, 3 * (i + 1)), new("icon/crystal", 4, 800 * (i + 1)));
        }
    }

    private static void Change(StakingPopup savings)
    {
        Hide(savings.defaultUIParent);
        savings.editingUIParent.SetActive(true);
        savings.stakingQmzInputField.Text = "60000";
    }

    private static void Newcomer(StakingPopup savings)
    {
        savings.levelIconImage.Sprite = Assets.Load<Sprite>(savings.levelImages[0]);
        (savings.levelText.Text, savings.stakedQmzValueText.Text, savings.depositText.Text, savings.rewardQmzText.Text, savings.sharePowerText.Text) = ("Asleep", "0", "of 480", "0", "Nothing planted yet");
        savings.stakingStartButton.SceneObject.SetActive(true);
        Hide(savings.unbondBlockText.Transform.Parent!.SceneObject);
        savings.remainingBlockText.Text = "7d";
        savings.qmzArchiveButton.Interactable = savings.archiveButton.Interactable = false;
    }

    [Sample]
    private static void Fill(PatrolRewardPopup patrol)
    {
        Fill(patrol.patrolRewardModule);
        (patrol.receiveButton.Text, patrol.receiveButton.Interactable) = ("Back in 9h 8m", false);
    }

    public static void Fill(PatrolRewardModule round)
    {
        (round.Way, round.patrolTimeText.Text, round.gaugeUnitText1.Text, round.gaugeUnitText2.Text) = (0.62f, "14h 52m", "12h", "24h");
        round.rewardViews.Show(new("icon/crystal", 4, 500), new("icon/food", 2, 1), new("icon/dust", 7, 5), new("icon/coin", 5, 20));
    }

    private static void Back(PatrolRewardPopup patrol)
    {
        (patrol.patrolRewardModule.Way, patrol.patrolRewardModule.patrolTimeText.Text) = (1, "24h");
        (patrol.receiveButton.Text, patrol.receiveButton.Interactable) = ("Take", true);
    }
}
