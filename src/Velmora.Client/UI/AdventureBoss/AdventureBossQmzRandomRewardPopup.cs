namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.AdventureBoss;

/// <summary>Who has won the raffle of a season, and how much.</summary>
public sealed partial class AdventureBossQmzRandomRewardPopup : PopupWidget
{
    public required Label exploreWinnerName { get; init; }

    public required Label exploreReward { get; init; }

    public required PushButton oKButton { get; init; }

    public void Show(ExploreBoard drawn)
    {
        (exploreWinnerName.Text, exploreReward.Text) = (drawn.RaffleWinnerName, drawn.RaffleReward?.Whole() ?? string.Empty);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        oKButton.SetAction(() => Close());
    }
}
