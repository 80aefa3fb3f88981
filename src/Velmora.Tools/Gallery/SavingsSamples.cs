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
        Drawn.Of<PatrolRewardPopup>("town-patrol", behind: Lobby), Drawn.Of<PatrolRewardPopup>("town-patrol-back", Back, Lobby),
    ];

    /// <summary>Half of the levels are reached.</summary>
    internal static void Save()
    {
        var tables = SampleTables.All;
        StakeState stake = new(new Contract(tables.Get<StakePolicySheet>()), startedBlockIndex: 0);
        States.Instance.SetStakeState(
            stake, Currency.Legacy("QMZ", 2, null) * 50_000, 4, tables.Get<StakeRegularFixedRewardSheet>(),
            tables.Get<StakeRegularRewardSheet>());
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
