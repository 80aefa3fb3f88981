namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>Asks before a page outside the game opens.</summary>
public sealed partial class ConfirmConnectPopup : PopupWidget
{
    private const string Prefix = "QEL CONNECT";

    private bool _isMileageShop;

    public required ConnectData qelHomepage { get; init; }

    public required ConnectData openSea { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>One of the two pages: what is seen of it, and the way there.</summary>
    public readonly record struct ConnectData(SceneObject root, PushButton connectButton);

    public void ShowConnectQel(bool isMileageShop)
    {
        _isMileageShop = isMileageShop;
        Show(qelHomepage);
    }

    public void ShowConnectOpenSea() => Show(openSea);

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        qelHomepage.connectButton.SetAction(ConnectQel);
        openSea.connectButton.SetAction(() => Open(ApiClients.Instance.QelURL.QelCollection));
    }

    /// <summary>Opens the page, or says that the network has none.</summary>
    private static void Open(string? page, string link = "")
    {
        if (string.IsNullOrEmpty(page))
        {
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("UI_ALERT_NOT_IMPLEMENTED_CONTENT"), NotificationCell.NotificationType.Information);
        }
        else
        {
            EngineHost.Current.Services.System.OpenUrl(page + link);
        }
    }

    private void Show(ConnectData page)
    {
        qelHomepage.root.SetActive(page == qelHomepage);
        openSea.root.SetActive(page == openSea);
        Show();
    }

    /// <summary>Opens the page with a proof of the player's account in its link.</summary>
    private void ConnectQel()
    {
        var urls = ApiClients.Instance.QelURL;
        if (_isMileageShop)
        {
            Open(urls.QelMileageShop);
            return;
        }

        var proof = AccountProof.Of(Game.instance.Agent.PrivateKey, Prefix);
        Open(
            urls.QelConnect,
            $"?agentAddress={proof.Address}&agentSignTimestamp={proof.Timestamp}&agentSignature={proof.Signature}&agentPub={proof.PublicKey}");
    }
}
