namespace Velmora.UI;

using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.L10n;
using Velmora.StartUp;

/// <summary>The window for keys, where one is made, unlocked, protected or brought here. It shows one panel for each state.</summary>
public sealed partial class LoginSystem : SystemWidget
{
    private static readonly RunLocal<Subject<(Address, bool)>> News = new(() => new());
    private static readonly RunLocal<Dictionary<Address, string>> Places = new(() => []);

    /// <summary>Events that were tracked since the window was opened; each is tracked once.</summary>
    private readonly HashSet<string> _tracked = [];

    private States _prevState;

    /// <summary>A key from another device that is being unlocked, and what follows.</summary>
    private (ProtectedPrivateKey Key, Action<PrivateKey, string> Opened)? _brought;

    /// <summary>The key that gets a password.</summary>
    private PrivateKey? _bare;

    public enum States
    {
        Show,
        CreateAccount,
        Login,
        FindPassphrase,
        ResetPassphrase,
        Failed,
        SetPassword,
        Login_Mobile,
        ConnectedAddress_Mobile,

        /// <summary>The key of the account that has played last cannot be read, or none can.</summary>
        Damaged,

        /// <summary>The same, because the player has no right to read it.</summary>
        Barred,
    }

    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    public required SceneObject AccountGroup { get; init; }

    public required Image AccountImage { get; init; }

    public required Label AccountAddressText { get; init; }

    public required SceneObject PassPhraseGroup { get; init; }

    public required TextField PassPhraseField { get; init; }

    public required SceneObject RetypeGroup { get; init; }

    public required TextField RetypeField { get; init; }

    public required SceneObject CorrectText { get; init; }

    public required SceneObject IncorrectText { get; init; }

    public required SceneObject LoginGroup { get; init; }

    public required TextField LoginField { get; init; }

    public required SceneObject LoginWarning { get; init; }

    public required SceneObject FindPassphraseGroup { get; init; }

    public required TextField FindPassphraseField { get; init; }

