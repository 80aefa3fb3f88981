namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Org.BouncyCastle.Crypto.EC;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math;

public class PrivateKey : IEquatable<PrivateKey>
{
    public const int KeyByteSize = 32;

    internal static readonly ECDomainParameters Domain = new(CustomNamedCurves.GetByName("secp256k1"));

    private PublicKey? _publicKey;

    public PrivateKey()
        : this(Generate())
    {
    }

    public PrivateKey(IReadOnlyList<byte> privateKey)
        : this(KeyFrom(privateKey, KeyByteSize))
    {
    }

    /// <summary>Takes keys of any length; whoever calls it has made sure that the key is a good one.</summary>
    public PrivateKey(IReadOnlyList<byte> unverifiedKey, bool informedConsent)
        : this(KeyFrom(unverifiedKey))
    {
        if (!informedConsent)
        {
            throw new ArgumentException("The caller should ensure the key is valid and safe enough.", nameof(informedConsent));
        }
    }

    public PrivateKey(string hex)
        : this(KeyFrom(ParseHex(hex)))
    {
    }

    private PrivateKey(ECPrivateKeyParameters keyParam) => KeyParam = keyParam;

    public PublicKey PublicKey => _publicKey ??= new(new ECPublicKeyParameters("ECDSA", Domain.G.Multiply(KeyParam.D).Normalize(), Domain));

    public Address Address => PublicKey.Address;

    public ImmutableArray<byte> ByteArray => [.. ToByteArray()];

    internal ECPrivateKeyParameters KeyParam { get; }

    public static PrivateKey FromString(string hex) => new(hex);

    public byte[] ToByteArray() => KeyParam.D.ToByteArrayUnsigned();

    public byte[] Sign(byte[] message) => CryptoConfig.CryptoBackend.Sign(HashDigest<SHA256>.DeriveFrom(message), this);

    public ImmutableArray<byte> Sign(ImmutableArray<byte> message) => [.. Sign(message.ToArray())];

    /// <summary>The key that only the holders of both private keys can compute.</summary>
    public SymmetricKey ExchangeKey(PublicKey publicKey)
    {
        var point = publicKey.KeyParam.Q;
        if (!publicKey.KeyParam.Parameters.Equals(Domain))
        {
            throw new InvalidOperationException("ECDH public key has wrong domain parameters");
        }

        if (point.IsInfinity)
        {
            throw new InvalidOperationException("Infinity is not a valid public key for ECDH");
        }

        var shared = point.Multiply(KeyParam.D).Normalize();
        if (shared.IsInfinity)
        {
            throw new InvalidOperationException("Infinity is not a valid agreement value for ECDH");
        }

        var parity = shared.AffineYCoord.ToBigInteger().TestBit(0) ? (byte)0x03 : (byte)0x02;
        return new(SHA256.HashData([parity, .. shared.AffineXCoord.ToBigInteger().ToByteArrayUnsigned()]));
    }

    public byte[] Decrypt(byte[] ciphertext)
    {
        if (ciphertext.Length < PublicKey.CompressedSize)
        {
            throw new InvalidCiphertextException("The ciphertext is too short to hold its public key.");
        }

        SymmetricKey key;
        try
        {
            key = ExchangeKey(new PublicKey(ciphertext[..PublicKey.CompressedSize]));
        }
        catch (Exception e) when (e is ArgumentException or InvalidOperationException)
        {
            throw new InvalidCiphertextException("The ciphertext does not begin with a public key.", e);
        }

        return key.Decrypt(ciphertext, PublicKey.CompressedSize);
    }

    public ImmutableArray<byte> Decrypt(ImmutableArray<byte> ciphertext) => [.. Decrypt(ciphertext.ToArray())];

    public bool Equals(PrivateKey? other) => other is not null && KeyParam.D.Equals(other.KeyParam.D);

    public override bool Equals(object? obj) => Equals(obj as PrivateKey);

    public override int GetHashCode() => PublicKey.GetHashCode();

    public static bool operator ==(PrivateKey? left, PrivateKey? right) => Equals(left, right);

    public static bool operator !=(PrivateKey? left, PrivateKey? right) => !Equals(left, right);

    private static byte[] ParseHex(string hex)
    {
        var bytes = ByteUtil.ParseHex(hex);
        return bytes.Length == KeyByteSize
            ? bytes
            : throw new ArgumentOutOfRangeException(nameof(hex), $"Expected {KeyByteSize * 2} hexadecimal digits.");
    }

    private static ECPrivateKeyParameters KeyFrom(IReadOnlyList<byte> bytes, int? size = null)
    {
        if (bytes.All(b => b == 0))
        {
            throw new ArgumentException("Every bytes in Private key is zero value.", nameof(bytes));
        }

        if (size is { } expected && bytes.Count != expected)
        {
            throw new ArgumentOutOfRangeException("privateKey", $"The key must be {expected} bytes.");
        }

        var d = new BigInteger(1, [.. bytes]);
        return d.CompareTo(Domain.N) < 0
            ? new("ECDSA", d, Domain)
            : throw new ArgumentException("The private key is not below the order of the curve.", nameof(bytes));
    }

    /// <summary>Keys whose first byte is 0 are passed over, so that every new key has its full length.</summary>
    private static ECPrivateKeyParameters Generate()
    {
        const int maxTries = 3000;
        for (var i = 0; i < maxTries; i++)
        {
            var bytes = RandomNumberGenerator.GetBytes(KeyByteSize);
            if (bytes[0] != 0 && new BigInteger(1, bytes).CompareTo(Domain.N) < 0)
            {
                return KeyFrom(bytes);
            }
        }

        throw new GenerateKeyParamTriesExceedException($"Can't find appropriate parameter for private key(maxTries: {maxTries})");
    }
}
