namespace Velmora.Tools.Gallery;

using Libzarn.Types.Assets;
using Velmora.L10n;
using Velmora.Model.Stake;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>What grows while the player is away.</summary>
internal static class SavingsSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<StakingPopup>("town-savings-story", savings => savings.StakingInformationObject.SetActive(true), Lobby),
        
        Drawn.Of<StakingPopup>("town-savings-sent", Send, Lobby),
        Drawn.Of<PatrolRewardPopup>("town-patrol", behind: Lobby), Drawn.Of<PatrolRewardPopup>("town-patrol-back", Back, Lobby),
    ];

    [Sample]
    private static void Fill(StakingPopup savings)
    {
        SamplePlayer.Tell();
        Save();
        savings.Show();
        savings.RewardQmzText.Text = L10nManager.Localize("UI_STAKING_EARNED_FORMAT", "128.5");
        savings.SharePowerText.Text = L10nManager.Localize("UI_STAKING_SHARE_POWER_FORMAT", "0.42%");
        savings.UnbondBlockText.Text = L10nManager.Localize("UI_STAKING_UNBOND_BLOCK_TIP_FORMAT", "1,000", SampleTexts.Time(5, 2, 0));
        savings.UnbondButton.Interactable = false;
        Hide(savings.QmzLoadingIndicator);
    }

    /// <summary>Half of the levels are reached.</summary>
    internal static void Save()
    {
        var tables = SampleTables.All;
        StakeState stake = new(new Contract(tables.Get<StakePolicySheet>()), startedBlockIndex: 0);
        States.Instance.SetStakeState(
            stake, Currency.Legacy("QMZ", 2, null) * 50_000, 4, tables.Get<StakeRegularFixedRewardSheet>(),
            tables.Get<StakeRegularRewardSheet>());
    }

    private static void Newcomer(StakingPopup savings)
    {
        var states = States.Instance;
        states.SetStakeState(
            null, Currency.Legacy("QMZ", 2, null) * 0, 0, states.StakeRegularFixedRewardSheet, states.StakeRegularRewardSheet);
        savings.RewardQmzText.Text = L10nManager.Localize("UI_STAKING_EARNED_FORMAT", 0);
        savings.SharePowerText.Text = "Nothing planted yet";
        savings.LevelBenefitsTabButton.IsOn = true;
        Hide(savings.UnbondContainer);
    }

    private static void Send(StakingPopup savings)
    {
        Newcomer(savings);
        LoadingHelper.Stake.Value = 600;
    }

    private static void Change(StakingPopup savings)
    {
        savings.DefaultUIParent.SetActive(false);
        savings.EditingUIParent.SetActive(true);
        savings.StakingQmzInputField.Text = "60,000";
        savings.LevelBenefitsTabButton.IsOn = true;
    }

    [Sample]
    private static void Fill(PatrolRewardPopup patrol)
    {
        Fill(patrol.PatrolRewardModule);
        patrol.ReceiveButton.Text = L10nManager.Localize("UI_REMAINING_TIME", SampleTexts.Time(0, 9, 8));
        patrol.ReceiveButton.Interactable = false;
    }

    public static void Fill(PatrolRewardModule round)
    {
        round.Way = 0.62f;
        round.PatrolTimeText.Text = L10nManager.Localize("UI_PATROL_TIME_FORMAT", SampleTexts.Time(0, 14, 52));
        round.GaugeUnitText1.Text = SampleTexts.Time(0, 12, 0);
        round.GaugeUnitText2.Text = SampleTexts.Time(0, 24, 0);
        round.RewardViews.Show(
            new("icon/crystal", 4, 500), new("icon/food", 2, 1), new("icon/dust", 7, 5), new("icon/coin", 5, 20), new("icon/paw", 3, 4),
            new("icon/paw", 4, 4));
        round.RewardViews.Take(6, PatrolRewardModule.RewardRoom);
    }

    private static void Back(PatrolRewardPopup patrol)
    {
        patrol.PatrolRewardModule.Way = 1;
        patrol.PatrolRewardModule.PatrolTimeText.Text = L10nManager.Localize("UI_PATROL_BACK");
        patrol.ReceiveButton.Text = "Take";
        patrol.ReceiveButton.Interactable = true;
    }
}
