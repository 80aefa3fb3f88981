namespace Velmora.UI;

using Libzarn.Common;
using Libzarn.Crypto;
using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>The door to an account: its key is made, unlocked, protected or brought here. One of several faces is seen at a time.</summary>
public sealed partial class LoginSystem : SystemWidget
{
    /// <summary>Each is told once while the door stands open.</summary>
    private readonly HashSet<string> _tracked = [];

    private States _prevState;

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
    }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required SceneObject accountGroup { get; init; }

    public required Image accountImage { get; init; }

    public required Label accountAddressText { get; init; }

    public required SceneObject passPhraseGroup { get; init; }

    public required TextField passPhraseField { get; init; }

    public required SceneObject retypeGroup { get; init; }

    public required TextField retypeField { get; init; }

    public required SceneObject correctText { get; init; }

    public required SceneObject incorrectText { get; init; }

    public required SceneObject loginGroup { get; init; }

    public required TextField loginField { get; init; }

    public required SceneObject loginWarning { get; init; }

    public required SceneObject findPassphraseGroup { get; init; }

    public required TextField findPassphraseField { get; init; }

    public required SceneObject findPrivateKeyWarning { get; init; }

    public required PushButton submitButton { get; init; }

    public required Button findPassphraseButton { get; init; }

    public required Button backToLoginButton { get; init; }

    public required Button setPasswordLaterButton { get; init; }

    public required Button closeButton { get; init; }

    public ReactiveValue<States> State { get; } = new(States.Show);

    private TextField[] Fields => [passPhraseField, retypeField, loginField, findPassphraseField];

    private bool IsReady => State.Value switch
    {
        States.Login or States.Login_Mobile => loginField.Text.Length > 0,
        States.FindPassphrase => findPassphraseField.Text.Length > 0,
        States.CreateAccount or States.ResetPassphrase or States.SetPassword => passPhraseField.Text.Length > 0 && passPhraseField.Text == retypeField.Text,
        _ => true,
    };

    /// <summary>The player carries his key elsewhere, as a picture. One without a password would open the account to everybody who sees it.</summary>
    public static void ShareKey()
    {
        if (KeyManager.Instance is { SignedInPrivateKey: { } key } keys && keys.Has(key.Address) && keys.GetCachedPassphrase(key.Address).Length == 0)
        {
            Find<LoginSystem>().ShowResetPassword();
        }
        else if (KeyExport.GetQrCodeFromKeystore() is var (address, picture))
        {
            EngineHost.Current.Services.System.SharePicture(picture, "shareQRImg");
            OneLineSystem.Push(MailType.System, $"{L10nManager.Localize("UI_SHARE_QR_TITLE")}: {address}", NotificationCell.NotificationType.Information);
        }
    }

    /// <summary>Without a key the player unlocks the one that he has.</summary>
    public void Show(string privateKeyString)
    {
        _tracked.Clear();
        if (privateKeyString.Length > 0 || EngineHost.Current.Services.System.BatchMode)
        {
            CreatePrivateKey(privateKeyString);
        }
        else if (KeyManager.Instance.GetList()?.Select(pair => pair.Key).FirstOrDefault() is { } key)
        {
            Open(States.Login_Mobile, key.Address);
        }
    }

    /// <summary>An account that lives elsewhere asks for its key. Without one the player gets a new account at once.</summary>
    public void Show(Address? connectedAddress)
    {
        Analyzer.Track(connectedAddress is null ? "Vantor/Login/2" : "Vantor/Login/1");
        if (connectedAddress is { } address)
        {
            Open(States.ConnectedAddress_Mobile, address);
        }
        else
        {
            Keep(new(), string.Empty);
        }
    }

    public void ShowResetPassword()
    {
        Analyzer.Track("Vantor/SetPassword/Show");
        Open(States.SetPassword);
    }

    public void FindPassphrase() => SetState(States.FindPassphrase);

    public void BackToLogin() => SetState(States.Login);

    /// <summary>Nothing secret stays behind in a field.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        Array.ForEach(Fields, field => field.Text = string.Empty);
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = Submit;
        submitButton.SetAction(Submit);
        closeButton.SetAction(() => Close());
        findPassphraseButton.SetAction(FindPassphrase);
        backToLoginButton.SetAction(BackToLogin);
        setPasswordLaterButton.SetAction(() =>
        {
            Analyzer.Track("Vantor/SetPassword/Cancel");
            Close(ignoreCloseAnimation: true);
        });
        State.Subscribe(LayOut).AddTo(this);
        passPhraseField.EditEnded.Subscribe(_ => CheckPassphrase("Input")).AddTo(this);
        retypeField.EditEnded.Subscribe(_ => CheckPassphrase("Retype")).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Tab))
        {
            NextField()?.Focus();
        }

        submitButton.Interactable = IsReady;
        base.OnFrame();
    }

    /// <summary>A key that could not be stored is not used: it would be lost with the end of the program.</summary>
    private static void Keep(PrivateKey key, string passphrase, bool replace = false)
    {
        var keys = KeyManager.Instance;
        keys.Register(key, passphrase, replace);
        if (!keys.Has(key.Address))
        {
            throw new IOException(L10nManager.Localize("UI_LOGIN_CREATEACCOUNT_CONTENT"));
        }

        keys.SignIn(key);
        if (passphrase.Length > 0)
        {
            keys.CachePassphrase(key.Address, passphrase);
        }
    }

    private static void CreatePrivateKey(string privateKeyString)
    {
        if (privateKeyString.Length > 0)
        {
            Keep(new(ByteUtil.ParseHex(privateKeyString)), string.Empty, replace: true);
            QmDebug.LogWarning($"As --private-key option is used, keystore files are ignored.\nLoaded key (address): {KeyManager.Instance.SignedInAddress}");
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
            (accountImage.Sprite, accountAddressText.Text) = (Identicon.Of(known), $"{known}");
        }

        SetState(state);
        Show();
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
            States.Show => [contentText.SceneObject, accountGroup],
            States.CreateAccount or States.SetPassword => [contentText.SceneObject, passPhraseGroup, retypeGroup],
            States.Login or States.Login_Mobile => [accountGroup, loginGroup, findPassphraseButton.SceneObject],
            States.FindPassphrase => [contentText.SceneObject, findPassphraseGroup, backToLoginButton.SceneObject],
            States.ResetPassphrase => [passPhraseGroup, retypeGroup],
            States.Failed => [contentText.SceneObject],
            States.ConnectedAddress_Mobile => [accountGroup, contentText.SceneObject],
            _ => throw new ArgumentOutOfRangeException(nameof(state)),
        };
        SceneObject[] parts =
        [
            contentText.SceneObject, accountGroup, passPhraseGroup, retypeGroup, loginGroup, findPassphraseGroup,
            findPassphraseButton.SceneObject, backToLoginButton.SceneObject, correctText, incorrectText, loginWarning, findPrivateKeyWarning,
        ];
        Array.ForEach(parts, part => part.SetActive(Array.IndexOf(seen, part) >= 0));
        setPasswordLaterButton.SceneObject.SetActive(state == States.SetPassword);
        var failed = _prevState.ToString().ToUpperInvariant();
        (titleText.Text, contentText.Text, submitButton.Text) = state switch
        {
            States.Show => Say("UI_LOGIN_SHOW_FAIL", "UI_LOGIN_SHOW_CONTENT", "UI_GAME_SIGN_UP"),
            States.CreateAccount => Say("UI_SET_PASSWORD_TITLE", "UI_CREATE_PASSWORD_SUCCESS", "UI_GAME_CREATE_PASSWORD"),
            States.Failed => Say($"UI_LOGIN_{failed}_FAIL", $"UI_LOGIN_{failed}_CONTENT", "UI_OK"),
            States.FindPassphrase => Say("BTN_FORGOTTEN", "UI_FIND_PASSPHRASE", "UI_OK"),
            States.ResetPassphrase => Say("UI_SET_PASSWORD_TITLE", null, "UI_GAME_CREATE_PASSWORD"),
            States.SetPassword => Say("UI_SET_PASSWORD_TITLE", "UI_SET_PASSWORD_CONTENT", "UI_GAME_CREATE_PASSWORD"),
            States.ConnectedAddress_Mobile => Say("UI_WELCOME_BACK", "UI_CONNECTED_ADDRESS_CONTENT", "UI_IMPORT"),
            _ => Say("UI_WELCOME_BACK", null, "BTN_ENTER"),
        };
        if (IsActive())
        {
            NextField()?.Focus();
        }

        static (string, string, string) Say(string title, string? content, string submit) =>
            (L10nManager.Localize(title), content is null ? string.Empty : L10nManager.Localize(content), L10nManager.Localize(submit));
    }

    private TextField? NextField() => Array.FindAll(Fields, field => field.IsActive) is { Length: > 0 } seen
        ? seen[(Array.FindIndex(seen, field => field.IsFocused) + 1) % seen.Length]
        : null;

    private void Submit()
    {
        if (!IsReady)
        {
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
                if (ParseKey(findPassphraseField.Text) is { } known && KeyManager.Instance.Has(known.Address))
                {
                    SetState(States.ResetPassphrase);
                }
                else
                {
                    findPrivateKeyWarning.SetActive(true);
                    findPassphraseField.Text = string.Empty;
                }

                break;
            case States.ResetPassphrase:
                Finish(ParseKey(findPassphraseField.Text)!, replace: true);
                break;
            case States.Failed:
                SetState(_prevState);
                break;
            case States.SetPassword:
                if (Finish(KeyManager.Instance.SignedInPrivateKey!, replace: true))
                {
                    OneLineSystem.Push(MailType.System, L10nManager.Localize("UI_SET_PASSWORD_COMPLETE"), NotificationCell.NotificationType.Notification);
                    Analyzer.Track("Vantor/SetPassword/Complete");
                    ShareKey();
                }

                break;
            case States.ConnectedAddress_Mobile:
                Find<IntroScreen>().ShowForQrCodeGuide();
                Close();
                break;
        }
    }

    /// <summary>Whether the key is stored.</summary>
    private bool Finish(PrivateKey key, bool replace)
    {
        try
        {
            Keep(key, passPhraseField.Text, replace);
            Close();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[LoginSystem] The key could not be stored: {e.Message}");
            SetState(States.Failed);
            return false;
        }
    }

    private void CheckLogin()
    {
        if (KeyManager.Instance.TrySigninWithTheFirstRegisteredKey(loginField.Text))
        {
            KeyManager.Instance.CachePassphrase(KeyManager.Instance.SignedInAddress, loginField.Text);
            Close();
        }
        else
        {
            loginWarning.SetActive(true);
            loginField.Focus();
            loginField.SelectAll();
        }
    }

    private void CheckPassphrase(string what)
    {
        if (_tracked.Add(what))
        {
            Analyzer.Track($"Vantor/Login/Password/{what}");
        }

        correctText.SetActive(IsReady);
        incorrectText.SetActive(!IsReady && retypeField.Text.Length > 0);
    }

    internal static PrivateKey? ParseKey(string hex)
    {
        try
        {
            return new(ByteUtil.ParseHex(hex.Trim()));
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            return null; // the player has mistyped it
        }
    }
}