    public required SceneObject FindPrivateKeyWarning { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required Button FindPassphraseButton { get; init; }

    public required Button BackToLoginButton { get; init; }

    public required Button SetPasswordLaterButton { get; init; }

    /// <summary>Makes a new account, for a player who cannot enter his old one.</summary>
    public required Button NewHeroButton { get; init; }

    /// <summary>Goes on with another key of this device in place of a damaged one.</summary>
    public required Button OtherAccountButton { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Tells that a picture of an account's key was written, or that the last one no longer counts.</summary>
    public static Subject<(Address Account, bool IsSaved)> Saved => News.Value;

    /// <summary>Where the pictures lie that this run has written of the keys on this device.</summary>
    public static IReadOnlyList<string> Pictures =>
        [.. KeyManager.Instance.GetAll().Select(key => Places.Value.GetValueOrDefault(key.Address)).OfType<string>()];

    /// <summary>The used keys of this device, also those that were moved aside, of which this run has written no picture yet.</summary>
    public static IReadOnlyList<ProtectedPrivateKey> Unsaved =>
        [.. KeyManager.Instance.GetAll().Where(key => !IsSaved(key.Address) && !KeyManager.Instance.IsUnused(key.Address))];

    public ReactiveValue<States> State { get; } = new(States.Show);

    private TextField[] Fields => [PassPhraseField, RetypeField, LoginField, FindPassphraseField];

    private TextField[] SeenFields => [.. Fields.Where(line => line.IsActive)];

    private bool IsReady => State.Value switch
    {
        States.Login or States.Login_Mobile => LoginField.Text.Length > 0,
        States.FindPassphrase => FindPassphraseField.Text.Length > 0,
        States.CreateAccount or States.ResetPassphrase or States.SetPassword =>
            PassPhraseField.Text.Length > 0 && Compose(PassPhraseField.Text) == Compose(RetypeField.Text),
        _ => true,
    };

    /// <summary>Ends when the player has saved his key, or has given it up.</summary>
    public static Task ShareKeyAsync()
    {
        ShareKey();
        return UntilShared();
    }

    /// <summary>
    /// Saves all keys that have no picture yet. Returns false as soon as one stays without.
    /// </summary>
    public static async Task<bool> SaveAllAsync()
    {
        var unsaved = Unsaved;
        if (KeyManager.Instance.Barred is { } folder)
        {
            OneLineSystem.Refuse("UI_KEY_BARRED_CONTENT", Markup.Escape(folder));
            return false;
        }

        foreach (var key in unsaved)
        {
            var isSaved = false;
            using var news = Saved.Where(news => news.Account == key.Address).Subscribe(news => isSaved = news.IsSaved);
            ShareKey(key);
            await UntilShared();
            if (!isSaved)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Saves the key as a picture. A key without a password would open the account to everybody who sees the picture. Each account has a
    /// picture of its own, so that no other is overwritten.
    /// </summary>
    public static void ShareKey()
    {
        var keys = KeyManager.Instance;
        if (!Game.Instance.IsGuestLogin && keys.SignedInPrivateKey is { } given && !keys.Has(given.Address))
        {
            Find<LoginSystem>().ShowResetPassword(given); // a key that came with the command is stored nowhere yet
        }
        else if (keys.Own is { } own)
        {
            ShareKey(own);
        }
    }

    /// <summary>The same for the stored key of one account, whoever is signed in.</summary>
    public static void ShareKey(Address account)
    {
        if (KeyManager.Instance.GetList()?.FirstOrDefault(pair => pair.Key.Address == account).Key is { } key)
        {
            ShareKey(key);
        }
    }

    /// <summary>Whether this run has written a picture of the account's key that still counts and can still be read.</summary>
    public static bool IsSaved(Address address)
    {
        try
        {
            return Places.Value.TryGetValue(address, out var file)
                && CodeReaderView.Scan(file) is { } json && ProtectedPrivateKey.FromJson(json).Address == address;
        }
        catch (Exception e)
        {
            QmDebug.LogWarning($"[LoginSystem] The picture of a key can no longer be read: {e.GetType().Name}");
            return false;
        }
    }

    /// <summary>Saves locked keys as pictures. Tells where they lie, and goes on after that; or tells why they were not written.</summary>
    /// <param name="keys">The keys.</param>
    /// <param name="then">What follows.</param>
    /// <param name="opened">The one key, where this device opens it: whoever has forgotten its password may choose another.</param>
    /// <param name="failure">What the player is told when there is no picture.</param>
    public static void Save(
        IReadOnlyList<ProtectedPrivateKey> keys, System.Action? then = null, PrivateKey? opened = null, string failure = "UI_KEY_NOT_SAVED")
    {
        var message = Find<OneButtonSystem>();
        var ok = L10nManager.Localize("UI_OK");
        List<string> places = [];
        try
        {
            foreach (var key in keys)
            {
                KeyManager.Instance.NoteShared(key.Address); // the picture may open it on another computer
                var name = $"Velmora key {$"{key.Address}"[..8]}";
                Places.Value.Remove(key.Address); // the last one may have another password
                places.Add(Places.Value[key.Address] = EngineHost.Current.Services.System.SharePicture(KeyExport.Draw(key), name));
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            message.Show(L10nManager.Localize(failure, Markup.Escape(e.Message)), ok, null);
            return;
        }

        var pictures = Markup.Escape(string.Join('\n', places));
        message.Show(
            Directory.Exists(Game.Instance.TreeFolder) // also while the player is in another tree
                ? WithTreeByHand(L10nManager.Localize("UI_KEY_AND_TREE_SAVED", pictures, Markup.Escape(Game.Instance.TreeFolder)))
                : L10nManager.Localize("UI_KEY_SAVED", pictures),
            ok,
            then,
            opened is null ? null : (L10nManager.Localize("UI_NEW_PASSWORD"), () => Find<LoginSystem>().ShowResetPassword(opened)));
        foreach (var key in keys)
        {
            Saved.OnNext((key.Address, true));
        }
    }

    /// <summary>Adds to words about the network's folder that a network which was started by hand does not end with the game.</summary>
    public static string WithTreeByHand(string words) =>
        Game.Instance.IsTreeByHand ? $"{words}\n\n{L10nManager.Localize("UI_TREE_BY_HAND")}" : words;

    /// <summary>Shows the window for a key; without one, the player unlocks the stored key.</summary>
    public void Show(string privateKeyString)
    {
        _tracked.Clear();
        if (privateKeyString.Length > 0 || EngineHost.Current.Services.System.BatchMode)
        {
            CreatePrivateKey(privateKeyString);
        }
        else if (KeyManager.Instance.Own is { } key)
        {
            Open(States.Login_Mobile, key.Address);
        }
        else
        {
            var damaged = KeyManager.Instance.Damaged;
            Open(KeyManager.Instance.Barred is null ? States.Damaged : States.Barred, damaged);
        }
    }

    /// <summary>Asks for the password of a key that the player has brought along. Closing the window changes nothing.</summary>
    public void Unlock(ProtectedPrivateKey key, Action<PrivateKey, string> opened)
    {
        _brought = (key, opened);
        Open(States.Login_Mobile, key.Address);
        FindPassphraseButton.SceneObject.SetActive(false);
        ContentText.Text = L10nManager.Localize("UI_KEY_PICTURE_PASSWORD"); // which may have been another one since
        ContentText.SceneObject.SetActive(true);
    }

    /// <summary>An account that lives elsewhere asks for its key. Without one the player gets a new account at once.</summary>
    public void Show(Address? connectedAddress)
    {
        Analyzer.Track(connectedAddress is null ? "Vantor/Login/2" : "Vantor/Login/1");
        if (connectedAddress is { } address)
        {
            Open(States.ConnectedAddress_Mobile, address);
        }
        else if (!KeyManager.Instance.SignInNewcomer(beside: false))
        {
            Show(string.Empty); // another program has locked the key meanwhile
        }
    }

    /// <summary>Lets the player choose a password. Whoever asks for another one cannot open the picture that was written last.</summary>
    public void ShowResetPassword(PrivateKey key)
    {
        Analyzer.Track("Vantor/SetPassword/Show");
        Places.Value.Remove(key.Address);
        Saved.OnNext((key.Address, false));
        _bare = key;
        Open(States.SetPassword, key.Address);
    }

    public void FindPassphrase() => SetState(States.FindPassphrase);

    public void BackToLogin() => SetState(States.Login);

    /// <summary>Empties the fields, so that no password stays in one, and hides what is written there next.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        foreach (var field in Fields)
        {
            field.Text = string.Empty;
            field.Masked = true;
        }

        _brought = null;
        _bare = null;
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = Submit;
        SubmitButton.SetAction(Submit);
        CloseButton.SetAction(() => Close());
        FindPassphraseButton.SetAction(FindPassphrase);
        BackToLoginButton.SetAction(BackToLogin);
        SetPasswordLaterButton.SetAction(() =>
        {
            Analyzer.Track("Vantor/SetPassword/Cancel");
            Close(ignoreCloseAnimation: true);
        });
        OtherAccountButton.SetAction(PlayAnother);
        NewHeroButton.SetAction(() => Find<IntroScreen>().AskForNewHero());
        State.Subscribe(LayOut).AddTo(this);
        PassPhraseField.EditEnded.Subscribe(_ => CheckPassphrase("Input")).AddTo(this);
        RetypeField.EditEnded.Subscribe(_ => CheckPassphrase("Retype")).AddTo(this);
        PassPhraseField.Changed.Merge(RetypeField.Changed).Subscribe(_ =>
        {
            CorrectText.SetActive(false);
            IncorrectText.SetActive(false);
        }).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Tab))
        {
            NextField()?.Focus();
        }

        SubmitButton.Interactable = IsReady;
        base.OnFrame();
    }

    private static void ShareKey(ProtectedPrivateKey key)
    {
        if (key.TryUnprotect(string.Empty) is { } bare)
        {
            Find<LoginSystem>().ShowResetPassword(bare);
        }
        else
        {
            Save([key], opened: key.TryUnprotect(KeyManager.Instance.GetCachedPassphrase(key.Address)));
        }
    }

    /// <summary>
    /// A new password as keyboards write it: other programs may copy an accent as a sign of its own. Half a sign, which does not count as
    /// text, is replaced.
    /// </summary>
    private static string Compose(string password) => string.Concat(password.EnumerateRunes()).Normalize();

    private static Task UntilShared() =>
        Frames.Until(() => !Find<LoginSystem>().IsActive() && !Find<OneButtonSystem>().IsActive(), double.PositiveInfinity);

    /// <summary>A key that could not be stored is not used: it would be lost with the end of the program.</summary>
    private static void Keep(PrivateKey key, string passphrase, bool replace = false, bool signIn = true)
    {
        var keys = KeyManager.Instance;
        keys.Register(key, passphrase, replace);
        if (!keys.Has(key.Address))
        {
            throw new IOException(L10nManager.Localize("UI_LOGIN_CREATEACCOUNT_CONTENT"));
        }

        if (signIn)
        {
            keys.SignIn(key);
        }

        if (passphrase.Length > 0)
        {
            keys.CachePassphrase(key.Address, passphrase);
        }
    }

    private static void CreatePrivateKey(string privateKeyString)
    {
        if (privateKeyString.Length > 0)
        {
            var given = ReadGivenKey(privateKeyString);
            Keep(given, KeyManager.Instance.GetCachedPassphrase(given.Address), replace: true);
            QmDebug.LogWarning(
                $"As --private-key option is used, keystore files are ignored.\nLoaded key (address): {KeyManager.Instance.SignedInAddress}");
        }
        else if (!KeyManager.Instance.TrySigninWithTheFirstRegisteredKey(string.Empty))
        {
            Keep(new(), string.Empty);
        }
    }

    private void Open(States state, Address? address = null)
    {
        if (address is { } known)
        {
            AccountImage.Sprite = Identicon.Of(known);
            AccountAddressText.Text = $"{known}";
        }

        SetState(state);
        Show();
        SeenFields.FirstOrDefault()?.Focus();
    }

    private void SetState(States state)
    {
        _prevState = State.Value;
        State.Value = state;
        State.Notify();
    }

    private void LayOut(States state)
    {
        SceneObject[] seen = state switch
        {
            States.Show => [ContentText.SceneObject, AccountGroup],
            States.CreateAccount => [ContentText.SceneObject, PassPhraseGroup, RetypeGroup],
            States.SetPassword => [AccountGroup, ContentText.SceneObject, PassPhraseGroup, RetypeGroup],
            States.Login or States.Login_Mobile => [AccountGroup, LoginGroup, FindPassphraseButton.SceneObject],
            States.FindPassphrase => [ContentText.SceneObject, FindPassphraseGroup, BackToLoginButton.SceneObject],
            States.ResetPassphrase => [PassPhraseGroup, RetypeGroup],
            States.Failed => [ContentText.SceneObject],
            States.ConnectedAddress_Mobile => [AccountGroup, ContentText.SceneObject],
            States.Damaged or States.Barred => [ContentText.SceneObject, .. Known()],
            _ => throw new ArgumentOutOfRangeException(nameof(state)),
        };
        SceneObject[] parts =
        [
            ContentText.SceneObject, AccountGroup, PassPhraseGroup, RetypeGroup, LoginGroup, FindPassphraseGroup,
            FindPassphraseButton.SceneObject, BackToLoginButton.SceneObject, OtherAccountButton.SceneObject, CorrectText, IncorrectText,
            LoginWarning, FindPrivateKeyWarning,
        ];
        Array.ForEach(parts, part => part.SetActive(Array.IndexOf(seen, part) >= 0));
        SetPasswordLaterButton.SceneObject.SetActive(state == States.SetPassword);
        NewHeroButton.SceneObject.SetActive(state is States.FindPassphrase or States.Damaged);
        var failed = _prevState.ToString().ToUpperInvariant();
        (TitleText.Text, ContentText.Text, SubmitButton.Text) = state switch
        {
            States.Show => Say("UI_LOGIN_SHOW_FAIL", "UI_LOGIN_SHOW_CONTENT", "UI_GAME_SIGN_UP"),
            States.CreateAccount => Say("UI_SET_PASSWORD_TITLE", "UI_CREATE_PASSWORD_SUCCESS", "UI_GAME_CREATE_PASSWORD"),
            States.Failed => Say($"UI_LOGIN_{failed}_FAIL", $"UI_LOGIN_{failed}_CONTENT", "UI_OK"),
            States.FindPassphrase => Say("BTN_FORGOTTEN", "UI_FIND_PASSPHRASE", "UI_OK"),
            States.ResetPassphrase => Say("UI_SET_PASSWORD_TITLE", null, "UI_GAME_CREATE_PASSWORD"),
            States.SetPassword => Say("UI_SET_PASSWORD_TITLE", "UI_SET_PASSWORD_CONTENT", "UI_GAME_CREATE_PASSWORD"),
            States.ConnectedAddress_Mobile => Say("UI_WELCOME_BACK", "UI_CONNECTED_ADDRESS_CONTENT", "UI_IMPORT"),
            States.Damaged when KeyManager.Instance is { IsInitialized: true } keys
                && keys.GetListIds()!.Count() == keys.GetList()!.Count() =>
                Say("UI_KEY_GONE_TITLE", "UI_KEY_GONE_CONTENT", "BTN_IMPORT_KEY"),
            States.Damaged => Say("UI_KEY_DAMAGED_TITLE", "UI_KEY_DAMAGED_CONTENT", "BTN_IMPORT_KEY"),
            States.Barred => (
                L10nManager.Localize("UI_KEY_BARRED_TITLE"),
                L10nManager.Localize("UI_KEY_BARRED_CONTENT", Markup.Escape(KeyManager.Instance.Barred!)), L10nManager.Localize("UI_QUIT")),
            _ => Say("UI_WELCOME_BACK", null, "BTN_ENTER"),
        };
        if (IsActive())
        {
            SeenFields.FirstOrDefault()?.Focus();
        }

        IEnumerable<SceneObject> Known()
        {
            if (KeyManager.Instance is not { Damaged: not null, Other: var other })
            {
                return [];
            }

            if (other is null)
            {
                return [AccountGroup];
            }

            ((Label)OtherAccountButton.Target!).Text = $"{L10nManager.Localize("BTN_OTHER_ACCOUNT")}: {$"{other.Address}"[..8]}";
            return [AccountGroup, OtherAccountButton.SceneObject];
        }

        static (string, string, string) Say(string title, string? content, string submit) =>
            (L10nManager.Localize(title), content is null ? string.Empty : L10nManager.Localize(content), L10nManager.Localize(submit));
    }

    private void PlayAnother()
    {
        if (KeyManager.Instance.TrySigninWithTheFirstRegisteredKey(staysWithLast: false))
        {
            Close();
        }
        else
        {
            Open(States.Login_Mobile, KeyManager.Instance.Other!.Address);
        }
    }

    private TextField? NextField() => SeenFields is { Length: > 0 } seen
        ? seen[(Array.FindIndex(seen, field => field.IsFocused) + 1) % seen.Length]
        : null;

    private void Submit()
    {
        if (!IsReady)
        {
            SeenFields.LastOrDefault()?.Focus(); // the key has ended the edit
            return;
        }

        Analyzer.Track("Vantor/Login/GameStartButton/Click");
        switch (State.Value)
        {
            case States.Show:
                SetState(States.CreateAccount);
                break;
            case States.CreateAccount:
                Finish(new(), replace: false);
                break;
            case States.Login or States.Login_Mobile:
                CheckLogin();
                break;
            case States.FindPassphrase:
                if (ParseKey(FindPassphraseField.Text) is { } known && KeyManager.Instance.Has(known.Address))
                {
                    SetState(States.ResetPassphrase);
                }
                else
                {
                    FindPrivateKeyWarning.SetActive(true);
                    FindPassphraseField.Text = string.Empty;
                    FindPassphraseField.Focus();
                }

                break;
            case States.ResetPassphrase:
                Finish(ParseKey(FindPassphraseField.Text)!, replace: true);
                break;
            case States.Failed:
                SetState(_prevState);
                break;
            case States.SetPassword:
                if (Finish(_bare!, replace: true))
                {
                    OneLineSystem.Announce("UI_SET_PASSWORD_COMPLETE");
                    Analyzer.Track("Vantor/SetPassword/Complete");
                }

                break;
            case States.ConnectedAddress_Mobile or States.Damaged:
                Find<IntroScreen>().ShowForQrCodeGuide(State.Value == States.Damaged ? () => Show(string.Empty) : null);
                Close();
                break;
            case States.Barred:
                Game.ApplicationQuit();
                break;
        }
    }

    /// <summary>Whether the key is stored. One that gets another password is saved anew: older pictures keep the former one.</summary>
    private bool Finish(PrivateKey key, bool replace)
    {
        try
        {
            Keep(key, Compose(PassPhraseField.Text), replace, signIn: State.Value != States.SetPassword); // a password alone starts nothing
            Close();
            if (replace)
            {
                var kept = KeyManager.Instance.GetList()!.First(pair => pair.Key.Address == key.Address).Key;
                Save([kept], failure: "UI_PASSWORD_NOT_IN_PICTURE");
            }

            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[LoginSystem] The key could not be stored: {e.Message}");
            ShowRefusal(e);
            return false;
        }
    }

    internal void ShowRefusal(Exception reason)
    {
        SetState(States.Failed);
        ContentText.Text = reason is UnauthorizedAccessException
            ? L10nManager.Localize("UI_KEY_UNWRITABLE_CONTENT", Markup.Escape(KeyManager.Instance.Folder!))
            : reason.FindTrouble() is Trouble.DiskFull ? L10nManager.Localize("ERROR_DISK_FULL_NOW")
            : $"{ContentText.Text}\n{Markup.Escape(reason.Message)}";
    }

    private void CheckLogin()
    {
        if (_brought is var (key, opened))
        {
            if (key.TryUnprotect(LoginField.Text) is { } brought)
            {
                var password = LoginField.Text;
                Close();
                opened(brought, password);
                return;
            }
        }
        else if (KeyManager.Instance.TrySigninWithTheFirstRegisteredKey(LoginField.Text))
        {
            KeyManager.Instance.CachePassphrase(KeyManager.Instance.SignedInAddress, LoginField.Text);
            Close();
            return;
        }

        var hasSpace = LoginField.Text != LoginField.Text.Trim(); // a copied password may have brought one along
        LoginWarning.Get<L10nRichTextLabel>()!.L10nKey = hasSpace ? "UI_LOGIN_SPACE" : "UI_LOGIN_WARNING";
        LoginWarning.SetActive(true);
        LoginField.Focus();
        LoginField.SelectAll();
    }

    private void CheckPassphrase(string what)
    {
        if (_tracked.Add(what))
        {
            Analyzer.Track($"Vantor/Login/Password/{what}");
        }

        CorrectText.SetActive(IsReady);
        IncorrectText.SetActive(!IsReady && RetypeField.Text.Length > 0);
    }

    /// <summary>Whether a text opens an account of the player's own; such a text leaves the device nowhere.</summary>
    internal static bool IsOwnKey(string text) =>
        ParseKey(text) is { } key && (key == KeyManager.Instance.SignedInPrivateKey || KeyManager.Instance.Keeps(key.Address));

    /// <summary>The key that came with the command.</summary>
    internal static PrivateKey ReadGivenKey(string text) => ParseKey(text) ?? throw new GivenKeyException();

    /// <summary>Reads a key also where blanks or line breaks part its digits.</summary>
    internal static PrivateKey? ParseKey(string text)
    {
        try
        {
            var hex = string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));
            return new(ByteUtil.ParseHex(hex.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? hex[2..] : hex));
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            return null; // the player has mistyped the key
        }
    }
}

/// <summary>What came with the command is no key. The message is for the player, and repeats nothing of it.</summary>
internal sealed class GivenKeyException() : Exception(L10nManager.Localize("ERROR_GIVEN_KEY"));
