namespace Velmora;

using System.Security.Cryptography;
using System.Text;
using Velmora.Engine;

/// <summary>Hides small secrets that are kept on this device. No other device can read them.</summary>
public static class DeviceCipher
{
    public static string AesEncrypt(string plainText)
    {
        using var aes = Create();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), aes.IV));
    }

    public static string AesDecrypt(string encryptedText)
    {
        using var aes = Create();
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(encryptedText), aes.IV));
    }

    private static Aes Create()
    {
        var key = SHA256.HashData(Encoding.UTF8.GetBytes(EngineHost.Current.Services.System.DeviceId));
        var aes = Aes.Create();
        (aes.Key, aes.IV) = (key, key[..16]);
        return aes;
    }
}
