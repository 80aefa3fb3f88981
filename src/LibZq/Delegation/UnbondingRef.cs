/*
 * Identifies an unbonding by address and kind, in a form that can be stored and sorted. Encoded
 * writes a two-item list and the private constructor reads it back by position, so both must keep
 * the same order.
 */
namespace Velmora.Delegation;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>
/// Encoded stores the member's number (0 or 1 here), so reordering the members would change what
/// saved references mean.
/// </summary>
public enum UnbondingType
{
    UnbondLockIn,
    RebondGrace,
}

/// <summary>Names the record of an unbonding by its address and kind.</summary>
public sealed record UnbondingRef(Address Address, UnbondingType UnbondingType) : IComparable<UnbondingRef>, IComparable, ITagvexable
{
    public UnbondingRef(IValue serialized)
        : this((List)serialized)
    {
    }

    /// <summary>
    /// The cast from integer to enum does no range check; UnbondingFactory refuses a number without
    /// a member later.
    /// </summary>
    private UnbondingRef(List serialized)
        : this(new((IValue)(Binary)serialized[0]), (UnbondingType)(int)(Integer)serialized[1])
    {
    }

    public IValue Encoded => new List(Address.Encoded, new Integer((int)UnbondingType));

    /// <summary>
    /// The address decides first and the type's number breaks ties; null sorts before every
    /// reference.
    /// </summary>
    public int CompareTo(UnbondingRef? other) =>
        other is null ? 1 : (Address, (int)UnbondingType).CompareTo((other.Address, (int)other.UnbondingType));

    public int CompareTo(object? obj) =>
        obj is UnbondingRef other ? CompareTo(other) : throw new ArgumentException("Object is not a UnbondingRef.");

    public static bool operator <(UnbondingRef left, UnbondingRef right) => left.CompareTo(right) < 0;

    public static bool operator <=(UnbondingRef left, UnbondingRef right) => left.CompareTo(right) <= 0;

    public static bool operator >(UnbondingRef left, UnbondingRef right) => left.CompareTo(right) > 0;

    public static bool operator >=(UnbondingRef left, UnbondingRef right) => left.CompareTo(right) >= 0;
}
