namespace Libzarn.Tests.KeyStore;

using System.Text.Json;
using Libzarn.KeyStore;

public class KeyStoreTests
{
    private const string Address = "008aeeda4d805471df9b2a5b0f38a0c3bcba786b";

    private const string Pbkdf2 = $$"""
        { /* a wallet's file */ "version": 3, "id": "3198bc9c-6672-5ab3-d995-4942343ae5b6", "address": "{{Address}}", "crypto": {
          "cipher": "aes-128-ctr", "cipherparams": { "iv": "6087dab2f9fdbbfaddc31a909735c1e6" },
          "ciphertext": "5318b4d5bcd28de64ee5559e671353e16f075ecae9f99c7a79a38af5f869aa46",
          "kdf": "pbkdf2", "kdfparams": { "c": 262144, "dklen": 32, "prf": "hmac-sha256",
            "salt": "ae3cd4e7013836a3df6bd7241b12db061dbe2c6785853cce422d148a624ce0bd" },
          "mac": "517ead924a9d0dc3124507e3393d175ce3ff7c1e96529c6c555ce9e51205e9b2" } }
        """;

    private const string Scrypt = $$"""
        { "version": 3, "address": "{{Address}}", "crypto": {
          "cipher": "aes-128-ctr", "cipherparams": { "iv": "83dbcc02d8ccb40e466191a123791e0e" },
          "ciphertext": "d172bf743a674da9cdad04534d56926ef8358534d458fffccd4e6ad2fbde479c",
          "kdf": "scrypt", "kdfparams": { "dklen": 32, "n": 262144, "r": 1, "p": 8,
            "salt": "ab0c7876052600dd703518d6fc3fe8984592145b591fc8fb5c6d43190334ba19" },
          "mac": "2103ac29920d71da29f15d75b4a16dbe95cfd7ff8faea1056c33131d846e3097" } }
        """;

    /// <summary>What may be wrong with a file, and how it is refused before any work is done for it.</summary>
    public static TheoryData<string, string, string, Type, string> Damages => new()
    {
        { Pbkdf2, "\"version\": 3", "\"version\": 4", typeof(UnsupportedKeyJsonException), "version 4 is unsupported" },
        { Pbkdf2, "\"version\": 3", "\"version\": \"3\"", typeof(InvalidKeyJsonException), "must be a number" },
        { Pbkdf2, "\"" + Address, "\"0x" + Address, typeof(InvalidKeyJsonException), "The \"address\" field must be" },
        { Pbkdf2, "hmac-sha256", "hmac-sha512", typeof(UnsupportedKeyJsonException), "Unsupported \"prf\" type" },
        { Pbkdf2, "aes-128-ctr", "aes-128-cbc", typeof(UnsupportedKeyJsonException), "Unsupported cipher type" },
        { Pbkdf2, "\"mac\"", "\"cam\"", typeof(InvalidKeyJsonException), "must contain \"mac\" field" },
        { Pbkdf2, "\"dklen\": 32", "\"dklen\": 16", typeof(InvalidKeyJsonException), "\"dklen\"" },
        { Pbkdf2, "\"c\": 262144", "\"c\": 0", typeof(InvalidKeyJsonException), "\"c\" field" },
        { Pbkdf2, "\"c\": 262144", "\"c\": 2000000000", typeof(InvalidKeyJsonException), "\"c\" field" },
        { Pbkdf2, "\"dklen\": 32", "\"dklen\": 33", typeof(InvalidKeyJsonException), "\"dklen\"" },
        { Pbkdf2, "\"dklen\": 32", "\"dklen\": 1000000", typeof(InvalidKeyJsonException), "\"dklen\"" },
        { Pbkdf2, "\"kdf\": \"pbkdf2\"", "\"kdf\": \"none\"", typeof(UnsupportedKeyJsonException), "Unsupported KDF type" },
        { Pbkdf2, "hmac-sha256", "\\ud800", typeof(InvalidKeyJsonException), "\"prf\" field must be a string" },
        { Scrypt, "\"n\": 262144", "\"n\": 1000", typeof(InvalidKeyJsonException), "Cost must be a power of 2" },
        { Scrypt, "\"n\": 262144", "\"n\": 16777216", typeof(InvalidKeyJsonException), "too large" },
        { Scrypt, "\"r\": 1", "\"r\": 0", typeof(InvalidKeyJsonException), "positive" },
        { Scrypt, "\"p\": 8", "\"p\": 10000000", typeof(InvalidKeyJsonException), "too large" },
        { Scrypt, "\"n\": 262144, \"r\": 1, \"p\": 8", "\"n\": 2, \"r\": 1, \"p\": 4000000", typeof(InvalidKeyJsonException), "too large" },
    };

