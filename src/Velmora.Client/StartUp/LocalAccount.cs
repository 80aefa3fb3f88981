namespace Velmora.StartUp;

using Velmora.ApiClient.Portal;
using Velmora.Engine;
using Velmora.Game;

/// <summary>On a network of his own, a player has no account elsewhere. He is whoever plays on this device.</summary>
internal sealed class LocalAccount : ISocialSignIn
{
    /// <summary>Whoever plays here from now on is a stranger to every portal, and can have an account of his own.</summary>
    public static void BeginAnew()
    {
        var services = EngineHost.Current.Services;
        services.System.ForgetDeviceId();
        Game.instance.SceneObject.Get<GoogleSigninBehaviour>()?.State.Value = SocialSignin.SignInState.Undefined;
        SigninContext.Forget();
        services.Preferences.Save();
    }

    public Task<SocialAccount?> SignIn(string provider) =>
        Task.FromResult<SocialAccount?>(new(string.Empty, EngineHost.Current.Services.System.DeviceId));
}
