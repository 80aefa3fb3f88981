/*
 * Carries out what a delegator can do: delegate, undelegate, move a delegation, cancel an
 * undelegation and claim rewards. An operation checks its input, lets the delegatee book the
 * shares, and then updates the delegator's metadata, the unbonding records and, where needed, the
 * pools through the shared repository. All but claiming first release the unbondings that are due.
 * Metadata changes stay in memory until SetDelegator stores them, which is why the operations end
 * with that call.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>Owns coins, moves them into delegatees' pools and gets them back, after the unbonding period.</summary>
public abstract class Delegator<TRepository, TDelegatee, TDelegator>(DelegatorMetadata metadata, TRepository repository) : IDelegator
    where TRepository : DelegationRepository<TRepository, TDelegatee, TDelegator>
    where TDelegatee : Delegatee<TRepository, TDelegatee, TDelegator>
    where TDelegator : Delegator<TRepository, TDelegatee, TDelegator>
{
    public DelegatorMetadata Metadata => metadata;

    public TRepository Repository => repository;

    public Address Address => Metadata.DelegatorAddress;

    public Address AccountAddress => Metadata.DelegatorAccountAddress;

    public Address MetadataAddress => Metadata.Address;

    public Address DelegationPoolAddress => Metadata.DelegationPoolAddress;

    public Address RewardAddress => Metadata.RewardAddress;

    public ImmutableSortedSet<Address> Delegatees => Metadata.Delegatees;

    public ImmutableSortedSet<UnbondingRef> UnbondingRefs => Metadata.UnbondingRefs;

    public IValue MetadataEncoded => Metadata.Encoded;

    /// <summary>
    /// Works only if a concrete class names itself as TDelegator; otherwise the cast throws at the
    /// first use.
    /// </summary>
    private TDelegator Self => (TDelegator)this;

    public virtual void Delegate(TDelegatee delegatee, FungibleAssetValue fav, long height)
    {
        CheckFAV(fav);
        if (delegatee.Tombstoned)
        {
            throw new InvalidOperationException("Delegatee is tombstoned.");
        }

        ReleaseUnbondings(height);
        // Bond only books the amount and moves no coins, so the transfer below has to carry the
        // same fav. Leaving out either one would let the books and the pool drift apart.
        delegatee.Bond(Self, fav, height);
        Metadata.AddDelegatee(delegatee.Address);
        Repository.TransferAsset(DelegationPoolAddress, delegatee.DelegationPoolAddress, fav);
        Repository.SetDelegator(Self);
    }

    public virtual void Undelegate(TDelegatee delegatee, BigInteger share, long height)
    {
        CheckShare(share);
        CheckHeight(height);
        ReleaseUnbondings(height);
        // Read after the release above, which may have stored this same record with fewer entries.
        // Read earlier, it would still count the entries that were due, and storing it would bring
        // them back.
        var lockIn = GetLockInWithRoom(delegatee);
        var fav = delegatee.Unbond(Self, share, height);
        // Shares can be worth nothing once converted; then no entry and no reference are made,
        // though the shares are gone.
        if (fav.Sign > 0)
        {
            // The entry runs from height to height plus the unbonding period: at height 100 with a
            // period of 50 it ends at 150. This method transfers no coins; they are paid out by a
            // later release.
            lockIn = lockIn.LockIn(fav, height, height + delegatee.UnbondingPeriod);
            AddUnbondingRef(delegatee, UnbondingFactory.ToReference(lockIn));
            Repository.SetUnbondLockIn(lockIn);
        }

        RemoveDelegateeWithoutBond(delegatee);
        Repository.SetDelegator(Self);
    }

    public virtual void Redelegate(TDelegatee srcDelegatee, TDelegatee dstDelegatee, BigInteger share, long height)
    {
        CheckShare(share);
        CheckHeight(height);
        if (srcDelegatee.Equals(dstDelegatee))
        {
            throw new InvalidOperationException("Source and destination delegatees are the same.");
        }

        if (dstDelegatee.Tombstoned)
        {
            throw new InvalidOperationException("Destination delegatee is tombstoned.");
        }

        ReleaseUnbondings(height);
        var grace = Repository.GetRebondGrace(srcDelegatee, Address);
        // Checked before Unbond, so that no shares are taken when there is no room to record the
        // move.
        if (grace.IsFull)
        {
            throw new InvalidOperationException("Rebonding is full.");
        }

        var fav = srcDelegatee.Unbond(Self, share, height);
        dstDelegatee.Bond(Self, fav, height);
        // The period of the source counts, not that of the destination, and the record and its
        // reference are kept with the source too. The entry names the destination, where the coins
        // now are.
        grace = grace.Grace(dstDelegatee.Address, fav, height, height + srcDelegatee.UnbondingPeriod);
        RemoveDelegateeWithoutBond(srcDelegatee);
        Metadata.AddDelegatee(dstDelegatee.Address);
        AddUnbondingRef(srcDelegatee, UnbondingFactory.ToReference(grace));
        Repository.SetRebondGrace(grace);
        Repository.TransferAsset(srcDelegatee.DelegationPoolAddress, dstDelegatee.DelegationPoolAddress, fav);
        Repository.SetDelegator(Self);
    }

    public void CancelUndelegate(TDelegatee delegatee, FungibleAssetValue fav, long height)
    {
        CheckFAV(fav);
        CheckHeight(height);
        ReleaseUnbondings(height);
        var lockIn = GetLockInWithRoom(delegatee);
        // The coins are booked again but not transferred, as Undelegate did not transfer them
        // either.
        delegatee.Bond(Self, fav, height);
        lockIn = lockIn.Cancel(fav, height);
        Metadata.AddDelegatee(delegatee.Address);
        if (lockIn.IsEmpty)
        {
            RemoveUnbondingRef(delegatee, UnbondingFactory.ToReference(lockIn));
        }

        Repository.SetUnbondLockIn(lockIn);
        Repository.SetDelegator(Self);
    }

    /// <summary>
    /// Does not go through ReleaseUnbondings, so unbondings that are due stay as they are.
    /// </summary>
    public void ClaimReward(TDelegatee delegatee, long height)
    {
        delegatee.DistributeReward(Self, height);
        delegatee.StartNewRewardPeriod(height);
        Repository.SetDelegator(Self);
    }

    public void ReleaseUnbondings(long height)
    {
        // The set is immutable. Removing a reference during the loop puts a new set into the
        // metadata while the loop goes on over the old one, so no reference is skipped.
        foreach (var reference in UnbondingRefs)
        {
            ReleaseUnbonding(UnbondingFactory.GetUnbondingFromRef(reference, Repository), height);
        }

        Repository.SetDelegator(Self);
    }

    public void AddUnbondingRef(UnbondingRef reference) => Metadata.AddUnbondingRef(reference);

    /// <summary>
    /// Puts the reference on both sides but stores only the delegatee. The caller must still call
    /// SetDelegator, or the delegator's side is lost.
    /// </summary>
    public void AddUnbondingRef(TDelegatee delegatee, UnbondingRef reference)
    {
        AddUnbondingRef(reference);
        delegatee.AddUnbondingRef(reference);
        Repository.SetDelegatee(delegatee);
    }

    public void RemoveUnbondingRef(UnbondingRef reference) => Metadata.RemoveUnbondingRef(reference);

    public void RemoveUnbondingRef(TDelegatee delegatee, UnbondingRef reference)
    {
        RemoveUnbondingRef(reference);
        delegatee.RemoveUnbondingRef(reference);
        Repository.SetDelegatee(delegatee);
    }

    void IDelegator.Delegate(IDelegatee delegatee, FungibleAssetValue fav, long height) => Delegate((TDelegatee)delegatee, fav, height);

    void IDelegator.Undelegate(IDelegatee delegatee, BigInteger share, long height) => Undelegate((TDelegatee)delegatee, share, height);

    void IDelegator.Redelegate(IDelegatee srcDelegatee, IDelegatee dstDelegatee, BigInteger share, long height) =>
        Redelegate((TDelegatee)srcDelegatee, (TDelegatee)dstDelegatee, share, height);

    void IDelegator.CancelUndelegate(IDelegatee delegatee, FungibleAssetValue fav, long height) =>
        CancelUndelegate((TDelegatee)delegatee, fav, height);

    void IDelegator.ClaimReward(IDelegatee delegatee, long height) => ClaimReward((TDelegatee)delegatee, height);

    /// <summary>
    /// Runs once for each reference visited, even when nothing was due, so an override must expect
    /// a null releasedFAV. The record is stored by then, but the delegator is not:
    /// ReleaseUnbondings stores it after the loop, along with metadata changes made here.
    /// </summary>
    protected virtual void OnUnbondingReleased(long height, IUnbonding releasedUnbonding, FungibleAssetValue? releasedFAV)
    {
    }

    private static void CheckFAV(FungibleAssetValue fav)
    {
        if (fav.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(fav), fav, "Fungible asset value must be positive.");
        }
    }

    private static void CheckShare(BigInteger share)
    {
        if (share.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(share), share, "Share must be positive.");
        }
    }

    private static void CheckHeight(long height)
    {
        if (height <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(height), height, "Height must be positive.");
        }
    }

    private UnbondLockIn GetLockInWithRoom(TDelegatee delegatee)
    {
        var lockIn = Repository.GetUnbondLockIn(delegatee, Address);
        return lockIn.IsFull ? throw new InvalidOperationException("Undelegation is full.") : lockIn;
    }

    private void RemoveDelegateeWithoutBond(TDelegatee delegatee)
    {
        // Asks the repository for the bond, so it must run after Unbond. Of 100 shares, taking 40
        // leaves 60 and the delegatee stays listed; taking the other 60 removes it.
        if (Repository.GetBond(delegatee, Address).Share.IsZero)
        {
            Metadata.RemoveDelegatee(delegatee.Address);
        }
    }

    private void ReleaseUnbonding(IUnbonding unbonding, long height)
    {
        var (released, releasedFAV) = unbonding.Release(height);
        Repository.SetUnbonding(released);
        // A record that still has entries keeps its reference, so that a later release finds it
        // again.
        if (released.IsEmpty)
        {
            RemoveUnbondingRef(Repository.GetDelegatee(released.DelegateeAddress), UnbondingFactory.ToReference(released));
        }

        OnUnbondingReleased(height, released, releasedFAV);
    }
}
