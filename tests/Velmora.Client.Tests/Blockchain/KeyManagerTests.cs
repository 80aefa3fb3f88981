/*
 * Runs KeyManager and its helpers KeyCopies and DeviceCipher against real files in a temporary
 * folder. A test starts a TestHost first, then takes KeyManager.Instance and calls Initialize with
 * a key folder, or with null for persistent/keystore below the host's paths, and with two
 * functions that turn a passphrase into its stored form and back. Tests about restarts have a
 * local Start that opens a new host over the same folder, plays and disposes it, so the next start
 * has to work from the files and preferences left behind. Damage is done by hand, by cutting,
 * overwriting or deleting files between the calls.
 */
namespace Velmora.Client.Tests.Blockchain;

using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Tests;

public class KeyManagerTests
{
    [Fact]
    public void Keys_are_found_again_moved_aside_and_given_new_passphrases()
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["preferences.json"], "{"); // which is kept aside, as it may hold a passphrase
        using var host = TestHost.Start(options =>
        {
            options.Paths = ProgramPaths.Below(folder.Path);
            options.Preferences = new FilePreferences(folder["preferences.json"]);
        });
        // Both errors are provoked below: by the second Initialize, and by registering a key that
        // is there already without asking to replace it.
        host.ExpectError("already has the key");
        host.ExpectError("already initialized");
        var keys = KeyManager.Instance;
        var key = new PrivateKey();
        var address = default(Address);
        address = key.Address;
        keys.Initialize(null, Turn, Turn);
        keys.Initialize(null, Turn, Turn);

        keys.SignInAndRegister(key, "first");
        // Both calls must leave the stored file alone. The single id shows that no second file
        // came, and the later sign-ins show that "first" is still the passphrase that opens it.
        keys.Register(key, "other");
        keys.Register(key, string.Empty);
        Assert.Single(keys.GetListIds()!);
        Assert.Equal(address, keys.SignedInAddress);
        keys.SignOut();
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey("other"));
        // Without an argument the remembered passphrase is tried. None is remembered yet, as
        // signing in and registering does not store it, so this has to fail until CachePassphrase
        // is called.
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey());

        keys.CachePassphrase(address, "first");
        // Turn made "tsrif" of "first", which shows that the preferences get the result of the
        // function given to Initialize and not the passphrase itself.
        Assert.Equal("tsrif", host.Engine.Services.Preferences.GetText($"LOCAL_PASSPHRASE_{address}"));
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());

        // A wrong old passphrase must change nothing, or the next line could not open the key with
        // "first".
        Assert.False(keys.TryChangePassphrase(address, "wrong", "second"));
        Assert.True(keys.TryChangePassphrase(address, "first", "second"));
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey("second"));

        // BackupKey moves the file out of the key folder, so Has no longer finds the address and
        // the same key can be registered again without the error for a duplicate.
        keys.BackupKey(address);
        Assert.False(keys.Has(address));
        keys.Register(key, "third");
        Assert.True(keys.Has(address));
        Assert.Single(Directory.GetFiles(folder["persistent/backup_keystore"]));
        var hex = ByteUtil.Hex(key.ToByteArray());
        // This is the private key in hex, not the address: Has and SignInAndRegister take either
        // kind and must reach the same stored key.
        Assert.True(keys.Has(hex));
        Assert.True(keys.TryGetProtectedPrivateKey(keys.GetListIds()!.Single(), out var stored) && stored.Address == address);
        keys.SignInAndRegister(hex, "fourth", replaceWhenAlreadyRegistered: true);
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey("fourth"));
        // Forgetting all keys reaches further than the key folder: the files moved aside, the
        // remembered passphrase and the unreadable preferences kept at the start must go as well,
        // since each may hold a secret.
        keys.UnregisterAll();
        Assert.Empty(Directory.GetFiles(folder["persistent/backup_keystore"]));
        Assert.False(host.Engine.Services.Preferences.Has($"LOCAL_PASSPHRASE_{address}"));
        Assert.DoesNotContain("preferences.json.broken", folder.Names);
        // Passphrases were typed, changed and refused above, and none of these steps may write one
        // into the notes.
        Assert.DoesNotContain(
            host.Notes, note => note.Contains("first", StringComparison.Ordinal) || note.Contains("second", StringComparison.Ordinal));
    }

    /// <summary>
    /// The other key has an empty passphrase and would open without asking. Signing in must still
    /// fail, because the account used last needs a password, and Own keeps naming that account so
    /// that the player can be asked for it.
    /// </summary>
    [Fact]
    public void Nobody_else_plays_in_place_of_whom_only_a_password_lets_in()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        PrivateKey own = new();
        keys.Register(new PrivateKey(), string.Empty);
        keys.SignInAndRegister(own, "lantern");
        keys.SignOut();
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey());
        Assert.Equal(own.Address, keys.Own?.Address);
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey("lantern"));
        Assert.Equal(own.Address, keys.SignedInAddress);
    }

    [Fact]
    public void A_password_that_cannot_be_remembered_anew_still_lets_in()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        // Storing a passphrase fails from here on, while reading one back works. A sign-in that
        // cannot write must still succeed with what it has read.
        keys.Initialize(folder.Path, _ => throw new IOException("The disk is full."), Turn);
        PrivateKey own = new();
        keys.SignInAndRegister(own, "lantern");
        // The static method takes its own function for the stored form, so it gets the password
        // into the preferences although the one given to the instance throws.
        KeyManager.CachePassphrase(own.Address, "lantern", Turn);
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
    }

    /// <summary>Each move notes the use of its key.</summary>
    [Fact]
    public void The_disk_is_asked_once_for_each_key_whether_it_is_unused()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        keys.SignInNewcomer(beside: false);
        var first = keys.SignedInAddress;
        // A file named after the address in the folder "unused" marks an account nobody has played
        // with; noting a use takes the mark away.
        keys.NoteUse(first);
        Assert.False(keys.IsUnused(first));
        // The mark is put back behind the manager's back. If the second NoteUse went to the disk
        // again, it would delete this file, so its survival proves that the answer was remembered.
        File.WriteAllBytes(folder[$"unused/{first}"], []);
        keys.NoteUse(first);
        Assert.True(File.Exists(folder[$"unused/{first}"]));

        // What is remembered belongs to one key: a new account after this must count as unused
        // again and lose its mark at its own first use.
        keys.UnregisterAll();
        keys.SignInNewcomer(beside: true);
        Assert.True(keys.IsUnused(keys.SignedInAddress));
        keys.NoteUse(keys.SignedInAddress);
        Assert.False(keys.IsUnused(keys.SignedInAddress));
    }

    /// <summary>
    /// The remembered password does not fit, since the file was written with an empty one. Signing
    /// in has to try the empty passphrase too before it gives up.
    /// </summary>
    [Fact]
    public void A_key_file_from_before_it_had_a_password_still_opens()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        PrivateKey own = new();
        keys.Register(own, string.Empty);
        keys.CachePassphrase(own.Address, "lantern");
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
    }

    /// <summary>For whoever has forgotten the password.</summary>
    [Fact]
    public void A_key_file_without_a_password_that_is_put_back_opens_beside_newer_ones()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        PrivateKey own = new();
        keys.SignInAndRegister(own, string.Empty);
        // The bytes are kept because the replacement below leaves one key file in the folder,
        // which opens with "lantern" alone.
        var file = Assert.Single(Directory.GetFiles(folder.Path, "UTC--*"));
        var bare = File.ReadAllBytes(file);
        keys.Register(own, "lantern", replaceWhenAlreadyRegistered: true);
        var newer = Assert.Single(Directory.GetFiles(folder.Path, "UTC--*"));
        // The last 36 characters of the name are the id, which is swapped for a new one. With
        // twenty more files that need the password, code that tries just one file of the address
        // would hardly hit the bare one by luck.
        for (var i = 0; i < 20; i++)
        {
            File.Copy(newer, $"{newer[..^36]}{Guid.NewGuid()}"); // the order of the files is chance
        }

        File.WriteAllBytes(file, bare);
        keys.SignOut();
        // No passphrase is given or remembered, so this succeeds only if the search goes on past
        // the files that do not open.
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
    }

    [Fact]
    public void Files_that_are_no_keys_are_told_once()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        // This name has the form of a key file, with a time and an id, but its content is no key.
        // The other two names lack that form, and ".lock" is to be passed over in silence.
        const string Damaged = "UTC--2020-01-01T00-00-00Z--00000000-0000-0000-0000-000000000001";
        foreach (var name in (string[])["mykey.json", ".lock", Damaged])
        {
            File.WriteAllText(folder[name], "{");
        }

        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        Assert.Empty(keys.GetList()!);
        // The second listing meets the same files. Assert.Single below fails if it notes them
        // again.
        Assert.Empty(keys.GetList()!);
        // The note on a wrongly named file has to show the form "UTC--" that a name needs, so that
        // the player can rename it.
        Assert.Contains("UTC--", Assert.Single(Notes("mykey.json")), StringComparison.Ordinal);
        Assert.Single(Notes(Damaged[^36..]));
        Assert.Empty(Notes(".lock"));

        IEnumerable<string> Notes(string of) => host.Notes.Where(note => note.Contains(of, StringComparison.Ordinal));
    }

    /// <summary>A file that is gone, one that is cut off, and one with a wrong digit.</summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("{.*", "{")]
    [InlineData("\"mac\":\"..", "\"mac\":\"zz")]
    [InlineData("\"ciphertext\":\".{16}", "\"ciphertext\":\"0000000000000000")]
    public void Nobody_else_plays_in_place_of_whose_key_is_damaged(string sound, string? damaged)
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        // Both keys open without a passphrase, so nothing but the rule to stay with the last
        // account keeps the other one from being signed in.
        PrivateKey own = new(), other = new();
        keys.Register(other, string.Empty);
        keys.SignInAndRegister(own, string.Empty);
        keys.SignOut();
        Assert.Null(keys.Damaged);
        // The list begins with the account that signed in last, here the own one, and the file
        // name ends in its id.
        var file = Directory.GetFiles(folder.Path, $"*{keys.GetList()!.First().Id}").Single();
        if (damaged is null)
        {
            File.Delete(file);
        }
        else
        {
            // The cases damage different layers: "{" is no whole JSON, "zz" is no hexadecimal
            // number, and sixteen zeros can be parsed but no longer match the checksum in "mac".
            File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), sound, damaged));
        }

        // A failed sign-in must leave behind whose key is damaged, so that the player can be told
        // before another account is taken.
        Assert.False(keys.TrySigninWithTheFirstRegisteredKey());
        Assert.Equal(own.Address, keys.Damaged);
        // With staysWithLast off the caller agrees to another account. That one then counts as the
        // last, which is why Damaged is null afterwards.
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey(staysWithLast: false));
        Assert.Equal((other.Address, null), (keys.SignedInAddress, keys.Damaged));

        // The damaged account is made the last one again by hand. Its address can no longer be
        // read from a key file, yet UnregisterAll has to forget its remembered password too.
        keys.CachePassphrase(own.Address, "lantern");
        host.Engine.Services.Preferences.Set($"LAST_ACCOUNT_{folder.Path}", $"{own.Address}");
        keys.UnregisterAll();
        Assert.Empty(keys.GetCachedPassphrase(own.Address));
    }

    /// <summary>A file that is gone, one with a wrong digit, and a damaged copy.</summary>
    [Theory]
    [InlineData("UTC--*", "")]
    [InlineData("UTC--*", "\"ciphertext\":\".{16}")]
    [InlineData("copies/UTC--*", "\"ciphertext\":\".{16}")]
    public void A_damaged_key_file_is_whole_again_after_the_next_start(string damaged, string sound)
    {
        using var folder = new TemporaryFolder();
        PrivateKey own = new();
        var made = Start(keys => keys.SignInAndRegister(own, "lantern"));
        // Registering wrote the key file and one copy below "copies", and the pattern picks which
        // of the two is spoiled.
        var file = Assert.Single(Directory.GetFiles(folder.Path, damaged));
        var whole = File.ReadAllText(file);
        if (sound.Length == 0)
        {
            File.Delete(file);
        }
        else
        {
            File.WriteAllText(file, Regex.Replace(whole, sound, "\"ciphertext\":\"0000000000000000"));
        }

        // Initialize mends whichever is damaged from the other one. The ids and the text must be
        // the same as before, so the key is restored and not stored anew.
        Assert.Equal(made, Start(keys => Assert.True(keys.TrySigninWithTheFirstRegisteredKey("lantern"))));
        Assert.Equal(whole, File.ReadAllText(file));
        // The copy has to go with the key. Otherwise the next start would take the missing file
        // for a lost one and bring the key back, which the line below would show.
        Assert.Empty(Start(keys => keys.Unregister(own.Address)));
        Assert.Empty(Start(_ => { }));

        Guid[] Start(Action<KeyManager> play)
        {
            using var host = TestHost.Start();
            KeyManager.Instance.Initialize(folder.Path, Turn, Turn);
            play(KeyManager.Instance);
            return [.. KeyManager.Instance.GetListIds()!];
        }
    }

    /// <summary>Its copy is sound, and the next start can write again.</summary>
    [Fact]
    public void A_damaged_key_file_that_a_disk_does_not_let_mend_ends_the_start()
    {
        using var folder = new TemporaryFolder();
        using (TestHost.Start())
        {
            KeyManager.Instance.Initialize(folder.Path, Turn, Turn);
            KeyManager.Instance.Register(new PrivateKey(), "lantern");
        }

        var file = Assert.Single(Directory.GetFiles(folder.Path, "UTC--*"));
        File.WriteAllText(file, "{");
        // A directory now has the name under which the mended file is first written, so the write
        // fails with an UnauthorizedAccessException although the copy can be read.
        var obstacle = Directory.CreateDirectory($"{file}.{Environment.ProcessId}.new");
        using (TestHost.Start())
        {
            Assert.ThrowsAny<UnauthorizedAccessException>(() => KeyManager.Instance.Initialize(folder.Path, Turn, Turn));
        }

        // The failed start must not have used up the copy: once the way is free, the next start
        // finds the key again.
        obstacle.Delete();
        using (TestHost.Start())
        {
            KeyManager.Instance.Initialize(folder.Path, Turn, Turn);
            Assert.Single(KeyManager.Instance.GetList()!);
        }
    }

    /// <summary>A wrong bit in what opens it, or in the remembered password, and files that are cut short.</summary>
    [Theory]
    [InlineData("persistent/device.key", false)]
    [InlineData("persistent/device.key", true)]
    [InlineData("preferences.json", false)]
    [InlineData("preferences.json", true)]
    [InlineData("persistent/copies/device.key.*", false)]
    [InlineData("persistent/keystore/copies/PASSPHRASE_*", false)]
    public void A_device_remembers_a_password_of_which_one_copy_is_damaged(string damaged, bool isShort)
    {
        using var folder = new TemporaryFolder();
        PrivateKey own = new();
        var other = string.Empty;
        Start(keys =>
        {
            keys.SignInAndRegister(own, "lantern");
            keys.CachePassphrase(own.Address, "lantern");
            // A text encrypted with the device key shows later that this very key survived. A new
            // device key would leave it unreadable.
            other = DeviceCipher.AesEncrypt("light");
        });
        var file = Assert.Single(Directory.GetFiles(folder.Path, damaged));
        var bytes = File.ReadAllBytes(file);
        // One bit is flipped in the tenth byte from the end. In the short case the last eight
        // bytes are cut off as well.
        bytes[^10] ^= 1;
        File.WriteAllBytes(file, isShort ? bytes[..^8] : bytes);
        // The second round shows that the first one did not spoil the remaining sound copy while
        // it dealt with the damaged one.
        for (var i = 0; i < 2; i++)
        {
            Start(keys =>
            {
                Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
                Assert.Equal("light", DeviceCipher.AesDecrypt(other));
            });
        }

        // While the test holds this lock, the start cannot take its turn to write and has to
        // manage by reading alone.
        using (PrivateFile.TakeTurn(folder["persistent/device.key.lock"]))
        {
            Start(keys => Assert.True(keys.TrySigninWithTheFirstRegisteredKey())); // as on a disk that lets nobody write
        }

        Start(keys => keys.UnregisterAll());
        Assert.Empty(Directory.GetFiles(folder["persistent/keystore/copies"]));

        void Start(Action<KeyManager> play)
        {
            using var host = TestHost.Start(options =>
            {
                options.Paths = ProgramPaths.Below(folder.Path);
                options.Preferences = new FilePreferences(folder["preferences.json"]);
            });
            KeyManager.Instance.Initialize(null, DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
            play(KeyManager.Instance);
            // Saved before the host is disposed, so that the next start reads the preferences from
            // the file, which is what some of the cases damage.
            host.Engine.Services.Preferences.Save();
        }
    }

    [Fact]
    public void What_opens_passwords_stays_where_it_is_while_the_player_may_not_read_it()
    {
        // On Linux this file can be written but not read, so the link below stands for a device
        // key that exists and is refused.
        const string Barred = "/proc/sys/net/ipv4/route/flush";
        Assert.SkipUnless(File.Exists(Barred), "Here every file can be read.");
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        var file = Directory.CreateDirectory(folder["persistent"]).FullName + "/device.key";
        File.CreateSymbolicLink(file, Barred);
        // The refusal has to reach the caller. Taking the key for missing and making a new one
        // would lose the passwords that the old one opens.
        Assert.Throws<UnauthorizedAccessException>(() => DeviceCipher.AesEncrypt("lantern"));
        // Apart from the lock, nothing but the link may lie there: the key was neither moved aside
        // nor given a replacement.
        Assert.Equal([file], Directory.GetFiles(folder["persistent"], "device.key*").Except([$"{file}.lock"]));
    }

    /// <summary>Two accounts play here. What tells which of them was the last has a wrong digit, or is lost with all preferences.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Damaged_preferences_let_nobody_else_in(bool isLost)
    {
        using var folder = new TemporaryFolder();
        PrivateKey own = new();
        MemoryPreferences preferences = new();
        Start(keys =>
        {
            // Five other accounts open just as easily, so a pick by chance would find the own one
            // in one case of six.
            for (var others = 0; others < 5; others++)
            {
                keys.SignInAndRegister(new PrivateKey(), string.Empty);
            }

            keys.SignInAndRegister(own, string.Empty);
        });
        if (isLost)
        {
            preferences = new();
        }
        else
        {
            // The last digit of the address becomes "x", which is not hexadecimal, so the entry is
            // there but cannot be read as an address.
            preferences.Set("LAST_ACCOUNT", $"{own.Address}"[..^1] + "x");
        }

        Start(keys =>
        {
            // The preferences cannot tell who was last, so this has to come from what lies in the
            // key folder.
            Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
            Assert.Equal(own.Address, keys.SignedInAddress);
            keys.UnregisterAll();
        });
        // That trace must vanish with the keys, or this start would still believe in an account.
        Start(keys => Assert.False(keys.HasAccount));

        void Start(Action<KeyManager> play)
        {
            using var host = TestHost.Start(options =>
            {
                options.Paths = ProgramPaths.Below(folder.Path);
                options.Preferences = preferences;
            });
            KeyManager.Instance.Initialize(null, Turn, Turn);
            play(KeyManager.Instance);
        }
    }

    /// <summary>A name that leaves no room for that of an unfinished file stands for a full disk.</summary>
    [Fact]
    public void A_copy_goes_when_the_next_one_is_written()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        KeyCopies copies = new(folder.Path);
        // A copy is named after its key and the SHA-256 of its content. Here that makes 189 + 1 +
        // 64 = 254 characters, within the usual limit of 255, while any longer name for the
        // unfinished file is refused.
        string name = new('n', 189), known = Convert.ToHexStringLower(SHA256.HashData("old"u8));
        Directory.CreateDirectory(folder["copies"]);
        File.WriteAllText(folder[$"copies/{name}.{known}"], "old");
        // The write fails without an exception, and the old copy must still be there: it may go
        // only after the new one is complete.
        copies.Keep(name, "new"u8.ToArray());
        Assert.Equal("old"u8.ToArray(), copies.Read(name));

        // Killed before the older one has gone.
        File.WriteAllText(folder[$"copies/short.{known}"], "old");
        File.SetLastWriteTimeUtc(folder[$"copies/short.{known}"], DateTime.UtcNow.AddDays(-1));
        File.WriteAllText(folder[$"copies/short.{Convert.ToHexStringLower(SHA256.HashData("new"u8))}"], "new");
        // Two copies with correct hashes lie side by side, and the one written later counts. That
        // is why the old one is dated a day back.
        Assert.Equal("new"u8.ToArray(), copies.Read("short"));
        // The content is the same as in the newer copy, so there is nothing new to store, but the
        // leftover must still be removed.
        copies.Keep("short", "new"u8.ToArray());
        Assert.Single(Directory.GetFiles(folder["copies"], "short.*"));
    }

    /// <summary>The own key was once moved aside and came back, so both folders forget a copy of it.</summary>
    [Fact]
    public void Another_folder_of_keys_leaves_the_normal_one_as_it_was()
    {
        using var folder = new TemporaryFolder();
        MemoryPreferences preferences = new();
        PrivateKey own = new(), other = new();
        Start(null, keys =>
        {
            keys.Register(own, "lantern");
            keys.BackupKey(own.Address);
            keys.SignInAndRegister(own, "lantern");
            keys.CachePassphrase(own.Address, "lantern");
        });
        Start(folder["other"], keys =>
        {
            // The preferences are shared and already know the own account, but that entry belongs
            // to the normal folder and must not count here.
            Assert.False(keys.HasAccount);
            keys.SignInAndRegister(own, "a former one");
            keys.CachePassphrase(own.Address, "a former one");
            keys.SignInAndRegister(other, string.Empty);
        });
        Start(null, keys =>
        {
            // The other folder has since stored a different password for the same address and a
            // different last account. Both have to be kept apart by folder.
            Assert.Equal(own.Address, keys.Own?.Address);
            Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
        });
        Start(folder["other"], keys =>
        {
            Assert.Equal(other.Address, keys.Own?.Address);
            keys.UnregisterAll();
        });
        // The normal folder is given by its path, with a slash at the end. It must be recognised
        // as the same one, or its remembered password would not be found.
        Start(folder["home/persistent/keystore/"], keys => Assert.True(keys.TrySigninWithTheFirstRegisteredKey()));
        Start(null, keys => Assert.True(keys.TrySigninWithTheFirstRegisteredKey()));

        void Start(string? path, Action<KeyManager> play)
        {
            using var host = TestHost.Start(options =>
            {
                options.Paths = ProgramPaths.Below(folder["home"]);
                options.Preferences = preferences;
            });
            KeyManager.Instance.Initialize(path, Turn, Turn);
            play(KeyManager.Instance);
        }
    }

    [Fact]
    public void A_key_that_was_moved_aside_takes_the_place_of_a_damaged_one()
    {
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        var keys = KeyManager.Instance;
        keys.Initialize(folder["keys"], Turn, Turn);
        PrivateKey own = new();
        // Each round moves the previous file aside, so two older ones with "lantern" and "a former
        // one" lie in the backup and the present one in its place. In the first round there is
        // nothing to move, which must do no harm.
        foreach (var password in new[] { "lantern", "a former one", "the present one" })
        {
            keys.BackupKey(own.Address);
            keys.SignInAndRegister(own, password);
        }

        keys.CachePassphrase(own.Address, "lantern");
        keys.SignOut();
        // This spoils the key file and its copies alike, so neither can mend the other. The files
        // moved aside lie outside this folder and stay sound.
        foreach (var file in Directory.GetFiles(folder["keys"], "UTC--*", SearchOption.AllDirectories))
        {
            File.WriteAllText(file, "{");
        }

        Assert.Equal(own.Address, keys.Damaged);
        // The remembered "lantern" opens the older of the two files moved aside, so the search
        // must not stop at the newest.
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
        Assert.Equal((own.Address, null), (keys.SignedInAddress, keys.Damaged));
    }

    /// <summary>There is no picture of it, and a file that was cut short can be mended.</summary>
    [Fact]
    public void A_key_that_cannot_be_read_is_moved_aside_when_all_are_forgotten()
    {
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        var keys = KeyManager.Instance;
        keys.Initialize(null, Turn, Turn);
        keys.SignInAndRegister(new PrivateKey(), "lantern");
        keys.Register(new PrivateKey(), "lantern");
        // The first in the list is the account signed in last; the second key stays sound for
        // comparison.
        var id = keys.GetList()!.First().Id;
        foreach (var file in Directory.GetFiles(keys.Folder!, $"*{id}*", SearchOption.AllDirectories))
        {
            File.WriteAllText(file, File.ReadAllText(file)[..470]);
        }

        // The second time, no key is left to move, and forgetting everything again must not delete
        // what was moved aside before.
        for (var time = 0; time < 2; time++)
        {
            keys.UnregisterAll();
            Assert.False(keys.HasAccount);
            Assert.Empty(Directory.GetFiles(keys.Folder!, "UTC--*", SearchOption.AllDirectories));
            var kept = Directory.GetFiles(folder["persistent/backup_keystore"], "*", SearchOption.AllDirectories);
            // These are the damaged key file and its copy, cut at 470 characters as before.
            // Nothing of the sound key is kept.
            Assert.Equal(2, kept.Length);
            Assert.All(kept, file => Assert.Equal((true, 470), (file.Contains($"{id}", StringComparison.Ordinal), File.ReadAllText(file).Length)));
        }
    }

    /// <summary>A first start on a new computer makes an account before the player copies his key there.</summary>
    [Fact]
    public void A_key_file_that_is_put_beside_an_unused_account_is_found()
    {
        using var host = TestHost.Start();
        using var folder = new TemporaryFolder();
        var keys = KeyManager.Instance;
        keys.Initialize(folder.Path, Turn, Turn);
        keys.SignInNewcomer(beside: false);
        keys.SignOut();
        PrivateKey own = new();
        // The key is added through the key store directly, so the manager gets no word of it and
        // still takes the new account for the last one. As that one is unused, signing in may pass
        // it over.
        new Web3KeyStore(folder.Path).Add(ProtectedPrivateKey.Protect(own, string.Empty));
        Assert.True(keys.TrySigninWithTheFirstRegisteredKey());
        Assert.Equal(own.Address, keys.SignedInAddress);
    }

    /// <summary>Both have found the store empty when they started.</summary>
    [Fact]
    public void Two_first_starts_at_once_make_one_account()
    {
        using var folder = new TemporaryFolder();
        // The calls run one after the other. The second SignInNewcomer must sign in to the unused
        // account that the first one made, instead of making another.
        Assert.Equal(Start(), Start());

        Address Start()
        {
            using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
            KeyManager.Instance.Initialize(null, Turn, Turn);
            Assert.True(KeyManager.Instance.SignInNewcomer(beside: false));
            return KeyManager.Instance.SignedInAddress;
        }
    }

    /// <summary>What another program left half done must not cost the player his other keys.</summary>
    [Fact]
    public void A_damaged_key_file_hides_no_other()
    {
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        var keys = KeyManager.Instance;
        var key = new PrivateKey();
        keys.Initialize(folder["keys"], Turn, Turn);
        keys.Register(key, "first");
        var damaged = "UTC--2020-01-01T00-00-00Z--00000000-0000-0000-0000-000000000001";
        // An empty file under the name of a key file has to be skipped by the listing and told
        // with its id, while the sound key beside it is still found.
        File.WriteAllText(Path.Combine(folder["keys"], damaged), string.Empty);

        Assert.True(keys.Has(key.Address));
        Assert.Equal(key.Address, Assert.Single(keys.GetList()!).Key.Address);
        Assert.Contains(host.Notes, note => note.Contains("00000000-0000-0000-0000-000000000001", StringComparison.Ordinal));
    }

    /// <summary>
    /// Reversing twice gives the text back ("first", "tsrif", "first"), so this one function serves
    /// for both directions, and an empty text stays empty.
    /// </summary>
    private static string Turn(string text) => string.Concat(text.Reverse());
}
