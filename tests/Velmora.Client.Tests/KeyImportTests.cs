/*
 * Follows a key from the moment it is brought, as a picture, a file, text or an option of the
 * command, to the point where it takes the place of the present one. Bring writes it into the path
 * field and presses Return; BringAnother also waits for the question whether the present key may
 * be replaced. The answer is mostly read from TakeButton, which can be pressed only if the present
 * key was saved or is not worth saving. The recorded system notes what was shared and whether the
 * game quit, and Folder holds the key store and the pictures. Keys are opened on a worker, so
 * these waits run in real time.
 */
namespace Velmora.Client.Tests;

using System.Text;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using SkiaSharp;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.StartUp;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>Keys that come from another device, and what becomes of the ones that they replace.</summary>
public sealed class KeyImportTests : AccountFixture
{
    [Fact]
    public void A_key_comes_over_in_a_picture_and_takes_the_place_of_the_old_one_after_a_yes()
    {
        PrivateKey mine = new(), other = new();
        // The key is registered only so that its picture can be drawn. It is taken out again
        // below, so the import brings a key that this device does not hold.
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
        // One file is a picture without a key in it, the other does not exist. Neither may sign
        // anybody in or touch the present key.
        foreach (var file in new[] { Save(Assets.Load<Sprite>("icon/key")!), Folder["gone.png"] })
        {
            Pick(file);
            Assert.Equal((other.Address, 0), (Keys.SignedInAddress, imported));
        }

        var login = Widget.Find<LoginSystem>();
        // The first round picks the file in a dialog and closes the password box. The second has
        // no dialog, writes the path by hand and leaves the box open with the password typed,
        // ready for the press below.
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
        // The right password only opens the new key. Until TakeButton is pressed, the old one
        // stays signed in and is the only one in the list.
        Assert.Equal((other.Address, 0), (Keys.SignedInAddress, imported));
        Assert.Equal([other.Address], Keys.GetList()!.Select(pair => pair.Key.Address));
        // The present key has an empty password, so saving it asks for a new one first. On a full
        // disk that password is set although the picture fails, and the message has to tell both.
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
        // Without a picture of the old key, taking the new one would lose the old, so the button
        // stays barred after the failed save.
        Assert.False(import.TakeButton.Interactable);
        Host.Recorded.System.IsFull = false;
        // The new password is already set, so this second save asks for none, and Return only
        // closes the message.
        Host.Press(import.SaveButton.SceneObject);
        Host.Advance(1);
        Host.Key(Key.Return);
        Host.Advance(1);
        Host.Press(import.TakeButton.SceneObject);
        Assert.Equal((mine.Address, 1), (Keys.SignedInAddress, imported));
        // The old key has left the list, so the next start cannot open it by mistake.
        Assert.Equal([mine.Address], Keys.GetList()!.Select(pair => pair.Key.Address));
        Keys.SignOut();
        Assert.True(Keys.TrySigninWithTheFirstRegisteredKey()); // this device remembers its password

        // Brings a file in either way. Without a dialog the gallery button only leads to a hint,
        // and the path then goes through the text field.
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
        import.PathField.Text = Folder["nowhere.png"];
        Host.Key(Key.Return);
        Host.Settle();
        // A wrong path is no secret, so it stays readable, and the field keeps the focus for
        // another try.
        Assert.Equal((false, 0, false, true), (Keys.IsSignedIn, started, import.PathField.Masked, import.PathField.IsFocused));
        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        Assert.Contains("There is no such file.", Host.Texts());
        import.PathField.Text = mine.ToHexWithZeroPaddings()[1..];
        // One digit is missing, so the text is neither a key nor taken for a file, and the message
        // is a different one from before.
        Host.Key(Key.Return);
        Host.Settle();
        Host.Advance(1);
        Assert.Contains("That is not a key. Try once more.", Host.Texts());
        import.PathField.Text = string.Join(' ', mine.ToHexWithZeroPaddings().Chunk(8).Select(digits => new string(digits)));
        // Blanks between groups of eight digits do not hide from the field that this is a key. It
        // is masked before Return is pressed.
        Assert.True(import.PathField.Masked);
        Host.Key(Key.Return);
        // Nobody is signed in here, so there is no key to replace and the import ends without the
        // question.
        Host.Until(() => started > 0, realTime: true);
        // The field is emptied after the import, so the key cannot be read or copied from it
        // later.
        Assert.Equal((mine.Address, string.Empty), (Keys.SignedInAddress, import.PathField.Text));
        Assert.True(Keys.Has(mine.Address));
        // The key must not turn up in the notes either, whether its digits are written in capitals
        // or not.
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
        // An empty file with the key as its name makes the last case a path that exists. It holds
        // all the digits of the key and must still stay readable.
        File.WriteAllBytes(Folder[key], []);
        var field = Widget.Find<IntroScreen>().KeyImport.PathField;
        // The wrong letter takes the place of the digit at index 30, so the length stays right and
        // only the letter gives the mistake away.
        field.Text = what switch
        {
            "a digit is missing" => key[1..],
            "a full stop too many" => $"{key}.",
            "a wrong letter" => $"{key[..30]}o{key[31..]}",
            _ => $"'{Folder[key]}'",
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
        Host.Recorded.System.SharedFolder = Folder.Path;
        // The picture is shared in both cases, but a file lies in its place in only one of them.
        // So the file decides whether the key may be replaced, not the sharing alone.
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
            // The preferences are read inside the event, at the very moment of the import. Reading
            // them later would also pass if they were written only after some delay.
            title.KeyImport.Imported.Subscribe(_ => written = WrittenPreferences());
            Host.Press(title.KeyImport.TakeButton.SceneObject);
            Assert.Equal(
                ($"{mine.Address}", true),
                (written!.GetText($"LAST_ACCOUNT_{Folder["keys"]}"), written.Has($"LOCAL_PASSPHRASE_{mine.Address}_{Folder["keys"]}")));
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
        // The file holds the same key as the store, under the password of the case. The stream
        // must be closed before Bring has it read.
        using (var stream = File.Create(Folder["my key"]))
        {
            ProtectedPrivateKey.Protect(mine, password).WriteJson(stream);
        }

        var login = Widget.Find<LoginSystem>();
        // The case without a password brings the bare key as text, the others bring the file.
        Bring(password.Length > 0 ? Folder["my key"] : mine.ToHexWithZeroPaddings());
        // A bare key signs in at once, while a file with a password opens the login box first.
        // Waiting for either serves all three cases.
        Host.Until(() => Keys.IsSignedIn || login.IsActive(), realTime: true);
        if (login.IsActive())
        {
            login.LoginField.Text = password;
            Host.Step();
            login.SubmitButton.Press();
        }

        Widget.Find<OneLineSystem>().Show();
        Host.Advance(1);
        // The key is in the list once, under the password it came with: the earlier record was
        // replaced, not joined by a second.
        Assert.Equal(mine, Assert.Single(Keys.GetList()!).Key.TryUnprotect(password));
        // With the unchanged password "lantern" nothing new is to be told, so no such text may be
        // found.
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
        // The node knows no account for this key, only an approved pledge. That alone must not
        // make the key free to be replaced.
        Host.Recorded.Web.Answer(
            "http://node", """{"data":{"nodeStatus":{"tip":{"id":"7"}},"stateQuery":{"agent":null,"pledge":{"approved":true}}}}""");
        ZarnContext networks = new(new() { ZarnRegistryUrl = "http://trees" });
        var search = SearchAsync();
        // The search has to be over before the import opens, so that its question rests on what
        // the network answered.
        Host.Until(() => search.IsCompleted, realTime: true);

        var import = BringAnother(networks);

        Assert.False(import.TakeButton.Interactable);
        Assert.Contains("Save it first", import.ExchangeText.Text, StringComparison.Ordinal);

        // The networks must be known before the account can be looked up in them.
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
        // Without an address the box makes a new key and signs in with it, so the address can be
        // read right after.
        Widget.Find<LoginSystem>().Show(connectedAddress: null);
        var account = Keys.SignedInAddress;
        // The agent has to name the same account as the key store, so that actions and heroes
        // count for this key.
        Session.Agent.Answer("get_Address", _ => account);
        switch (use)
        {
            case "its pledge":
                // A pledge brings the account no hero, so the key stays free although an action
                // was sent.
                ActionManager.Instance.ApprovePledge(GameWorld.Player(2));
                break;
            case "a new hero":
                ActionManager.Instance.CreateAvatar(0, "Wren", 0, 0, 0, 0);
                break;
            case "a hero of another computer":
                // No action leaves this device. The hero shows only in the account's state, and
                // that has to be enough.
                States.Instance.SetAgentStateAsync(new(account) { AvatarAddresses = { [0] = GameWorld.Avatar(1) } }).Forget("The heroes");
                break;
            case "a copy":
                // Somebody who copies the key may be using it elsewhere, where this device cannot
                // see it. The copy alone makes it worth keeping.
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
                    // The file is cut to half its length and closed at the end of this block,
                    // before the save below looks for it. A file that is there but cannot be read
                    // must count as little as none.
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
        // With nothing to save the task is done at once. Otherwise it has to wait for the player,
        // so it cannot have finished yet.
        Assert.Equal(isFree, KeyPictures.SaveAllAsync().IsCompletedSuccessfully);
    }

    /// <summary>The key that came with the command is stored nowhere, so it is not the one that is replaced.</summary>
    [Fact]
    public void The_key_that_is_saved_is_the_one_that_is_replaced()
    {
        PrivateKey kept = new();
        Keys.SignInAndRegister(kept, "lantern");
        Keys.CachePassphrase(kept.Address, "lantern");
        // Now the key that is signed in and the one that is stored differ. A replacement that went
        // by the signed-in key would offer to save the wrong one.
        Keys.SignIn(new PrivateKey());
        var import = BringAnother(null);
        Assert.Contains($"{kept.Address}"[..8], import.ExchangeText.Text, StringComparison.Ordinal);

        Host.Press(import.SaveButton.SceneObject);

        // The title carries the first eight characters of the address, so it shows that the stored
        // key was shared, and once only.
        Assert.Equal([$"Velmora key {$"{kept.Address}"[..8]}"], Host.Recorded.System.Shared);
        Assert.True(import.TakeButton.Interactable);
        Assert.DoesNotContain("Save it first", import.ExchangeText.Text, StringComparison.Ordinal);
        Host.Advance(1);
        // The other button of the message asks for a new password. The picture just saved opens
        // only with the old one, so the permission is taken back.
        Host.Press(Widget.Find<OneButtonSystem>().OtherButton.SceneObject);
        Assert.False(import.TakeButton.Interactable); // whoever wants another password cannot open that picture
    }

    /// <summary>The player may see only here that the password of the picture is forgotten.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_backs_out_keeps_his_keys(bool wantsAnotherPassword)
    {
        PrivateKey mine = new();
        Keys.SignInAndRegister(mine, "lantern");
        Keys.CachePassphrase(mine.Address, "lantern");
        // The picture is put in its place beforehand, so when the game shares the key it finds a
        // readable file there.
        SaveKey(Keys.Own!);
        var message = Widget.Find<OneButtonSystem>();
        // The numbers are the pictures shared so far after each round. Whoever keeps his password
        // needs one for both rounds; whoever wants another has to save again, which makes two.
        foreach (var pictures in new[] { 1, wantsAnotherPassword ? 2 : 1 })
        {
            Game.ResetKeyStore();
            Host.Advance(1);
            Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
            Host.Advance(1);
            Assert.Equal(pictures, Host.Recorded.System.Shared.Count);
            // In the second round no message may come, if the first picture still holds. Then
            // nothing is pressed and the last question follows directly.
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
            // The last question, whether to forget the keys, may come only when the picture can be
            // opened. Escape then declines it.
            Assert.Equal(!wantsAnotherPassword, Widget.Find<TwoButtonSystem>().IsActive());
            if (!wantsAnotherPassword)
            {
                Host.Key(Key.Escape);
                Host.Advance(1);
            }

            Assert.Equal((true, null), (Keys.Has(mine.Address), Host.Recorded.System.QuitCode));
        }

        // Backing out does not undo what was learnt: a picture with a forgotten password does not
        // free the key here either.
        Assert.Equal(wantsAnotherPassword, !BringAnother(null).TakeButton.Interactable);
    }

    [Fact]
    public void A_key_whose_picture_was_moved_away_meanwhile_is_not_forgotten()
    {
        PrivateKey mine = new();
        Keys.SignInAndRegister(mine, "lantern");
        Host.Recorded.System.SharedFolder = Folder.Path;
        // The recorded system now writes the pictures itself, so the first save succeeds and the
        // last question appears.
        Host.Recorded.System.WritesPictures = true;
        Game.ResetKeyStore();
        Host.Advance(1);
        Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
        Host.Advance(1);
        Host.Key(Key.Return);
        Host.Advance(1);
        // The file goes between the save and the final yes, so the game has to look again at that
        // moment.
        File.Delete(Assert.Single(KeyPictures.Places));

        Host.Press(Widget.Find<TwoButtonSystem>().ConfirmButton.SceneObject);
        Host.Advance(1);

        Assert.Equal((true, null), (Keys.Has(mine.Address), Host.Recorded.System.QuitCode));
        // The missing file leads to a second sharing instead of a loss.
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
        // The picture is shared but no file is written. It must not keep the question about the
        // account from being asked.
        KeyPictures.Save([Keys.Own!]);
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        var account = Keys.SignedInAddress;
        Session.Agent.Answer("get_Address", _ => account);

        // The task waits for the player's answer, so it is not awaited here; the test gives that
        // answer itself.
        StartUp.TellOfHeroesElsewhereAsync().Forget("The question");
        Host.Advance(1);
        var question = Widget.Find<TwoButtonSystem>();
        Assert.Contains($"{account}", question.ContentText.Text, StringComparison.Ordinal);
        Host.Press((isOwn ? question.ConfirmButton : question.CancelButton).SceneObject);
        Host.Advance(1);

        var message = Widget.Find<OneButtonSystem>();
        // Yes leads to a message and the game goes on; no makes it quit.
        Assert.Equal((isOwn, !isOwn), (message.IsActive(), Host.Recorded.System.QuitCode is not null));
        message.Close(ignoreCloseAnimation: true);
        // A key that the player called his own may have heroes elsewhere and has to be saved
        // first. One that he disowned may be replaced at once.
        Assert.Equal(!isOwn, BringAnother(null).TakeButton.Interactable);
    }

    /// <summary>The key of the command is kept nowhere. Once the player knows the account, no start asks again.</summary>
    [Fact]
    public void A_key_of_the_command_without_heroes_may_be_mistyped()
    {
        PrivateKey given = new();
        Game.Instance.CommandLineOptions = new() { PrivateKey = given.ToHexWithZeroPaddings() };
        Keys.SignIn(given);
        Session.Agent.Answer("get_Address", _ => given.Address);
        var question = Widget.Find<TwoButtonSystem>();
        // After a no the next start asks again; after a yes it does not. The last round has no
        // button because no question may appear.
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
        // The key leaves the list of the store, so a look at that list alone would miss it when
        // everything is saved.
        Keys.BackupKey(replaced.Address);
        Keys.SignInAndRegister(own, "lantern");

        var saving = KeyPictures.SaveAllAsync();
        // One message comes for each key, and the next is shared only after it is closed. The loop
        // answers until the task is done.
        while (!saving.IsCompleted)
        {
            Host.Advance(1);
            Host.Press(Widget.Find<OneButtonSystem>().ConfirmButton.SceneObject);
            Host.Advance(1);
        }

        Assert.True(await saving);
        // The order counts: first the key in use, then the one moved aside.
        Assert.Equal(
            new[] { own, replaced }.Select(key => $"Velmora key {$"{key.Address}"[..8]}"), Host.Recorded.System.Shared);
    }

    [Fact]
    public void A_folder_that_takes_no_key_is_named_to_whoever_brings_one()
    {
        // On Linux no files can be made in this folder, even by an administrator, so plain
        // permissions would be a weaker test. Where it does not exist, the test is skipped.
        const string Barred = "/sys/kernel";
        Assert.SkipUnless(Directory.Exists(Barred), "Here every folder can be written.");
        Directory.Delete(Folder["keys"], recursive: true);
        // The store keeps its usual path, but whatever is written there now goes to the barred
        // folder and fails.
        Directory.CreateSymbolicLink(Folder["keys"], Barred);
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
        Assert.Contains(Host.Texts(), text => text.Contains($"write in {Folder["keys"]}", StringComparison.Ordinal));
        // A key that could not be stored must not be signed in, or it would be gone at the next
        // start.
        Assert.False(Keys.IsSignedIn);
    }

    /// <summary>An older key of this device, for whom another has begun a new hero meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, true)]
    public void A_key_file_is_taken_as_its_picture_is(bool wasEdited, bool isPlain = false)
    {
        PrivateKey mine = new();
        var file = Folder["my key"];
        using (var stream = File.Create(file))
        {
            stream.Write(wasEdited ? [0xEF, 0xBB, 0xBF] : []); // the mark that some editors put before a text
            if (isPlain)
            {
                // A plain key may end with a line break, as text files do; the break must not
                // count as part of it.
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
        // The edited files are given as a file address and the other as a plain path, so both ways
        // of writing a place are tried.
        title.KeyImport.PathField.Text = wasEdited ? new Uri(file).AbsoluteUri : file;
        Host.Key(Key.Return);
        // The protected file has an empty password, so no box may ask for one. The test would wait
        // in vain if it did.
        Host.Until(() => Keys.IsSignedIn, realTime: true);
        Assert.Equal(mine.Address, Keys.SignedInAddress);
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
        // The seed fixes the bytes, so each case draws the same code every time. The 245 bytes
        // make a text of 490 digits.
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
                // Turning by 90 degrees sends a point (x, y) to (-y, x), left of the canvas. The
                // shift by the new width brings it back to (width - y, x), so the old top left
                // corner ends up at the top right.
                canvas.Translate(turned.Width, 0);
                canvas.RotateDegrees(90);
                canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            }

            using var stream = File.Create(file);
            turned.Encode(stream, SKEncodedImageFormat.Png, 100);
        }
    }

    /// <summary>Brings a new key, up to the question whether it may replace the one that is here.</summary>
    private KeyImport BringAnother(ZarnContext? networks)
    {
        // A key must be stored already, since without one the import signs in directly and the
        // question awaited here never opens.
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
        // Returns before the key has been read. The caller has to wait for whatever should follow:
        // a sign-in, the login box or the question.
        return title.KeyImport;
    }

    /// <summary>Puts the picture of a key where the game will say that it has written it.</summary>
    private string SaveKey(ProtectedPrivateKey key)
    {
        Host.Recorded.System.SharedFolder = Folder.Path;
        var file = Folder[$"Velmora key {$"{key.Address}"[..8]}"];
        // The name is the title under which the key is shared, without an ending. Moving fails if
        // the file is there already, so this works once for each key in a test.
        File.Move(Save(KeyExport.Draw(key)), file);
        return file;
    }

    /// <summary>As any program would save it.</summary>
    private string Save(Sprite sprite)
    {
        // A slash in the name of a sprite would point into a folder that does not exist, so it
        // becomes a hyphen.
        var file = Folder[$"{sprite.Name.Replace('/', '-')}.png"];
        // The sheet is larger than the sprite, with uneven margins: 120 left, 80 right, 40 above
        // and 60 below. A reader that expects the code at the edge or in the middle would fail.
        using var surface = SKSurface.Create(new SKImageInfo((int)sprite.Width + 200, (int)sprite.Height + 100));
        surface.Canvas.Clear(SKColors.White);
        // A sprite without pixels of its own leaves the sheet white, which is still a valid
        // picture, but one without a key.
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
