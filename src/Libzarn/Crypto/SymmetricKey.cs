namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Parameters;

/// <summary>
/// A key for authenticated encryption. A ciphertext is the clear payload, a nonce, the encrypted message and the tag.
/// The nonce has 16 bytes, which the platform's own cipher does not take.
/// </summary>
public sealed class SymmetricKey : IEquatable<SymmetricKey>
{
    public const int KeyBitSize = 256;
    public const int MacBitSize = 128;
    public const int NonceBitSize = 128;

    private const int NonceSize = NonceBitSize / 8;

    private readonly byte[] _key;

    public SymmetricKey(byte[] key) => _key = key.Length * 8 == KeyBitSize
        ? key
        : throw new ArgumentException($"Key needs to be {KeyBitSize} bit!", nameof(key));

    public ImmutableArray<byte> ByteArray => [.. _key];

    public byte[] ToByteArray() => [.. _key];

    public byte[] Encrypt(byte[] message, byte[]? nonSecret = null)
    {
        var payload = nonSecret ?? [];
        var nonce = RandomNumberGenerator.GetBytes(NonceSize);
        return [.. payload, .. nonce, .. Process(true, nonce, payload, message)];
    }

    public byte[] Decrypt(byte[] ciphertext, int nonSecretLength = 0)
    {
        if (ciphertext is null or [])
        {
            throw new ArgumentException("Encrypted Message Required!", nameof(ciphertext));
        }

        if (ciphertext.Length < nonSecretLength)
        {
            throw new ArgumentException("The ciphertext ends within its payload.", nameof(ciphertext));
        }

        var rest = ciphertext.AsSpan(nonSecretLength);
        try
        {
            return Process(
                false, rest[..Math.Min(NonceSize, rest.Length)].ToArray(), ciphertext[..nonSecretLength],
                rest[Math.Min(NonceSize, rest.Length)..].ToArray());
        }
        catch (Exception e) when (e is CryptoException or ArgumentException)
        {
            throw new InvalidCiphertextException(
                "The ciphertext is invalid. Ciphertext may not have been encrypted with the corresponding public key", e);
        }
    }

    public bool Equals(SymmetricKey? other) => other is not null && CryptographicOperations.FixedTimeEquals(_key, other._key);

    public override bool Equals(object? obj) => Equals(obj as SymmetricKey);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(_key);

    public static bool operator ==(SymmetricKey? left, SymmetricKey? right) => Equals(left, right);

    public static bool operator !=(SymmetricKey? left, SymmetricKey? right) => !Equals(left, right);

    private byte[] Process(bool encrypting, byte[] nonce, byte[] payload, byte[] input)
    {
        var cipher = new GcmBlockCipher(new AesEngine());
        cipher.Init(encrypting, new AeadParameters(new KeyParameter(_key), MacBitSize, nonce, payload));
        var output = new byte[cipher.GetOutputSize(input.Length)];
        var written = cipher.ProcessBytes(input, 0, input.Length, output, 0);
        cipher.DoFinal(output, written);
        return output;
    }
}
