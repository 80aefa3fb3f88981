namespace Velmora.Client.Tests;

using System.Text;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using SkiaSharp;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Multizarnary;
using Velmora.Rpc;
using Velmora.StartUp;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public sealed class AccountTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly TestGame _game;

    public AccountTests()
    {
        _game = new(options => options.Preferences = WrittenPreferences());
        Keys.Initialize(_folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
    }

    private static KeyManager Keys => KeyManager.Instance;

    private TestHost Host => _game.Host;

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    private FilePreferences WrittenPreferences() => new(_folder["preferences.json"]);

    [Fact]
    public void A_key_gets_a_password_and_opens_with_no_other()
    {
        var login = Widget.Find<LoginSystem>();
        login.Show(connectedAddress: null);
        Assert.False(login.IsActive());
        var account = Keys.SignedInAddress;
        Game.Instance.TreeFolder = _folder["keys"];
        KeyPictures.Share();
        Host.Advance(1);
        Host.Type(login.PassPhraseField.SceneObject, "lantern");
        Host.Type(login.RetypeField.SceneObject, "lanter");
        Host.Key(Key.Return);
        Host.Step();
        Assert.Equal(
            (false, true, true), (login.SubmitButton.Interactable, login.IncorrectText.ActiveSelf, login.RetypeField.IsFocused));
        login.RetypeField.Text = "lantern";
        Host.Step();
        Assert.False(login.IncorrectText.ActiveSelf);
        login.PassPhraseField.Masked = false;
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal([$"Velmora key {$"{account}"[..8]}"], Host.Recorded.System.Shared);
        Assert.Contains(
            _folder["keys"], Widget.Find<OneButtonSystem>().ContentText.Text, StringComparison.Ordinal); // the key alone saves no hero
        Host.Press(Widget.Find<OneButtonSystem>().ConfirmButton.SceneObject);
        Host.Advance(1);
        Assert.Equal(
            [("", true), ("", true), ("", true), ("", true)],
            new[] { login.PassPhraseField, login.RetypeField, login.LoginField, login.FindPassphraseField }
                .Select(field => (field.Text, field.Masked)));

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
        login.LoginField.Text = "lantern ";
        Host.Key(Key.Return);
        Assert.Contains("There is a space at the beginning or end.", Host.Texts());
        login.LoginField.Text = "lantern";
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal((account, false), (Keys.SignedInAddress, login.IsActive()));
        Keys.SignOut();
        Assert.True(Keys.TrySigninWithTheFirstRegisteredKey()); // this device remembers it
        Assert.DoesNotContain(Host.Notes, note => note.Contains("lantern", StringComparison.Ordinal));
    }

    /// <summary>Other programs may copy an accent as a sign of its own.</summary>
    [Fact]
    public void A_password_is_the_same_typed_and_copied()
    {
        PrivateKey mine = new();
        var login = Widget.Find<LoginSystem>();
        login.ShowResetPassword(mine);
        login.PassPhraseField.Text = "cafe\u0301";
        login.RetypeField.Text = "caf\u00e9";
        Host.Advance(1);
        Host.Press(login.SubmitButton.SceneObject);
        Assert.Equal("caf\u00e9", Keys.GetCachedPassphrase(mine.Address));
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
        Assert.Equal(isRemembered, message.OtherButton.SceneObject.ActiveInTree);
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal((false, false), (message.IsActive(), login.IsActive()));
        if (isRemembered)
        {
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
        var saved = Host.Recorded.System.Shared.Count;
        login.PassPhraseField.Text = login.RetypeField.Text = "lamp";
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.Equal(saved + 1, Host.Recorded.System.Shared.Count); // older pictures keep the forgotten one
        Assert.Equal((true, false), (message.IsActive(), message.OtherButton.SceneObject.ActiveSelf));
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
        Directory.Delete(_folder["keys"], recursive: true);
        File.WriteAllText(_folder["keys"], "The disk has gone.");
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal((LoginSystem.States.Failed, true), (login.State.Value, login.IsActive()));
        Assert.Contains(_folder["keys"], login.ContentText.Text, StringComparison.Ordinal); // the system's words tell why
        Assert.Empty(Host.Recorded.System.Shared);
    }

    [Fact]
    public void A_folder_that_takes_no_key_is_named()
    {
        const string Barred = "/sys/kernel";
        Assert.SkipUnless(Directory.Exists(Barred), "Here every folder can be written.");
        var login = Widget.Find<LoginSystem>();
        login.Show(connectedAddress: null);
        KeyPictures.Share();
        Host.Advance(1);
        login.PassPhraseField.Text = login.RetypeField.Text = "lantern";
        Host.Step();
        Directory.Delete(_folder["keys"], recursive: true);
        Directory.CreateSymbolicLink(_folder["keys"], Barred);
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal(LoginSystem.States.Failed, login.State.Value);
        Assert.Contains(_folder["keys"], login.ContentText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void A_key_comes_over_in_a_picture_and_takes_the_place_of_the_old_one_after_a_yes()
    {
        PrivateKey mine = new(), other = new();
        Keys.Register(mine, "lantern");
        var picture = Save(KeyExport.Draw(Keys.Own!));
        Assert.Equal(KeyExport.Draw(Keys.Own!).Pixels!.Rgba, KeyExport.Draw(Keys.Own!).Pixels!.Rgba); // else each saving would add a file
        Keys.Unregister(mine.Address);
        Keys.SignInAndRegister(other, string.Empty);

        var import = Widget.Find<IntroScreen>().KeyImport;
        var imported = 0;
        import.Imported.Subscribe(_ => imported++);
        Widget.Find<OneLineSystem>().Show();
        Widget.Find<IntroScreen>().Show(null);
        import.Show(byChoice: true);
        Host.Advance(1);
        foreach (var file in new[] { Save(Assets.Load<Sprite>("icon/key")!), _folder["gone.png"] })
        {
            Pick(file);
            Assert.Equal((other.Address, 0), (Keys.SignedInAddress, imported));
        }

        var login = Widget.Find<LoginSystem>();
        foreach (var turnsAway in new[] { true, false })
        {
            Pick(picture, hasDialog: turnsAway);
            Host.Until(login.IsActive, realTime: true); // keys are opened on a worker
            Host.Advance(1);
            Host.Type(login.LoginField.SceneObject, "lantern");
            if (turnsAway)
            {
                Host.Press(login.CloseButton.SceneObject);
                Host.Advance(1);
                Assert.True(import.PathField.IsFocused);
            }
        }

        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Equal((other.Address, 0), (Keys.SignedInAddress, imported));
        Assert.Equal([other.Address], Keys.GetList()!.Select(pair => pair.Key.Address));
        Host.Recorded.System.IsFull = true;
        Host.Press(import.SaveButton.SceneObject);
        Host.Advance(1);
        login.PassPhraseField.Text = "lamp";
        login.RetypeField.Text = "lamp";
        Host.Step();
        Host.Press(login.SubmitButton.SceneObject);
        Host.Advance(1);
        Assert.Matches("The new password is set[^$]*The disk is full", Widget.Find<OneButtonSystem>().ContentText.Text);
        Host.Key(Key.Return);
        Host.Advance(1);
        Assert.False(import.TakeButton.Interactable);
        Host.Recorded.System.IsFull = false;
        Host.Press(import.SaveButton.SceneObject);
        Host.Advance(1);
        Host.Key(Key.Return);
        Host.Advance(1);
        Host.Press(import.TakeButton.SceneObject);
        Assert.Equal((mine.Address, 1), (Keys.SignedInAddress, imported));
        Assert.Equal([mine.Address], Keys.GetList()!.Select(pair => pair.Key.Address));
        Keys.SignOut();
        Assert.True(Keys.TrySigninWithTheFirstRegisteredKey()); // this device remembers its password

        void Pick(string file, bool hasDialog = true)
        {
            Host.Recorded.PicturePicker.Next = file;
            Host.Recorded.PicturePicker.IsMissing = !hasDialog;
            Host.Press(import.GalleryButton.SceneObject);
            Host.Settle();
            if (!hasDialog)
            {
                Host.Until(() => Host.Texts().Contains("No file window opens here. Write in the field where to find the file."));
                Assert.True(import.GalleryButton.SceneObject.ActiveSelf);
                import.PathField.Text = file;
                Host.Press(import.PathButton.SceneObject);
                Host.Settle();
            }
        }
    }

    [Theory]
    [InlineData("The disk is full.", Trouble.DiskFull)]
    [InlineData("The game is not allowed to open its own files.", Trouble.NoAccess, true)]
    [InlineData("Too many files are open", Trouble.OpenFiles)]
    [InlineData("A file of the game is missing", Trouble.Incomplete)]
    [InlineData("The game could not start.", null, true)]
    public void What_the_player_can_mend_is_told_in_the_players_words(string told, Trouble? trouble, bool needsPlace = false)
    {
        const string said = "Auf /keys/lock kann nicht zugegriffen werden.";
        var program = _folder["velmora-localnet"];
        NetworkWord word = new(Trouble: trouble, Farewell: said);
        File.WriteAllText(program, $"#!/bin/sh\necho '{word.ToLine()}'\n");
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        File.WriteAllText($"{program}.dll", string.Empty);
        Host.ExpectError(said);
        Host.ExpectError("already initialized");
        using LocalNetwork network = new(program);
        StartUp.RunAsync(network).Forget("The start");
        Host.Until(() => Widget.Find<OneButtonSystem>().IsActive(), realTime: true);
        var text = Widget.Find<OneButtonSystem>().ContentText.Text;
        Assert.StartsWith(told, text, StringComparison.Ordinal);
        Assert.Equal(needsPlace, text.Contains(said, StringComparison.Ordinal));
    }

    /// <summary>As the settings give it. Return is the OK of the open page, and not the start behind it.</summary>
    [Fact]
    public void A_key_comes_over_as_text()
    {
        PrivateKey mine = new();
        var title = Widget.Find<IntroScreen>();
        var import = title.KeyImport;
        var started = 0;
        import.Imported.Subscribe(_ => started++);
        title.Show(null);
        Host.Advance(1);
        Host.Press(title.KeyImportButton.SceneObject);
        Host.Advance(1);
        import.PathField.Text = _folder["nowhere.png"];
        Host.Key(Key.Return);
        Host.Settle();
        Assert.Equal((false, 0, false, true), (Keys.IsSignedIn, started, import.PathField.Masked, import.PathField.IsFocused));
        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Contains("There is no such file.", Host.Texts());
        import.PathField.Text = mine.ToHexWithZeroPaddings()[1..];
        Host.Key(Key.Return);
        Host.Settle();
        Host.Advance(1);
        Assert.Contains("That is not a key. Try once more.", Host.Texts());
        import.PathField.Text = string.Join(' ', mine.ToHexWithZeroPaddings().Chunk(8).Select(digits => new string(digits)));
        Assert.True(import.PathField.Masked);
        Host.Key(Key.Return);
        Host.Until(() => started > 0, realTime: true);
        Assert.Equal((mine.Address, string.Empty), (Keys.SignedInAddress, import.PathField.Text));
        Assert.True(Keys.Has(mine.Address));
        Assert.DoesNotContain(Host.Notes, note => note.Contains(mine.ToHexWithZeroPaddings(), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Whoever looks on could guess the rest. Pictures may have such names, too.</summary>
    [Theory]
    [InlineData("a digit is missing")]
    [InlineData("a full stop too many")]
    [InlineData("a wrong letter")]
    [InlineData("a picture", false)]
    public void A_mistyped_key_is_hidden(string what, bool isHidden = true)
    {
        var key = new PrivateKey().ToHexWithZeroPaddings();
        File.WriteAllBytes(_folder[key], []);
        var field = Widget.Find<IntroScreen>().KeyImport.PathField;
        field.Text = what switch
        {
            "a digit is missing" => key[1..],
            "a full stop too many" => $"{key}.",
            "a wrong letter" => $"{key[..30]}o{key[31..]}",
            _ => $"'{_folder[key]}'",
        };
        Assert.Equal(isHidden, field.Masked);
    }

    /// <summary>Should the program be killed right after that, the next start knows the new key and its password.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_key_whose_picture_was_saved_before_may_be_replaced_at_once(bool isThere)
    {
        Keys.SignInAndRegister(new PrivateKey(), "lantern");
        Host.Recorded.System.SharedFolder = _folder.Path;
        KeyPictures.Share();
        if (isThere)
        {
            SaveKey(Keys.Own!);
        }

        var title = Widget.Find<IntroScreen>();
        title.Show(null);
        Host.Advance(1);
        Host.Key(Key.Return);
        Host.Advance(1);
        Host.Press(title.KeyImportButton.SceneObject);
        Host.Advance(1);
        PrivateKey mine = new();
        title.KeyImport.PathField.Text = mine.ToHexWithZeroPaddings();
        Host.Key(Key.Return);
        Host.Until(() => title.KeyImport.Exchange.ActiveInTree, realTime: true);
        Assert.Equal(isThere, title.KeyImport.TakeButton.Interactable);
        if (isThere)
        {
            IPreferences? written = null;
            title.KeyImport.Imported.Subscribe(_ => written = WrittenPreferences());
            Host.Press(title.KeyImport.TakeButton.SceneObject);
            Assert.Equal(
                ($"{mine.Address}", true),
                (written!.GetText($"LAST_ACCOUNT_{_folder["keys"]}"), written.Has($"LOCAL_PASSPHRASE_{mine.Address}_{_folder["keys"]}")));
        }
    }

    /// <summary>An older picture, or the key itself on a device that has forgotten the password.</summary>
    [Theory]
    [InlineData("lamp", "From now on your key opens with the password that you have just entered.")]
    [InlineData("", "Your key has no password now. Save it to choose one.")]
    [InlineData("lantern", null)]
    public void A_key_that_comes_back_tells_its_other_password(string password, string? told)
    {
        PrivateKey mine = new();
        Keys.Register(mine, "lantern");
        using (var stream = File.Create(_folder["my key"]))
        {
            ProtectedPrivateKey.Protect(mine, password).WriteJson(stream);
        }

        var login = Widget.Find<LoginSystem>();
        Bring(password.Length > 0 ? _folder["my key"] : mine.ToHexWithZeroPaddings());
        Host.Until(() => Keys.IsSignedIn || login.IsActive(), realTime: true);
        if (login.IsActive())
        {
            login.LoginField.Text = password;
            Host.Step();
            login.SubmitButton.Press();
        }

        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Equal(mine, Assert.Single(Keys.GetList()!).Key.TryUnprotect(password));
        Assert.Equal(told, Host.Texts().FirstOrDefault(text => text.Contains("our key ", StringComparison.Ordinal) && text.Contains(
            "password", StringComparison.Ordinal)));
    }

    /// <summary>The heroes may live in a tree that was put aside, or in a friend's.</summary>
    [Fact]
    public void A_key_that_no_network_knows_is_saved_before_another_replaces_it()
    {
        Keys.SignInAndRegister(new PrivateKey(), "lantern");
        Host.Recorded.Web.Answer("http://trees", """
            [{"id":"0x000000000001","name":"tolmar","rpcEndpoints":{"headless.gql":["http://node"],"headless.grpc":["http://node:1"]}}]
            """);
        Host.Recorded.Web.Answer(
            "http://node", """{"data":{"nodeStatus":{"tip":{"id":"7"}},"stateQuery":{"agent":null,"pledge":{"approved":true}}}}""");
        ZarnContext networks = new(new() { ZarnRegistryUrl = "http://trees" });
        var search = SearchAsync();
        Host.Until(() => search.IsCompleted, realTime: true);

        var import = BringAnother(networks);

        Assert.False(import.TakeButton.Interactable);
        Assert.Contains("Save it first", import.ExchangeText.Text, StringComparison.Ordinal);

        async Task SearchAsync()
        {
            await networks.InitializeZarnContextAsync();
            await networks.SetZarnAccountInfoAsync(Keys.SignedInAddress);
        }
    }

    /// <summary>Whoever has pressed "Start" once has a key that nobody misses, until it may have come to something somewhere.</summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("its pledge", true)]
    [InlineData("a new hero", false)]
    [InlineData("a hero of another computer", false)]
    [InlineData("a copy", false)]
    [InlineData("a picture that is gone", false)]
    [InlineData("a picture that was cut short", false)]
    public void A_key_that_was_never_used_may_be_lost(string use, bool isFree)
    {
        Widget.Find<LoginSystem>().Show(connectedAddress: null);
        var account = Keys.SignedInAddress;
        _game.Agent.Answer("get_Address", _ => account);
        switch (use)
        {
            case "its pledge":
                ActionManager.Instance.ApprovePledge(GameWorld.Player(2));
                break;
            case "a new hero":
                ActionManager.Instance.CreateAvatar(0, "Wren", 0, 0, 0, 0);
                break;
            case "a hero of another computer":
                States.Instance.SetAgentStateAsync(new(account) { AvatarAddresses = { [0] = GameWorld.Avatar(1) } }).Forget("The heroes");
                break;
            case "a copy":
                var settings = Widget.Find<SettingPopup>();
                settings.Show();
                settings.SceneObject.GetAllInChildren<SideTab>()[2].IsOn = true;
                Host.Advance(1);
                Host.Press(settings.PrivateKeyCopyButton.SceneObject);
                settings.Close(ignoreCloseAnimation: true);
                break;
            case "a picture that is gone" or "a picture that was cut short":
                if (use != "a picture that is gone")
                {
                    using var picture = File.OpenWrite(SaveKey(Keys.Own!));
                    picture.SetLength(picture.Length / 2);
                }

                KeyPictures.Save([Keys.Own!]);
                Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
                break;
        }

        var import = BringAnother(null);

        Assert.Equal(isFree, import.TakeButton.Interactable);
        Assert.Equal(isFree, import.ExchangeText.Text.Contains("no heroes", StringComparison.Ordinal));
        Assert.Equal(isFree, KeyPictures.SaveAllAsync().IsCompletedSuccessfully);
    }

    /// <summary>The key that came with the command is stored nowhere, so it is not the one that is replaced.</summary>
    [Fact]
    public void The_key_that_is_saved_is_the_one_that_is_replaced()
    {
        PrivateKey kept = new();
        Keys.SignInAndRegister(kept, "lantern");
        Keys.CachePassphrase(kept.Address, "lantern");
        Keys.SignIn(new PrivateKey());
        var import = BringAnother(null);
        Assert.Contains($"{kept.Address}"[..8], import.ExchangeText.Text, StringComparison.Ordinal);

        Host.Press(import.SaveButton.SceneObject);

        Assert.Equal([$"Velmora key {$"{kept.Address}"[..8]}"], Host.Recorded.System.Shared);
        Assert.True(import.TakeButton.Interactable);
        Assert.DoesNotContain("Save it first", import.ExchangeText.Text, StringComparison.Ordinal);
        Host.Advance(1);
        Host.Press(Widget.Find<OneButtonSystem>().OtherButton.SceneObject);
        Assert.False(import.TakeButton.Interactable); // whoever wants another password cannot open that picture
    }

    /// <summary>He has seen only here that he no longer knows the password of the picture.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_backs_out_keeps_his_keys(bool wantsAnotherPassword)
    {
        PrivateKey mine = new();
        Keys.SignInAndRegister(mine, "lantern");
        Keys.CachePassphrase(mine.Address, "lantern");
        SaveKey(Keys.Own!);
        var message = Widget.Find<OneButtonSystem>();
        foreach (var pictures in new[] { 1, wantsAnotherPassword ? 2 : 1 })
        {
            Game.ResetKeyStore();
            Host.Advance(1);
            Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
            Host.Advance(1);
            Assert.Equal(pictures, Host.Recorded.System.Shared.Count);
            if (message.IsActive() && wantsAnotherPassword)
            {
                Host.Press(message.OtherButton.SceneObject);
                Host.Advance(1);
                Host.Press(Widget.Find<LoginSystem>().SetPasswordLaterButton.SceneObject);
            }
            else if (message.IsActive())
            {
                Host.Key(Key.Escape);
            }

            Host.Advance(1);
            Assert.Equal(!wantsAnotherPassword, Widget.Find<TwoButtonSystem>().IsActive());
            if (!wantsAnotherPassword)
            {
                Host.Key(Key.Escape);
                Host.Advance(1);
            }

            Assert.Equal((true, null), (Keys.Has(mine.Address), Host.Recorded.System.QuitCode));
        }

        Assert.Equal(wantsAnotherPassword, !BringAnother(null).TakeButton.Interactable);
    }

    [Fact]
    public void A_key_whose_picture_was_moved_away_meanwhile_is_not_forgotten()
    {
        PrivateKey mine = new();
        Keys.SignInAndRegister(mine, "lantern");
        Host.Recorded.System.SharedFolder = _folder.Path;
        Host.Recorded.System.WritesPictures = true;
        Game.ResetKeyStore();
        Host.Advance(1);
        Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
        Host.Advance(1);
        Host.Key(Key.Return);
        Host.Advance(1);
        File.Delete(Assert.Single(KeyPictures.Places));

        Host.Press(Widget.Find<TwoButtonSystem>().ConfirmButton.SceneObject);
        Host.Advance(1);

        Assert.Equal((true, null), (Keys.Has(mine.Address), Host.Recorded.System.QuitCode));
        Assert.Equal(2, Host.Recorded.System.Shared.Count);
    }

    /// <summary>Only the player can tell whether its heroes live elsewhere. A picture of the key says nothing about that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_typed_key_without_heroes_may_be_mistyped(bool isOwn)
    {
        Bring(new PrivateKey().ToHexWithZeroPaddings());
        Host.Until(() => Keys.IsSignedIn, realTime: true);
        KeyPictures.Save([Keys.Own!]);
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        var account = Keys.SignedInAddress;
        _game.Agent.Answer("get_Address", _ => account);

        StartUp.TellOfHeroesElsewhereAsync().Forget("The question");
        Host.Advance(1);
        var question = Widget.Find<TwoButtonSystem>();
        Assert.Contains($"{account}", question.ContentText.Text, StringComparison.Ordinal);
        Host.Press((isOwn ? question.ConfirmButton : question.CancelButton).SceneObject);
        Host.Advance(1);

        var message = Widget.Find<OneButtonSystem>();
        Assert.Equal((isOwn, !isOwn), (message.IsActive(), Host.Recorded.System.QuitCode is not null));
        message.Close(ignoreCloseAnimation: true);
        Assert.Equal(!isOwn, BringAnother(null).TakeButton.Interactable);
    }

    /// <summary>The key of the command is kept nowhere. Once the player knows the account, no start asks again.</summary>
    [Fact]
    public void A_key_of_the_command_without_heroes_may_be_mistyped()
    {
        PrivateKey given = new();
        Game.Instance.CommandLineOptions = new() { PrivateKey = given.ToHexWithZeroPaddings() };
        Keys.SignIn(given);
        _game.Agent.Answer("get_Address", _ => given.Address);
        var question = Widget.Find<TwoButtonSystem>();
        foreach (var (isAsked, answer) in new[] { (true, question.CancelButton), (true, question.ConfirmButton), (false, null) })
        {
            StartUp.TellOfHeroesElsewhereAsync().Forget("The question");
            Host.Advance(1);
            Assert.Equal(isAsked, question.IsActive());
            if (answer is not null)
            {
                Assert.Contains($"{given.Address}", question.ContentText.Text, StringComparison.Ordinal);
                Host.Press(answer.SceneObject);
                Host.Advance(1);
                Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
                Host.Advance(1);
            }
        }
    }

    [Fact]
    public async Task Keys_that_were_moved_aside_are_saved_before_all_are_forgotten()
    {
        PrivateKey replaced = new(), own = new();
        Keys.Register(replaced, "a forgotten one");
        Keys.BackupKey(replaced.Address);
        Keys.SignInAndRegister(own, "lantern");

        var saving = KeyPictures.SaveAllAsync();
        while (!saving.IsCompleted)
        {
            Host.Advance(1);
            Host.Press(Widget.Find<OneButtonSystem>().ConfirmButton.SceneObject);
            Host.Advance(1);
        }

        Assert.True(await saving);
        Assert.Equal(
            new[] { own, replaced }.Select(key => $"Velmora key {$"{key.Address}"[..8]}"), Host.Recorded.System.Shared);
    }

    [Fact]
    public void A_folder_that_takes_no_key_is_named_to_whoever_brings_one()
    {
        const string Barred = "/sys/kernel";
        Assert.SkipUnless(Directory.Exists(Barred), "Here every folder can be written.");
        Directory.Delete(_folder["keys"], recursive: true);
        Directory.CreateSymbolicLink(_folder["keys"], Barred);
        var title = Widget.Find<IntroScreen>();
        title.Show(null);
        Host.Advance(1);
        Host.Press(title.KeyImportButton.SceneObject);
        Host.Advance(1);
        title.KeyImport.PathField.Text = new PrivateKey().ToHexWithZeroPaddings();
        Host.Key(Key.Return);
        Host.Settle();
        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Contains(Host.Texts(), text => text.Contains($"write in {_folder["keys"]}", StringComparison.Ordinal));
        Assert.False(Keys.IsSignedIn);
    }

    /// <summary>Everybody can read what was sent to the chain. Codes look like keys, so another one is sent.</summary>
    [Theory]
    [InlineData("played")]
    [InlineData("kept")]
    [InlineData("moved aside")]
    [InlineData("a code")]
    public void The_players_own_key_is_no_code(string whose)
    {
        _game.ChooseHero();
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
        settings.RedeemCode.CodeField.Text = $" 0x{key.ToHexWithZeroPaddings()}";
        Host.Key(Key.Return);
        Host.Settle();
        var isCode = whose == "a code";
        Assert.Equal(!isCode, settings.RedeemCode.CodeField.IsFocused); // for another try
        Assert.Equal(isCode ? 1 : 0, _game.Agent.Calls("EnqueueAction").Count());
        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Equal(!isCode, Host.Texts().Contains("That is your own key. Show it to nobody."));
    }

    [Fact]
    public void The_key_of_the_command_is_read_as_the_fields_read_it()
    {
        PrivateKey key = new();
        var login = Widget.Find<LoginSystem>();
        login.Show($" 0x{key.ToHexWithZeroPaddings().Insert(31, "\r\n").Insert(8, " ")}\n");
        Assert.Equal(key, Keys.SignedInPrivateKey);
        var mistyped = key.ToHexWithZeroPaddings()[..62] + "xy";
        Assert.DoesNotContain("xy", Assert.Throws<GivenKeyException>(() => login.Show(mistyped)).Message, StringComparison.Ordinal);
    }

    /// <summary>The settings open over the title while the player is still looked for.</summary>
    [Fact]
    public void Open_settings_show_the_account_as_soon_as_it_is_known()
    {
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

    /// <summary>An older key of this device, for whom another has begun a new hero meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, true)]
    public void A_key_file_is_taken_as_its_picture_is(bool wasEdited, bool isPlain = false)
    {
        PrivateKey mine = new();
        var file = _folder["my key"];
        using (var stream = File.Create(file))
        {
            stream.Write(wasEdited ? [0xEF, 0xBB, 0xBF] : []); // the mark that some editors put before a text
            if (isPlain)
            {
                stream.Write(Encoding.ASCII.GetBytes($"{mine.ToHexWithZeroPaddings()}\r\n"));
            }
            else
            {
                ProtectedPrivateKey.Protect(mine, string.Empty).WriteJson(stream);
            }
        }

        var title = Widget.Find<IntroScreen>();
        title.Show(null);
        Host.Advance(1);
        Host.Press(title.KeyImportButton.SceneObject);
        Host.Advance(1);
        title.KeyImport.PathField.Text = wasEdited ? new Uri(file).AbsoluteUri : file;
        Host.Key(Key.Return);
        Host.Until(() => Keys.IsSignedIn, realTime: true);
        Assert.Equal(mine.Address, Keys.SignedInAddress);
    }

    /// <summary>Only who has chosen a password can be asked for one.</summary>
    [Theory]
    [InlineData("", LoginSystem.States.Damaged)]
    [InlineData("lantern", LoginSystem.States.Login_Mobile)]
    public void A_key_with_one_wrong_letter_is_told_as_damaged(string password, LoginSystem.States told)
    {
        Keys.Register(new PrivateKey(), password);
        var file = Directory.GetFiles(_folder["keys"], "UTC*").Single();
        var json = File.ReadAllText(file);
        var place = json.IndexOf("\"ciphertext\":", StringComparison.Ordinal) + 20;
        File.WriteAllText(file, $"{json[..place]}{(json[place] == '1' ? '2' : '1')}{json[(place + 1)..]}");
        Assert.False(Keys.TrySigninWithTheFirstRegisteredKey());
        var login = Widget.Find<LoginSystem>();
        login.Show(string.Empty);
        Assert.Equal(told, login.State.Value);
        if (told == LoginSystem.States.Damaged)
        {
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
    [Fact]
    public void A_key_that_the_player_may_not_read_is_not_told_as_damaged()
    {
        const string Barred = "/proc/sys/net/ipv4/route/flush";
        Assert.SkipUnless(File.Exists(Barred), "Here every file can be read.");
        Keys.SignInAndRegister(new PrivateKey(), string.Empty);
        Keys.SignOut();
        var file = Directory.GetFiles(_folder["keys"], "UTC*").Single();
        File.Delete(file);
        File.CreateSymbolicLink(file, Barred);

        var login = Widget.Find<LoginSystem>();
        login.Show(string.Empty);

        Assert.Equal((LoginSystem.States.Barred, false), (login.State.Value, login.NewHeroButton.SceneObject.ActiveSelf));
        Assert.Contains(_folder["keys"], login.ContentText.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// The first two are found only by a closer look; in the third, a careless one sees the bars of another kind of code. The last one
    /// lies on its side.
    /// </summary>
    [Theory]
    [InlineData(8)]
    [InlineData(13)]
    [InlineData(1000)]
    [InlineData(1, true)]
    public async Task Each_code_is_read_back(int seed, bool isTurned = false)
    {
        var secret = new byte[245];
        new Random(seed).NextBytes(secret);
        var text = Convert.ToHexStringLower(secret);
        var file = Save(KeyExport.Draw(text));
        if (isTurned)
        {
            Turn(file);
        }

        var read = CodeReaderView.ScanAsync(file);
        Host.Until(() => read.IsCompleted, realTime: true);
        Assert.Equal(text, await read);

        static void Turn(string file)
        {
            using var picture = SKBitmap.Decode(file);
            using SKBitmap turned = new(picture.Height, picture.Width);
            using (SKCanvas canvas = new(turned))
            {
                canvas.Translate(turned.Width, 0);
                canvas.RotateDegrees(90);
                canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            }

            using var stream = File.Create(file);
            turned.Encode(stream, SKEncodedImageFormat.Png, 100);
        }
    }

    [Fact]
    public void Closed_networks_cannot_be_chosen()
    {
        static string Network(ZarnId id, string name, string host) =>
            $$$"""{"id":"{{{id}}}","name":"{{{name}}}","rpcEndpoints":{"headless.gql":["http://{{{host}}}"],"headless.grpc":["http://{{{host}}}:1"]}}""";
        Host.Recorded.Web.Answer("http://awake", """{"data":{"nodeStatus":{"tip":{"id":"7"}}}}""");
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
        Assert.Equal(("Tolmar", true), (intro.NetworkText.Text, Widget.Find<OneButtonSystem>().IsActive()));
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        Host.Press(Cell("Dorvin"));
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
        _game.Chain.World = _game.Chain.World.Mint(patron, Currencies.Zida * 10)
            .Run(new RequestPledge { AgentAddress = _game.Player, RefillZida = 1 }, patron)
            .Run(new ApprovePledge { PatronAddress = patron }, _game.Player);
        Host.ExpectError("already contracted");
        States.Instance.SetPledgeStates(patron, false);
        ActionManager.Instance.ApprovePledge(patron);
        Assert.NotNull(_game.Run());
        Assert.True(States.Instance.PledgeApproved);
    }

    /// <summary>The connection is away for a moment during the first start. What the chain does then is not told again.</summary>
    [Fact]
    public void A_patron_of_whom_nothing_was_heard_is_found_soon()
    {
        var patron = GameWorld.Player(3);
        var isCut = true;
        _game.Agent.Wrap("GetStateAsync", read => isCut ? Task.FromException<IValue>(new NodeUnreachableException("GetState", null)) : read());
        Host.Recorded.Web.Answer("http://portal/api/account/mobile/contract/address", """{"txId":"7"}""");
        _game.Game.PortalConnect = new("http://portal");
        States.Instance.SetPledgeStates(null, false);
        var finding = Pledge.CheckAsync(ZarnId.Tolmar);
        _game.Chain.World = _game.Chain.World.Mint(patron, Currencies.Zida * 10)
            .Run(new RequestPledge { AgentAddress = _game.Player, RefillZida = 1 }, patron);
        Host.Advance(15);
        isCut = false;
        Host.Advance(15);
        var sent = (ActionBase)_game.Agent.Calls("EnqueueAction").Single()[0]!;

        _game.Ended.OnNext((sent, ActionFate.Lost));
        Host.Advance(15);
        Assert.Equal(2, _game.Agent.Calls("EnqueueAction").Count);
        _game.Chain.Run(sent, _game.Player, 1);
        Host.Advance(15);
        Assert.True(finding.IsCompletedSuccessfully);
        Assert.False(Widget.Find<IconAndButtonSystem>().IsActive());
    }

    /// <summary>One message would offer another try, and the other one nothing but the end.</summary>
    [Fact]
    public void Nobody_is_asked_to_try_again_when_the_connection_is_lost_for_good()
    {
        Host.Recorded.Web.Answer("http://portal/api/account/mobile/contract/address", "{}");
        _game.Game.PortalConnect = new("http://portal");
        States.Instance.SetPledgeStates(null, false);
        _ = Pledge.CheckAsync(ZarnId.Tolmar);
        var question = Widget.Find<TitleOneButtonSystem>();
        Host.Until(question.IsActive);
        var end = Widget.Find<IconAndButtonSystem>();

        end.Show("UI_ERROR", "UI_ERROR_RPC_CONNECTION", "UI_QUIT");
        Host.Advance(30);

        Assert.Equal((false, true), (question.IsActive(), end.IsActive()));
    }

    [Theory]
    [InlineData("Wr", true)]
    [InlineData("Wren4567890123456789", true)]
    [InlineData("", false)]
    [InlineData("W", false)]
    [InlineData("Wren_1", false)]
    [InlineData("Wrén", false)]
    public void A_name_that_the_rules_refuse_is_told_before_anything_is_sent(string name, bool isGood)
    {
        _game.Game.TableSheets = ShippedTables.All;
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, name);
        Host.Press(detail.SubmitButton.SceneObject);
        Host.Step();
        Assert.Equal(isGood ? 1 : 0, _game.Agent.Calls("EnqueueAction").Count);
        Assert.Equal((isGood, isGood), (Widget.Find<LoadingScreen>().IsActive(), detail.NickNameHint.Colour == Colour.White));
    }

    [Fact]
    public void A_folder_in_a_message_breaks_no_line()
    {
        var message = Widget.Find<OneButtonSystem>();
        message.Show(Markup.Escape(@"C:\Users\nina"), "OK", null);
        Assert.DoesNotContain('\n', message.ContentText.Text);
    }

    [Fact]
    public void The_choice_of_colours_begins_anew_each_time()
    {
        var detail = Open();
        Host.Press(detail.SceneObject.GetAllInChildren<ColorSelectView>()[2].Button.SceneObject);
        Assert.True(detail.NickName.IsFocused); // a name can be typed at once
        Host.Press(detail.SceneObject); // beside everything
        Assert.True(detail.NickName.IsFocused);
        Assert.Equal((2, 0, 0, 0), detail.CostumeView.GetCostumeId());
        detail.BackToLogin();
        Host.Advance(1);
        detail.Init(0);
        Assert.Equal((0, 0, 0, 0), detail.CostumeView.GetCostumeId());
    }

    [Fact]
    public void Whoever_was_refused_can_try_again()
    {
        var detail = Open();
        Host.Press(detail.CostumeView.Tabs[Velmora.Model.Item.ItemSubType.EyeCostume].SceneObject);
        Host.Press(detail.SceneObject.GetAllInChildren<ColorSelectView>()[2].Button.SceneObject);
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.ExpectError("Taken");
        foreach (var _ in new[] { 1, 2 })
        {
            Host.Press(detail.SubmitButton.SceneObject);
            Host.Step();
            _game.Evaluate(new InvalidOperationException("Taken"));
            Host.Advance(1);
            Assert.False(Widget.Find<LoadingScreen>().IsActive());
            Widget.Find<IconAndButtonSystem>().Close(ignoreCloseAnimation: true);
            Host.Advance(1);
        }

        Host.ExpectError(string.Empty);
        Host.Press(detail.SubmitButton.SceneObject);
        Host.Step();
        _game.Ended.OnNext(((CreateAvatar)_game.Agent.Calls("EnqueueAction")[^1][0]!, ActionFate.Lost));
        Host.Advance(30);
        Assert.Equal((false, true), (Widget.Find<LoadingScreen>().IsActive(), Widget.Find<IconAndButtonSystem>().IsActive()));
        var sent = _game.Agent.Calls("EnqueueAction").Select(call => (CreateAvatar)call[0]!).ToArray();
        Assert.Equal(
            [("Wren", 0, 2, 0, 0), ("Wren", 0, 2, 0, 0), ("Wren", 0, 2, 0, 0)],
            sent.Select(action => (action.Name, action.Hair, action.Lens, action.Ear, action.Tail)));
    }

    /// <summary>He only looks at the others.</summary>
    [Fact]
    public void The_way_back_from_the_heroes_is_that_of_the_one_who_came()
    {
        _game.ChooseHero(clearedStage: 3);
        StoredSlot.Index = 0;
        var other = _game.Chain.World = _game.Chain.World.Run(new CreateAvatar { Index = 1, Name = "Wren" }, _game.Player, seed: 5);
        var agent = States.Instance.SetAgentStateAsync(other.GetAgentState(_game.Player)!);
        var second = States.Instance.AddOrReplaceAvatarStateAsync(Addresses.GetAvatarAddress(_game.Player, 1), 1);
        Host.Until(() => agent.IsCompleted && second.IsCompleted, realTime: true);
        var asked = 0;
        TaskCompletionSource answer = new();
        _game.Agent.Wrap("GetStateBulkAsync", read =>
        {
            asked++;
            return AnswerLate((Dictionary<Address, IValue>)read()!);
        });
        Game.BackToNest();
        Host.Advance(1);
        Assert.Equal(2, asked); // one after the other, they would take twice as long on a slow line
        answer.SetResult();
        Host.Until(() => Widget.Find<Login>().Ready, realTime: true);
        Widget.Find<Login>().SlotClick(1);
        Host.Key(Key.Escape); // the choice is made
        var loading = Widget.Find<LoadingScreen>();
        Host.Until(loading.IsActive);
        Assert.True(loading.AnimationContainer.ActiveSelf || loading.ImageContainer.SceneObject.ActiveSelf);
        Host.Until(() => Widget.Find<LoginDetail>().IsActive(), realTime: true);
        Assert.Equal(1, States.Instance.CurrentAvatarKey);
        Widget.Find<LoginDetail>().BackToLogin();
        Host.Advance(1);
        Host.Key(Key.Escape);
        Host.Until(() => Widget.Find<LobbyMenu>().IsActive(), realTime: true);
        Assert.Equal(0, States.Instance.CurrentAvatarKey);

        async Task<Dictionary<Address, IValue>> AnswerLate(Dictionary<Address, IValue> states)
        {
            await answer.Task;
            return states;
        }
    }

    /// <summary>The chain was slow, and the player has gone on with the hero whom he has.</summary>
    [Fact]
    public void A_hero_who_comes_late_waits_in_his_place()
    {
        _game.ChooseHero(clearedStage: 3);
        StoredSlot.Index = 0;
        Lobby.Enter();
        Host.Advance(3);
        Assert.Null(_game.Run(new CreateAvatar { Index = 1, Name = "Wren" }));
        Host.Until(() => States.Instance.AvatarStates.ContainsKey(1), realTime: true);
        Host.Advance(1);
        Assert.Equal((0, 0, true), (States.Instance.CurrentAvatarKey, StoredSlot.Index, Widget.Find<LobbyMenu>().IsActive()));
    }

    /// <summary>On another network, or for another account, the same place holds somebody else.</summary>
    [Fact]
    public void A_new_hero_is_led_from_the_beginning()
    {
        _game.Game.TableSheets = ShippedTables.All;
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_1", -1);
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.Press(detail.SubmitButton.SceneObject);
        Assert.Null(_game.Run());
        Host.Until(() => States.Instance.CurrentAvatarKey == 1 && !detail.IsActive(), realTime: true);
        Assert.Equal((1, 1), (StoredSlot.Index, TutorialController.DueAfter(0)));
    }

    /// <summary>The node does not answer at once, or nothing was heard of the hero at all.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_hero_is_found_through_bad_weather(bool isMissed)
    {
        _game.Game.TableSheets = ShippedTables.All;
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.Press(detail.SubmitButton.SceneObject);
        var cuts = 2;
        _game.Agent.Wrap(
            "GetAvatarStatesAsync", answer => cuts-- > 0 ? throw new NodeUnreachableException("GetAvatarStates", null) : answer());
        if (isMissed)
        {
            var action = (CreateAvatar)_game.Agent.Calls("EnqueueAction")[^1][0]!;
            _game.Chain.World = _game.Chain.World.Run(action, _game.Player);
            _game.Ended.OnNext((action, ActionFate.Done));
            Host.Advance(0.5);
            Assert.True(Widget.Find<LoadingScreen>().IsActive()); // else he could be sent for once more
        }
        else
        {
            Assert.Null(_game.Run());
        }

        Host.Until(() => Widget.Find<LobbyMenu>().IsActive(), realTime: true);
        Assert.Equal((1, "Wren", false), (
            States.Instance.CurrentAvatarKey, States.Instance.CurrentAvatarState!.Name, Widget.Find<IconAndButtonSystem>().IsActive()));
    }

    /// <summary>The record of a hero tells what he wore in his last fight, which may have been in the tower.</summary>
    [Fact]
    public void Heroes_are_chosen_in_what_they_wear_for_adventures()
    {
        Equipment[] blades = [.. ShippedTables.All.EquipmentItemSheet.Values.Where(row => row.ItemSubType == ItemSubType.Weapon)
            .Take(2).Select(row => (Equipment)row.ToItem())];
        blades[1].Equip();
        ItemSlotState worn = new(BattleType.Adventure);
        worn.UpdateEquipment([blades[0].ItemId]);
        _game.ChooseHero(clearedStage: 3);
        _game.Chain.World = _game.Chain.World.WithItems(1, blades)
            .SetLegacyState(ItemSlotState.DeriveAddress(GameWorld.Avatar(1), BattleType.Adventure), worn.Serialize());
        _game.Reread();
        States.Instance.UpdateItemSlotState(worn);
        Assert.Equal([blades[1].ItemId], WornNow());
        Game.BackToNest();
        Host.Until(() => Widget.Find<Login>().Ready, realTime: true);
        Assert.Equal(blades[0].IconId, Widget.Find<Login>().Players[0].Look!.Weapon);

        Widget.Find<Login>().SlotClick(0);
        Host.Until(() => Widget.Find<LoginDetail>().IsActive(), realTime: true);
        Assert.Equal(blades[0].IconId, Widget.Find<LoginDetail>().Player.Look!.Weapon);
        Assert.Equal([blades[0].ItemId], WornNow());

        static IEnumerable<Guid> WornNow() =>
            States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(item => item.Equipped).Select(item => item.ItemId);
    }

    /// <summary>Brings a new key, up to the question whether it may replace the one that is here.</summary>
    private KeyImport BringAnother(ZarnContext? networks)
    {
        var import = Bring(new PrivateKey().ToHexWithZeroPaddings(), networks);
        Host.Until(() => import.Exchange.ActiveInTree, realTime: true);
        return import;
    }

    /// <summary>Writes a key, or the place of its picture, into "Use my key".</summary>
    private KeyImport Bring(string key, ZarnContext? networks = null)
    {
        var title = Widget.Find<IntroScreen>();
        title.Show(networks);
        title.KeyImport.Show(byChoice: true);
        Host.Advance(1);
        title.KeyImport.PathField.Text = key;
        Host.Key(Key.Return);
        return title.KeyImport;
    }

    private LoginDetail Open()
    {
        Widget.Find<LoginDetail>().Init(1);
        Host.Advance(1);
        return Widget.Find<LoginDetail>();
    }

    /// <summary>Puts the picture of a key where the game will say that it has written it.</summary>
    private string SaveKey(ProtectedPrivateKey key)
    {
        Host.Recorded.System.SharedFolder = _folder.Path;
        var file = _folder[$"Velmora key {$"{key.Address}"[..8]}"];
        File.Move(Save(KeyExport.Draw(key)), file);
        return file;
    }

    /// <summary>As any program would save it.</summary>
    private string Save(Sprite sprite)
    {
        var file = _folder[$"{sprite.Name.Replace('/', '-')}.png"];
        using var surface = SKSurface.Create(new SKImageInfo((int)sprite.Width + 200, (int)sprite.Height + 100));
        surface.Canvas.Clear(SKColors.White);
        if (sprite.Pixels?.Rgba is { } rgba)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo((int)sprite.Width, (int)sprite.Height, SKColorType.Rgba8888), rgba);
            surface.Canvas.DrawImage(image, 120, 40, SKSamplingOptions.Default);
        }

        using var stream = File.Create(file);
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100).SaveTo(stream);
        return file;
    }
}
