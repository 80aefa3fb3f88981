namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State.Subjects;

/// <summary>The fork between the companions and the page outside the game.</summary>
public sealed partial class QelMain : Widget
{
    public required Button qelConnectButton { get; init; }

    public required Button collectionButton { get; init; }

    public required Button backButton { get; init; }

    /// <summary>Shown while a companion can be called or raised.</summary>
    public required SceneObject notification { get; init; }

    public required SceneObject connectedObject { get; init; }

    /// <summary>Opens the collection of companions at once.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        AudioController.instance.PlayMusic(MusicCode.Qel);
        Find<QelCollection>().Show(ignoreShowAnimation: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        backButton.SetAction(GoBack);
        qelConnectButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        collectionButton.SetAction(() =>
        {
            Find<QelCollection>().Show(ignoreShowAnimation: true);
            Close(ignoreCloseAnimation: true);
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Call();
        OwnWhileActive(AgentStateSubject.Gold.Subscribe(_ => Call()));
    }

    private void Call()
    {
        connectedObject.SetActive(StartUp.Qel.IsConnected);
        notification.SetActive(TableSheets.Instance.PetSheet.Keys.Any(PetFrontHelper.HasNotification));
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
    }
}