    [Theory]
    [InlineData(Pbkdf2)]
    [InlineData(Scrypt)]
    public void Files_of_other_wallets_open(string json)
    {
        var key = ProtectedPrivateKey.FromJson(json).Unprotect("testpassword");

        Assert.Equal("7a28b5ba57c53603b0b07b56bba752f7784bf506fa95edc395f5cf6c7514fe9d", Convert.ToHexStringLower(key.ToByteArray()));
    }

    /// <summary>As one sign, or as a letter and its accent.</summary>
    [Theory]
    [InlineData("caf\u00e9", "cafe\u0301")]
    [InlineData("cafe\u0301", "caf\u00e9")]
    [InlineData("\u212bngstrom", "\u212bngstrom")]
    public void A_passphrase_opens_however_its_accents_are_written(string made, string given)
    {
        var key = ProtectedPrivateKey.Protect(Sample.Key(7), made);
        Assert.Equal(Sample.Key(7), key.Unprotect(given));
        Assert.Null(key.TryUnprotect("cafe"));
        Assert.Null(key.TryUnprotect("caf\ud83d"));
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void Damaged_and_hostile_files_are_refused(string json, string from, string to, Type failure, string message)
    {
        Assert.Contains(from, json, StringComparison.Ordinal);
        var refusal = Assert.Throws(failure, () => ProtectedPrivateKey.FromJson(json.Replace(from, to, StringComparison.Ordinal)));
        Assert.Contains(message, refusal.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_store_keeps_one_file_for_each_key()
    {
        var folder = Directory.CreateTempSubdirectory("keys-").FullName;
        try
        {
            var store = new Web3KeyStore(Path.Combine(folder, "a", "b"));
            var key = Sample.Key(7); // begins with zeros
            var id = store.Add(ProtectedPrivateKey.Protect(key, "right"));
            File.WriteAllText(Path.Combine(store.Path, "notes.txt"), "mine");

            var file = Assert.Single(Directory.GetFiles(store.Path, "UTC--*"));
            Assert.EndsWith($"--{id}", file, StringComparison.Ordinal);
            Assert.Equal([id], store.ListIds());
            Assert.Equal(key, store.Get(id).Unprotect("right"));
            Assert.Throws<IncorrectPassphraseException>(() => store.Get(id).Unprotect("wrong"));
            if (!OperatingSystem.IsWindows())
            {
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
            }

            var damaged = Guid.NewGuid();
            File.WriteAllText(Path.Combine(store.Path, $"UTC--2024-01-31T09-05-07Z--{damaged:N}"), "{");
            File.WriteAllText(Path.Combine(store.Path, $".UTC--2024-01-31T09-05-07Z--{damaged:D}.tmp"), "{");
            File.WriteAllText(Path.Combine(store.Path, $"UTC--2024-01-31T09-05-07Z--{damaged.ToString("D").Remove(8, 1)}"), "{");
            Assert.Equal(new[] { id, damaged }.Order(), store.ListIds().Order());
            Assert.ThrowsAny<JsonException>(() => store.List().ToArray());
            store.Remove(damaged);

            store.Remove(id);
            Assert.Equal(id, Assert.Throws<NoKeyException>(() => store.Get(id)).KeyId);
            Assert.Empty(store.ListIds());
            Assert.True(File.Exists(Path.Combine(store.Path, "notes.txt")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>What a program that was killed left behind; a younger file may be another program's that is just writing.</summary>
    [Fact]
    public void Files_that_were_never_finished_go_with_the_next_key()
    {
        var store = new Web3KeyStore(Directory.CreateTempSubdirectory("keys-").FullName);
        try
        {
            foreach (var hours in new[] { 1, 25 })
            {
                var file = Path.Combine(store.Path, $".UTC--2024-01-31T09-05-07Z--{hours}.tmp");
                File.WriteAllText(file, "{");
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(-hours));
            }

            store.Add(ProtectedPrivateKey.Protect(Sample.Key(7), "right"));

            Assert.EndsWith("--1.tmp", Assert.Single(Directory.GetFiles(store.Path, ".UTC--*")), StringComparison.Ordinal);
        }
        finally
        {
            Directory.Delete(store.Path, recursive: true);
        }
    }
}
