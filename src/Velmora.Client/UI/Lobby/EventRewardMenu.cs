namespace Velmora.UI;

using R3;
using Velmora.LiveAssets;
using Velmora.State;

/// <summary>
/// The sign that leads to the running events. Its badge shows until a new one was looked at, and when there is something to take.
/// </summary>
public sealed class EventRewardMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes =>
    [
        PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable(), LoadingHelper.ClaimGifts.AsUnitObservable(),
        States.Instance.ClaimedGiftIds.CountChanged.AsUnitObservable(),
        LiveAssetManager.Instance.OnChangedEventRewardPopupData.AsUnitObservable(), ReadingDay.Changed,
    ];

    protected override void ShowState() =>
        Notification.Show(IsUnlocked && (EventRewardPopup.HasNew || EventRewardPopup.HasPrize));
}
