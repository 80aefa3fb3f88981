/*
 * Tracks amounts that a delegator moved to other delegatees, so that Slash of the base class can
 * still reach them. Grace adds an entry that names the delegatee the amount went to, Slash takes
 * its part there, and Release only forgets matured entries.
 */
namespace Velmora.Delegation;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>
/// What a delegator moved from one delegatee to others. For a while the first one's offences are still paid for with it,
/// wherever it is now.
/// </summary>
public sealed class RebondGrace : Unbonding<RebondGrace>, IEquatable<RebondGrace>
{
    public RebondGrace(
        Address address,
        int maxEntries,
        Address delegateeAddress,
        Address delegatorAddress,
        IDelegationRepository? repository,
        params IEnumerable<UnbondingEntry> entries)
        : base(address, maxEntries, delegateeAddress, delegatorAddress, repository, entries)
    {
    }

    public RebondGrace(Address address, int maxEntries, IValue serialized, IDelegationRepository? repository)
        : base(address, maxEntries, (List)serialized, repository)
    {
    }

    /// <summary>
    /// Needs no repository, as no coins are moved, but the height must still be at least 1.
    /// </summary>
    public override (IUnbonding Unbonding, FungibleAssetValue? ReleasedFAV) Release(long height) => (RemoveMatured(height).Unbonding, null);

    public bool Equals(RebondGrace? other) => ReferenceEquals(this, other) || (other is not null
        && Address == other.Address
        && MaxEntries == other.MaxEntries
        && FlattenedEntries.SequenceEqual(other.FlattenedEntries));

    public override bool Equals(object? obj) => Equals(obj as RebondGrace);

    public override int GetHashCode() => base.GetHashCode();

    public RebondGrace Grace(Address rebondeeAddress, FungibleAssetValue fav, long creationHeight, long expireHeight)
    {
        CheckHeights(creationHeight, expireHeight);
        return AddEntry(new(rebondeeAddress, fav, creationHeight, expireHeight));
    }

    /// <summary>
    /// The moved amount is bonded at the unbondee, so it is turned into shares and unbonded there
    /// before the base class reads the balance of the pool and takes the coins.
    /// </summary>
    private protected override void BeforeTakingSlashed(IDelegatee unbondee, FungibleAssetValue slashedFAV, long height) =>
        unbondee.Unbond(GetRepository().GetDelegator(DelegatorAddress), unbondee.ShareFromFAV(slashedFAV), height);
}
