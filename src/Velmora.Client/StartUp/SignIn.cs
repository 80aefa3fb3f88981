namespace Velmora.StartUp;

using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.UI;

/// <summary>From the title to a key.</summary>
internal static class SignIn
{
    public static async Task<PrivateKey?> RunAsync()
    {
        var intro = Widget.Find<IntroScreen>();
        intro.ShowTabToStart();
        intro.GetGuestPrivateKey().Forget("The key of the guests");
        while (!KeyManager.Instance.IsSignedIn)
        {
            await Frames.Next(); // the player takes his time
        }

        return KeyManager.Instance.SignedInPrivateKey;
    }
}
