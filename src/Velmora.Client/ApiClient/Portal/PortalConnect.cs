namespace Velmora.ApiClient.Portal;

using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Multizarnary;
using static Velmora.ApiClient.Portal.SigninContext;

/// <summary>The portal gave no answer that can be used. The message is for the player.</summary>
public sealed class PortalException(string message) : Exception(message);

/// <summary>
/// The portal where players have their accounts: it knows which one belongs to a sign-in, finds a patron for a new one, and counts invited
/// friends. Its tokens live in memory. Only the one that renews the others is kept on this machine, for the account that it belongs to.
/// </summary>
public sealed partial class PortalConnect
{
    private const string Referral = "/api/invitations/mobile/referral";

    /// <summary>Seconds before a request of the start is sent again that has found no connection.</summary>
    private const int Pause = 5;

    /// <summary>How long a request of the start tries to find a connection.</summary>
    private static readonly TimeSpan Absence = TimeSpan.FromSeconds(30);

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(180);
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private string _accessToken = string.Empty;
    private string _refreshToken = string.Empty;

    /// <summary>The account that the tokens belong to; null while the portal knows none.</summary>
    private Address? _owner;

    /// <summary>The account that is played, once it is known.</summary>
    private Address? _player;

    public PortalConnect(string? url)
    {
        PortalUrl = string.IsNullOrEmpty(url) ? ServiceRoutes.Portal : url;
        QmDebug.Log($"[PortalConnect] constructed: PortalUrl({PortalUrl})");
    }

    public string PortalUrl { get; }

    public bool HasAccessToken => _accessToken.Length > 0;

    /// <summary>Whether the sign-in of this device belongs to another account than the one that is played.</summary>
    public bool IsStranger { get; private set; }

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public void OpenPortalRewardUrl() => EngineHost.Current.Services.System.OpenUrl(PortalUrl + "/earn#Play");

    /// <summary>The account that belongs to the sign-in, or nothing for a newcomer.</summary>
    public Task<Address?> SendGoogleIdTokenAsync(string idToken) => SendIdTokenAsync(SocialType.Google, idToken);

    public Task<Address?> SendAppleIdTokenAsync(string idToken) => SendIdTokenAsync(SocialType.Apple, idToken);

    /// <summary>Signs in as the last time, without asking the player.</summary>
    public Task<(string? Email, string? IdToken, Address? Address)> GetTokensSilentlyAsync() => GetTokensSilentlyAsync(null);

    /// <summary>
    /// Tells which account is played. Tokens of another one are dropped: they would open nothing for this one. A guest gets none, or his
    /// sign-in would become that of all guests.
    /// </summary>
    public void PlayAs(Address address)
    {
        _player = address;
        if (_owner is { } owner ? owner != address : Game.Instance.IsGuestLogin)
        {
            Drop();
        }
    }

    /// <summary>Whether the player owns the account for the portal, too. Others ask for a patron by their address alone.</summary>
    public async Task<bool> CheckTokensAsync(Address address)
    {
        PlayAs(address);
        if (!HasAccessToken)
        {
            if (Read(PreferenceOf(address)) is { } kept)
            {
                _refreshToken = kept;
                await UpdateTokens(); // without new tokens the player goes on, and asks for his patron as a stranger would
            }
            else if ((await GetTokensSilentlyAsync(address)).Address != address)
            {
                QmDebug.LogWarning("[PortalConnect] CheckTokensAsync... the portal knows the player by another account.");
                return false;
            }
        }

        Keep(PreferenceOf(address), _refreshToken);
        return true;
    }

    /// <summary>Asks for a patron, who comes over the chain. A sign-in without an account gets this one.</summary>
    public async Task RequestPledge(ZarnId zarnId, Address address)
    {
        PlayAs(address);
        var reply = await AskAgain(() => AskPatiently(() => Post<RequestPledgeResult>(
            "/api/account/mobile/contract" + (HasAccessToken ? string.Empty : "/address"), ("address", address.ToHex()), ("os", "android"),
            ("zarnId", $"{zarnId}"))));
        ThrowUnless(!string.IsNullOrEmpty(reply.Value!.txId), reply, nameof(RequestPledge));
        QmDebug.Log($"[PortalConnect] RequestPledge Success: {reply.Value.txId}");
        _owner = HasAccessToken ? address : null;
        Preferences.Delete(CachedClientSecret);
    }

