namespace Velmora.UI;

using R3;
using Velmora.L10n;
using Velmora.State;

/// <summary>The window of the patrol: how far it has come, and the reward that waits at its end.</summary>
public sealed partial class PatrolRewardPopup : PopupWidget
{
    public required PatrolRewardModule PatrolRewardModule { get; init; }

    public required PushButton ReceiveButton { get; init; }

    /// <summary>Opens the window, unless a reward is being claimed.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        if (!PatrolReward.Claiming.Value)
        {
            Analyzer.Track("Vantor/PatrolReward/Show Popup", ("PatrolTime", PatrolReward.PatrolTime.Value));
            base.Show(ignoreShowAnimation);
        }
    }

    public void TutorialActionClickClaimPatrolRewardButton() => ReceiveButton.Press();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        Cross.SetAction(() => Close());
        SubmitWidget = ReceiveButton.Press;
        ReceiveButton.SetAction(ClaimReward);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Observable.Merge(
            PatrolReward.Policy.AsUnitObservable(), PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable())
            .Subscribe(_ => SetReceiveButton()));
    }

    private void SetReceiveButton()
    {
        if (PatrolReward.Policy.Value is { } policy)
        {
            var left = policy.Interval - PatrolReward.PatrolTime.Value;
            ReceiveButton.Interactable = PatrolReward.CanClaim;
            ReceiveButton.Text = left < 1
                ? L10nManager.Localize("UI_GET_REWARD")
                : L10nManager.Localize("UI_REMAINING_TIME", left.BlockRangeToCountdown());
        }
    }

    private void ClaimReward()
    {
        Analyzer.Track("Vantor/PatrolReward/Request Claim Reward");
        PatrolReward.ClaimReward(Find<LobbyMenu>().PatrolRewardMenu.ClaimRewardAnimation);
        Close();
    }
}
