/*
 * Holds a delegator's pool and reward addresses, the delegatees it has bonds with and references
 * to its running unbondings, and converts them to and from a stored list. The owner and its
 * account are not part of that list; the reader supplies them, and the record's own address is
 * derived from them. The add and remove methods swap in new immutable sets in memory only, so the
 * record must be stored afterwards to keep the change.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Where a delegator's coins come from and go to, and what it takes part in. It belongs to one running action.</summary>
public sealed class DelegatorMetadata : IDelegatorMetadata, IEquatable<DelegatorMetadata>
{
    public const string StateTypeName = "delegator_metadata";
    public const int StateVersion = 1;

    private Address? _address;

    public DelegatorMetadata(
        Address delegatorAddress, Address delegatorAccountAddress, Address delegationPoolAddress, Address rewardAddress)
    {
        DelegatorAddress = delegatorAddress;
        DelegatorAccountAddress = delegatorAccountAddress;
        DelegationPoolAddress = delegationPoolAddress;
        RewardAddress = rewardAddress;
        Delegatees = [];
        UnbondingRefs = [];
    }

    /// <summary>The first records had no header, and no references.</summary>
    public DelegatorMetadata(Address delegatorAddress, Address delegatorAccountAddress, IValue serialized)
    {
        var fields = (List)serialized;
        var first = 0;
        // A list with a header starts with text, one without starts with the pool address. The
        // fields after it keep their order, so only the offset differs: the reward address is at 1
        // without a header and at 3 with one, the delegatees at 2 or 4, the references at 5.
        if (fields[0] is Text)
        {
            StateHeader.Read(fields, StateTypeName, StateVersion);
            first = 2;
        }

        DelegatorAddress = delegatorAddress;
        DelegatorAccountAddress = delegatorAccountAddress;
        DelegationPoolAddress = new(fields[first]);
        RewardAddress = new(fields[first + 1]);
        Delegatees = [.. ((List)fields[first + 2]).Select(delegatee => new Address(delegatee))];
        UnbondingRefs = first == 0 ? [] : [.. ((List)fields[first + 3]).Select(reference => new UnbondingRef(reference))];
    }

    public Address DelegatorAddress { get; }

    public Address DelegatorAccountAddress { get; }

    /// <summary>
    /// Derived once and kept; it cannot go stale, as both inputs are fixed at construction.
    /// </summary>
    public Address Address => _address ??= DelegationAddress.DelegatorMetadataAddress(DelegatorAddress, DelegatorAccountAddress);

    public Address DelegationPoolAddress { get; }

    public Address RewardAddress { get; }

    public ImmutableSortedSet<Address> Delegatees { get; private set; }

    public ImmutableSortedSet<UnbondingRef> UnbondingRefs { get; private set; }

    /// <summary>
    /// The order must match what the constructor reads. The header is written in all cases, so a
    /// record read without one gains it when it is next stored.
    /// </summary>
    public IValue Encoded => new List(
        new Text(StateTypeName),
        new Integer(StateVersion),
        DelegationPoolAddress.Encoded,
        RewardAddress.Encoded,
        new List(Delegatees.Select(delegatee => delegatee.Encoded)),
        new List(UnbondingRefs.Select(reference => reference.Encoded)));

    /// <summary>
    /// Adding an address that is already there, or removing one that is not, changes nothing, so
    /// callers need not check first.
    /// </summary>
    public void AddDelegatee(Address delegatee) => Delegatees = Delegatees.Add(delegatee);

    public void RemoveDelegatee(Address delegatee) => Delegatees = Delegatees.Remove(delegatee);

    public void AddUnbondingRef(UnbondingRef reference) => UnbondingRefs = UnbondingRefs.Add(reference);

    public void RemoveUnbondingRef(UnbondingRef reference) => UnbondingRefs = UnbondingRefs.Remove(reference);

    public bool Equals(DelegatorMetadata? other) => ReferenceEquals(this, other) || (other is not null
        && DelegatorAddress == other.DelegatorAddress
        && DelegatorAccountAddress == other.DelegatorAccountAddress
        && DelegationPoolAddress == other.DelegationPoolAddress
        && RewardAddress == other.RewardAddress
        && Delegatees.SequenceEqual(other.Delegatees)
        && UnbondingRefs.SequenceEqual(other.UnbondingRefs));

    public override bool Equals(object? obj) => Equals(obj as DelegatorMetadata);

    /// <summary>
    /// Uses only a field that never changes, so the hash stays the same while delegatees and
    /// references come and go.
    /// </summary>
    public override int GetHashCode() => DelegatorAddress.GetHashCode();
}
