namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;

/// <summary>Who has won the raffle of a season, and how much.</summary>
public sealed partial class AdventureBossQmzRandomRewardPopup : PopupWidget
{
    public required Label ExploreWinnerName { get; init; }

    public required Label ExploreReward { get; init; }

    public required PushButton OKButton { get; init; }

    public void Show(ExploreBoard drawn)
    {
        ExploreWinnerName.Text = drawn.RaffleWinnerName;
        ExploreReward.Text = drawn.RaffleReward?.ToAmount() ?? string.Empty;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OKButton.SetAction(() => Close());
        SubmitWidget = OKButton.Press;
    }
}
