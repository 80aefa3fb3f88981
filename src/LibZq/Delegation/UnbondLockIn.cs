/*
 * Holds what a delegator has undelegated until it is paid out or the undelegation is cancelled.
 * LockIn adds an entry, Release pays the matured ones from the delegatee's pool to the
 * delegator's, and Cancel takes amounts out of those still waiting. Only Release moves coins here
 * on its own. The caller has to store the record it returns, or the same entries would be paid
 * again by the next Release.
 */
namespace Velmora.Delegation;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>
/// What a delegator took out of a delegatee and does not have back yet. The coins stay in the delegatee's pool until the
/// unbonding period is over.
/// </summary>
public sealed class UnbondLockIn : Unbonding<UnbondLockIn>, IEquatable<UnbondLockIn>
{
    public UnbondLockIn(
        Address address,
        int maxEntries,
        Address delegateeAddress,
        Address delegatorAddress,
        IDelegationRepository? repository,
        params IEnumerable<UnbondingEntry> entries)
        : base(address, maxEntries, delegateeAddress, delegatorAddress, repository, entries)
    {
    }

    public UnbondLockIn(Address address, int maxEntries, IValue serialized, IDelegationRepository? repository)
        : base(address, maxEntries, (List)serialized, repository)
    {
    }

    public override (IUnbonding Unbonding, FungibleAssetValue? ReleasedFAV) Release(long height)
    {
        // Asked for first, so that a record without a repository fails even when nothing has
        // matured.
        var repository = GetRepository();
        var (lockIn, matured) = RemoveMatured(height);
        if (matured is [])
        {
            return (lockIn, null);
        }

        var released = Sum(matured);
        repository.TransferAsset(
            repository.GetDelegateeMetadata(DelegateeAddress).DelegationPoolAddress,
            repository.GetDelegatorMetadata(DelegatorAddress).DelegationPoolAddress,
            released);
        return (lockIn, released);
    }

    public bool Equals(UnbondLockIn? other) => ReferenceEquals(this, other) || (other is not null
        && Address == other.Address
        && MaxEntries == other.MaxEntries
        && DelegateeAddress == other.DelegateeAddress
        && DelegatorAddress == other.DelegatorAddress
        && FlattenedEntries.SequenceEqual(other.FlattenedEntries));

    public override bool Equals(object? obj) => Equals(obj as UnbondLockIn);

    public override int GetHashCode() => base.GetHashCode();

    public UnbondLockIn LockIn(FungibleAssetValue fav, long creationHeight, long expireHeight)
    {
        CheckHeights(creationHeight, expireHeight);
        return AddEntry(new(DelegateeAddress, fav, creationHeight, expireHeight));
    }

    /// <summary>
    /// An entry counts up to the block before it matures: one that expires at 10 counts at height 9
    /// but not at 10, where Release would pay it.
    /// </summary>
    public FungibleAssetValue Cancellable(long height) => Sum(Entries.Where(pair => pair.Key > height).SelectMany(pair => pair.Value));

    /// <summary>Takes the amount out of the entries that mature last.</summary>
    public UnbondLockIn Cancel(FungibleAssetValue cancellingFAV, long height)
    {
        if (cancellingFAV.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(cancellingFAV), cancellingFAV, "The cancelling FAV must be greater than zero.");
        }

        CheckHeight(height);
        if (Cancellable(height) < cancellingFAV)
        {
            throw new InvalidOperationException("Cannot cancel more than locked-in FAV.");
        }

        // A matured entry that has not been released yet blocks the cancelling, so Release has to
        // come first.
        if (LowestExpireHeight <= height)
        {
            throw new InvalidOperationException("Cannot cancel released undelegation.");
        }

        var rest = cancellingFAV;
        var entries = Entries;
        // With 5 expiring at 10, and 4 and 3 in this order at 20, cancelling 5 removes the 3,
        // leaves 2 of the 4 and does not touch the 5.
        foreach (var (expireHeight, locked) in Entries.Reverse())
        {
            var kept = locked;
            // Going backwards keeps the index valid in kept while later entries are removed. Only
            // the last entry left can shrink, so the list stays in the order that Insert searches
            // by.
            for (var i = locked.Count - 1; i >= 0 && rest.Sign > 0; i--)
            {
                var cancelled = rest.AtMost(locked[i].UnbondingFAV);
                kept = cancelled == locked[i].UnbondingFAV ? kept.RemoveAt(i) : kept.SetItem(i, locked[i].Cancel(cancelled));
                rest -= cancelled;
            }

            // An empty list must not stay, as IsEmpty and LowestExpireHeight go by the keys.
            entries = kept.IsEmpty ? entries.Remove(expireHeight) : entries.SetItem(expireHeight, kept);
        }

        return With(entries);
    }

    /// <summary>
    /// Throws on an empty sequence, which has no currency for a zero; Release returns before that.
    /// </summary>
    private static FungibleAssetValue Sum(IEnumerable<UnbondingEntry> entries) =>
        entries.Select(entry => entry.UnbondingFAV).Aggregate((sum, fav) => sum + fav);
}
