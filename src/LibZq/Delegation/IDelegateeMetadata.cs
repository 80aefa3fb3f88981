/*
 * Gives read access to a delegatee's settings, totals and jail state, and converts between coins
 * and shares in both directions. It offers no way to change them, so code that needs to do so must
 * hold the implementing class.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;

public interface IDelegateeMetadata : ITagvexable
{
    Address DelegateeAddress { get; }

    Address DelegateeAccountAddress { get; }

    Address Address { get; }

    Currency DelegationCurrency { get; }

    ImmutableSortedSet<Currency> RewardCurrencies { get; }

    Address DelegationPoolAddress { get; }

    Address RewardRemainderPoolAddress { get; }

    long UnbondingPeriod { get; }

    int MaxUnbondLockInEntries { get; }

    int MaxRebondGraceEntries { get; }

    Address RewardPoolAddress { get; }

    FungibleAssetValue TotalDelegatedFAV { get; }

    BigInteger TotalShares { get; }

    bool Jailed { get; }

    long JailedUntil { get; }

    bool Tombstoned { get; }

    BigInteger ShareFromFAV(FungibleAssetValue fav);

    FungibleAssetValue FAVFromShare(BigInteger share);
}