    /// <summary>The state of invitations; null when the portal does not answer.</summary>
    public async Task<ReferralResult?> GetReferralInformation()
    {
        var reply = await AskAgain(() => Ask<ReferralResult>(new(PortalUrl + Referral)));
        if (reply.IsSuccess && !string.IsNullOrEmpty(reply.Value!.referralCode))
        {
            return await HasAccount() ? reply.Value : null;
        }

        QmDebug.LogWarning($"[PortalConnect] GetReferralInformation Failed: {reply.Error}");
        return null;
    }

    /// <summary>Enters an invitation code; null when it was taken, else the reason why not.</summary>
    public async Task<RequestResult?> EnterReferralCode(string referralCode)
    {
        var reply = await AskAgain(() => Post<RequestResult>(Referral, ("referralCode", referralCode)));
        if (reply.Status == 200)
        {
            return null;
        }

        QmDebug.LogWarning($"[PortalConnect] EnterReferralCode Failed: {reply.Error}");
        return reply.Value;
    }

    /// <summary>Nobody comes back to this account without its key.</summary>
    internal static void Forget(Address address) => Preferences.Delete(PreferenceOf(address));

    private static string PreferenceOf(Address address) => $"LOCAL_REFRESH_TOKEN_{address}";

    private static void Keep(string key, string secret)
    {
        try
        {
            Preferences.Set(key, DeviceCipher.AesEncrypt(secret));
            Preferences.Save();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[PortalConnect] This device does not remember the sign-in: {e.Message}");
        }
    }

    /// <summary>The stored value; null when there is none, or when it was written on another device.</summary>
    private static string? Read(string key)
    {
        try
        {
            return Preferences.GetText(key) is { Length: > 0 } kept && DeviceCipher.AesDecrypt(kept).Trim() is { Length: > 0 } secret
                ? secret
                : null;
        }
        catch (Exception e) when (e is CryptographicException or FormatException or IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[PortalConnect] What was kept here cannot be read on this device ({e.GetType().Name}).");
            return null;
        }
    }

    private static Address? Parse(string? address)
    {
        if (string.IsNullOrEmpty(address))
        {
            return null;
        }

        try
        {
            return new Address(address);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            QmDebug.LogWarning("[PortalConnect] That is no address of an account.");
            return null;
        }
    }

    private static void ThrowUnless<T>(bool isWhole, Reply<T> reply, string what)
        where T : RequestResult
    {
        if (isWhole && reply.IsSuccess)
        {
            return;
        }

        QmDebug.LogWarning(
            $"[PortalConnect] {what} {(reply.IsSuccess ? "Deserialize Error: the answer lacks what was asked for." : $"Error: {reply.Error}")}");
        Analyzer.Track("Vantor/Portal/0");
        throw new PortalException(reply.Value!.Refusal is { Length: > 0 } refusal ? refusal : L10nManager.Localize("ERROR_NETWORK"));
    }

    private static async Task<Reply<T>> AskPatiently<T>(Func<Task<Reply<T>>> ask)
    {
        var end = Clock.Real + Absence;
        var reply = await ask();
        while (reply.Status == 0 && Clock.Real < end)
        {
            QmDebug.LogWarning($"[PortalConnect] The portal is asked again: {reply.Error}");
            await Frames.Delay(Pause);
            reply = await ask();
        }

        return reply;
    }

    private async Task<Address?> SendIdTokenAsync(SocialType type, string idToken, Address? owner = null)
    {
        Analyzer.Track($"Vantor/Intro/{type}SignIn/ConnectToPortal");
        var headers = new Dictionary<string, string> { ["accept"] = "application/json", ["Content-Type"] = "application/json" };
        WebRequest request = new($"{PortalUrl}/api/auth/login/{(type == SocialType.Apple ? "apple" : "google")}")
        {
            Method = "POST", Headers = headers, Body = JsonSerializer.SerializeToUtf8Bytes(new { idToken }, Indented),
        };
        var reply = await AskPatiently(() => Ask<AccessTokenResult>(request));
        var address = Parse(reply.Value!.address);
        IsStranger = owner is not null && owner != address && (address is not null || Game.Instance.IsGuestLogin);
        if (!IsStranger)
        {
            Take(reply, $"Send{type}IdToken");
            Analyzer.Track($"Vantor/Intro/{type}SignIn/ConnectedToPortal");
        }

        return address;
    }

