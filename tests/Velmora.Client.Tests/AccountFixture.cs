/*
 * Starts a game session whose keys and preferences lie in one temporary folder and points the
 * shared key manager there, so that a derived test can use Keys, Host and Session at once and find
 * no key from elsewhere.
 */
namespace Velmora.Client.Tests;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Tests;

/// <summary>A device with an empty key store and preferences that are written.</summary>
public abstract class AccountFixture : IDisposable
{
    protected AccountFixture()
    {
        // Folder has its value before this body runs, so both paths can be built here.
        Session = new(options => options.Preferences = WrittenPreferences());
        Keys.Initialize(Folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
    }

    private protected static KeyManager Keys => KeyManager.Instance;

    private protected TemporaryFolder Folder { get; } = new();

    private protected TestGame Session { get; }

    private protected TestHost Host => Session.Host;

    public void Dispose()
    {
        // The session ends before the folder that holds its files goes.
        Session.Dispose();
        Folder.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected FilePreferences WrittenPreferences() => new(Folder["preferences.json"]);
}
