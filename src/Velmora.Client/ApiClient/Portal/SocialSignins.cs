namespace Velmora.ApiClient.Portal;

using Velmora.Engine;
using Velmora.Game;
using Velmora.StartUp;
using static Velmora.ApiClient.Portal.SigninContext;

internal static class SocialSignins
{
    /// <summary>
    /// The player's account; null when he turns back, or is being asked already. Whoever is signed in is not asked again.
    /// </summary>
    public static async Task<SocialAccount?> SignIn(this SocialType type, bool silently)
    {
        var root = Game.Instance.SceneObject;
        SocialSignin signin = type == SocialType.Apple
            ? root.Get<AppleSigninBehaviour>() ?? root.Add(new AppleSigninBehaviour())
            : root.Get<GoogleSigninBehaviour>() ?? root.Add(new GoogleSigninBehaviour());
        if (signin.State.Value is SocialSignin.SignInState.Undefined or SocialSignin.SignInState.Canceled)
        {
            await (silently ? signin.OnSignInSilently() : signin.OnSignIn());
        }

        return signin.State.Value == SocialSignin.SignInState.Signed ? new(signin.Email, signin.IdToken) : null;
    }
}
