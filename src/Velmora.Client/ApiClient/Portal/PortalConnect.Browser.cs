namespace Velmora.ApiClient.Portal;

using System.Security.Cryptography;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

/// <summary>
/// The way through the browser: the portal's page signs the player in and comes back with a link. A secret that only this device knows
/// ties the two together.
/// </summary>
public sealed partial class PortalConnect
{
    private const string CachedClientSecret = "Cached_ClientSecret";
    private const string SecretLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    private string _clientSecret = string.Empty;
    private string _code = string.Empty;
    private System.Action? _onPortalEnd;

    /// <summary>The secret of this device, the same one until a patron has been asked for.</summary>
    public static string GetClientSecret()
    {
        if (Read(CachedClientSecret) is not { } secret)
        {
            Keep(CachedClientSecret, secret = RandomNumberGenerator.GetString(SecretLetters, 16));
        }

        return secret;
    }

    /// <param name="onPortalEnd">Called once, when the page comes back.</param>
    public void OpenPortal(System.Action? onPortalEnd)
    {
        _clientSecret = GetClientSecret();
        _onPortalEnd = onPortalEnd;
        EngineHost.Current.Services.System.OpenUrl($"{PortalUrl}/mobile-signin?clientSecret={_clientSecret}");
        Analyzer.Track("Vantor/Portal/1");
    }

    /// <summary>Goes on where the page of the portal ended. Whoever has a key already, or plays as a guest, needs no sign-in.</summary>
    public void OnDeepLinkActivated(string url)
    {
        var onPortalEnd = _onPortalEnd;
        _onPortalEnd = null;
        onPortalEnd?.Invoke();
        if (KeyManager.Instance.IsSignedIn || KeyManager.Instance.GetListIds()?.Any() == true)
        {
            return;
        }

        Analyzer.Track("Vantor/Portal/2");
        var query = url.Split('?') is [_, var text, ..] ? text : string.Empty;
        var values = query.Split('&').Select(piece => piece.Split('=')).Where(piece => piece.Length > 1)
            .ToLookup(piece => piece[0], piece => piece[1]);
        _clientSecret = GetClientSecret();
        if (!values["clientSecret"].Any() || values["clientSecret"].Any(secret => secret != _clientSecret))
        {
            QmDebug.LogWarning("[PortalConnect] A link that this device has not asked for was refused.");
            return;
        }

        _code = values["code"].FirstOrDefault(_code);
        if (Parse(values["qmAddress"].FirstOrDefault()) is { } account)
        {
            Widget.Find<LoginSystem>().Show(account);
        }
        else if (values["code"].FirstOrDefault() is "")
        {
            RequestCode(EnterNewcomer).Forget("The code of the portal");
        }
        else
        {
            EnterNewcomer();
        }
    }

    public async Task RequestCode(System.Action onSuccess)
    {
        Analyzer.Track("Vantor/Portal/3");
        try
        {
            var reply = await Post<RequestCodeResult>($"/api/auth/code?clientSecret={Uri.EscapeDataString(_clientSecret)}");
            ThrowUnless(!string.IsNullOrEmpty(reply.Value!.code), reply, nameof(RequestCode));
            _code = reply.Value.code!;
            onSuccess();
        }
        catch (PortalException e)
        {
            ShowRequestError(e);
        }
    }

    public async Task GetAccessToken()
    {
        try
        {
            var reply = await Post<AccessTokenResult>("/api/auth/token", ("clientSecret", _clientSecret), ("code", _code));
            Take(reply, nameof(GetAccessToken));
        }
        catch (PortalException e)
        {
            ShowRequestError(e);
        }
    }

    private static void ShowRequestError(PortalException e) =>
        Widget.Find<OneButtonSystem>().Show(e.Message, L10nManager.Localize("UI_OK"), null);

    private void EnterNewcomer()
    {
        GetAccessToken().Forget("The tokens of the portal");
        Widget.Find<LoginSystem>().Show(connectedAddress: null);
    }
}
