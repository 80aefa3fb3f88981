/*
 * Declares the moves of a delegator: coins go into a delegatee, shares come out of it or pass to
 * another one, and rewards are claimed. The caller gives the height with each move.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>Whoever trusts coins to others.</summary>
public interface IDelegator
{
    Address Address { get; }

    Address AccountAddress { get; }

    Address DelegationPoolAddress { get; }

    Address RewardAddress { get; }

    ImmutableSortedSet<Address> Delegatees { get; }

    void Delegate(IDelegatee delegatee, FungibleAssetValue fav, long height);

    void Undelegate(IDelegatee delegatee, BigInteger share, long height);

    void Redelegate(IDelegatee srcDelegatee, IDelegatee dstDelegatee, BigInteger share, long height);

    /// <summary>
    /// Counted in coins, unlike Undelegate, which counts shares.
    /// </summary>
    void CancelUndelegate(IDelegatee delegatee, FungibleAssetValue fav, long height);

    void ClaimReward(IDelegatee delegatee, long height);
}
