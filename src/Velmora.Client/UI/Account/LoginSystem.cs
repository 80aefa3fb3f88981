namespace Velmora.UI;

using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>The door to an account: its key is unlocked, protected or brought here. One of several faces is seen at a time.</summary>
public sealed partial class LoginSystem : SystemWidget
{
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

    public required SceneObject header { get; init; }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required SceneObject createSuccessGroup { get; init; }

    public required SceneObject accountGroup { get; init; }

    public required Image accountImage { get; init; }

    public required Label accountAddressText { get; init; }

    public required SceneObject accountAddressHolder { get; init; }

    public required SceneObject accountWarningText { get; init; }

    public required SceneObject passPhraseGroup { get; init; }

    public required TextField passPhraseField { get; init; }

    public required SceneObject retypeGroup { get; init; }

    public required TextField retypeField { get; init; }

    public required SceneObject retypeText { get; init; }

    public required SceneObject correctText { get; init; }

    public required SceneObject incorrectText { get; init; }

    public required SceneObject loginGroup { get; init; }

    public required TextField loginField { get; init; }

    public required SceneObject loginWarning { get; init; }

    public required SceneObject findPassphraseTitle { get; init; }

    public required SceneObject findPassphraseGroup { get; init; }

    public required TextField findPassphraseField { get; init; }

    public required SceneObject findPrivateKeyWarning { get; init; }

    public required PushButton submitButton { get; init; }

    public required Button findPassphraseButton { get; init; }

    public required Button backToLoginButton { get; init; }

    public required Button setPasswordLaterButton { get; init; }

    public ReactiveValue<States> State { get; } = new(States.Show);

    /// <summary>Without a key the player unlocks the one that he has.</summary>
    public void Show(string privateKeyString) => Show();

    /// <summary>Without an address he gets a new account.</summary>
    public void Show(Address? connectedAddress) => Show();

    public void ShowResetPassword() => Show();

    public void FindPassphrase() => State.Value = States.FindPassphrase;

    public void BackToLogin() => State.Value = States.Login;
}
