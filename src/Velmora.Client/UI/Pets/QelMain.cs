namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State.Subjects;

/// <summary>The window that leads either to the companions or to the page outside the game.</summary>
public sealed partial class QelMain : Widget
{
    public required Button QelConnectButton { get; init; }

    public required Button CollectionButton { get; init; }

    public required Button BackButton { get; init; }

    /// <summary>Shown while a companion can be called or raised.</summary>
    public required SceneObject Notification { get; init; }

    public required SceneObject ConnectedObject { get; init; }

    /// <summary>Opens the collection of companions at once.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        AudioController.Instance.PlayMusic(MusicCode.Qel);
        Find<QelCollection>().Show(ignoreShowAnimation: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        BackButton.SetAction(GoBack);
        QelConnectButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        CollectionButton.SetAction(() =>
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
        ConnectedObject.SetActive(StartUp.Qel.IsConnected);
        Notification.SetActive(TableSheets.Instance.PetSheet.Keys.Any(PetFrontHelper.HasNotification));
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
    }
}
