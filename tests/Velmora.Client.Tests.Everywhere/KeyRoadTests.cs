/*
 * Walks the title screen through restarts of the program and checks which key the player ends up
 * with. In the main theory Prepare lays out the key store, Begin starts the program, one button is
 * pressed, and a second Begin and Start show who plays. Begin disposes the game and Open builds
 * another over the same folder and preferences, so what was saved there outlives the start. The
 * network is faked by KeyTableTests.Begin, whose task ends with the key that Player reads. Start,
 * Bring and Save press buttons of a running title, so they need a Begin before them.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using SkiaSharp;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Tests;
using Velmora.UI;

/// <summary>
/// Whatever lies in the key store, and whatever is pressed on the title: after the next start the player comes to his hero, by mouse and by
/// keyboard. Where another key has taken the place of his own, the picture of his own brings him back.
/// </summary>
public sealed class KeyRoadTests : IDisposable
{
    private const string Password = "lantern";

    /// <summary>
    /// Static, because xUnit makes a new instance for each case while the pictures are drawn once
    /// for the whole class: keys made per instance would not be those in the pictures.
    /// </summary>
    private static readonly PrivateKey Own = new(), Other = new();

    /// <summary>Pictures of both keys, as the game saves them.</summary>
    private static readonly Lazy<(byte[] Own, byte[] Other)> Pictures = new(() => (Draw(Own), Draw(Other)));

    private readonly TemporaryFolder _folder = new();
    private readonly MemoryPreferences _preferences = new();
    /// <summary>
    /// The device id of the first start. Begin compares the present id with it, and the portal goes
    /// on knowing the device only while the two are equal.
    /// </summary>
    private readonly string _device;
    private TestGame _game;
    /// <summary>
    /// Replaced by each Begin, so Player speaks of the latest start and is null until that start
    /// has brought a key.
    /// </summary>
    private Task<PrivateKey>? _start;
    private bool _isKnown;
    private bool _byKeyboard;

    public KeyRoadTests()
    {
        Open();
        _device = EngineHost.Current.Services.System.DeviceId;
        File.WriteAllBytes(_folder["own.png"], Pictures.Value.Own);
        File.WriteAllBytes(_folder["other.png"], Pictures.Value.Other);
    }

    /// <summary>
    /// Eleven states, seven presses and two ways of pressing make 154 cases. Prepare, the switch
    /// and AskForNewHero choose by these very strings, so a renamed one has to be changed there
    /// too; a press unknown to the switch would pass through it silently.
    /// </summary>
    public static TheoryData<string, string, bool> Cells => new(
        from state in new[]
        {
            "empty", "own", "remembered", "not remembered", "a locked and a new one", "two that open", "damaged",
            "damaged beside another's", "damaged and gone", "lost", "somebody else's",
        }
        from press in new[] { "Start", "Use my key: own", "Use my key: another's", "Use my key: closed", "Save", "Forget", "New hero" }
        from byKeyboard in new[] { false, true }
        select (state, press, byKeyboard));

    private static KeyManager Keys => KeyManager.Instance;

    /// <summary>
    /// Looked up at each use, because Begin replaces the game: a window kept in a variable across
    /// Begin would belong to the game that was disposed.
    /// </summary>
    private static IntroScreen Title => Widget.Find<IntroScreen>();

    private static LoginSystem Door => Widget.Find<LoginSystem>();

    /// <summary>Who plays, once the start has got a key.</summary>
    private Address? Player => _start is { IsCompletedSuccessfully: true, Result: var key } ? key.Address : null;

    private TestHost Host => _game.Host;

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    [Theory]
    [MemberData(nameof(Cells))]
    public void The_hero_is_reached(string state, string press, bool byKeyboard)
    {
        // Set before the first Begin, because Begin already answers the touch screen by it.
        _byKeyboard = byKeyboard;
        Prepare(state);
        Begin();
        switch (press)
        {
            case "Start":
                Start();
                break;
            case "Use my key: own":
                Bring("own.png");
                break;
            case "Use my key: another's":
                Bring("other.png");
                break;
            case "Use my key: closed":
                Host.Press(Title.KeyImportButton.SceneObject);
                Answer(Title.KeyImport.CloseButton, Key.Escape);
                break;
            // Without a visible backup button no case matches and nothing is pressed, so the cell
            // then checks a plain second start.
            case "Save" when Title.BackupButton.SceneObject.ActiveInTree:
                Host.Press(Title.BackupButton.SceneObject);
                Save();
                Assert.Single(Host.Recorded.System.Shared);
                break;
            case "Forget":
                Game.ResetKeyStore();
                Host.Advance(1);
                Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
                Host.Advance(1);
                // Several windows may follow one another here. Save answers one round, with a new
                // password where the door asks for it, and the loop ends when neither window is
                // open.
                while (Door.IsActive() || Widget.Find<OneButtonSystem>().IsActive())
                {
                    Save();
                }

                if (Widget.Find<TwoButtonSystem>().IsActive())
                {
                    Host.Press(Widget.Find<TwoButtonSystem>().ConfirmButton.SceneObject);
                }

                break;
            case "New hero":
                AskForNewHero(state);
                break;
        }

        // The press is judged after a restart, so what counts is what has reached the folder and
        // the preferences, not what the running game still remembers.
        Begin();
        Start();
        Assert.True(press != "Forget" || Player is not null, "Forgotten keys are missed.");
        var isOwn = Player == Own.Address;
        // Whether the store alone leads to Own. A locked key beside a new one does not count,
        // because Prepare signs in Other there.
        var holdsOwn = state is "own" or "remembered" or "not remembered" or "two that open";
        // The presses that give Own up. With "two that open" and "Forget" both holdsOwn and isLeft
        // are true, so Own must not play; with "own" and "New hero" isLeft is false, because Start
        // lets him in and AskForNewHero turns back, so Own must play.
        var isLeft = press is "Use my key: another's" or "Forget" || (press == "New hero" && state == "not remembered");
        Assert.Equal(press == "Use my key: own" || (holdsOwn && !isLeft), isOwn);
        // Whoever came in with another key, or not at all, must get Own back from the picture, and
        // must still have it after one more start.
        if (!isOwn)
        {
            Begin();
            Bring("own.png");
            Assert.Equal(Own.Address, Player);
            Begin();
            Start();
            Assert.Equal(Own.Address, Player);
        }
    }

    /// <summary>The player is told whose key cannot be read, and may go on with the other one.</summary>
    [Fact]
    public void Nobody_plays_unasked_in_place_of_a_damaged_key()
    {
        Prepare("damaged beside another's");
        Begin();
        Assert.False(Title.BackupButton.SceneObject.ActiveSelf); // it would save the other one as his
        var settings = Widget.Find<SettingPopup>();
        settings.Show();
        Assert.Equal(($"{Own.Address}", false), (settings.AddressContentInputField.Text, settings.AddressShareButton.Interactable));
        settings.Close(ignoreCloseAnimation: true);
        Start();
        // No key has been handed out, and the door names the account that cannot be read, although
        // Other lies beside it with an empty password and would open.
        Assert.Equal((null, $"{Own.Address}"), (Player, Door.AccountAddressText.Text));
        Assert.Contains($"{Other.Address}"[..8], ((Label)Door.OtherAccountButton.Target!).Text, StringComparison.Ordinal);
        Answer(Door.OtherAccountButton);
        Assert.Equal(Other.Address, Player);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_begins_anew_unasked_when_the_key_is_gone(bool isAnotherHere)
    {
        Prepare("damaged and gone");
        if (isAnotherHere)
        {
            // Prepare has deleted the whole folder, so it has to be there again before a key is
            // registered.
            Directory.CreateDirectory(_folder["keys"]);
            Keys.Register(Other, string.Empty);
        }

        Begin();
        Start();
        Assert.Equal((null, "Your key is gone"), (Player, Door.TitleText.Text));
        // Closing the message is no consent to a new key: the second press on the start opens the
        // door again, this time with the address of the lost account.
        Answer(Door.CloseButton, Key.Escape);
        Answer(Title.StartButton);
        Assert.Equal((null, $"{Own.Address}"), (Player, Door.AccountAddressText.Text));
    }

    /// <summary>An account whose password is remembered, and whose key file is gone.</summary>
    [Fact]
    public void A_key_that_was_typed_opens_at_the_next_start_too()
    {
        Keys.CachePassphrase(Own.Address, Password);
        Begin();
        Host.Press(Title.KeyImportButton.SceneObject);
        Host.Advance(1);
        Title.KeyImport.PathField.Text = Own.ToHexWithZeroPaddings();
        Answer(Title.KeyImport.PathButton);
        Host.Until(() => Keys.IsSignedIn, realTime: true);
        Begin();

        Answer(Title.StartButton);

        Assert.False(Door.IsActive());
        Assert.Equal(Own.Address, Player);
    }

    /// <summary>There is no picture of it, and it may still be mended.</summary>
    [Fact]
    public void Whoever_forgets_a_damaged_key_reads_where_it_lies()
    {
        Prepare("damaged");
        Game.ResetKeyStore();
        Host.Advance(1);
        Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
        Host.Advance(1);

        var message = Widget.Find<OneButtonSystem>();
        Assert.Contains("backup_keystore", message.ContentText.Text, StringComparison.Ordinal);
        // QuitCode is null before the answer and set after it, so the program cannot end before
        // the player has confirmed the message with the folder's name.
        Assert.Null(Host.Recorded.System.QuitCode);
        Answer(message.ConfirmButton);
        Assert.NotNull(Host.Recorded.System.QuitCode);
    }

    /// <summary>There is no key here that could be damaged.</summary>
    [Fact]
    public void A_link_to_an_account_of_elsewhere_keeps_no_newcomer_out()
    {
        Begin();
        var secret = PortalConnect.GetClientSecret();
        Game.Instance.PortalConnect.OnDeepLinkActivated($"velmora://signin?clientSecret={secret}&qmAddress={Other.Address}");
        Assert.Equal((true, $"{Other.Address}"), (Door.IsActive(), Door.AccountAddressText.Text));
        Answer(Door.CloseButton);

        // The address from the link has opened the door once. After it is closed the start does
        // not ask for that account again, and a key is handed out.
        Answer(Title.StartButton);

        Assert.False(Door.IsActive());
        Assert.NotNull(Player);
    }

    /// <summary>
    /// The key is protected with Password, so whoever brings the picture has to type that word. The
    /// pixels go over as four bytes each, in the order red, green, blue, alpha, and PNG keeps them
    /// without loss.
    /// </summary>
    private static byte[] Draw(PrivateKey key)
    {
        var code = KeyExport.Draw(ProtectedPrivateKey.Protect(key, Password));
        using var image = SKImage.FromPixelCopy(
            new SKImageInfo((int)code.Width, (int)code.Height, SKColorType.Rgba8888), code.Pixels!.Rgba);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>
    /// Lays out the key store for the next Begin. "empty" and "lost" touch no file and differ in
    /// _isKnown alone: for "lost" the portal names Own while no key is here.
    /// </summary>
    private void Prepare(string state)
    {
        if (state is "own" or "two that open" or "damaged beside another's" or "damaged and gone")
        {
            Keys.Register(Own, string.Empty);
        }
        else if (state is "remembered" or "not remembered" or "a locked and a new one")
        {
            Keys.Register(Own, Password);
        }

        if (state is "a locked and a new one" or "two that open" or "damaged beside another's" or "somebody else's")
        {
            Keys.Register(Other, string.Empty);
            // The order of the sign-ins matters. "two that open" and "damaged beside another's"
            // sign in Own after this, so Own is the last account there; in the other two states it
            // stays Other.
            Keys.SignIn(Other);
        }

        if (state is "remembered")
        {
            Keys.CachePassphrase(Own.Address, Password);
        }
        else if (state is "two that open")
        {
            Keys.SignIn(Own);
        }
        else if (state is "damaged and gone")
        {
            Keys.SignIn(Own);
            Directory.Delete(_folder["keys"], recursive: true);
        }
        else if (state is "damaged")
        {
            // A lone brace is not complete JSON: the file is named like a key file and holds no
            // key. Nothing in it tells whose it is, so _isKnown lets the portal name the account.
            File.WriteAllText(_folder["keys/UTC--2020-01-01T00-00-00Z--00000000-0000-0000-0000-000000000001"], "{");
        }
        else if (state is "damaged beside another's")
        {
            Keys.SignIn(Own);
            // The id has to be read while the file is still whole. The search covers the top
            // folder alone, and Single throws unless exactly one file ends in that id.
            var id = Keys.GetList()!.First(pair => pair.Key.Address == Own.Address).Id;
            File.WriteAllText(Directory.GetFiles(_folder["keys"], $"*{id}").Single(), "{");
            // With the copies left in place, the key might be read from there and would not count
            // as damaged.
            Directory.Delete(_folder["keys/copies"], recursive: true);
        }

        _isKnown = state is "damaged" or "lost";
    }

    /// <summary>Before all keys are forgotten, new pictures are written all the same: the password of an old one may be lost.</summary>
    [Fact]
    public void A_key_from_a_picture_is_saved_also_after_another_start()
    {
        Begin();
        Bring("own.png");
        Keys.NoteUse(Own.Address);
        Begin();
        Assert.True(KeyPictures.IsSaved(Own.Address));
        Assert.Equal(Own.Address, Assert.Single(KeyPictures.Unsaved).Address);
        // IsSaved goes by the file itself, so it turns false as soon as the picture is deleted.
        File.Delete(_folder["own.png"]);
        Assert.False(KeyPictures.IsSaved(Own.Address));
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(_game))]
    private void Open()
    {
        _game = new(options =>
        {
            // The same object at each start, unlike the game: preferences written before a restart
            // are read after it, just as the key folder below stays the same.
            options.Preferences = _preferences;
            options.Paths = ProgramPaths.Below(_folder["home"]) with { Streaming = ProgramPaths.Shipped };
        });
        Host.Recorded.System.SharedFolder = _folder.Path;
        Host.Recorded.System.WritesPictures = true;
        Keys.Initialize(_folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
    }

    /// <summary>Ends the program and starts it once more, up to the ways in.</summary>
    private void Begin()
    {
        _game.Dispose();
        Open();
        var isKnown = _isKnown && EngineHost.Current.Services.System.DeviceId == _device;
        _start = KeyTableTests.Begin(_game, Own.Address, isKnown, out _);
        Answer(Title.TouchScreenButton);
    }

    /// <summary>Return does what the button does.</summary>
    private void Answer(Control button, Key key = Key.Return)
    {
        // By keyboard the button is not touched. The key goes to the game, and whether it did what
        // the button does shows in what the test finds next. Tests that leave _byKeyboard alone go
        // by mouse.
        Host.Advance(0.5);
        if (_byKeyboard)
        {
            Host.Key(key);
        }
        else
        {
            Host.Press(button.SceneObject);
        }

        Host.Settle();
        Host.Advance(1);
    }

    private void Start()
    {
        Answer(Title.StartButton);
        // The door opens in several states, and this answers just the one that asks for the
        // password. A door in another state stays open, so that the test can read it while Player
        // is null.
        if (Door.IsActive() && Door.State.Value == LoginSystem.States.Login_Mobile)
        {
            Door.LoginField.Text = Password;
            Host.Step();
            Answer(Door.SubmitButton);
        }
    }

    private void Bring(string picture)
    {
        var import = Title.KeyImport;
        Host.Press(Title.KeyImportButton.SceneObject);
        Host.Advance(1);
        // By keyboard the path is typed into the field that has the focus, and Answer then sends
        // Return; by mouse the gallery button gets the path from the picker.
        if (_byKeyboard)
        {
            Assert.True(import.PathField.IsFocused);
            import.PathField.Text = _folder[picture];
        }

        Host.Recorded.PicturePicker.Next = _folder[picture];
        Answer(import.GalleryButton);
        Host.Until(Door.IsActive, realTime: true);
        Host.Advance(1);
        Door.LoginField.Text = Password;
        Host.Step();
        Answer(Door.SubmitButton);
        // Comes up when a key that is here would be replaced. While the take button is disabled,
        // the old key has to be saved first, and Save frees the button.
        if (import.Exchange.ActiveInTree)
        {
            if (!import.TakeButton.Interactable)
            {
                Answer(import.SaveButton);
                Save();
            }
            else
            {
                Assert.DoesNotContain($"{Own.Address}"[..8], import.ExchangeText.Text); // only a key without heroes may go unsaved
            }

            Host.Press(import.TakeButton.SceneObject);
        }

        Host.Settle();
        Host.Advance(1);
    }

    /// <summary>A key without a password gets one first.</summary>
    private void Save()
    {
        Host.Advance(1);
        if (Door.IsActive())
        {
            Door.PassPhraseField.Text = Password;
            Door.RetypeField.Text = Password;
            Host.Step();
            Answer(Door.SubmitButton);
        }

        Answer(Widget.Find<OneButtonSystem>().ConfirmButton);
    }

    /// <summary>Offered only to whoever cannot enter his account.</summary>
    private void AskForNewHero(string state)
    {
        Answer(Title.StartButton);
        if (state == "lost")
        {
            Host.Press(Title.NewHeroButton.SceneObject);
        }
        else if (Door.IsActive())
        {
            // A damaged key has no password that could be looked for, so its door offers the new
            // hero at once; the others offer it one step further, behind the forgotten password.
            if (!state.StartsWith("damaged", StringComparison.Ordinal))
            {
                Host.Press(Door.FindPassphraseButton.SceneObject);
                Host.Advance(1);
            }

            Host.Press(Door.NewHeroButton.SceneObject);
        }
        else
        {
            // The start has let him in without a door, so there is nothing to ask for and his key
            // stays as it was.
            return;
        }

        Host.Advance(1);
        Answer(Widget.Find<TwoButtonSystem>().ConfirmButton);
        // Own can still be opened by whoever finds the password, so its picture is shared before
        // the new key takes its place.
        if (state == "not remembered")
        {
            Assert.Equal([$"Velmora key {$"{Own.Address}"[..8]}"], Host.Recorded.System.Shared);
            Answer(Widget.Find<OneButtonSystem>().ConfirmButton);
        }

        Assert.True(Player is { } made && made != Own.Address);
    }
}
