/*
 * Keeps a delegator's share and the height of its last payment as an immutable value. Each change
 * returns a new bond, which the caller must store, and passes through the private constructor that
 * checks the ranges. The address is not part of the encoded form, so whoever loads a bond supplies
 * it.
 */
namespace Velmora.Delegation;

using System.Numerics;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>What one delegator holds in one delegatee.</summary>
public sealed record Bond : ITagvexable
{
    public Bond(Address address)
        : this(address, BigInteger.Zero, null)
    {
    }

    public Bond(Address address, IValue serialized)
        : this(address, (List)serialized)
    {
    }

    /// <summary>
    /// Reads the two fields in the order in which Encoded writes them; anything but an integer in
    /// the second means that no height is set.
    /// </summary>
    private Bond(Address address, List serialized)
        : this(address, (Integer)serialized[0], serialized[1] is Integer height ? (long)height : null)
    {
    }

    private Bond(Address address, BigInteger share, long? lastDistributeHeight)
    {
        if (share.Sign < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(share), share, "Share must be non-negative.");
        }

        if (lastDistributeHeight < 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(lastDistributeHeight), lastDistributeHeight, "Last distribute height must be non-negative.");
        }

        Address = address;
        Share = share;
        LastDistributeHeight = lastDistributeHeight;
    }

    public Address Address { get; }

    public BigInteger Share { get; }

    /// <summary>The block up to which the delegator has been paid its rewards.</summary>
    public long? LastDistributeHeight { get; }

    /// <summary>
    /// A share of zero is not enough: the height must be cleared too, as Delegatee.Unbond does when
    /// the last share goes.
    /// </summary>
    public bool IsEmpty => Share.IsZero && LastDistributeHeight is null;

    public IValue Encoded => new List(
        new Integer(Share), LastDistributeHeight is { } height ? new Integer(height) : Null.Value);

    /// <summary>
    /// Equal bonds have equal addresses, so hashing the address alone agrees with the record's
    /// equality.
    /// </summary>
    public override int GetHashCode() => Address.GetHashCode();

    internal Bond AddShare(BigInteger share) => share.Sign > 0
        ? new(Address, Share + share, LastDistributeHeight)
        : throw new ArgumentOutOfRangeException(nameof(share), share, "share must be positive.");

    internal Bond SubtractShare(BigInteger share) => share <= Share
        ? new(Address, Share - share, LastDistributeHeight)
        : throw new ArgumentOutOfRangeException(nameof(share), share, "share must be less than or equal to the current share.");

    internal Bond UpdateLastDistributeHeight(long height) => new(Address, Share, height);

    internal Bond ClearLastDistributeHeight() => new(Address, Share, null);
}
