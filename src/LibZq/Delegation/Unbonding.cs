/*
 * Gives UnbondLockIn and RebondGrace their store of entries and the slashing of them. Entries are
 * grouped by expire height in a sorted dictionary, and Insert keeps each list in the order of
 * UnbondingEntry.Comparer. Subclasses change them through AddEntry, RemoveMatured and With, which
 * return copies. Slash works out the new entries first, then lets BeforeTakingSlashed act and
 * moves the coins. The new record is not stored here, so that is left to the caller.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;

/// <summary>Entries by the block at which they mature. Every change returns a new record.</summary>
public abstract class Unbonding<TSelf> : IUnbonding, ITagvexable
    where TSelf : Unbonding<TSelf>
{
    private protected Unbonding(
        Address address,
        int maxEntries,
        Address delegateeAddress,
        Address delegatorAddress,
        IDelegationRepository? repository,
        IEnumerable<UnbondingEntry> entries)
    {
        if (maxEntries < 0)
        {
            throw new ArgumentOutOfRangeException(
                nameof(maxEntries), maxEntries, "The max entries must be greater than or equal to zero.");
        }

        Address = address;
        MaxEntries = maxEntries;
        DelegateeAddress = delegateeAddress;
        DelegatorAddress = delegatorAddress;
        Repository = repository;
        // AddEntry clones this object and reads MaxEntries, so this has to come after the other
        // properties are set. More entries than the limit make it throw.
        Entries = entries.Aggregate(this, (record, entry) => record.AddEntry(entry)).Entries;
    }

    /// <summary>
    /// The lists are taken as stored, without Insert and without the limit: they must be in order
    /// already, and a record over the limit still loads but accepts no further entry. The address
    /// and the limit are not encoded, so the caller supplies them.
    /// </summary>
    private protected Unbonding(Address address, int maxEntries, List serialized, IDelegationRepository? repository)
        : this(address, maxEntries, new(serialized[0]), new(serialized[1]), repository, []) =>
        Entries = ((List)serialized[2]).Cast<List>().ToImmutableSortedDictionary(
            pair => (long)(Integer)pair[0], pair => ((List)pair[1]).Select(entry => new UnbondingEntry(entry)).ToImmutableList());

    public IDelegationRepository? Repository { get; }

    public Address Address { get; }

    public int MaxEntries { get; }

    public Address DelegateeAddress { get; }

    public Address DelegatorAddress { get; }

    public ImmutableSortedDictionary<long, ImmutableList<UnbondingEntry>> Entries { get; private set; } =
        ImmutableSortedDictionary<long, ImmutableList<UnbondingEntry>>.Empty;

    public IEnumerable<UnbondingEntry> FlattenedEntries => Entries.Values.SelectMany(entries => entries);

    /// <summary>
    /// UnbondingEntry refuses heights below 0, so -1 cannot be mistaken for one.
    /// </summary>
    public long LowestExpireHeight => IsEmpty ? -1 : Entries.Keys.First();

    /// <summary>
    /// Counts entries, not heights; with MaxEntries 0 a record is full from the start.
    /// </summary>
    public bool IsFull => Entries.Values.Sum(entries => entries.Count) >= MaxEntries;

    public bool IsEmpty => Entries.IsEmpty;

    public IValue Encoded => new List(
        DelegateeAddress.Encoded,
        DelegatorAddress.Encoded,
        new List(Entries.Select(pair => new List(new Integer(pair.Key), new List(pair.Value.Select(entry => entry.Encoded))))));

    public abstract (IUnbonding Unbonding, FungibleAssetValue? ReleasedFAV) Release(long height);

    /// <summary>Begins with the earliest entry. One that matured before the infraction spares all later ones.</summary>
    public IUnbonding Slash(BigInteger slashFactor, long infractionHeight, long height, Address slashedPoolAddress)
    {
        var repository = GetRepository();
        // One sum for each unbondee, sorted by address, so that the transfers below run in a fixed
        // order however the entries lie.
        var slashedFAVs = new SortedDictionary<Address, FungibleAssetValue>();
        var entries = Entries;
        foreach (var (expireHeight, unslashed) in Entries.TakeWhile(pair => pair.Key >= infractionHeight))
        {
            var slashed = ImmutableList<UnbondingEntry>.Empty;
            foreach (var entry in unslashed)
            {
                var (rest, fav) = entry.Slash(slashFactor, infractionHeight);
                // Inserted anew, because the smaller amount can change the place of the entry.
                slashed = Insert(slashed, rest);
                slashedFAVs[entry.UnbondeeAddress] = slashedFAVs.TryGetValue(entry.UnbondeeAddress, out var sum) ? sum + fav : fav;
            }

            entries = entries.SetItem(expireHeight, slashed);
        }

        foreach (var (unbondeeAddress, slashedFAV) in slashedFAVs)
        {
            var unbondee = repository.GetDelegatee(unbondeeAddress);
            BeforeTakingSlashed(unbondee, slashedFAV, height);
            // The pool may hold less than the sum. Then only what is there is moved, though the
            // entries have gone down by the whole sum.
            var taken = slashedFAV.AtMost(repository.GetBalance(unbondee.DelegationPoolAddress, slashedFAV.Currency));
            if (taken.Sign > 0)
            {
                repository.TransferAsset(unbondee.DelegationPoolAddress, slashedPoolAddress, taken);
            }
        }

        return With(entries);
    }

    public override int GetHashCode() => Address.GetHashCode();

    /// <summary>
    /// The clone keeps the subclass and the other properties and runs no constructor, so the limit
    /// is not checked here.
    /// </summary>
    private protected TSelf With(ImmutableSortedDictionary<long, ImmutableList<UnbondingEntry>> entries)
    {
        var changed = (Unbonding<TSelf>)MemberwiseClone();
        changed.Entries = entries;
        return (TSelf)changed;
    }

    private protected virtual void BeforeTakingSlashed(IDelegatee unbondee, FungibleAssetValue slashedFAV, long height)
    {
    }

    private protected IDelegationRepository GetRepository() =>
        Repository ?? throw new InvalidOperationException("Cannot mutate without repository.");

    private protected TSelf AddEntry(UnbondingEntry entry) => IsFull
        ? throw new InvalidOperationException("Cannot add more entries.")
        : With(Entries.SetItem(entry.ExpireHeight, Insert(Entries.GetValueOrDefault(entry.ExpireHeight, []), entry)));

    /// <summary>
    /// An entry matures at its expire height itself, so one for 10 is taken out at height 10. The
    /// keys ascend, so the first later one ends the search.
    /// </summary>
    private protected (TSelf Unbonding, IReadOnlyList<UnbondingEntry> Matured) RemoveMatured(long height)
    {
        CheckHeight(height);
        var matured = Entries.TakeWhile(pair => pair.Key <= height).ToArray();
        return (With(Entries.RemoveRange(matured.Select(pair => pair.Key))), [.. matured.SelectMany(pair => pair.Value)]);
    }

    private protected static void CheckHeight(long height)
    {
        if (height < 1)
        {
            throw new ArgumentOutOfRangeException(nameof(height), height, "The height must be greater than zero.");
        }
    }

    private protected static void CheckHeights(long creationHeight, long expireHeight)
    {
        if (expireHeight < creationHeight)
        {
            throw new ArgumentException("The expire height must be greater than the creation height.");
        }
    }

    private static ImmutableList<UnbondingEntry> Insert(ImmutableList<UnbondingEntry> entries, UnbondingEntry entry)
    {
        // A miss gives the complement of the place to insert: -3 stands for index 2. Entries that
        // compare as equal are kept side by side.
        var index = entries.BinarySearch(entry, UnbondingEntry.Comparer);
        return entries.Insert(index < 0 ? ~index : index, entry);
    }
}