    /// <param name="owner">Whose tokens they must be; those of another account are not taken.</param>
    private async Task<(string? Email, string? IdToken, Address? Address)> GetTokensSilentlyAsync(Address? owner)
    {
        var type = LatestSignedInSocialType == SocialType.Apple ? SocialType.Apple : SocialType.Google;
        var account = await type.SignIn(silently: true) ?? throw new PortalException(L10nManager.Localize("ERROR_NETWORK"));
        SetLatestSignedInSocialType(type);
        return (account.Email, account.IdToken, await SendIdTokenAsync(type, account.IdToken, owner));
    }

    /// <summary>When even the token that renews the others is too old, the player is signed in anew.</summary>
    private async Task<bool> UpdateTokens()
    {
        try
        {
            var reply = await Post<AccessTokenResult>("/api/auth/mobile/refresh", ("refreshToken", _refreshToken));
            if (reply.Value!.resultCode is 3003 or 3004)
            {
                await GetTokensSilentlyAsync(_player);
                return !IsStranger;
            }

            Take(reply, nameof(UpdateTokens));
            if (_player is { } player)
            {
                PlayAs(player);
            }

            return HasAccessToken;
        }
        catch (PortalException e)
        {
            QmDebug.LogWarning($"[PortalConnect] UpdateTokens Failed: {e.Message}");
            return false;
        }
    }

    /// <summary>
    /// Friends are counted for an account, and a player who has come back with his key may have a sign-in that belongs to none yet.
    /// </summary>
    private async Task<bool> HasAccount()
    {
        try
        {
            if (_owner is null && _player is { } player)
            {
                await RequestPledge(Game.Instance.CurrentZarnId!.Value, player);
            }

            return true;
        }
        catch (PortalException e)
        {
            QmDebug.LogWarning($"[PortalConnect] The sign-in got no account: {e.Message}");
            return false;
        }
    }

    private void Drop()
    {
        _accessToken = string.Empty;
        _refreshToken = string.Empty;
        _owner = null;
    }

    private void Take(Reply<AccessTokenResult> reply, string what)
    {
        var access = reply.Value!.accessToken;
        var refresh = reply.Value.refreshToken;
        ThrowUnless(!string.IsNullOrEmpty(access) && !string.IsNullOrEmpty(refresh), reply, what);
        _accessToken = access!;
        _refreshToken = refresh!;
        _owner = Parse(reply.Value.address);
    }

    /// <summary>Repeats a request with new tokens when the old ones have expired.</summary>
    private async Task<Reply<T>> AskAgain<T>(Func<Task<Reply<T>>> ask)
        where T : RequestResult
    {
        var reply = await ask();
        return reply.Value!.resultCode is 3001 or 3002 && await UpdateTokens() ? await ask() : reply;
    }

    private Task<Reply<T>> Post<T>(string path, params ReadOnlySpan<(string Name, string Value)> fields)
        where T : RequestResult, new()
    {
        List<string> form = [];
        foreach (var (name, value) in fields)
        {
            form.Add($"{name}={Uri.EscapeDataString(value)}");
        }

        return Ask<T>(WebRequest.Post(PortalUrl + path, string.Join('&', form), "application/x-www-form-urlencoded"));
    }

    /// <summary>Sends a request. An answer without a value gets an empty one, so the value is never null.</summary>
    private async Task<Reply<T>> Ask<T>(WebRequest request)
        where T : RequestResult, new()
    {
        var headers = new Dictionary<string, string>(request.Headers);
        if (HasAccessToken && !request.Url.StartsWith(PortalUrl + "/api/auth/", StringComparison.Ordinal))
        {
            headers["authorization"] = "Bearer " + _accessToken;
        }

        var answer = await EngineHost.Current.Services.Web.Send(request with { TimeOut = Patience, Headers = headers });
        var error = answer.IsSuccess ? null : answer.Error;
        try
        {
            return new(answer.Code, JsonSerializer.Deserialize<T>(answer.Body) ?? new(), string.Empty, error);
        }
        catch (JsonException)
        {
            return new(answer.Code, new(), string.Empty, error ?? "The answer cannot be read.");
        }
    }
}
