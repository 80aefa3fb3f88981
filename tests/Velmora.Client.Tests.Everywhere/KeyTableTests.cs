/*
 * Crosses each state of the key store with each button that touches keys and checks that one press
 * loses nothing. The test fills the store, lets Begin bring the sign-in up to the title, makes the
 * press through Press, and compares the store, the signed-in address and the shared pictures with
 * what was there before. Begin fakes the web answers and returns the unfinished start;
 * KeyRoadTests uses it as well. The key store has to be initialized before Begin, because the
 * sign-in reads it.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.StartUp;
using Velmora.Tests;
using Velmora.UI;

/// <summary>
/// Whatever lies in the key store, and whatever is pressed: the player's own key is there afterwards, nobody else
/// plays unasked, and something leads on.
/// </summary>
public sealed class KeyTableTests : IDisposable
{
    /// <summary>
    /// Written before the press and looked for after it under the same name, since a file that
    /// cannot be read does not show up among the keys.
    /// </summary>
    private const string Damaged = "UTC--2020-01-01T00-00-00Z--00000000-0000-0000-0000-000000000001";

    /// <summary>
    /// Functions instead of controls, because the table is static while each case has its own game
    /// and windows. The order counts too: Press takes what stands after "New hero" for a button of
    /// the settings, so a new button of the title belongs before that entry.
    /// </summary>
    private static readonly Dictionary<string, Func<Control>> Buttons = new()
    {
        ["Start"] = () => Title.StartButton,
        ["Save my key"] = () => Title.BackupButton.Button,
        ["Use my key"] = () => Title.KeyImportButton.Button,
        ["Bring it as a picture"] = () => Title.KeyImport.GalleryButton,
        ["Guest"] = () => Title.GuestButton,
        ["Network"] = () => Title.NetworkButton,
        ["An account's tree"] = () => Title.AccountInfoScroll.SceneObject.GetAllInChildren<ZarnAccountInfoCell>()[0].ImportKeyButton,
        ["Away from the accounts"] = () => Title.AccountCloseButton,
        ["New hero"] = () => Title.NewHeroButton,
        ["Copy my address"] = () => Settings.AddressCopyButton,
        ["Copy my key"] = () => Settings.PrivateKeyCopyButton,
        ["Save my key, in the settings"] = () => Settings.AddressShareButton,
        ["Forget all keys"] = () => Settings.ResetKeyStoreButton,
        ["Delete my account"] = () => Settings.DeleteAccountButton,
    };

    private readonly TemporaryFolder _folder = new();
    private readonly TestGame _game = new();
    private readonly PrivateKey _own = new(), _guest = new(), _other = new();

    /// <summary>
    /// Nine states and fourteen buttons make 126 cases.
    /// </summary>
    public static TheoryData<string, string> Table => new(
        from state in new[]
        {
            "none", "sound", "locked", "remembered", "damaged beside sound", "damaged", "guest", "another's", "forgotten",
        }
        from button in Buttons.Keys
        select (state, button));

    private static KeyManager Keys => KeyManager.Instance;

    private static IntroScreen Title => Widget.Find<IntroScreen>();

    private static SettingPopup Settings => Widget.Find<SettingPopup>();

    private TestHost Host => _game.Host;

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    [Theory]
    [MemberData(nameof(Table))]
    public void No_press_costs_a_key(string state, string button)
    {
        Keys.Initialize(_folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
        var password = state is "locked" or "remembered" ? "lantern" : string.Empty;
        // Also true for "guest" and "another's": the player's own key lies in the store there
        // while somebody else is signed in.
        var hasOwn = state is not ("none" or "damaged" or "forgotten");
        if (hasOwn)
        {
            Keys.Register(_own, password);
        }

        if (state == "remembered")
        {
            Keys.CachePassphrase(_own.Address, password);
        }

        if (state.StartsWith("damaged", StringComparison.Ordinal))
        {
            // Works only after Initialize, because in the state "damaged" no key has been
            // registered before and the folder has to exist already.
            File.WriteAllText(_folder[$"keys/{Damaged}"], "{");
        }

        // In these two states the portal names the account although no readable key of it is here.
        // That is what makes the start ask instead of creating a key.
        var start = Begin(_game, _own.Address, isKnown: state is "forgotten" or "damaged", out var context);
        Host.Press(Title.TouchScreenButton.SceneObject);
        Host.Advance(1);
        // These sign-ins come after Begin, so the recognition at the start has not met them and
        // the press finds another account in charge.
        if (state == "guest")
        {
            Game.Instance.IsGuestLogin = true;
            Keys.SignIn(_guest);
        }
        else if (state == "another's")
        {
            Keys.SignIn(_other);
        }

        var before = Keys.IsSignedIn ? Keys.SignedInAddress : (Address?)null;
        var isPressed = Press(button, context);
        var isAsked = Widget.Find<ConfirmPopup>().IsActive()
            || Title.AccountPopup.ActiveSelf
            || Title.KeyImport.SceneObject.ActiveInTree
            || Widget.Find<LoginSystem>().IsActive();
        var after = Keys.IsSignedIn ? Keys.SignedInAddress : (Address?)null;
        // Being listed is not enough, the key must also open with its old password: one that was
        // encrypted anew with another would fail here.
        Assert.Equal(hasOwn, Keys.GetList()!.Any(pair => pair.Key.Address == _own.Address && pair.Key.TryUnprotect(password) is not null));
        Assert.Equal(state.StartsWith("damaged", StringComparison.Ordinal), File.Exists(_folder[$"keys/{Damaged}"]));
        // Nobody else may be signed in after the press. The one exception is a first start with an
        // empty store, where null becomes the address of a new key.
        Assert.True(after == before || (state == "none" && button == "Start"), $"{before} became {after}.");
        Assert.True(Host.Recorded.System.Shared.Count == 0 || password.Length > 0, "A key without a password was saved.");
        // One of three things has to be true, or the player is stuck: a question is open, the
        // start has ended, or something on the screen can be pressed.
        Assert.True(isAsked || start.IsCompleted || Host.Pressable.Count > 0, "Nothing leads on.");
        if (isPressed && button.StartsWith("Save", StringComparison.Ordinal))
        {
            Assert.True(isAsked || Host.Recorded.System.Shared.Count == 1, "The button does nothing.");
        }
        else if (button == "Start")
        {
            // The start either asks or ends with a key. "locked" asks, because its password is not
            // remembered; "remembered" has the same password and goes straight through.
            Assert.Equal(state is "locked" or "damaged" or "forgotten", isAsked);
            Assert.Equal(!isAsked, start.IsCompletedSuccessfully);
        }
    }

    /// <summary>As far as to a key; who joins with it is another matter.</summary>
    /// <param name="game">The game, at its title.</param>
    /// <param name="account">The account that has played on the network.</param>
    /// <param name="isKnown">Whether the portal knows this device by that account.</param>
    /// <param name="context">The network.</param>
    internal static Task<PrivateKey> Begin(TestGame game, Address account, bool isKnown, out ZarnContext context)
    {
        const string network =
            """[{"id":"0x000000000001","name":"tolmar","rpcEndpoints":{"headless.gql":["http://node"],"headless.grpc":["http://node:1"]}}]""";
        var host = game.Host;
        // Quoted here, because the value goes into the JSON as it stands: a known device gets the
        // address as a string, an unknown one a bare null.
        var address = isKnown ? $"\"{account}\"" : "null";
        host.Recorded.Web.Answer(
            "http://node",
            """{"data":{"nodeStatus":{"tip":{"id":"7"}},"stateQuery":{"agent":{"address":"WHO","avatarStates":[]},"pledge":{"approved":true}}}}"""
                .Replace("WHO", $"{account}", StringComparison.Ordinal));
        host.Recorded.Web.Answer("http://trees", network);
        host.Recorded.Web.Answer("http://portal", $$"""{"accessToken":"access","refreshToken":"refresh","address":{{address}}}""");
        host.Recorded.SocialSignIn.Accounts["Google"] = new("wren@example.org", "Wren");
        // A local function may not capture an out parameter, so the context lives in a local and
        // is handed out at the end.
        ZarnContext made = new(new() { ZarnRegistryUrl = "http://trees", ZidaPledgePortalUrl = "http://portal" });
        game.Game.PortalConnect = new("http://portal");
        SignIn signIn = new();
        var start = RunAsync();
        // Lets the sign-in run as far as it can without the player. The task is returned without
        // being awaited, because it may need a press to end.
        host.Settle();
        context = made;
        return start;

        async Task<PrivateKey> RunAsync()
        {
            await made.InitializeZarnContextAsync();
            await signIn.RecogniseAsync(made);
            return await signIn.RunAsync(made);
        }
    }

    /// <summary>Opens what the button belongs to first. One that is not there cannot be pressed.</summary>
    private bool Press(string name, ZarnContext context)
    {
        // Only the function is taken here. It is called after the window has opened, because the
        // cell of an account does not exist earlier and index 0 would throw.
        var control = Buttons[name];
        if (name == "Bring it as a picture")
        {
            Title.KeyImport.Show(byChoice: true);
        }
        else if (name is "An account's tree" or "Away from the accounts" or "New hero")
        {
            // The accounts have to be loaded before the popup is shown, hence the Settle between
            // the two.
            context.SetZarnAccountInfoAsync(_own.Address).Forget("The accounts");
            Host.Settle();
            Title.ShowZarnAccountInfosPopup(context, needToImportKey: true);
            Host.Step();
        }
        else if (Array.IndexOf([.. Buttons.Keys], name) > Array.IndexOf([.. Buttons.Keys], "New hero"))
        {
            Settings.Show();
            // The buttons sit on different tabs, and one on a hidden tab would not be active in
            // the tree and would count as not there.
            Settings.SceneObject.GetAllInChildren<SideTab>()[name is "Forget all keys" or "Delete my account" ? 3 : 2].IsOn = true;
        }

        Host.Advance(1);
        var isThere = control().Interactable && control().SceneObject.ActiveInTree;
        if (isThere)
        {
            ((Button)control()).Press();
        }

        Host.Settle();
        Host.Advance(2);
        return isThere;
    }
}
