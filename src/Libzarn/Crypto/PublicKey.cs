namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.ComponentModel;
using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Org.BouncyCastle.Crypto.Parameters;
using ECPoint = Org.BouncyCastle.Math.EC.ECPoint;

[JsonConverter(typeof(PublicKeyJsonConverter))]
[TypeConverter(typeof(PublicKeyTypeConverter))]
public class PublicKey : IEquatable<PublicKey>
{
    internal const int CompressedSize = 33;

    private object? _address; // boxed, so that no thread ever sees half of it

    public PublicKey(IReadOnlyList<byte> publicKey)
        : this(new ECPublicKeyParameters("ECDSA", Decode([.. publicKey]), PrivateKey.Domain))
    {
    }

    internal PublicKey(ECPublicKeyParameters keyParam) => KeyParam = keyParam;

    public Address Address => (Address)(_address ??= new Address(this));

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

    /// <summary>Only the holder of the private key can read the result, which begins with a key made for it alone.</summary>
    public byte[] Encrypt(byte[] message)
    {
        var ephemeral = new PrivateKey();
        return ephemeral.ExchangeKey(this).Encrypt(message, ephemeral.PublicKey.Format(true));
    }

    public ImmutableArray<byte> Encrypt(ImmutableArray<byte> message) => [.. Encrypt(message.ToArray())];

    public override string ToString() => ToHex(true);

    public bool Equals(PublicKey? other) => other is not null && KeyParam.Q.Equals(other.KeyParam.Q);

    public override bool Equals(object? obj) => Equals(obj as PublicKey);

    public override int GetHashCode() => KeyParam.Q.GetHashCode();

    public static bool operator ==(PublicKey? left, PublicKey? right) => Equals(left, right);

    public static bool operator !=(PublicKey? left, PublicKey? right) => !Equals(left, right);

    private static ECPoint Decode(byte[] bytes)
    {
        try
        {
            return PrivateKey.Domain.Curve.DecodePoint(bytes);
        }
        catch (Exception e) when (e is not ArgumentException)
        {
            throw new ArgumentException("The bytes are no public key.", nameof(bytes), e);
        }
    }
}
