namespace Libzarn.Crypto;

using System.Security.Cryptography;

public static class CryptoConfig
{
    private static ICryptoBackend<SHA256>? _cryptoBackend;

    /// <summary>Set once at start-up, before anything is signed.</summary>
    public static ICryptoBackend<SHA256> CryptoBackend
    {
        get => _cryptoBackend ??= new DefaultCryptoBackend<SHA256>();
        set => _cryptoBackend = value;
    }
}
