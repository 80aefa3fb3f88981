namespace Velmora.StartUp;

using Velmora.ApiClient.Portal;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Takes the place of the portal's account on a network of the player's own: whoever plays on this device is signed in.</summary>
internal sealed class LocalAccount : ISocialSignIn
{
    /// <summary>Forgets the account, so that the next player on this device gets his own.</summary>
    public static void BeginAnew()
    {
        var services = EngineHost.Current.Services;
        services.System.ForgetDeviceId();
        Game.Instance.SceneObject.Get<GoogleSigninBehaviour>()?.State.Value = SocialSignin.SignInState.Undefined;
        SigninContext.Forget();
        services.Preferences.Save();
    }

    public Task<SocialAccount?> SignIn(string provider) =>
        Task.FromResult<SocialAccount?>(new(string.Empty, EngineHost.Current.Services.System.DeviceId));
}
