namespace Velmora.UI;

using R3;
using Velmora.LiveAssets;

/// <summary>The sign that leads to the partners' games. Its badge shows when there is something new.</summary>
public sealed class QmkMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [LiveAssetManager.Instance.ObservableHasUnreadQmk.AsUnitObservable()];

    protected override void ShowState()
    {
        var isNew = LiveAssetManager.Instance.ObservableHasUnreadQmk.Value;
        QmDebug.LogFormat("[QmkMenu] SetNoti: {0}", isNew);
        Notification.Show(IsUnlocked && isNew);
    }
}
