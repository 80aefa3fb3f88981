/*
 * Keeps the books of one delegatee: it turns coins into shares and back, pays rewards, and handles
 * slashing and jail. Bond and Unbond first pay what the old share has earned, then change the bond
 * and the totals, and finish in StoreChangedBond, which opens a new reward period. CollectRewards
 * credits the reward pool's coins to the current reward base and moves them to the distribution
 * pool, from which DistributeReward pays. The metadata object is shared by these steps and changed
 * in place, so a change lasts only once it is handed to the repository.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>
/// Takes coins and owes shares. Rewards are credited to the shares as a whole; each delegator's part is paid when its
/// bond changes or when it asks. A slash makes every share worth less.
/// </summary>
public abstract class Delegatee<TRepository, TDelegatee, TDelegator>(DelegateeMetadata metadata, TRepository repository) : IDelegatee
    where TRepository : DelegationRepository<TRepository, TDelegatee, TDelegator>
    where TDelegatee : Delegatee<TRepository, TDelegatee, TDelegator>
    where TDelegator : Delegator<TRepository, TDelegatee, TDelegator>
{
    protected Delegatee(Address address, TRepository repository)
        : this(repository.GetDelegateeMetadata(address), repository)
    {
    }

    public DelegateeMetadata Metadata => metadata;

    public TRepository Repository => repository;

    public Address Address => Metadata.DelegateeAddress;

    public Address AccountAddress => Metadata.DelegateeAccountAddress;

    public Address MetadataAddress => Metadata.Address;

    public Currency DelegationCurrency => Metadata.DelegationCurrency;

    public ImmutableSortedSet<Currency> RewardCurrencies => Metadata.RewardCurrencies;

    public Address DelegationPoolAddress => Metadata.DelegationPoolAddress;

    public Address RewardPoolAddress => Metadata.RewardPoolAddress;

    public Address RewardRemainderPoolAddress => Metadata.RewardRemainderPoolAddress;

    public Address SlashedPoolAddress => Metadata.SlashedPoolAddress;

    public long UnbondingPeriod => Metadata.UnbondingPeriod;

    public int MaxUnbondLockInEntries => Metadata.MaxUnbondLockInEntries;

    public int MaxRebondGraceEntries => Metadata.MaxRebondGraceEntries;

    public FungibleAssetValue TotalDelegated => Metadata.TotalDelegatedFAV;

    public BigInteger TotalShares => Metadata.TotalShares;

    public bool Jailed => Metadata.Jailed;

    public long JailedUntil => Metadata.JailedUntil;

    public bool Tombstoned => Metadata.Tombstoned;

    public IValue MetadataEncoded => Metadata.Encoded;

    /// <summary>
    /// Holds only if a subclass names itself as TDelegatee; otherwise the cast throws.
    /// </summary>
    private TDelegatee Self => (TDelegatee)this;

    public BigInteger ShareFromFAV(FungibleAssetValue fav) => Metadata.ShareFromFAV(fav);

    public FungibleAssetValue FAVFromShare(BigInteger share) => Metadata.FAVFromShare(share);

    public virtual BigInteger Bond(TDelegator delegator, FungibleAssetValue fav, long height)
    {
        // Must come before the share changes, or the new share would be paid for a time in which
        // it was not held. It also stores the bond with a new height, which is why the bond is
        // read only afterwards.
        DistributeReward(delegator, height);
        if (fav.Currency != DelegationCurrency)
        {
            throw new InvalidOperationException("Cannot bond with invalid currency.");
        }

        if (Tombstoned)
        {
            throw new InvalidOperationException("Cannot bond to tombstoned delegatee.");
        }

        // The price comes from the totals before this deposit, so they are raised only afterwards.
        // With 100 shares worth 50 units, a deposit of 10 buys 20 shares. A deposit too small to
        // buy one share is refused by AddShare before the totals change.
        var share = ShareFromFAV(fav);
        var bond = Repository.GetBond(Self, delegator.Address).AddShare(share);
        Metadata.AddShare(share);
        Metadata.AddDelegatedFAV(fav);
        StoreChangedBond(bond, height);
        return share;
    }

    /// <summary>
    /// Returns what the shares are worth but does not move those coins; that is left to the caller.
    /// </summary>
    public FungibleAssetValue Unbond(TDelegator delegator, BigInteger share, long height)
    {
        DistributeReward(delegator, height);
        if (TotalShares.IsZero)
        {
            throw new InvalidOperationException("Cannot unbond without bonding.");
        }

        var bond = Repository.GetBond(Self, delegator.Address);
        // Valued while the share still counts in the totals. Taking out more than the bond holds
        // throws in the next step, before the totals are touched.
        var fav = FAVFromShare(share);
        bond = bond.SubtractShare(share);
        Metadata.RemoveShare(share);
        Metadata.RemoveDelegatedFAV(fav);
        // DistributeReward has just set a height, so it must be cleared for a bond without shares
        // to count as empty.
        StoreChangedBond(bond.Share.IsZero ? bond.ClearLastDistributeHeight() : bond, height);
        return fav;
    }

    /// <summary>
    /// What a delegator has earned is rounded on both sides of the difference, so all of them together may be owed a few
    /// smallest units more than there are: the pool pays what it has.
    /// </summary>
    public void DistributeReward(TDelegator delegator, long height)
    {
        var bond = Repository.GetBond(Self, delegator.Address);
        // A bond without a share or a height has earned nothing yet, and without a current reward
        // base nothing was credited. In these cases only the height is recorded.
        if (!bond.Share.IsZero
            && bond.LastDistributeHeight is { } lastHeight
            && Repository.GetCurrentRewardBase(Self) is { } current)
        {
            foreach (var reward in CalculateRewards(bond.Share, current, Repository.GetRewardBase(Self, lastHeight)))
            {
                Repository.Pay(
                    DistributionPoolAddress(),
                    delegator.RewardAddress,
                    reward.AtMost(Repository.GetBalance(DistributionPoolAddress(), reward.Currency)));
            }
        }

        // The next payment subtracts the reward base stored under this height. Bond and Unbond see
        // to it through StartNewRewardPeriod; another caller must do so as well, because a missing
        // base counts as nothing paid so far.
        Repository.SetBond(bond.UpdateLastDistributeHeight(height));
    }

    /// <summary>While nobody holds a share there is nobody to credit: the coins wait in the reward pool.</summary>
    public void CollectRewards(long height)
    {
        if (TotalShares.IsZero || Repository.GetCurrentRewardBase(Self) is not { } current)
        {
            return;
        }

        // The balances are read once into an array, so that the amounts credited to the shares are
        // the amounts moved afterwards.
        FungibleAssetValue[] rewards = [.. RewardCurrencies.Select(currency => Repository.GetBalance(RewardPoolAddress, currency))];
        current = current.AddRewards(rewards, TotalShares);
        foreach (var reward in rewards)
        {
            Repository.Pay(RewardPoolAddress, DistributionPoolAddress(), reward);
        }

        Repository.SetRewardBase(current);
    }

    /// <summary>
    /// The factor is a divisor: 10 takes a tenth. The number of shares stays as it is, and coins
    /// already on their way out are slashed through their own unbonding entries.
    /// </summary>
    public virtual void Slash(BigInteger slashFactor, long infractionHeight, long height)
    {
        var slashed = RemoveSlashed(slashFactor);
        // The set is immutable, so removing a reference inside the loop replaces the property and
        // leaves this enumeration undisturbed.
        foreach (var reference in Metadata.UnbondingRefs)
        {
            var unbonding = UnbondingFactory.GetUnbondingFromRef(reference, Repository)
                .Slash(slashFactor, infractionHeight, height, SlashedPoolAddress);
            if (unbonding.IsEmpty)
            {
                Metadata.RemoveUnbondingRef(reference);
            }

            Repository.SetUnbonding(unbonding);
        }

        // The pool's balance is read only now, after the unbondings were slashed, and limits what
        // is moved.
        Repository.Pay(
            DelegationPoolAddress, SlashedPoolAddress, slashed.AtMost(Repository.GetBalance(DelegationPoolAddress, DelegationCurrency)));
        Repository.SetDelegateeMetadata(Metadata);
        OnDelegationChanged(height);
    }

    /// <summary>
    /// Jailing again replaces the earlier release height, whether that was sooner or later.
    /// </summary>
    public void Jail(long releaseHeight)
    {
        Metadata.JailedUntil = releaseHeight;
        Metadata.Jailed = true;
        Repository.SetDelegateeMetadata(Metadata);
        OnEnjailed();
    }

    public virtual void Unjail(long height)
    {
        if (!Jailed)
        {
            throw new InvalidOperationException("Cannot unjail non-jailed delegatee.");
        }

        if (Tombstoned)
        {
            throw new InvalidOperationException("Cannot unjail tombstoned delegatee.");
        }

        // The release height itself still belongs to the jail: with 100, block 100 is refused and
        // block 101 is the first to succeed.
        if (JailedUntil >= height)
        {
            throw new InvalidOperationException("Cannot unjail before jailed until.");
        }

        Metadata.JailedUntil = -1;
        Metadata.Jailed = false;
        Repository.SetDelegateeMetadata(Metadata);
        OnUnjailed();
    }

    public void Tombstone()
    {
        // No height exceeds this one, so the jail has no end. Jail stores the metadata and calls
        // OnEnjailed before the tombstone is set, so that hook still sees it unset and the
        // metadata must be stored again.
        Jail(long.MaxValue);
        Metadata.Tombstoned = true;
        Repository.SetDelegateeMetadata(Metadata);
    }

    /// <summary>
    /// Changes the metadata in memory only; the caller has to store it.
    /// </summary>
    public void AddUnbondingRef(UnbondingRef reference) => Metadata.AddUnbondingRef(reference);

    public void RemoveUnbondingRef(UnbondingRef reference) => Metadata.RemoveUnbondingRef(reference);

    public Address BondAddress(Address delegatorAddress) => Metadata.BondAddress(delegatorAddress);

    public Address UnbondLockInAddress(Address delegatorAddress) => Metadata.UnbondLockInAddress(delegatorAddress);

    public Address RebondGraceAddress(Address delegatorAddress) => Metadata.RebondGraceAddress(delegatorAddress);

    public Address DistributionPoolAddress() => Metadata.DistributionPoolAddress();

    public Address CurrentRewardBaseAddress() => Metadata.CurrentRewardBaseAddress();

    public Address RewardBaseAddress(long height) => Metadata.RewardBaseAddress(height);

    public Address CurrentLumpSumRewardsRecordAddress() => Metadata.CurrentLumpSumRewardsRecordAddress();

    public Address LumpSumRewardsRecordAddress(long height) => Metadata.LumpSumRewardsRecordAddress(height);

    /// <summary>
    /// The interface accepts any delegator, but one of another type than TDelegator fails in the
    /// cast.
    /// </summary>
    BigInteger IDelegatee.Bond(IDelegator delegator, FungibleAssetValue fav, long height) => Bond((TDelegator)delegator, fav, height);

    FungibleAssetValue IDelegatee.Unbond(IDelegator delegator, BigInteger share, long height) =>
        Unbond((TDelegator)delegator, share, height);

    void IDelegatee.DistributeReward(IDelegator delegator, long height) => DistributeReward((TDelegator)delegator, height);

    /// <summary>
    /// From here on rewards count for the shares as they are now. What was earned before is kept under this block, where
    /// everybody whose bond changes in it finds what it has been paid for.
    /// </summary>
    internal void StartNewRewardPeriod(long height)
    {
        if (Repository.GetCurrentRewardBase(Self) is { } current)
        {
            // Only the first change in a block stores the base under that height. A second bond in
            // the same block finds it there and leaves it, so earlier payments keep the base they
            // were measured against.
            if (Repository.GetRewardBase(Self, height) is null)
            {
                Repository.SetRewardBase(current.AttachHeight(RewardBaseAddress(height), height));
            }

            // Needs the totals as they are after the change, so shares must be added or removed
            // before this method runs.
            Repository.SetRewardBase(current.UpdateSigFig(TotalShares));
        }
        else if (!TotalShares.IsZero)
        {
            // The first shares start a base with nothing credited. None is stored under this
            // height then, and CalculateRewards rightly subtracts zero for it.
            Repository.SetRewardBase(new(CurrentRewardBaseAddress(), TotalShares, RewardCurrencies));
        }
    }

    /// <summary>
    /// Called last by Bond, Unbond and Slash, when the bond and metadata are already stored.
    /// </summary>
    protected virtual void OnDelegationChanged(long height)
    {
    }

    protected virtual void OnEnjailed()
    {
    }

    protected virtual void OnUnjailed()
    {
    }

    /// <summary>Lowers what all shares together are worth and returns by how much.</summary>
    protected FungibleAssetValue RemoveSlashed(BigInteger slashFactor)
    {
        // Rounded up in favour of the slash: 105 units with a factor of 10 lose 11, not 10.
        var slashed = TotalDelegated.DivideUp(slashFactor).AtMost(TotalDelegated);
        Metadata.RemoveDelegatedFAV(slashed);
        return slashed;
    }

    /// <summary>
    /// Takes the share's total up to now and subtracts its total at the last payment: 70 now and 40
    /// then yield 30.
    /// </summary>
    private static IEnumerable<FungibleAssetValue> CalculateRewards(BigInteger share, RewardBase current, RewardBase? last)
    {
        foreach (var (currency, cumulative) in current.CumulativeRewardDuringPeriod(share))
        {
            // A currency that the earlier base does not know has paid nothing so far and starts
            // from zero.
            var paid = last?.RewardPortion.ContainsKey(currency) == true
                ? last.CumulativeRewardDuringPeriod(share, currency)
                : new(currency);
            yield return cumulative >= paid ? cumulative - paid : throw new InvalidOperationException("Invalid reward base.");
        }
    }

    /// <summary>
    /// Expects the totals in the metadata to be changed already, since the new reward period is
    /// opened with them.
    /// </summary>
    private void StoreChangedBond(Bond bond, long height)
    {
        Repository.SetBond(bond);
        StartNewRewardPeriod(height);
        Repository.SetDelegateeMetadata(Metadata);
        OnDelegationChanged(height);
    }
}
