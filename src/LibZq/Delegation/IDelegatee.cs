namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>Whoever takes coins of others on trust, and shares rewards and losses with them.</summary>
public interface IDelegatee
{
    Address Address { get; }

    Address AccountAddress { get; }

    Currency DelegationCurrency { get; }

    ImmutableSortedSet<Currency> RewardCurrencies { get; }

    Address DelegationPoolAddress { get; }

    Address RewardRemainderPoolAddress { get; }

    long UnbondingPeriod { get; }

    int MaxUnbondLockInEntries { get; }

    int MaxRebondGraceEntries { get; }

    Address RewardPoolAddress { get; }

    FungibleAssetValue TotalDelegated { get; }

    BigInteger TotalShares { get; }

    bool Jailed { get; }

    long JailedUntil { get; }

    bool Tombstoned { get; }

    BigInteger ShareFromFAV(FungibleAssetValue fav);

    FungibleAssetValue FAVFromShare(BigInteger share);

    /// <summary>Books the amount and returns the shares it buys; the caller moves the coins.</summary>
    BigInteger Bond(IDelegator delegator, FungibleAssetValue fav, long height);

    /// <summary>Takes the shares back and returns what they are worth; the caller moves the coins.</summary>
    FungibleAssetValue Unbond(IDelegator delegator, BigInteger share, long height);

    void DistributeReward(IDelegator delegator, long height);

    void CollectRewards(long height);

    /// <summary>Takes the part of all delegations that the factor divides out: 10 takes a tenth.</summary>
    void Slash(BigInteger slashFactor, long infractionHeight, long height);

    void Jail(long releaseHeight);

    void Unjail(long height);

    void Tombstone();

    Address BondAddress(Address delegatorAddress);

    Address UnbondLockInAddress(Address delegatorAddress);

    Address RebondGraceAddress(Address delegatorAddress);

    Address CurrentRewardBaseAddress();

    Address RewardBaseAddress(long height);

    Address CurrentLumpSumRewardsRecordAddress();

    Address LumpSumRewardsRecordAddress(long height);
}
