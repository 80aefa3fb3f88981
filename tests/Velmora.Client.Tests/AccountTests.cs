/*
 * Drives the login window, the settings and the messages around them through a test host, and
 * compares what they show with what the key manager, the recorded shares and the agent's calls
 * hold. Input goes in through Host or straight into a field, and Host.Step, Advance or Settle lets
 * the game work on it before the check. Tests that need a key register one or sign in first, since
 * the fixture starts without any. Failures are brought about for real: key files are altered,
 * locked or linked elsewhere, and network reads are cut.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.Rpc;
using Velmora.StartUp;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The window for passwords and keys, and the ways in around it.</summary>
public sealed class AccountTests : AccountFixture
{
    /// <summary>
    /// Follows one key from its making through a mistyped repeat, a saved password and a sign-out
    /// to the next login. The steps build on each other: the later ones need the key and the
    /// password that the earlier ones have left.
    /// </summary>
    [Fact]
    public void A_key_gets_a_password_and_opens_with_no_other()
    {
        var login = Widget.Find<LoginSystem>();
        // With no address given and no key in the folder, the window makes a key and signs in by
        // itself, so it does not stay open.
        login.Show(connectedAddress: null);
        Assert.False(login.IsActive());
        var account = Keys.SignedInAddress;
        Game.Instance.TreeFolder = Folder["keys"];
        KeyPictures.Share();
        Host.Advance(1);
        Host.Type(login.PassPhraseField.SceneObject, "lantern");
        Host.Type(login.RetypeField.SceneObject, string.Empty);
        Host.Key(Key.Return);
        Assert.True(login.IncorrectText.ActiveSelf);
        // One letter short of "lantern". The button must be barred, the warning stay and the
        // cursor stand in the repeat field, ready for the correction.
        Host.Type(login.RetypeField.SceneObject, "lanter");
        Host.Key(Key.Return);
        Host.Step();
        Assert.Equal(
            (false, true, true), (login.SubmitButton.Interactable, login.IncorrectText.ActiveSelf, login.RetypeField.IsFocused));
        // Set directly instead of typed: the warning must go by what the field holds, not by the
        // keystrokes.
        login.RetypeField.Text = "lantern";
        Host.Step();
        Assert.False(login.IncorrectText.ActiveSelf);
        // Shown in plain letters on purpose, so that the check of all four fields below proves
        // that closing the window masks them again as well as empties them.
        login.PassPhraseField.Masked = false;
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        // Exactly one entry, so neither of the two refused tries has shared a key. The title bears
        // just the first eight characters of the address.
        Assert.Equal([$"Velmora key {$"{account}"[..8]}"], Host.Recorded.System.Shared);
        Assert.Contains(
            Folder["keys"], Widget.Find<OneButtonSystem>().ContentText.Text, StringComparison.Ordinal); // the key alone saves no hero
        Host.Press(Widget.Find<OneButtonSystem>().ConfirmButton.SceneObject);
        Host.Advance(1);
        Assert.Equal(
            [("", true), ("", true), ("", true), ("", true)],
            new[] { login.PassPhraseField, login.RetypeField, login.LoginField, login.FindPassphraseField }
                .Select(field => (field.Text, field.Masked)));

        // Signed out, the settings still know the address from the stored key, but have no private
        // key to show until somebody signs in.
        Keys.SignOut();
        var settings = Widget.Find<SettingPopup>();
        settings.Show();
        Assert.Equal(($"{account}", false), (settings.AddressContentInputField.Text, settings.PrivateKeyContainer.ActiveSelf));
        settings.Close(ignoreCloseAnimation: true);
        login.Show(string.Empty);
        Host.Advance(1);
        Host.Type(login.LoginField.SceneObject, "lamp");
        Host.Key(Key.Return);
        Assert.Equal((false, true, true), (Keys.IsSignedIn, login.LoginWarning.ActiveSelf, login.IsActive()));
        // The space makes this another password than "lantern". It is not cut off in silence; the
        // player is told of it, because it can hardly be seen in a masked field.
        login.LoginField.Text = "lantern ";
        Host.Key(Key.Return);
        Assert.Contains("There is a space at the beginning or end.", Host.Texts());
        login.LoginField.Text = "lantern";
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal((account, false), (Keys.SignedInAddress, login.IsActive()));
        Keys.SignOut();
        // No password is passed, so this can succeed only by what the device has kept since the
        // login above.
        Assert.True(Keys.TrySigninWithTheFirstRegisteredKey()); // this device remembers it
        // Covers the whole course above: neither the typed, the refused nor the remembered
        // password may turn up in the host's notes.
        Assert.DoesNotContain(Host.Notes, note => note.Contains("lantern", StringComparison.Ordinal));
    }

    /// <summary>Other programs may copy an accent as a sign of its own.</summary>
    [Fact]
    public void A_password_is_the_same_typed_and_copied()
    {
        PrivateKey mine = new();
        var login = Widget.Find<LoginSystem>();
        login.ShowResetPassword(mine);
        // Both look alike, but this one has five characters, an e followed by a combining accent,
        // and the next has four. Compared as they stand they would differ; the window must bring
        // both to the composed form, which is also the one that is cached.
        login.PassPhraseField.Text = "cafe\u0301";
        login.RetypeField.Text = "caf\u00e9";
        Host.Advance(1);
        Host.Press(login.SubmitButton.SceneObject);
        Assert.Equal("caf\u00e9", Keys.GetCachedPassphrase(mine.Address));
        // The key was saved under the composed form, so the sign-in has to convert its argument in
        // the same way.
        Assert.True(Keys.TrySigninWithTheFirstRegisteredKey("cafe\u0301"));
    }

    /// <summary>As long as this device remembers the old one. Return only closes the message.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_forgotten_password_gives_way_to_a_new_one(bool isRemembered)
    {
        PrivateKey mine = new();
        Keys.Register(mine, "lantern");
        if (isRemembered)
        {
            Keys.CachePassphrase(mine.Address, "lantern");
        }

        var login = Widget.Find<LoginSystem>();
        var message = Widget.Find<OneButtonSystem>();
        KeyPictures.Share();
        Host.Advance(1);
        // The other button leads to a new password and is offered only if the old one is cached.
        // Without it the player has to show the private key itself, as the second branch below
        // does.
        Assert.Equal(isRemembered, message.OtherButton.SceneObject.ActiveInTree);
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal((false, false), (message.IsActive(), login.IsActive()));
        if (isRemembered)
        {
            // Return has just closed the message, so it must be brought up again before its other
            // button can be pressed.
            KeyPictures.Share();
            Host.Advance(1);
            Host.Press(message.OtherButton.SceneObject);
        }
        else
        {
            login.Show(string.Empty);
            login.FindPassphrase();
            Host.Advance(1);
            login.FindPassphraseField.Text = mine.ToHexWithZeroPaddings();
            Host.Key(Key.Return);
        }

        Host.Advance(1);
        // Counted only here, because sharing above may have added a picture already. The new
        // password must add exactly one more.
        var saved = Host.Recorded.System.Shared.Count;
        login.PassPhraseField.Text = login.RetypeField.Text = "lamp";
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal(saved + 1, Host.Recorded.System.Shared.Count); // older pictures keep the forgotten one
        Assert.Equal((true, false), (message.IsActive(), message.OtherButton.SceneObject.ActiveSelf));
        // Single proves that the key was replaced and not stored a second time; "lamp" must open
        // the very key that was registered under "lantern".
        Assert.Equal(mine, Assert.Single(Keys.GetList()!).Key.TryUnprotect("lamp"));
    }

    [Fact]
    public void A_password_that_could_not_be_kept_is_none()
    {
        var login = Widget.Find<LoginSystem>();
        login.Show(connectedAddress: null);
        KeyPictures.Share();
        Host.Advance(1);
        login.PassPhraseField.Text = login.RetypeField.Text = "lantern";
        Host.Step();
        // A plain file now stands where the folder was, so no key can be written below it. This
        // must come after the window has opened, which needed the folder to store its first key.
        Directory.Delete(Folder["keys"], recursive: true);
        File.WriteAllText(Folder["keys"], "The disk has gone.");
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal((LoginSystem.States.Failed, true), (login.State.Value, login.IsActive()));
        Assert.Contains(Folder["keys"], login.ContentText.Text, StringComparison.Ordinal); // the system's words tell why
        // No picture may go out under a password that the key store has failed to take.
        Assert.Empty(Host.Recorded.System.Shared);
    }

    [Fact]
    public void A_folder_that_takes_no_key_is_named()
    {
        // The kernel's own file system lets nobody create files here, not even root, whom ordinary
        // file rights would not stop.
        const string Barred = "/sys/kernel";
        Assert.SkipUnless(Directory.Exists(Barred), "Here every folder can be written.");
        var login = Widget.Find<LoginSystem>();
        login.Show(connectedAddress: null);
        KeyPictures.Share();
        Host.Advance(1);
        login.PassPhraseField.Text = login.RetypeField.Text = "lantern";
        Host.Step();
        Directory.Delete(Folder["keys"], recursive: true);
        // The link keeps the path as the game knows it while every write lands in the barred
        // folder. The message must name this path, where the player can look, and not the target
        // of the link.
        Directory.CreateSymbolicLink(Folder["keys"], Barred);
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal(LoginSystem.States.Failed, login.State.Value);
        Assert.Contains($"write in {Folder["keys"]}", login.ContentText.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// Each row pairs a trouble that the network program reports with the start of the text the
    /// player reads. Where needsPlace is set, the program's own farewell must appear as well, since
    /// it names the file concerned; with no known trouble it is the only clue there is.
    /// </summary>
    [Theory]
    [InlineData("The disk is full.", Trouble.DiskFull)]
    [InlineData("The game is not allowed to open its own files.", Trouble.NoAccess, true)]
    [InlineData("The game's files are on a disk that is not connected.", Trouble.DiskAway, true)]
    [InlineData("Too many files are open", Trouble.OpenFiles)]
    [InlineData("A file of the game is missing", Trouble.Incomplete)]
    [InlineData("The game could not start.", null, true)]
    public void What_the_player_can_mend_is_told_in_the_players_words(string told, Trouble? trouble, bool needsPlace = false)
    {
        const string said = "Auf /keys/lock kann nicht zugegriffen werden.";
        var program = Folder["velmora-localnet"];
        NetworkWord word = new(Trouble: trouble, Farewell: said);
        // A shell script plays the network program: it prints one line with the trouble and the
        // farewell, and ends. The line stands in single quotes, so the words sent must not contain
        // one.
        File.WriteAllText(program, $"#!/bin/sh\necho '{word.ToLine()}'\n");
        if (!OperatingSystem.IsWindows())
        {
            // A file written this way cannot be run on Unix until it is given the right to.
            File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        File.WriteAllText($"{program}.dll", string.Empty);
        Host.ExpectError(said);
        Host.ExpectError("already initialized");
        using LocalNetwork network = new(program);
        StartUp.RunAsync(network).Forget("The start");
        // The script is a process of its own and does not follow the host's clock, so this waits
        // in real time.
        Host.Until(() => Widget.Find<OneButtonSystem>().IsActive(), realTime: true);
        var text = Widget.Find<OneButtonSystem>().ContentText.Text;
        Assert.StartsWith(told, text, StringComparison.Ordinal);
        Assert.Equal(needsPlace, text.Contains(said, StringComparison.Ordinal));
    }

    /// <summary>Everybody can read what was sent to the chain. Codes look like keys, so another one is sent.</summary>
    [Theory]
    [InlineData("played")]
    [InlineData("kept")]
    [InlineData("moved aside")]
    [InlineData("a code")]
    public void The_players_own_key_is_no_code(string whose)
    {
        Session.ChooseHero();
        // The key is the player's in three ways: signed in without being stored, stored under a
        // password, or stored and then moved aside by a backup. In the fourth case it is left
        // unknown to the key manager and must pass as a code.
        PrivateKey key = new();
        if (whose == "played")
        {
            Keys.SignIn(key);
        }
        else if (whose != "a code")
        {
            Keys.Register(key, "lantern");
        }

        if (whose == "moved aside")
        {
            Keys.BackupKey(key.Address);
        }

        var settings = Widget.Find<SettingPopup>();
        settings.Show();
        Host.Advance(1);
        settings.RedeemCode.Show();
        // With a space and 0x in front, the text differs from the key's plain digits, so a mere
        // comparison of strings would let the player's own key through.
        settings.RedeemCode.CodeField.Text = $" 0x{key.ToHexWithZeroPaddings()}";
        Host.Key(Key.Return);
        Host.Settle();
        var isCode = whose == "a code";
        Assert.Equal(!isCode, settings.RedeemCode.CodeField.IsFocused); // for another try
        Assert.Equal(isCode ? 1 : 0, Session.Agent.Calls("EnqueueAction").Count());
        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Equal(!isCode, Host.Texts().Contains("That is your own key. Show it to nobody."));
    }

    [Fact]
    public void The_key_of_the_command_is_read_as_the_fields_read_it()
    {
        PrivateKey key = new();
        var login = Widget.Find<LoginSystem>();
        // The 64 digits are broken by a line break after the 31st and a space after the 8th. The
        // later place is filled first, so that the second insertion does not have to reckon with
        // the first.
        login.Show($" 0x{key.ToHexWithZeroPaddings().Insert(31, "\r\n").Insert(8, " ")}\n");
        Assert.Equal(key, Keys.SignedInPrivateKey);
        // 62 digits and two letters that are no hex digits: the length is right, the content is
        // not. The message must not quote them, as the rest of such a text may be nearly a whole
        // key.
        var mistyped = key.ToHexWithZeroPaddings()[..62] + "xy";
        Assert.DoesNotContain("xy", Assert.Throws<GivenKeyException>(() => login.Show(mistyped)).Message, StringComparison.Ordinal);
    }

    /// <summary>The settings open over the title while the player is still looked for.</summary>
    [Fact]
    public void Open_settings_show_the_account_as_soon_as_it_is_known()
    {
        // Two different keys, so that the change can be seen: first the stored address without a
        // private key, then, one step after the sign-in and without another Show, the given
        // address together with its key.
        PrivateKey stored = new(), given = new();
        Keys.Register(stored, "lantern");
        var settings = Widget.Find<SettingPopup>();
        settings.Show();
        Host.Advance(1);
        Assert.Equal(($"{stored.Address}", false), (settings.AddressContentInputField.Text, settings.PrivateKeyContainer.ActiveSelf));
        Keys.SignIn(given);
        Host.Step();
        Assert.Equal(($"{given.Address}", true), (settings.AddressContentInputField.Text, settings.PrivateKeyContainer.ActiveSelf));
        Assert.Equal(given.ToHexWithZeroPaddings(), settings.PrivateKeyContentInputField.Text);
    }

    /// <summary>Only who has chosen a password can be asked for one.</summary>
    [Theory]
    [InlineData("", LoginSystem.States.Damaged)]
    [InlineData("lantern", LoginSystem.States.Login_Mobile)]
    public void A_key_with_one_wrong_letter_is_told_as_damaged(string password, LoginSystem.States told)
    {
        // An empty password means that the player never chose one, so a key that fails to open
        // with it must be damaged. With "lantern" a wrong password and a damaged key look the
        // same, and the window asks for the password.
        Keys.Register(new PrivateKey(), password);
        var file = Directory.GetFiles(Folder["keys"], "UTC*").Single();
        var json = File.ReadAllText(file);
        // The searched text has 13 characters, so 20 lies a few digits inside the value, whether
        // or not a space follows the colon. That digit becomes 1, or 2 if it was 1, so the file
        // surely changes and yet remains well-formed JSON of the same length.
        var place = json.IndexOf("\"ciphertext\":", StringComparison.Ordinal) + 20;
        File.WriteAllText(file, $"{json[..place]}{(json[place] == '1' ? '2' : '1')}{json[(place + 1)..]}");
        Assert.False(Keys.TrySigninWithTheFirstRegisteredKey());
        var login = Widget.Find<LoginSystem>();
        login.Show(string.Empty);
        Assert.Equal(told, login.State.Value);
        if (told == LoginSystem.States.Damaged)
        {
            // Goes on from the window, closes the title's key import and starts again from the
            // title. The way round must end at the same window, still telling of the damage.
            var title = Widget.Find<IntroScreen>();
            title.Show(null);
            Host.Advance(1);
            login.SubmitButton.Press();
            Host.Advance(1);
            title.KeyImport.CloseButton.Press();
            Host.Advance(1);
            Host.Press(title.StartButton.SceneObject);
            Host.Advance(1);
            Assert.Equal((true, told), (login.IsActive(), login.State.Value)); // with all ways on, as before
        }
    }

    /// <summary>The key is whole, and a new hero would hide the old one.</summary>
    [Theory]
    [InlineData("right")]
    [InlineData("circle")]
    [InlineData("use")]
    [InlineData("short use")]
    public void A_key_that_is_out_of_reach_is_not_told_as_damaged(string reason)
    {
        // This kernel setting can be written but not read, even by root, so the test does not
        // depend on who runs it.
        const string Barred = "/proc/sys/net/ipv4/route/flush";
        Assert.SkipUnless(File.Exists(Barred), "Here every file can be read.");
        Keys.SignInAndRegister(new PrivateKey(), string.Empty);
        Keys.SignOut();
        var file = Directory.GetFiles(Folder["keys"], "UTC*").Single();
        // "right" links the key file to the barred one, "circle" links it to itself so that the
        // link leads nowhere, "use" holds a lock until the test ends, and "short use" gives the
        // lock up as soon as the failed reading is logged.
        using var inUse = reason is "use" or "short use" ? PrivateFile.Lock(file) : null;
        if (inUse is null)
        {
            File.Delete(file);
            File.CreateSymbolicLink(file, reason is "right" ? Barred : file);
        }
        else if (reason is "short use")
        {
            // By the time the window is drawn the file can be read again. The window must still
            // tell what it met at first, or its state and its words would contradict each other.
            Host.Engine.Services.Log.Written += line =>
            {
                if (line.Message.Contains("cannot be read", StringComparison.Ordinal))
                {
                    inUse.Dispose(); // before the window is drawn, which looks for keys again
                }
            };
        }

        var login = Widget.Find<LoginSystem>();
        login.Show(string.Empty);

        Assert.Equal((LoginSystem.States.Barred, false), (login.State.Value, login.NewHeroButton.SceneObject.ActiveSelf));
        Assert.Contains(Folder["keys"], login.ContentText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Closed_networks_cannot_be_chosen()
    {
        // With three dollar signs only triple braces are filled in, so the single and double
        // braces of the JSON stay as they are.
        static string Network(ZarnId id, string name, string host) =>
            $$$"""{"id":"{{{id}}}","name":"{{{name}}}","rpcEndpoints":{"headless.gql":["http://{{{host}}}"],"headless.grpc":["http://{{{host}}}:1"]}}""";
        Host.Recorded.Web.Answer("http://awake", """{"data":{"nodeStatus":{"tip":{"id":"7"}}}}""");
        // Two networks lie on the host that answers with a tip, the third on one that does not
        // answer. That one is listed as closed.
        Host.Recorded.Web.Answer(
            "http://trees",
            $"[{Network(ZarnId.Tolmar, "tolmar", "awake")},{Network(ZarnId.Sarvik, "sarvik", "awake")},{Network(ZarnId.TolmarInternal, "trial", "asleep")}]");
        Host.ExpectError("http://asleep");
        ZarnContext context = new(new() { ZarnRegistryUrl = "http://trees" });
        context.InitializeZarnContextAsync().Forget("The networks");
        Host.Settle();
        var intro = Widget.Find<IntroScreen>();
        intro.Show(ZarnSelector.InitializeSelectedZarnInfo(context));
        Host.Advance(1);
        Host.Press(intro.NetworkButton.SceneObject);
        Host.Press(Cell("Trial (closed)"));
        Host.Advance(1);
        // The refused choice leaves the network as it was and opens a message, which is closed
        // before the next cell is pressed.
        Assert.Equal(("Tolmar", true), (intro.NetworkText.Text, Widget.Find<OneButtonSystem>().IsActive()));
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        Host.Press(Cell("Dorvin"));
        // The registry calls it "sarvik", the cell and the title say "Dorvin": the player sees a
        // name of its own, while the context goes by the id. A choice that is taken also closes
        // the list.
        Assert.Equal(
            ("Dorvin", ZarnId.Sarvik, false), (intro.NetworkText.Text, context.SelectedZarnInfo!.ID, intro.NetworkPopup.ActiveSelf));

        SceneObject Cell(string name) => intro.SelectZarnScroll.SceneObject.GetAllInChildren<SelectZarnCell>()
            .Single(cell => cell.Button.Label.Text == name).Button.SceneObject;
    }

    /// <summary>The program ended right after the player had agreed, and the next one has read an older state.</summary>
    [Fact]
    public void A_patron_whom_the_player_has_accepted_before_is_his()
    {
        var patron = GameWorld.Player(3);
        Session.Chain.World = Session.Chain.World.Mint(patron, Currencies.Zida * 10)
            .Run(new RequestPledge { AgentAddress = Session.Player, RefillZida = 1 }, patron)
            .Run(new ApprovePledge { PatronAddress = patron }, Session.Player);
        Host.ExpectError("already contracted");
        // The chain already holds the approved pledge, but the game is told that it is still open.
        // The second approval therefore fails with "already contracted", and that very failure has
        // to count as a yes.
        States.Instance.SetPledgeStates(patron, false);
        ActionManager.Instance.ApprovePledge(patron);
        Assert.NotNull(Session.Run());
        Assert.True(States.Instance.PledgeApproved);
    }

    /// <summary>The connection is away for a moment during the first start. What the chain does then is not told again.</summary>
    [Fact]
    public void A_patron_of_whom_nothing_was_heard_is_found_soon()
    {
        var patron = GameWorld.Player(3);
        var isCut = true;
        // The wrapper looks at isCut at each read, so clearing it later brings the connection back
        // without wrapping again.
        Session.Agent.Wrap("GetStateAsync", read => isCut ? Task.FromException<IValue>(new NodeUnreachableException("GetState", null)) : read());
        Host.Recorded.Web.Answer("http://portal/api/account/mobile/contract/address", """{"txId":"7"}""");
        Session.Game.PortalConnect = new("http://portal");
        States.Instance.SetPledgeStates(null, false);
        // Not awaited, as it can only get on while the host advances. The end of the test checks
        // that it has finished.
        var finding = Pledge.CheckAsync(ZarnId.Tolmar);
        // The request reaches the chain after the check has begun and while its reads still fail,
        // so it must be found by asking again.
        Session.Chain.World = Session.Chain.World.Mint(patron, Currencies.Zida * 10)
            .Run(new RequestPledge { AgentAddress = Session.Player, RefillZida = 1 }, patron);
        Host.Advance(15);
        isCut = false;
        Host.Advance(15);
        var sent = (ActionBase)Session.Agent.Calls("EnqueueAction").Single()[0]!;

        // Reported as lost, the first approval must be followed by another, hence two calls. The
        // check ends, and the waiting window is gone, only after the chain has run an approval.
        Session.Ended.OnNext((sent, ActionFate.Lost));
        Host.Advance(15);
        Assert.Equal(2, Session.Agent.Calls("EnqueueAction").Count);
        Session.Chain.Run(sent, Session.Player, 1);
        Host.Advance(15);
        Assert.True(finding.IsCompletedSuccessfully);
        Assert.False(Widget.Find<IconAndButtonSystem>().IsActive());
    }

    /// <summary>One message would offer another try, and the other one nothing but the end.</summary>
    [Fact]
    public void Nobody_is_asked_to_try_again_when_the_connection_is_lost_for_good()
    {
        // An answer without a txId, unlike the one in the test above, so the check comes to the
        // point of asking the player.
        Host.Recorded.Web.Answer("http://portal/api/account/mobile/contract/address", "{}");
        Session.Game.PortalConnect = new("http://portal");
        States.Instance.SetPledgeStates(null, false);
        _ = Pledge.CheckAsync(ZarnId.Tolmar);
        var question = Widget.Find<TitleOneButtonSystem>();
        Host.Until(question.IsActive);
        var end = Widget.Find<IconAndButtonSystem>();

        end.Show("UI_ERROR", "UI_ERROR_RPC_CONNECTION", "UI_QUIT");
        // Long enough for the check, which is still running, to ask again. The question must be
        // closed by then and must not have come back over the final message.
        Host.Advance(30);

        Assert.Equal((false, true), (question.IsActive(), end.IsActive()));
    }

    [Fact]
    public void A_folder_in_a_message_breaks_no_line()
    {
        var message = Widget.Find<OneButtonSystem>();
        // The path contains a backslash followed by an n, which would be read as a line break if
        // Escape did not guard it. The verbatim string itself has no line break, so one found in
        // the text could only come from that reading.
        message.Show(Markup.Escape(@"C:\Users\nina"), "OK", null);
        Assert.DoesNotContain('\n', message.ContentText.Text);
    }
}
