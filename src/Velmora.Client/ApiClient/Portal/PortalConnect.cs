namespace Velmora.ApiClient.Portal;

using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Crypto;
using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Multizarnary;
using static Velmora.ApiClient.Portal.SigninContext;

/// <summary>What the portal knows of somebody who has signed in. A newcomer has no account yet.</summary>
public sealed record PortalAccount(Address? Address);

/// <summary>
/// The portal where players have their accounts: it knows which one belongs to a sign-in, finds a patron for a new one, and counts invited friends.
/// Its tokens live in memory. Only the one that renews the others is kept on this machine, for the account that it belongs to.
/// </summary>
public sealed class PortalConnect : IDisposable
{
    private const string CachedSecret = "Cached_ClientSecret", Referral = "/api/invitations/mobile/referral";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(180);
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private readonly Subject<RequestResult> _refused = new();
    private readonly Subject<Address?> _linkFollowed = new();
    private string _accessToken = string.Empty;
    private string _refreshToken = string.Empty;

    /// <summary>Whose tokens they are, once that is known.</summary>
    private Address? _owner;
    private System.Action? _onPortalEnd;

    public PortalConnect(string? url)
    {
        PortalUrl = string.IsNullOrEmpty(url) ? ServiceRoutes.Portal : url;
        QmDebug.Log($"[PortalConnect] constructed: PortalUrl({PortalUrl})");
    }

    public string PortalUrl { get; }

    public bool HasAccessToken => _accessToken.Length > 0;

    /// <summary>Something failed without which nobody can play on.</summary>
    public Observable<RequestResult> Refused => _refused;

    /// <summary>The player comes back from the portal's pages, with the account that he has there or without one.</summary>
    public Observable<Address?> LinkFollowed => _linkFollowed;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    /// <summary>Stays the same until a patron was asked for.</summary>
    public static string GetClientSecret()
    {
        if (Read(CachedSecret) is { } known)
        {
            return known;
        }

        var made = RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", 16);
        Keep(CachedSecret, made);
        return made;
    }

    public void OpenPortalRewardUrl() => EngineHost.Current.Services.System.OpenUrl(PortalUrl + "/earn#Play");

    public void OpenPortal(System.Action onPortalEnd)
    {
        _onPortalEnd = onPortalEnd;
        EngineHost.Current.Services.System.OpenUrl($"{PortalUrl}/mobile-signin?clientSecret={GetClientSecret()}");
        Analyzer.Track("Vantor/Portal/1");
    }

    /// <summary>Anybody can make a link. It counts only for somebody who has no key and is not signed in.</summary>
    public async Task OnDeepLinkActivated(string url)
    {
        Interlocked.Exchange(ref _onPortalEnd, null)?.Invoke();
        if (KeyManager.Instance.IsSignedIn || KeyManager.Instance.GetListIds()?.Any() != false)
        {
            return;
        }

        Analyzer.Track("Vantor/Portal/2");
        var values = url.Split('?').Skip(1).Take(1).SelectMany(query => query.Split('&')).Select(pair => pair.Split('='))
            .Where(pair => pair.Length > 1).DistinctBy(pair => pair[0]).ToDictionary(pair => pair[0], pair => pair[1]);
        if (values.TryGetValue("qmAddress", out var text))
        {
            if (Parse(text) is { } account)
            {
                _linkFollowed.OnNext(account);
            }

            return;
        }

        var (secret, code) = (values.GetValueOrDefault("clientSecret", string.Empty), values.GetValueOrDefault("code"));
        if (code is "")
        {
            code = await RequestCode(secret);
        }

        if (!string.IsNullOrEmpty(code) && await GetAccessToken(secret, code))
        {
            _linkFollowed.OnNext(null);
        }
    }

    /// <summary>Nothing when the portal gave no answer that can be used; the player has heard of it then.</summary>
    public Task<PortalAccount?> SendGoogleIdTokenAsync(string idToken) => SendIdTokenAsync(SocialType.Google, idToken, null);

