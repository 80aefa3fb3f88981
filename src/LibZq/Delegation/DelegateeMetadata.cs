/*
 * Holds a delegatee's terms, totals, jail state and open unbondings, and derives the addresses
 * under which its bonds and reward records are kept. The first constructor starts with empty
 * totals, the second restores what Encoded wrote. Delegatee changes the object in place and stores
 * it through the repository. The amount and the shares are separate totals whose ratio is the
 * price of a share, so bonding and unbonding must change both, while a slash lowers the amount
 * alone.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>The terms on which a delegatee takes delegations, and their totals. It belongs to one running action.</summary>
public sealed class DelegateeMetadata : IDelegateeMetadata, IEquatable<DelegateeMetadata>
{
    public const string StateTypeName = "delegatee_metadata";
    public const int StateVersion = 1;

    /// <summary>
    /// Computed on first use; the two addresses it comes from cannot change, so it stays valid.
    /// </summary>
    private Address? _address;

    public DelegateeMetadata(
        Address delegateeAddress,
        Address delegateeAccountAddress,
        Currency delegationCurrency,
        IEnumerable<Currency> rewardCurrencies,
        Address delegationPoolAddress,
        Address rewardPoolAddress,
        Address rewardRemainderPoolAddress,
        Address slashedPoolAddress,
        long unbondingPeriod,
        int maxUnbondLockInEntries,
        int maxRebondGraceEntries)
    {
        DelegateeAddress = delegateeAddress;
        DelegateeAccountAddress = delegateeAccountAddress;
        DelegationCurrency = delegationCurrency;
        RewardCurrencies = rewardCurrencies.ToImmutableSortedSet(CurrencyComparer.HashBytes);
        DelegationPoolAddress = delegationPoolAddress;
        RewardPoolAddress = rewardPoolAddress;
        RewardRemainderPoolAddress = rewardRemainderPoolAddress;
        SlashedPoolAddress = slashedPoolAddress;
        UnbondingPeriod = unbondingPeriod;
        MaxUnbondLockInEntries = maxUnbondLockInEntries;
        MaxRebondGraceEntries = maxRebondGraceEntries;
        TotalDelegatedFAV = new(delegationCurrency);
        // Stands for no jail; Unjail puts it back.
        JailedUntil = -1;
        UnbondingRefs = [];
    }

    /// <summary>
    /// Reads by position, so the indexes must follow the order in Encoded, and a new or moved field
    /// has to change in both. The two addresses are not in the list and must be the ones the
    /// metadata was stored for, because every derived address depends on them.
    /// </summary>
    public DelegateeMetadata(Address delegateeAddress, Address delegateeAccountAddress, IValue serialized)
    {
        var fields = (List)serialized;
        StateHeader.Read(fields, StateTypeName, StateVersion);
        DelegateeAddress = delegateeAddress;
        DelegateeAccountAddress = delegateeAccountAddress;
        DelegationCurrency = new(fields[2]);
        // Sorted again on reading, so the order does not depend on how the list was stored.
        RewardCurrencies = ((List)fields[3]).Select(currency => new Currency(currency)).ToImmutableSortedSet(CurrencyComparer.HashBytes);
        DelegationPoolAddress = new(fields[4]);
        RewardPoolAddress = new(fields[5]);
        RewardRemainderPoolAddress = new(fields[6]);
        SlashedPoolAddress = new(fields[7]);
        UnbondingPeriod = (Integer)fields[8];
        MaxUnbondLockInEntries = (Integer)fields[9];
        MaxRebondGraceEntries = (Integer)fields[10];
        TotalDelegatedFAV = new(fields[11]);
        TotalShares = (Integer)fields[12];
        Jailed = (Boolean)fields[13];
        JailedUntil = (Integer)fields[14];
        Tombstoned = (Boolean)fields[15];
        UnbondingRefs = [.. ((List)fields[16]).Select(reference => new UnbondingRef(reference))];

        // Shares are priced from this total, so it must be in the currency that Bond accepts.
        if (TotalDelegatedFAV.Currency != DelegationCurrency)
        {
            throw new InvalidOperationException("Invalid currency.");
        }

        if (TotalDelegatedFAV.Sign < 0)
        {
            throw new InvalidOperationException("Total delegated must be non-negative.");
        }

        if (TotalShares.Sign < 0)
        {
            throw new InvalidOperationException("Total shares must be non-negative.");
        }
    }

    public Address DelegateeAddress { get; }

    public Address DelegateeAccountAddress { get; }

    /// <summary>
    /// Depends on both addresses, so one delegatee may have separate metadata in different
    /// accounts.
    /// </summary>
    public Address Address => _address ??= DelegationAddress.DelegateeMetadataAddress(DelegateeAddress, DelegateeAccountAddress);

    public Currency DelegationCurrency { get; }

    public ImmutableSortedSet<Currency> RewardCurrencies { get; }

    public Address DelegationPoolAddress { get; internal set; }

    public Address RewardPoolAddress { get; }

    public Address RewardRemainderPoolAddress { get; }

    public Address SlashedPoolAddress { get; }

    public long UnbondingPeriod { get; internal set; }

    public int MaxUnbondLockInEntries { get; internal set; }

    public int MaxRebondGraceEntries { get; internal set; }

    /// <summary>
    /// Starts at zero in the delegation currency. It counts what the shares are worth, so coins
    /// being unbonded are no longer in it.
    /// </summary>
    public FungibleAssetValue TotalDelegatedFAV { get; private set; }

    public BigInteger TotalShares { get; private set; }

    public bool Jailed { get; internal set; }

    /// <summary>
    /// The last block of the jail, -1 outside one, and the largest long after a tombstone.
    /// </summary>
    public long JailedUntil { get; internal set; }

    public bool Tombstoned { get; internal set; }

    /// <summary>
    /// Slash walks this set to reach coins that have left the total but can still be slashed, so
    /// each open unbonding needs its reference here.
    /// </summary>
    public ImmutableSortedSet<UnbondingRef> UnbondingRefs { get; private set; }

    /// <summary>
    /// Seventeen fields, with the type name and version first for StateHeader.Read. Reward
    /// currencies and references come from sorted sets, so equal contents are written in the same
    /// order.
    /// </summary>
    public IValue Encoded => new List(
        new Text(StateTypeName),
        new Integer(StateVersion),
        DelegationCurrency.Serialize(),
        new List(RewardCurrencies.Select(currency => currency.Serialize())),
        DelegationPoolAddress.Encoded,
        RewardPoolAddress.Encoded,
        RewardRemainderPoolAddress.Encoded,
        SlashedPoolAddress.Encoded,
        new Integer(UnbondingPeriod),
        new Integer(MaxUnbondLockInEntries),
        new Integer(MaxRebondGraceEntries),
        TotalDelegatedFAV.Serialize(),
        new Integer(TotalShares),
        new Boolean(Jailed),
        new Integer(JailedUntil),
        new Boolean(Tombstoned),
        new List(UnbondingRefs.Select(reference => reference.Encoded)));

    /// <summary>The first delegation buys one share for each smallest unit, later ones at the price that slashes have left.</summary>
    public BigInteger ShareFromFAV(FungibleAssetValue fav) =>
        TotalShares.IsZero ? fav.RawValue : TotalShares * fav.RawValue / TotalDelegatedFAV.RawValue;

    /// <summary>
    /// All shares together get the whole total, with no division, so nothing is left behind when
    /// the last holder leaves; this also covers zero shares out of zero. Otherwise the result is
    /// rounded down: of 10 units in 3 shares, one share gets 3, and the rest stays with the
    /// remaining shares.
    /// </summary>
    public FungibleAssetValue FAVFromShare(BigInteger share) =>
        share == TotalShares ? TotalDelegatedFAV : TotalDelegatedFAV.Portion(share, TotalShares);

    public void AddDelegatedFAV(FungibleAssetValue fav) => TotalDelegatedFAV += fav;

    public void RemoveDelegatedFAV(FungibleAssetValue fav) => TotalDelegatedFAV -= fav;

    public void AddShare(BigInteger share) => TotalShares += share;

    public void RemoveShare(BigInteger share) => TotalShares -= share;

    /// <summary>
    /// Replaces the set instead of changing it; a reference that is already there is not added
    /// twice.
    /// </summary>
    public void AddUnbondingRef(UnbondingRef reference) => UnbondingRefs = UnbondingRefs.Add(reference);

    public void RemoveUnbondingRef(UnbondingRef reference) => UnbondingRefs = UnbondingRefs.Remove(reference);

    public void UpdateUnbondingPeriod(long unbondingPeriod) => UnbondingPeriod = unbondingPeriod;

    /// <summary>
    /// Built on the address of this metadata, not on the delegatee's, which keeps bonds under
    /// different metadata apart.
    /// </summary>
    public Address BondAddress(Address delegatorAddress) => DelegationAddress.BondAddress(Address, delegatorAddress);

    public Address UnbondLockInAddress(Address delegatorAddress) => DelegationAddress.UnbondLockInAddress(Address, delegatorAddress);

    public Address RebondGraceAddress(Address delegatorAddress) => DelegationAddress.RebondGraceAddress(Address, delegatorAddress);

    public Address DistributionPoolAddress() => DelegationAddress.DistributionPoolAddress(Address);

    public Address CurrentRewardBaseAddress() => DelegationAddress.CurrentRewardBaseAddress(Address);

    /// <summary>
    /// One address for each height, where StartNewRewardPeriod keeps the base that later payments
    /// are measured against.
    /// </summary>
    public Address RewardBaseAddress(long height) => DelegationAddress.RewardBaseAddress(Address, height);

    /// <summary>Shared with the reward base, which is kept in another account.</summary>
    public Address CurrentLumpSumRewardsRecordAddress() => CurrentRewardBaseAddress();

    public Address LumpSumRewardsRecordAddress(long height) => RewardBaseAddress(height);

    /// <summary>The entry limits, the end of a jail and the tombstone take no part.</summary>
    public bool Equals(DelegateeMetadata? other) => ReferenceEquals(this, other) || (other is not null
        && DelegateeAddress == other.DelegateeAddress
        && DelegateeAccountAddress == other.DelegateeAccountAddress
        && DelegationCurrency == other.DelegationCurrency
        && RewardCurrencies.SequenceEqual(other.RewardCurrencies)
        && DelegationPoolAddress == other.DelegationPoolAddress
        && RewardPoolAddress == other.RewardPoolAddress
        && RewardRemainderPoolAddress == other.RewardRemainderPoolAddress
        && SlashedPoolAddress == other.SlashedPoolAddress
        && UnbondingPeriod == other.UnbondingPeriod
        && TotalDelegatedFAV == other.TotalDelegatedFAV
        && TotalShares == other.TotalShares
        && Jailed == other.Jailed
        && UnbondingRefs.SequenceEqual(other.UnbondingRefs));

    public override bool Equals(object? obj) => Equals(obj as DelegateeMetadata);

    /// <summary>
    /// The delegatee's address takes part in Equals and cannot change, so the hash agrees with
    /// equality and stays the same while totals move.
    /// </summary>
    public override int GetHashCode() => DelegateeAddress.GetHashCode();
}
