/*
 * Declares the record kept of a delegator: its addresses and the sorted set of its delegatees,
 * which changes by one address at a time.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex;

public interface IDelegatorMetadata : ITagvexable
{
    Address DelegatorAddress { get; }

    Address DelegatorAccountAddress { get; }

    Address Address { get; }

    Address DelegationPoolAddress { get; }

    ImmutableSortedSet<Address> Delegatees { get; }

    void AddDelegatee(Address delegatee);

    void RemoveDelegatee(Address delegatee);
}
