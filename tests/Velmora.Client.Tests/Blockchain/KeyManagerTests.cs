namespace Velmora.Client.Tests.Blockchain;

using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Tests;

public class KeyManagerTests
{
    [Fact]
    public void Keys_are_found_again_moved_aside_and_given_new_passphrases()
    {
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        host.ExpectError("already has the key");
        host.ExpectError("already initialized");
        var keys = KeyManager.Instance;
        var (key, address) = (new PrivateKey(), default(Address));
        address = key.Address;
        keys.Initialize(null, Turn, Turn);
        keys.Initialize(null, Turn, Turn);

        keys.SignInAndRegister(key, "first");
        keys.Register(key, "other");
        Assert.Single(keys.GetListIds()!);
        Assert.Equal(address, keys.SignedInAddress);
        keys.SignOut();
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey("other"));
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey());

        keys.CachePassphrase(address, "first");
        Assert.Equal("tsrif", host.Engine.Services.Preferences.GetText($"LOCAL_PASSPHRASE_{address}"));
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());

        Assert.False(keys.TryChangePassphrase(address, "wrong", "second"));
        Assert.True(keys.TryChangePassphrase(address, "first", "second"));
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey("second"));

        keys.BackupKey(address);
        Assert.False(keys.Has(address));
        keys.Register(key, "third");
        Assert.True(keys.Has(address));
        Assert.Single(Directory.GetFiles(folder["persistent/backup_keystore"]));
        Assert.DoesNotContain(host.Notes, note => note.Contains("first", StringComparison.Ordinal) || note.Contains("second", StringComparison.Ordinal));
    }

    private static string Turn(string text) => string.Concat(text.Reverse());
}
