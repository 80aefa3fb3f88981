namespace Velmora;

using System.Security.Cryptography;
using System.Text;
using Velmora.Engine;
using Velmora.Files;

/// <summary>
/// Hides small secrets that are kept on this device. No other device can read them: what opens them lies in a file
/// of its own and goes nowhere.
/// </summary>
public static class DeviceCipher
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;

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
        if (hidden.Length >= NonceSize + TagSize)
        {
            try
            {
                var plain = new byte[hidden.Length - NonceSize - TagSize];
                using AesGcm aes = new(Key(), TagSize);
                aes.Decrypt(hidden.AsSpan(0, NonceSize), hidden.AsSpan(NonceSize + TagSize), hidden.AsSpan(NonceSize, TagSize), plain);
                return Encoding.UTF8.GetString(plain);
            }
            catch (AuthenticationTagMismatchException)
            {
                // Perhaps an older client has encrypted it, before there was a key file.
            }
        }

        return ReadOld(hidden);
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
        var file = EngineHost.Current.Services.Paths.Persistent.Join("device.key");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var turn = PrivateFile.TakeTurn($"{file}.lock");
        if (PrivateFile.Read(file) is { Length: KeySize } kept)
        {
            return kept;
        }

        var key = RandomNumberGenerator.GetBytes(KeySize);
        PrivateFile.Write(file, key);
        return key;
    }
}
