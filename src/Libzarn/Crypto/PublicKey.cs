namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Org.BouncyCastle.Crypto.Parameters;

public class PublicKey : IEquatable<PublicKey>
{
    public PublicKey(IReadOnlyList<byte> publicKey)
        : this(new ECPublicKeyParameters("ECDSA", PrivateKey.Domain.Curve.DecodePoint([.. publicKey]), PrivateKey.Domain))
    {
    }

    internal PublicKey(ECPublicKeyParameters keyParam) => KeyParam = keyParam;

    public Address Address => new(this);

    internal ECPublicKeyParameters KeyParam { get; }

    public static PublicKey FromHex(string hex) => new(ByteUtil.ParseHex(hex));

    public byte[] Format(bool compress) => KeyParam.Q.GetEncoded(compress);

    public ImmutableArray<byte> ToImmutableArray(bool compress) => [.. Format(compress)];

    public string ToHex(bool compress) => ByteUtil.Hex(Format(compress));

    public bool Verify(IReadOnlyList<byte> message, IReadOnlyList<byte> signature)
    {
        ArgumentNullException.ThrowIfNull(message);
        ArgumentNullException.ThrowIfNull(signature);
        if (signature.Count == 0)
        {
            return false;
        }

        try
        {
            return CryptoConfig.CryptoBackend.Verify(HashDigest<SHA256>.DeriveFrom(message.ToArray()), [.. signature], this);
        }
        catch (Exception)
        {
            return false; // whatever is wrong with a signature, it proves nothing
        }
    }

    public override string ToString() => ToHex(true);

    public bool Equals(PublicKey? other) => other is not null && KeyParam.Q.Equals(other.KeyParam.Q);

    public override bool Equals(object? obj) => Equals(obj as PublicKey);

    public override int GetHashCode() => KeyParam.Q.GetHashCode();

    public static bool operator ==(PublicKey? left, PublicKey? right) => Equals(left, right);

    public static bool operator !=(PublicKey? left, PublicKey? right) => !Equals(left, right);
}
