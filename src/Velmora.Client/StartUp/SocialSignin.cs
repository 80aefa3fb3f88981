namespace Velmora.StartUp;

using Velmora.Engine;

/// <summary>Signs in with an account that the player has elsewhere, and tells how that goes.</summary>
public abstract class SocialSignin(string provider) : Component
{
    public enum SignInState
    {
        Undefined,
        Signed,
        Canceled,
        Waiting,
    }

    public ReactiveValue<SignInState> State { get; } = new(SignInState.Undefined);

    /// <summary>This and the token are there before the state says so.</summary>
    public string Email { get; private set; } = string.Empty;

    public string IdToken { get; private set; } = string.Empty;

    public void OnSignIn()
    {
        State.Value = SignInState.Waiting;
        SignInAsync(track: true).Forget($"The sign-in with {provider}");
    }

    /// <summary>Without a word to the player, who has done it before.</summary>
    public void OnSignInSilently() => SignInAsync(track: false).Forget($"The silent sign-in with {provider}");

    private async Task SignInAsync(bool track)
    {
        var state = SignInState.Canceled;
        try
        {
            if (await EngineHost.Current.Services.SocialSignIn.SignIn(provider) is { } account)
            {
                (Email, IdToken, state) = (account.Email, account.IdToken, SignInState.Signed);
            }
        }
        finally
        {
            if (track)
            {
                Analyzer.Track($"Vantor/Intro/{provider}SignIn/{state}");
            }

            State.Value = state;
        }
    }
}

public sealed class GoogleSigninBehaviour() : SocialSignin("Google");

public sealed class AppleSigninBehaviour() : SocialSignin("Apple");
