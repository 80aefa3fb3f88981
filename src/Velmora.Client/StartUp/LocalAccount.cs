namespace Velmora.StartUp;

using Velmora.Engine;

/// <summary>On a network of his own, a player has no account elsewhere. He is whoever plays on this device.</summary>
internal sealed class LocalAccount : ISocialSignIn
{
    public Task<SocialAccount?> SignIn(string provider) =>
        Task.FromResult<SocialAccount?>(new(string.Empty, EngineHost.Current.Services.System.DeviceId));
}
