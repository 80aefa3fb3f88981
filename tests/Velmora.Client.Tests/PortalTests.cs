/*
 * Checks which requests PortalConnect sends, with which tokens, and what the game makes of the
 * answers. The constructor puts the key store into a temporary folder and prepares a Google
 * account and a sign-in answer for Mine. A test then adds or replaces answers, runs the task on
 * the test host's clock and reads the recorded requests through Asked. A second PortalConnect
 * within a test stands for a later start, which has only what the first one kept. LinkLine, which
 * hands a link to a game already running, is tested here too.
 */
namespace Velmora.Client.Tests;

using System.Text;
using Libzarn.Crypto;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Multizarnary;
using Velmora.StartUp;
using Velmora.Tests;
using Velmora.UI;

/// <summary>What goes to the portal, and what each of its answers leads to.</summary>
public sealed class PortalTests : IDisposable
{
    private const string Portal = "http://portal", Access = "first-access", Refresh = "first-refresh";

    private static readonly Address Mine = new PrivateKey().Address, Other = new PrivateKey().Address;

    private readonly TemporaryFolder _folder = new();
    private readonly TestGame _game = new();
    private readonly PortalConnect _portal = new(Portal);

    public PortalTests()
    {
        // The field initializers run before this body, so the game already exists when the key
        // store is pointed at the folder.
        KeyManager.Instance.Initialize(_folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
        Host.Recorded.SocialSignIn.Accounts["Google"] = new("wren@example.org", "Wren");
        Answer("/api/auth/login/google", Tokens(Access, Refresh, Mine));
    }

    private TestHost Host => _game.Host;

    /// <summary>
    /// One line for each request so far: method, path without the portal, authorization and body. A
    /// missing header or body leaves its place blank, hence the two spaces before a form sent
    /// without a token. The list is built anew at each reading.
    /// </summary>
    private IEnumerable<string> Asked => Host.Recorded.Web.Requests.Select(request =>
        $"{request.Method} {request.Url[Portal.Length..]} {request.Headers.GetValueOrDefault("authorization")} {Encoding.UTF8.GetString(request.Body ?? [])}");

    public void Dispose()
    {
        // The game goes first, while the folder with its keys still exists.
        _game.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Requests_are_what_the_portal_expects()
    {
        Answer("/api/account/mobile/contract", """{"txId":"7"}""");
        Answer("/api/invitations/mobile/referral", """{"referralCode":"FOX","inviterReward":1.5}""");
        // Without a token the pledge goes to the path by address. The same call after the sign-in
        // takes the shorter path and carries the token.
        Run(_portal.RequestPledge(ZarnId.Tolmar, Mine));
        Assert.Equal(Mine, Run(_portal.SendGoogleIdTokenAsync("Wren")));
        Run(_portal.RequestPledge(ZarnId.Tolmar, Mine));
        Assert.Equal(
            ("FOX", 1.5f), Run(_portal.GetReferralInformation()) is { } known ? (known.referralCode, known.inviterReward) : default);
        // Null means that there was no complaint. The ampersand must be escaped in the form, or
        // the code would end after the a.
        Assert.Null(Run(_portal.EnterReferralCode("a&b")));
        var form = $"address={Mine.ToHex()}&os=android&zarnId=0x000000000001";
        Assert.Equal(
        [
            $"POST /api/account/mobile/contract/address  {form}",
            "POST /api/auth/login/google  {\n  \"idToken\": \"Wren\"\n}",
            $"POST /api/account/mobile/contract Bearer {Access} {form}",
            $"GET /api/invitations/mobile/referral Bearer {Access} ",
            $"POST /api/invitations/mobile/referral Bearer {Access} referralCode=a%26b",
        ],
        Asked);
    }

    [Fact]
    public void A_token_that_has_ended_is_renewed_once()
    {
        Run(_portal.SendGoogleIdTokenAsync("Wren"));
        // The answer stays 3001 even for the new token, so the repeated question fails too. That
        // it is the last request shows that no second renewal follows.
        Answer("/api/invitations/mobile/referral", 3001);
        Answer("/api/auth/mobile/refresh", Tokens("second", "later", null));
        Assert.Null(Run(_portal.GetReferralInformation()));
        Assert.Equal(
            [$"POST /api/auth/mobile/refresh  refreshToken={Refresh}", "GET /api/invitations/mobile/referral Bearer second "],
            Asked.TakeLast(2));
    }

    /// <summary>The machine was closed between the sign-in and the question for a patron.</summary>
    [Fact]
    public void A_newcomer_gets_his_patron_after_a_long_sleep()
    {
        Answer("/api/auth/login/google", Tokens(Access, Refresh, null));
        Answer("/api/auth/mobile/refresh", Tokens("second", "later", null));
        // Accepts only the renewed token, so the pledge must renew the first one before it
        // succeeds. Nothing is asserted afterwards: Run throws if the task fails.
        Host.Recorded.Web.Answer($"{Portal}/api/account/mobile/contract", request => request.Headers["authorization"] == "Bearer second"
            ? WebAnswer.Success("""{"txId":"7"}""")
            : new(WebResult.StatusError, 401, "401", Encoding.UTF8.GetBytes("""{"resultCode":3001}""")));
        Run(_portal.SendGoogleIdTokenAsync("Wren"));
        Run(_portal.RequestPledge(ZarnId.Tolmar, Mine));
    }

    [Fact]
    public void Nobody_keeps_the_tokens_of_another()
    {
        // The sign-in answers with Mine, so the question for Other gives false and leaves no token
        // behind.
        Assert.False(Run(_portal.CheckTokensAsync(Other)));
        Assert.False(_portal.HasAccessToken);
        Assert.True(Run(_portal.CheckTokensAsync(Mine)));

        // The next day the kept token is too old, and somebody else is signed in.
        Answer("/api/auth/mobile/refresh", 3003);
        Answer("/api/auth/login/google", Tokens("stranger", "stranger", Other));
        PortalConnect later = new(Portal);
        // True although no token is held, since the renewal is refused and the new sign-in belongs
        // to Other. The result does not tell whether there are tokens; HasAccessToken does.
        Assert.True(Run(later.CheckTokensAsync(Mine)));
        Assert.False(later.HasAccessToken);
        foreach (var secret in new[] { Access, Refresh, "stranger" })
        {
            // No token may turn up in the notes, and the kept one must not be stored as plain
            // text.
            Assert.DoesNotContain(Host.Notes, note => note.Contains(secret, StringComparison.Ordinal));
            Assert.NotEqual(secret, EngineHost.Current.Services.Preferences.GetText($"LOCAL_REFRESH_TOKEN_{Mine}"));
        }
    }

    /// <summary>The page comes back without a code: the game asks for one, and takes the tokens for it.</summary>
    [Fact]
    public void The_browser_leads_back_into_the_game()
    {
        var isBack = false;
        Answer("/api/auth/code", """{"code":"C7"}""");
        Answer("/api/auth/token", Tokens(Access, Refresh, null));

        // Nobody else's link leads anywhere.
        _portal.OnDeepLinkActivated("velmora://signin?clientSecret=other&code=theirs");
        _portal.OnDeepLinkActivated("velmora://signin?code=theirs");
        Host.Settle();
        Assert.Empty(Host.Recorded.Web.Requests);

        _portal.OpenPortal(() => isBack = true);
        // Asked for after OpenPortal, the secret is still the one that went into the page's
        // address.
        var secret = PortalConnect.GetClientSecret();
        Assert.Equal([$"{Portal}/mobile-signin?clientSecret={secret}"], Host.Recorded.System.Opened);
        Assert.Equal(16, secret.Length);

        _portal.OnDeepLinkActivated($"velmora://signin?clientSecret={secret}&code=");

        Host.Until(() => _portal.HasAccessToken, realTime: true);
        Assert.True(isBack);
        // Just two requests, in this order: the secret goes in the query to get the code, then in
        // the form with C7 to get the tokens.
        Assert.Equal(
            [$"POST /api/auth/code?clientSecret={secret}  ", $"POST /api/auth/token  clientSecret={secret}&code=C7"],
            Asked.Where(request => request.Contains("/api/auth/", StringComparison.Ordinal)));
        Assert.DoesNotContain(Host.Notes, note => note.Contains(secret, StringComparison.Ordinal));

        // Whoever has a key by now is not signed in again.
        _portal.OnDeepLinkActivated($"velmora://signin?clientSecret={secret}&code=C8");
        Host.Settle();
        // Still the two from before, so C8 was not exchanged.
        Assert.Equal(2, Host.Recorded.Web.Requests.Count);
    }

    /// <summary>The browser starts the game with the link; the game that is open takes it.</summary>
    [Fact]
    public void A_second_start_hands_its_link_to_the_running_game()
    {
        DataFolder player = new(_folder["player"]);
        // With nobody listening Hand returns false, so the caller knows that the link was not
        // taken.
        Assert.False(LinkLine.Hand(player, "velmora://nobody-listens"));
        List<string> links = [];
        using LinkLine line = new(player);
        // Listens in the background while the test goes on. The second link shows that it keeps
        // listening after the first, and the wait is there because a link may reach the list only
        // after Hand has returned.
        line.ListenAsync(links.Add).Forget("Links");
        foreach (var link in (string[])["velmora://signin?code=A", "velmora://signin?code=B"])
        {
            Assert.True(LinkLine.Hand(player, link));
            Host.Until(() => links.Contains(link), realTime: true);
        }
    }

    [Fact]
    public void A_link_signs_nobody_in_over_a_guest()
    {
        // The link carries the right secret, so it is the key already signed in that keeps it from
        // doing anything.
        KeyManager.Instance.SignIn(new PrivateKey());
        _portal.OnDeepLinkActivated($"velmora://signin?clientSecret={PortalConnect.GetClientSecret()}&code=C8");
        Assert.Empty(Host.Recorded.Web.Requests);
        Assert.False(Widget.Find<LoginSystem>().IsActive());
    }

    /// <summary>The sign-in of this device began another account than the one whose key was brought here.</summary>
    [Fact]
    public void Whoever_comes_with_another_key_finds_his_patron_by_his_address()
    {
        Answer("/api/account/mobile/contract", """{"txId":"7"}""");
        Answer("/api/invitations/mobile/referral", 3001);
        Answer("/api/auth/mobile/refresh", 3003);
        // These tokens belong to Mine, so the pledge for Other must leave them aside and take the
        // path by address.
        Run(_portal.GetTokensSilentlyAsync());
        Run(_portal.RequestPledge(ZarnId.Tolmar, Other));
        Assert.Equal(
            $"POST /api/account/mobile/contract/address  address={Other.ToHex()}&os=android&zarnId=0x000000000001", Asked.Last());

        _game.Game.PortalConnect = _portal;
        var friends = Widget.Find<InviteFriendsPopup>();
        friends.Show();
        Host.Settle();
        // The referral answers 3001 and the renewal 3003, so no token is left and the window shows
        // a text in place of the reward.
        Assert.Equal((L10nManager.Localize("UI_FRIENDS_BY_KEY"), false), (friends.ReferralRewardText.Text, _portal.HasAccessToken));
    }

    /// <summary>The sign-in of this device is new. That of a guest stays free for the account that the player may begin later.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_comes_back_with_his_key_brings_friends_again(bool isGuest)
    {
        _game.Game.IsGuestLogin = isGuest;
        // The pledge names this chain in its form, and PlayAs is given only the address.
        _game.Game.CurrentZarnId = ZarnId.Tolmar;
        Answer("/api/auth/login/google", Tokens(Access, Refresh, null));
        Answer("/api/auth/mobile/refresh", 3003);
        Answer("/api/account/mobile/contract", """{"txId":"7"}""");
        Host.Recorded.Web.Answer($"{Portal}/api/invitations/mobile/referral", request => request.Headers.ContainsKey("authorization")
            ? WebAnswer.Success("""{"referralCode":"FOX"}""")
            : new(WebResult.StatusError, 401, "401", Encoding.UTF8.GetBytes("""{"resultCode":3001}""")));
        _portal.PlayAs(Mine);
        // The referral is answered only when a token comes with the request. A guest's sign-in is
        // not used for Mine, so he gets null.
        Assert.Equal(isGuest ? null : "FOX", Run(_portal.GetReferralInformation())?.referralCode);
        // Asking again must not pledge again: the list below holds one pledge for the player with
        // a key and none for the guest.
        Run(_portal.GetReferralInformation());
        Assert.Equal(
            isGuest ? [] : [$"POST /api/account/mobile/contract Bearer {Access} address={Mine.ToHex()}&os=android&zarnId=0x000000000001"],
            Asked.Where(request => request.Contains("contract", StringComparison.Ordinal)));
        Assert.Equal(isGuest, _portal.IsStranger);
    }

    [Fact]
    public void Nobody_brings_himself()
    {
        Answer("/api/invitations/mobile/referral", """{"referralCode":"FOX"}""");
        Run(_portal.SendGoogleIdTokenAsync("Wren"));
        _game.Game.PortalConnect = _portal;
        var friends = Widget.Find<InviteFriendsPopup>();
        friends.Show();
        Host.Settle();
        Host.Advance(1);
        friends.EnterReferralCodeButton.Press();
        // A blank in front and small letters do not hide that this is his own code.
        friends.CodePopup.InputField.Text = " fox";
        Host.Key(Key.Return);
        Host.Settle();
        Assert.Equal(L10nManager.Localize("UI_FRIENDS_OWN_CODE"), friends.ErrorMessage.Text.Text);
        Host.Key(Key.Escape);
        // Escape takes away only the message, and the window for friends stays open.
        Assert.Equal((false, true), (friends.ErrorMessage.Root.ActiveSelf, friends.IsActive()));
    }

    /// <summary>An older client had kept the tokens of one account for another.</summary>
    [Fact]
    public void Kept_tokens_of_another_account_are_dropped()
    {
        Run(_portal.CheckTokensAsync(Mine));
        // The renewal tells whose tokens were kept. It names Other, so they are dropped although
        // they were stored for Mine.
        Answer("/api/auth/mobile/refresh", Tokens("second", "later", Other));
        PortalConnect later = new(Portal);
        Run(later.CheckTokensAsync(Mine));
        Assert.False(later.HasAccessToken);
    }

    [Theory]
    [InlineData(false, "No connection")]
    [InlineData(true, "Closed for today\n(9)")]
    public void Without_an_answer_nobody_is_taken_for_a_newcomer(bool answers, string words)
    {
        // Given for the bare portal address, this covers all paths, also the sign-in prepared in
        // the constructor.
        Host.Recorded.Web.Answer(Portal, _ => answers
            ? new(WebResult.StatusError, 503, "503", Encoding.UTF8.GetBytes("""{"message":"Closed for today","resultCode":9}"""))
            : new(WebResult.ConnectionError, 0, words, []));
        var failure = Assert.Throws<PortalException>(() => Run(_portal.SendGoogleIdTokenAsync("Wren")));
        // With an answer, the message is the portal's own text, a line break and the code in
        // brackets. Without one, the bare words of the connection must not be the message.
        Assert.Equal(answers, failure.Message == words);
        // Even with no account on the device the silent way must throw, and not end quietly as it
        // might for somebody new.
        Host.Recorded.SocialSignIn.Accounts.Clear();
        Assert.Throws<PortalException>(() => Run(_portal.GetTokensSilentlyAsync()));
    }

    [Fact]
    public void A_connection_that_is_away_for_a_moment_ends_no_sign_in()
    {
        // The counter is 2, then 1, then 0 at the first three requests, so two fail and the third
        // succeeds, as do all after it.
        var missing = 2;
        Host.Recorded.Web.Answer(Portal, _ => missing-- > 0
            ? new(WebResult.ConnectionError, 0, "No connection", [])
            : WebAnswer.Success(Tokens(Access, Refresh, Mine)));
        Assert.Equal(Mine, Run(_portal.SendGoogleIdTokenAsync("Wren")));
    }

    /// <summary>
    /// With two dollar signs only double braces are filled in, so the single ones stay part of the
    /// JSON. A null account leaves nothing between the quotes of the address.
    /// </summary>
    private static string Tokens(string access, string refresh, Address? account) =>
        $$"""{"accessToken":"{{access}}","refreshToken":"{{refresh}}","address":"{{account}}"}""";

    /// <summary>
    /// A text is answered as a success with that body. The overload with a number answers status
    /// 401 and puts the number into resultCode, as 3001 or 3003.
    /// </summary>
    private void Answer(string path, string text) => Host.Recorded.Web.Answer(Portal + path, text);

    private void Answer(string path, int resultCode) => Host.Recorded.Web.Answer(
        Portal + path, _ => new(WebResult.StatusError, 401, "401", Encoding.UTF8.GetBytes($$"""{"resultCode":{{resultCode}}}""")));

    private void Run(Task task)
    {
        Host.Until(() => task.IsCompleted, limit: 60); // a sign-in waits half a minute for a connection
        // Throws the task's own exception and not an AggregateException, on which the checks for
        // PortalException depend.
        task.GetAwaiter().GetResult();
    }

    private T Run<T>(Task<T> task)
    {
        // Without the cast the call would choose this generic overload again and never end. Result
        // is read only after a failure would have been thrown.
        Run((Task)task);
        return task.Result;
    }
}
