namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Secp256k1Net;

/// <summary>
/// Signing by the native library. Its context serves one caller at a time. It refuses signatures with a high S value,
/// which the managed code accepts: all nodes of a network use the same of the two.
/// </summary>
public sealed class Secp256K1CryptoBackend<T> : ICryptoBackend<T>, IDisposable
    where T : HashAlgorithm
{
    private const int MaxDerLength = 72;

    private readonly Secp256k1 _native = new(null);
    private readonly Lock _lock = new();

    public byte[] Sign(HashDigest<T> messageHash, PrivateKey privateKey)
    {
        Span<byte> key = stackalloc byte[Secp256k1.SECRET_KEY_LENGTH];
        var bytes = privateKey.ToByteArray();
        bytes.CopyTo(key[^bytes.Length..]);
        Span<byte> signature = stackalloc byte[Secp256k1.UNSERIALIZED_SIGNATURE_SIZE];
        Span<byte> der = stackalloc byte[MaxDerLength];
        UIntPtr length = MaxDerLength;
        lock (_lock)
        {
            return _native.EcdsaSign(signature, messageHash.ByteArray.AsSpan(), key)
                && _native.EcdsaSignatureSerializeDer(der, ref length, signature)
                    ? der[..(int)length].ToArray()
                    : throw new CryptographicException("The message could not be signed with this key.");
        }
    }

    public bool Verify(HashDigest<T> messageHash, byte[] signature, PublicKey publicKey)
    {
        Span<byte> parsed = stackalloc byte[Secp256k1.UNSERIALIZED_SIGNATURE_SIZE];
        Span<byte> key = stackalloc byte[Secp256k1.UNSERIALIZED_PUBKEY_LENGTH];
        lock (_lock)
        {
            return _native.EcdsaSignatureParseDer(parsed, signature)
                && _native.EcPubkeyParse(key, publicKey.Format(false))
                && _native.EcdsaVerify(parsed, messageHash.ByteArray.AsSpan(), key);
        }
    }

    public void Dispose() => _native.Dispose();
}

public static class NativeCrypto
{
    /// <summary>Signs and checks several times faster from now on, where the native library runs.</summary>
    public static void Install()
    {
        try
        {
            Libzarn.Crypto.CryptoConfig.CryptoBackend = new Secp256K1CryptoBackend<SHA256>();
        }
        catch (Exception e) // of any kind: the search for the library fails with a plain one
        {
            Serilog.Log.Warning(e, "The native library for signatures does not run here; the slower one is used");
        }
    }
}
