namespace Velmora.UI;

using R3;
using Velmora.LiveAssets;

/// <summary>The sign that leads to the partners' games. Its badge shows when there is something new.</summary>
public sealed class QmkMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [LiveAssetManager.Instance.ObservableHasUnreadQmk.AsUnitObservable()];

    protected override void ShowState() => Notification.Show(IsUnlocked && LiveAssetManager.Instance.ObservableHasUnreadQmk.Value);
}
