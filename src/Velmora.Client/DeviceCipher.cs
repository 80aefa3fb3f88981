namespace Velmora;

using System.Security.Cryptography;
using System.Text;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;

/// <summary>
/// Hides small secrets that are kept on this device. No other device can read them: what opens them lies in a file
/// of its own and goes nowhere.
/// </summary>
public static class DeviceCipher
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;
    private const string KeyName = "device.key";

    private static string KeyFile => EngineHost.Current.Services.Paths.Persistent.Join(KeyName);

    private static KeyCopies Copies => new(Path.GetDirectoryName(KeyFile)!);

    public static string AesEncrypt(string plainText)
    {
        var plain = Encoding.UTF8.GetBytes(plainText);
        var hidden = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(hidden.AsSpan(0, NonceSize));
        using AesGcm aes = new(Key(), TagSize);
        aes.Encrypt(hidden.AsSpan(0, NonceSize), plain, hidden.AsSpan(NonceSize + TagSize), hidden.AsSpan(NonceSize, TagSize));
        return Convert.ToBase64String(hidden);
    }

    public static string AesDecrypt(string encryptedText)
    {
        var hidden = Convert.FromBase64String(encryptedText);
        var key = Key();
        if (Read(hidden, key) is { } plain)
        {
            Copies.Keep(KeyName, key);
            return plain;
        }

        // Perhaps the key file is damaged. Nothing more must be encrypted with it.
        if (Copies.Read(KeyName) is { } copy && Read(hidden, copy) is { } saved)
        {
            Copies.TryMend(KeyName);
            return saved;
        }

        return ReadOld(hidden);
    }

    /// <summary>Null when the secret was encrypted with another key, or by an older client, before there was a key file.</summary>
    private static string? Read(byte[] hidden, byte[] key)
    {
        if (hidden.Length < NonceSize + TagSize)
        {
            return null;
        }

        try
        {
            var plain = new byte[hidden.Length - NonceSize - TagSize];
            using AesGcm aes = new(key, TagSize);
            aes.Decrypt(hidden.AsSpan(0, NonceSize), hidden.AsSpan(NonceSize + TagSize), hidden.AsSpan(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    /// <summary>
    /// Reads a secret that an older client has encrypted with the device's name, which others know. The caller encrypts it anew.
    /// </summary>
    private static string ReadOld(byte[] hidden)
    {
        using var aes = Aes.Create();
        aes.Key = SHA256.HashData(Encoding.UTF8.GetBytes(EngineHost.Current.Services.System.DeviceId));
        return Encoding.UTF8.GetString(aes.DecryptCbc(hidden, aes.Key.AsSpan(0, 16)));
    }

    private static byte[] Key()
    {
        var file = KeyFile;
        if (PrivateFile.Read(file) is { Length: KeySize } known)
        {
            return known; // also from a disk that lets nobody write, and so gives no turn
        }

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var turn = PrivateFile.TakeTurn($"{file}.lock");
        if (PrivateFile.Read(file) is { Length: KeySize } kept)
        {
            return kept; // another program has made it meanwhile
        }

        if (Copies.Read(KeyName) is { Length: KeySize } copy)
        {
            Copies.TryMend(KeyName);
            return copy;
        }

        if (File.Exists(file))
        {
            PrivateFile.ThrowIfBarred(file);
            PrivateFile.KeepBroken(file);
        }

        var key = RandomNumberGenerator.GetBytes(KeySize);
        PrivateFile.Write(file, key);
        Copies.Keep(KeyName, key);
        return key;
    }
}
