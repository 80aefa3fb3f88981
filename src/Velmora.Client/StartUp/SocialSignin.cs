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

    /// <summary>The address of the account. Like the token it is set before the state tells of the sign-in.</summary>
    public string Email { get; private set; } = string.Empty;

    public string IdToken { get; private set; } = string.Empty;

    /// <summary>Ends with the sign-in, however that went.</summary>
    public Task OnSignIn()
    {
        State.Value = SignInState.Waiting;
        return SignInAsync(track: true);
    }

    /// <summary>Signs a known player in again, without showing anything.</summary>
    public Task OnSignInSilently() => SignInAsync(track: false);

    private async Task SignInAsync(bool track)
    {
        var state = SignInState.Canceled;
        try
        {
            if (await EngineHost.Current.Services.SocialSignIn.SignIn(provider) is { } account)
            {
                Email = account.Email;
                IdToken = account.IdToken;
                state = SignInState.Signed;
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