    public Task<PortalAccount?> SendAppleIdTokenAsync(string idToken) => SendIdTokenAsync(SocialType.Apple, idToken, null);

    /// <summary>Signs in the way that the player took last. Nothing when he is not signed in there any more.</summary>
    public Task<PortalAccount?> GetTokensSilentlyAsync() => GetTokensSilentlyAsync(null);

    /// <summary>Whether the player is the owner of the account for the portal, too.</summary>
    public async Task<bool> CheckTokensAsync(Address address)
    {
        _owner = address;
        if (!HasAccessToken || _refreshToken.Length == 0)
        {
            if (Read(PreferenceOf(address)) is { } kept)
            {
                _refreshToken = kept;
                await UpdateTokens(); // without new ones the player goes on, and asks for his patron as a stranger would
            }
            else if (await GetTokensSilentlyAsync(address) is not { Address: { } known } || known != address)
            {
                QmDebug.LogError("[PortalConnect] CheckTokensAsync... the portal knows the player by another account.");
                return false;
            }
        }

        Keep(PreferenceOf(address), _refreshToken);
        return true;
    }

    /// <summary>Asks for a patron, who comes over the chain.</summary>
    public async Task<bool> RequestPledge(ZarnId zarnId, Address address)
    {
        var reply = await Post<RequestPledgeResult>(
            "/api/account/mobile/contract" + (HasAccessToken ? string.Empty : "/address"), ("address", address.ToHex()), ("os", "android"), ("zarnId", $"{zarnId}"));
        if (!reply.IsSuccess || string.IsNullOrEmpty(reply.Value!.txId))
        {
            return Refuse(reply, nameof(RequestPledge));
        }

        QmDebug.Log($"[PortalConnect] RequestPledge Success: {reply.Value.txId}");
        Preferences.Delete(CachedSecret);
        return true;
    }

    public async Task<ReferralResult?> GetReferralInformation()
    {
        var reply = await AskAgain(() => Ask<ReferralResult>(new(PortalUrl + Referral)));
        if (reply.IsSuccess && !string.IsNullOrEmpty(reply.Value!.referralCode))
        {
            return reply.Value;
        }

        if (!IsExpired(reply))
        {
            Refuse(reply, nameof(GetReferralInformation));
        }

        return null;
    }

    /// <summary>Nothing when the code was taken, else why not.</summary>
    public async Task<RequestResult?> EnterReferralCode(string referralCode)
    {
        var reply = await AskAgain(() => Post<RequestResult>(Referral, ("referralCode", referralCode)));
        if (reply.Status == 200)
        {
            return null;
        }

        QmDebug.LogError($"[PortalConnect] EnterReferralCode Error: {reply.Error}");
        return reply.Value;
    }

    public void Dispose()
    {
        _refused.Dispose();
        _linkFollowed.Dispose();
    }

    private static string PreferenceOf(Address address) => $"LOCAL_REFRESH_TOKEN_{address}";

    private static void Keep(string key, string secret)
    {
        Preferences.Set(key, DeviceCipher.AesEncrypt(secret));
        Preferences.Save();
    }

