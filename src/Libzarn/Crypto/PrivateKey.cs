namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Org.BouncyCastle.Asn1.Sec;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math;

public class PrivateKey : IEquatable<PrivateKey>
{
    public const int KeyByteSize = 32;

    internal static readonly ECDomainParameters Domain = new(SecNamedCurves.GetByName("secp256k1"));

    private PublicKey? _publicKey;

    public PrivateKey()
        : this(Generate())
    {
    }

    public PrivateKey(IReadOnlyList<byte> privateKey)
        : this(KeyFrom(privateKey))
    {
        if (privateKey.Count != KeyByteSize)
        {
            throw new ArgumentOutOfRangeException(nameof(privateKey), $"The key must be {KeyByteSize} bytes.");
        }
    }

    private PrivateKey(ECPrivateKeyParameters keyParam) => KeyParam = keyParam;

    public PublicKey PublicKey => _publicKey ??= new(new ECPublicKeyParameters("ECDSA", Domain.G.Multiply(KeyParam.D).Normalize(), Domain));

    public Address Address => PublicKey.Address;

    public ImmutableArray<byte> ByteArray => [.. ToByteArray()];

    internal ECPrivateKeyParameters KeyParam { get; }

    public static PrivateKey FromString(string hex)
    {
        var bytes = ByteUtil.ParseHex(hex);
        return bytes.Length == KeyByteSize
            ? new(bytes)
            : throw new ArgumentOutOfRangeException(nameof(hex), $"Expected {KeyByteSize * 2} hexadecimal digits.");
    }

    public byte[] ToByteArray() => KeyParam.D.ToByteArrayUnsigned();

    public byte[] Sign(byte[] message) => CryptoConfig.CryptoBackend.Sign(HashDigest<SHA256>.DeriveFrom(message), this);

    public ImmutableArray<byte> Sign(ImmutableArray<byte> message) => [.. Sign(message.ToArray())];

    public bool Equals(PrivateKey? other) => other is not null && KeyParam.D.Equals(other.KeyParam.D);

    public override bool Equals(object? obj) => Equals(obj as PrivateKey);

    public override int GetHashCode() => PublicKey.GetHashCode();

    private static ECPrivateKeyParameters KeyFrom(IReadOnlyList<byte> bytes)
    {
        if (bytes.All(b => b == 0))
        {
            throw new ArgumentException("Every bytes in Private key is zero value.", nameof(bytes));
        }

        var d = new BigInteger(1, [.. bytes]);
        return d.CompareTo(Domain.N) < 0
            ? new("ECDSA", d, Domain)
            : throw new ArgumentException("The private key is not below the order of the curve.", nameof(bytes));
    }

    private static ECPrivateKeyParameters Generate()
    {
        while (true)
        {
            var bytes = RandomNumberGenerator.GetBytes(KeyByteSize);
            if (bytes[0] != 0 && new BigInteger(1, bytes).CompareTo(Domain.N) < 0)
            {
                return KeyFrom(bytes);
            }
        }
    }
}
