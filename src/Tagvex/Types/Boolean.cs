/*
 * Wraps a bool as an IValue, with implicit conversions both ways. Equality, hash and order are
 * those of the wrapped bool, so false comes before true. Equality also accepts a plain bool,
 * through Equals and the mixed operators, while CompareTo(object) takes a Boolean or null only.
 */
namespace Tagvex.Types;

public readonly struct Boolean(bool value) : IValue, IEquatable<Boolean>, IEquatable<bool>, IComparable<Boolean>, IComparable
{
    public bool Value { get; } = value;

    public override bool Equals(object? obj) => obj switch
    {
        Boolean other => Equals(other),
        bool other => Equals(other),
        _ => false,
    };

    /// <summary>
    /// Must stay the hash of the plain bool, since Equals(object) treats a bool of the same value
    /// as equal.
    /// </summary>
    public override int GetHashCode() => Value.GetHashCode();

    public override string ToString() => $"Tagvex.Types.Boolean {Inspect()}";

    public ValueKind Kind => ValueKind.Boolean;

    public long EncodingLength => 1;

    public string Inspect() => Value ? "true" : "false";

    public bool Equals(IValue? other) => other is Boolean boolean && Equals(boolean);

    public bool Equals(Boolean other) => Value == other.Value;

    public bool Equals(bool other) => Value == other;

    public int CompareTo(Boolean other) => Value.CompareTo(other.Value);

    /// <summary>
    /// Null sorts before both values; anything else that is not a Boolean throws.
    /// </summary>
    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        Boolean other => CompareTo(other),
        _ => throw new ArgumentException("Object must be of type Boolean", nameof(obj)),
    };

    public static implicit operator Boolean(bool value) => new(value);

    public static implicit operator bool(Boolean boolean) => boolean.Value;

    public static bool operator ==(Boolean left, Boolean right) => left.Equals(right);

    public static bool operator !=(Boolean left, Boolean right) => !left.Equals(right);

    /// <summary>
    /// The mixed operators compare the wrapped bool directly, without making a second Boolean.
    /// </summary>
    public static bool operator ==(Boolean left, bool right) => left.Value == right;

    public static bool operator !=(Boolean left, bool right) => left.Value != right;

    public static bool operator ==(bool left, Boolean right) => left == right.Value;

    public static bool operator !=(bool left, Boolean right) => left != right.Value;
}
