/*
 * Describes one amount that is leaving, with the delegatee concerned, the amount at first and now,
 * and the heights at which it began and matures. Slash and Cancel return a new entry, built by the
 * checking constructor, so its rules hold after each step. Slash lowers only the current amount,
 * whereas Cancel lowers both and leaves their difference as it was. Comparer gives the order in
 * which Unbonding keeps the entries of one height.
 */
namespace Velmora.Delegation;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;

/// <summary>One amount on its way out of a delegation.</summary>
public sealed record UnbondingEntry : ITagvexable
{
    /// <summary>
    /// All five fields take part, the address last, so the order among entries that compare as
    /// equal makes no difference.
    /// </summary>
    public static readonly IComparer<UnbondingEntry> Comparer = System.Collections.Generic.Comparer<UnbondingEntry>.Create(Compare);

    public UnbondingEntry(Address unbondeeAddress, FungibleAssetValue unbondingFAV, long creationHeight, long expireHeight)
        : this(unbondeeAddress, unbondingFAV, unbondingFAV, creationHeight, expireHeight)
    {
    }

    /// <summary>
    /// Both amounts must be above zero and the current one not above the initial one. Expiring in
    /// the block of creation is allowed. Stored entries pass through here too, so one that breaks a
    /// rule does not load.
    /// </summary>
    public UnbondingEntry(
        Address unbondeeAddress,
        FungibleAssetValue initialUnbondingFAV,
        FungibleAssetValue unbondingFAV,
        long creationHeight,
        long expireHeight)
    {
        if (initialUnbondingFAV.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(initialUnbondingFAV), initialUnbondingFAV, "The initial unbonding FAV must be greater than zero.");
        }

        if (unbondingFAV.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(unbondingFAV), unbondingFAV, "The unbonding FAV must be greater than zero.");
        }

        if (unbondingFAV > initialUnbondingFAV)
        {
            throw new ArgumentOutOfRangeException(
                nameof(unbondingFAV), unbondingFAV, "The unbonding FAV must be less than or equal to the initial unbonding FAV.");
        }

        if (creationHeight < 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(creationHeight), creationHeight, "The creation height must be greater than or equal to zero.");
        }

        if (expireHeight < creationHeight)
        {
            throw new ArgumentOutOfRangeException(
                nameof(expireHeight), expireHeight, "The expire height must be greater than the creation height.");
        }

        UnbondeeAddress = unbondeeAddress;
        InitialUnbondingFAV = initialUnbondingFAV;
        UnbondingFAV = unbondingFAV;
        CreationHeight = creationHeight;
        ExpireHeight = expireHeight;
    }

    public UnbondingEntry(IValue serialized)
        : this((List)serialized)
    {
    }

    /// <summary>
    /// The fields are read by position, in the order in which Encoded writes them.
    /// </summary>
    private UnbondingEntry(List serialized)
        : this(new(serialized[0]), new(serialized[1]), new(serialized[2]), (Integer)serialized[3], (Integer)serialized[4])
    {
    }

    /// <summary>Whom the amount left; for an amount that moved on, whom it went to.</summary>
    public Address UnbondeeAddress { get; }

    /// <summary>
    /// The base for Slash; only Cancel lowers it.
    /// </summary>
    public FungibleAssetValue InitialUnbondingFAV { get; }

    public FungibleAssetValue UnbondingFAV { get; }

    public long CreationHeight { get; }

    public long ExpireHeight { get; }

    public IValue Encoded => new List(
        UnbondeeAddress.Encoded,
        InitialUnbondingFAV.Serialize(),
        UnbondingFAV.Serialize(),
        new Integer(CreationHeight),
        new Integer(ExpireHeight));

    public (UnbondingEntry Entry, FungibleAssetValue SlashedFAV) Slash(BigInteger slashFactor, long infractionHeight)
    {
        // Both ends count: an entry from 5 to 10 accepts an infraction at 5 and at 10, but throws
        // for 4 and 11.
        if (infractionHeight < CreationHeight || infractionHeight > ExpireHeight)
        {
            throw new ArgumentOutOfRangeException(
                nameof(infractionHeight),
                infractionHeight,
                "The infraction height must be between in creation height and expire height of entry.");
        }

        // Worked out from the initial amount, so that earlier slashes do not make later ones
        // smaller: 100 with a factor of 10 loses 10, then 10 again, not 9.
        var slashed = InitialUnbondingFAV.DivideUp(slashFactor).AtMost(UnbondingFAV);
        return (new(UnbondeeAddress, InitialUnbondingFAV, UnbondingFAV - slashed, CreationHeight, ExpireHeight), slashed);
    }

    public UnbondingEntry Cancel(FungibleAssetValue cancellingFAV)
    {
        if (cancellingFAV.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(cancellingFAV), cancellingFAV, "The cancelling FAV must be greater than zero.");
        }

        // Only a part can be cancelled, because an entry of zero is not allowed;
        // UnbondLockIn.Cancel removes an entry that is taken whole. With 100 at first and 90 now,
        // cancelling 30 leaves 70 and 60.
        return cancellingFAV < UnbondingFAV
            ? new(UnbondeeAddress, InitialUnbondingFAV - cancellingFAV, UnbondingFAV - cancellingFAV, CreationHeight, ExpireHeight)
            : throw new InvalidOperationException("Cannot cancel more than unbonding FAV.");
    }

    /// <summary>By height, larger amounts first.</summary>
    private static int Compare(UnbondingEntry? x, UnbondingEntry? y) => x is null || y is null
        ? (x is null ? 0 : 1) - (y is null ? 0 : 1)
        : (x.ExpireHeight, x.CreationHeight, y.InitialUnbondingFAV, y.UnbondingFAV, x.UnbondeeAddress).CompareTo(
            (y.ExpireHeight, y.CreationHeight, x.InitialUnbondingFAV, x.UnbondingFAV, y.UnbondeeAddress));
}
