namespace Velmora.UI;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.L10n;

/// <summary>The window for keys, where one is made, unlocked, protected or brought here. It shows one panel for each state.</summary>
public sealed partial class LoginSystem : SystemWidget
{
    /// <summary>Events that were tracked since the window was opened; each is tracked once.</summary>
    private readonly HashSet<string> _tracked = [];

    private States _prevState;
    private Panel? _panel;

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

        /// <summary>The system does not let the game read the key file.</summary>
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

    public ReactiveValue<States> State { get; } = new(States.Show, always: true);

    /// <summary>Whether a key that is known gets a password here, and nobody signs in.</summary>
    public bool IsForPassword => (State.Value is States.Failed ? _prevState : State.Value) is States.SetPassword;

    private TextField[] Fields => [PassPhraseField, RetypeField, LoginField, FindPassphraseField];

    private TextField[] SeenFields => [.. Fields.Where(line => line.IsActive)];

    /// <summary>Whether the key that is missed is gone, while all others can be read.</summary>
    private static bool IsGone =>
        KeyManager.Instance is { IsInitialized: true } keys && keys.GetListIds()!.Count() == keys.GetList()!.Count();

    /// <summary>Whether all that is asked for is written.</summary>
    private bool IsReady =>
        (!LoginGroup.ActiveSelf || LoginField.Text.Length > 0)
        && (!FindPassphraseGroup.ActiveSelf || FindPassphraseField.Text.Length > 0)
        && (!RetypeGroup.ActiveSelf || (PassPhraseField.Text.Length > 0 && Compose(PassPhraseField.Text) == Compose(RetypeField.Text)));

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
            var keys = KeyManager.Instance;
            Open(keys.Barred.Contains(keys.Folder!) ? States.Barred : States.Damaged, keys.Damaged); // which searches again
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
        KeyPictures.Forget(key.Address);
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