    /// <summary>What was written on another device counts as nothing.</summary>
    private static string? Read(string key)
    {
        try
        {
            return Preferences.GetText(key) is { Length: > 0 } kept && DeviceCipher.AesDecrypt(kept).Trim() is { Length: > 0 } secret ? secret : null;
        }
        catch (Exception e) when (e is CryptographicException or FormatException)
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

    private static bool IsExpired<T>(Reply<T> reply)
        where T : RequestResult => reply.Value!.resultCode is 3001 or 3002;

    private static bool IsSignInOver(Reply<AccessTokenResult> reply) => reply.Value!.resultCode is 3003 or 3004;

    /// <param name="owner">Whose tokens they must be; those of another account are not taken.</param>
    private async Task<PortalAccount?> SendIdTokenAsync(SocialType type, string idToken, Address? owner)
    {
        Analyzer.Track($"Vantor/Intro/{type}SignIn/ConnectToPortal");
        var headers = new Dictionary<string, string> { ["accept"] = "application/json", ["Content-Type"] = "application/json" };
        var reply = await Ask<AccessTokenResult>(new($"{PortalUrl}/api/auth/login/{(type == SocialType.Apple ? "apple" : "google")}")
        {
            Method = "POST", Headers = headers, Body = JsonSerializer.SerializeToUtf8Bytes(new { idToken }, Indented),
        });
        PortalAccount account = new(Parse(reply.Value!.address));
        if (owner is not null && reply.IsSuccess && account.Address != owner)
        {
            return account;
        }

        if (!Take(reply, $"Send{type}IdToken"))
        {
            return null;
        }

        Analyzer.Track($"Vantor/Intro/{type}SignIn/ConnectedToPortal");
        return account;
    }

    private async Task<PortalAccount?> GetTokensSilentlyAsync(Address? owner)
    {
        var type = LatestSignedInSocialType == SocialType.Apple ? SocialType.Apple : SocialType.Google;
        if (await EngineHost.Current.Services.SocialSignIn.SignIn($"{type}") is not { } idToken)
        {
            return null;
        }

        SetLatestSignedInSocialType(type);
        return await SendIdTokenAsync(type, idToken, owner);
    }

    private async Task<string?> RequestCode(string secret)
    {
        Analyzer.Track("Vantor/Portal/3");
        var reply = await Post<RequestCodeResult>("/api/auth/code?clientSecret=" + Uri.EscapeDataString(secret));
        if (reply.IsSuccess && !string.IsNullOrEmpty(reply.Value!.code))
        {
            return reply.Value.code;
        }

        Refuse(reply, nameof(RequestCode));
        return null;
    }

    private async Task<bool> GetAccessToken(string secret, string code) =>
        Take(await Post<AccessTokenResult>("/api/auth/token", ("clientSecret", secret), ("code", code)), nameof(GetAccessToken));

    private async Task<bool> UpdateTokens()
    {
        var reply = await Post<AccessTokenResult>("/api/auth/mobile/refresh", ("refreshToken", _refreshToken));
        return Take(reply, nameof(UpdateTokens))
            || (IsSignInOver(reply) && await GetTokensSilentlyAsync(_owner) is { Address: { } known } && (_owner is null || known == _owner));
    }

    private bool Take(Reply<AccessTokenResult> reply, string what)
    {
        if (reply is { IsSuccess: true, Value: { accessToken: { Length: > 0 } access, refreshToken: { Length: > 0 } refresh } })
        {
            (_accessToken, _refreshToken) = (access, refresh);
            return true;
        }

        if (IsSignInOver(reply))
        {
            QmDebug.Log($"[PortalConnect] {what} Refresh Token expired: {reply.Error}");
            return false;
        }

        return Refuse(reply, what);
    }

    /// <summary>Always no.</summary>
    private bool Refuse<T>(Reply<T> reply, string what)
        where T : RequestResult
    {
        QmDebug.LogError($"[PortalConnect] {what} {(reply.IsSuccess ? "Deserialize Error: the answer lacks what was asked for." : $"Error: {reply.Error}")}");
        Analyzer.Track("Vantor/Portal/0");
        _refused.OnNext(reply.Value!);
        return false;
    }

    /// <summary>Once more with new tokens, when the old ones have expired.</summary>
    private async Task<Reply<T>> AskAgain<T>(Func<Task<Reply<T>>> ask)
        where T : RequestResult
    {
        var reply = await ask();
        return IsExpired(reply) && await UpdateTokens() ? await ask() : reply;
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

    /// <summary>There is always a value; that of an answer without one is empty.</summary>
    private async Task<Reply<T>> Ask<T>(WebRequest request)
        where T : RequestResult, new()
    {
        var headers = new Dictionary<string, string>(request.Headers);
        if (HasAccessToken)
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
