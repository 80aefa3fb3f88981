namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Asks before a page outside the game opens.</summary>
public sealed partial class ConfirmConnectPopup : PopupWidget
{
    private const string Prefix = "QEL CONNECT";

    private bool _isMileageShop;

    public required ConnectData QelHomepage { get; init; }

    public required ConnectData OpenSea { get; init; }

    /// <summary>One of the two pages: what is seen of it, and the way there.</summary>
    public readonly record struct ConnectData(SceneObject Root, PushButton ConnectButton);

    public void ShowConnectQel(bool isMileageShop)
    {
        _isMileageShop = isMileageShop;
        Show(QelHomepage);
    }

    public void ShowConnectOpenSea() => Show(OpenSea);

    protected override void OnCreated()
    {
        base.OnCreated();
        QelHomepage.ConnectButton.SetAction(ConnectQel);
        OpenSea.ConnectButton.SetAction(() => Open(ApiClients.Instance.QelURL.QelCollection));
    }

    /// <summary>Opens the page, or says that the network has none.</summary>
    private static void Open(string? page, string link = "")
    {
        if (string.IsNullOrEmpty(page))
        {
            Tell("UI_ALERT_NOT_IMPLEMENTED_CONTENT");
        }
        else
        {
            EngineHost.Current.Services.System.OpenUrl(page + link);
        }
    }

    private void Show(ConnectData page)
    {
        QelHomepage.Root.SetActive(page == QelHomepage);
        OpenSea.Root.SetActive(page == OpenSea);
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

        var proof = AccountProof.Of(Game.Instance.Agent.PrivateKey, Prefix);
        Open(
            urls.QelConnect,
            $"?agentAddress={proof.Address}&agentSignTimestamp={proof.Timestamp}&agentSignature={proof.Signature}&agentPub={proof.PublicKey}");
    }
}