    /// <summary>
    /// A new password as keyboards write it: other programs may copy an accent as a sign of its own. Half a sign, which does not count as
    /// text, is replaced.
    /// </summary>
    private static string Compose(string password) => string.Concat(password.EnumerateRunes()).Normalize();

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
            var given = KeyText.ReadGiven(privateKeyString);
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
    }

    private void LayOut(States state)
    {
        QmDebug.Log($"[LoginSystem] SubscribeState: {state}");
        _panel = PanelOf(state);
        SceneObject[] parts =
        [
            AccountGroup, PassPhraseGroup, RetypeGroup, LoginGroup, FindPassphraseGroup, FindPassphraseButton.SceneObject,
            BackToLoginButton.SceneObject, OtherAccountButton.SceneObject, SetPasswordLaterButton.SceneObject, NewHeroButton.SceneObject,
            CorrectText, IncorrectText, LoginWarning, FindPrivateKeyWarning,
        ];
        Array.ForEach(parts, part => part.SetActive(_panel.Parts.Contains(part)));
        TitleText.Text = L10nManager.Localize(_panel.Title);
        ContentText.Text = _panel.Content is { } content
            ? L10nManager.Localize(content, Markup.Escape($"{KeyManager.Instance.Folder}"))
            : string.Empty;
        ContentText.SceneObject.SetActive(_panel.Content is not null);
        SubmitButton.Text = L10nManager.Localize(_panel.Submit);
        if (IsActive())
        {
            SeenFields.FirstOrDefault()?.Focus();
        }
    }

    private Panel PanelOf(States state) => state switch
    {
        States.Show => new(
            "UI_LOGIN_SHOW_FAIL", "UI_LOGIN_SHOW_CONTENT", "UI_GAME_SIGN_UP", [AccountGroup], () => SetState(States.CreateAccount)),
        States.CreateAccount => new(
            "UI_SET_PASSWORD_TITLE", "UI_CREATE_PASSWORD_SUCCESS", "UI_GAME_CREATE_PASSWORD", [PassPhraseGroup, RetypeGroup],
            () => Finish(new(), replace: false)),
        States.Login or States.Login_Mobile => new(
            "UI_WELCOME_BACK", null, "BTN_ENTER", [AccountGroup, LoginGroup, FindPassphraseButton.SceneObject], CheckLogin),
        States.FindPassphrase => new(
            "BTN_FORGOTTEN", "UI_FIND_PASSPHRASE", "UI_OK",
            [FindPassphraseGroup, BackToLoginButton.SceneObject, NewHeroButton.SceneObject], FindKey),
        States.ResetPassphrase => new(
            "UI_SET_PASSWORD_TITLE", null, "UI_GAME_CREATE_PASSWORD", [PassPhraseGroup, RetypeGroup],
            () => Finish(KeyText.Parse(FindPassphraseField.Text)!, replace: true)),
        States.Failed => new(
            $"UI_LOGIN_{_prevState}_FAIL".ToUpperInvariant(), $"UI_LOGIN_{_prevState}_CONTENT".ToUpperInvariant(), "UI_OK", [],
            () => SetState(_prevState)),
        States.SetPassword => new(
            "UI_SET_PASSWORD_TITLE", "UI_SET_PASSWORD_CONTENT", "UI_GAME_CREATE_PASSWORD",
            [AccountGroup, PassPhraseGroup, RetypeGroup, SetPasswordLaterButton.SceneObject], SetPassword),
        States.ConnectedAddress_Mobile => new(
            "UI_WELCOME_BACK", "UI_CONNECTED_ADDRESS_CONTENT", "UI_IMPORT", [AccountGroup], () => Import(null)),
        States.Damaged => new(
            IsGone ? "UI_KEY_GONE_TITLE" : "UI_KEY_DAMAGED_TITLE", IsGone ? "UI_KEY_GONE_CONTENT" : "UI_KEY_DAMAGED_CONTENT",
            "BTN_IMPORT_KEY", [.. Known(), NewHeroButton.SceneObject], () => Import(() => Show(string.Empty))),
        States.Barred => new("UI_KEY_BARRED_TITLE", "UI_KEY_BARRED_CONTENT", "UI_QUIT", Known(), Game.ApplicationQuit),
        _ => throw new ArgumentOutOfRangeException(nameof(state)),
    };

    /// <summary>The account whose key is damaged, and the way to another one, as far as they are known.</summary>
    private SceneObject[] Known()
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
        QmDebug.Log($"[LoginSystem] Submit invoked: submittable({IsReady}), {State.Value}");
        if (!IsReady)
        {
            SeenFields.LastOrDefault()?.Focus(); // the key has ended the edit
            return;
        }

        Analyzer.Track("Vantor/Login/GameStartButton/Click");
        _panel!.Submitted();
    }

    private void FindKey()
    {
        if (KeyText.Parse(FindPassphraseField.Text) is { } known && KeyManager.Instance.Has(known.Address))
        {
            SetState(States.ResetPassphrase);
            return;
        }

        FindPrivateKeyWarning.SetActive(true);
        FindPassphraseField.Text = string.Empty;
        FindPassphraseField.Focus();
    }

    private void SetPassword()
    {
        if (Finish(_bare!, replace: true))
        {
            OneLineSystem.Announce("UI_SET_PASSWORD_COMPLETE");
            Analyzer.Track("Vantor/SetPassword/Complete");
        }
    }

    /// <param name="again">What the next start opens while there is no key.</param>
    private void Import(System.Action? again)
    {
        Find<IntroScreen>().ShowForQrCodeGuide(again);
        Close();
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
                KeyPictures.Save([kept], failure: "UI_PASSWORD_NOT_IN_PICTURE");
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
        ContentText.Text = reason.FindTrouble() switch
        {
            Trouble.NoAccess => L10nManager.Localize("UI_KEY_UNWRITABLE_CONTENT", Markup.Escape(KeyManager.Instance.Folder!)),
            Trouble.DiskFull => L10nManager.Localize("ERROR_DISK_FULL_NOW"),
            _ => $"{ContentText.Text}\n{Markup.Escape(reason.Message)}",
        };
    }

    private void CheckLogin()
    {
        QmDebug.Log("[LoginSystem] CheckLogin invoked");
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
            QmDebug.Log("[LoginSystem] CheckLogin... success");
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
        IncorrectText.SetActive(!IsReady && (what == "Retype" || RetypeField.Text.Length > 0));
    }

    /// <summary>What the window shows in one of its states, and what follows a press on its main button.</summary>
    /// <param name="Title">The key of the title.</param>
    /// <param name="Content">The key of the text below the title, if there is one.</param>
    /// <param name="Submit">The key of the main button's words.</param>
    /// <param name="Parts">The other parts that are seen.</param>
    /// <param name="Submitted">What follows.</param>
    private sealed record Panel(string Title, string? Content, string Submit, SceneObject[] Parts, System.Action Submitted);
}
