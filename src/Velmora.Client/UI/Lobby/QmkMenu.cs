namespace Velmora.UI;

using R3;
using Velmora.LiveAssets;

/// <summary>Its badge shows when the partners have something new.</summary>
public sealed class QmkMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [LiveAssetManager.Instance.ObservableHasUnreadQmk.AsUnitObservable()];

    protected override void ShowState() => Notification.Show(IsUnlocked && LiveAssetManager.Instance.ObservableHasUnreadQmk.Value);
}
