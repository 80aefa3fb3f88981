/*
 * Pairs a validator's public key with its voting power as an immutable value that can be compared,
 * printed and encoded. ValidatorSet holds and updates these pairs.
 */
namespace Libzarn.Types.Consensus;

using System.Numerics;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

public sealed class Validator : IEquatable<Validator>, ITagvexable
{
    /// <summary>
    /// The two keys differ by case alone, and changing either would break the reading of data
    /// already encoded.
    /// </summary>
    private static readonly Binary PublicKeyKey = new("P"u8.ToArray());
    private static readonly Binary PowerKey = new("p"u8.ToArray());

    public Validator(PublicKey publicKey, BigInteger power)
    {
        // Zero is allowed because ValidatorSet.Update takes it as a removal; the ValidatorSet
        // constructor refuses it in a member.
        if (power.Sign < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(power), $"Given {nameof(power)} cannot be negative: {power}");
        }

        PublicKey = publicKey;
        Power = power;
    }

    public Validator(IValue encoded)
        : this(encoded.AsDictionary())
    {
    }

    public Validator(Dictionary encoded)
        : this(new PublicKey(((Binary)encoded[PublicKeyKey]).ByteArray), (Integer)encoded[PowerKey])
    {
    }

    public PublicKey PublicKey { get; }

    public BigInteger Power { get; }

    public Address OperatorAddress => PublicKey.Address;

    public IValue Encoded => Dictionary.Empty.Add(PublicKeyKey, PublicKey.ToImmutableArray(true)).Add(PowerKey, Power);

    /// <summary>
    /// The same key with another power is a different validator.
    /// </summary>
    public bool Equals(Validator? other) => other is not null && PublicKey.Equals(other.PublicKey) && Power == other.Power;

    public override bool Equals(object? obj) => Equals(obj as Validator);

    public override int GetHashCode() => (PublicKey, Power).GetHashCode();

    public override string ToString() => $"{PublicKey}:{Power}";

    /// <summary>
    /// Two arguments bind to the static object.Equals, which handles null on either side.
    /// </summary>
    public static bool operator ==(Validator? left, Validator? right) => Equals(left, right);

    public static bool operator !=(Validator? left, Validator? right) => !Equals(left, right);
}
