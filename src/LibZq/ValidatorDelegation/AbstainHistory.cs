/*
 * Keeps, for each validator, the heights of its missed blocks and finds those who missed too many.
 * FindToSlashAndAdd adds the new misses to History, takes out whoever goes over the allowance, and
 * then prunes old heights. Encoded and the constructor from IValue mirror each other as pairs of
 * key and heights, so they have to change together.
 */
namespace Velmora.ValidatorDelegation;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>The blocks that validators lately left unsigned.</summary>
public sealed class AbstainHistory : ITagvexable
{
    public const int WindowSize = 10;
    public const int MaxAbstainAllowance = 9;

    /// <summary>
    /// Orders keys by address, which gives the encoded list the same order whatever the order of
    /// insertion.
    /// </summary>
    private static readonly IComparer<PublicKey> Comparer =
        System.Collections.Generic.Comparer<PublicKey>.Create((x, y) => x.Address.CompareTo(y.Address));

    public AbstainHistory()
    {
    }

    public AbstainHistory(IValue serialized)
    {
        foreach (var entry in ((List)serialized).Cast<List>())
        {
            History.Add(new PublicKey(((Binary)entry[0]).ByteArray), [.. ((List)entry[1]).Select(height => (long)(Integer)height)]);
        }
    }

    public static Address Address { get; } = new("0000000000000000000000000000000000000002");

    public SortedDictionary<PublicKey, List<long>> History { get; } = new(Comparer);

    public IValue Encoded => new List(History.Select(
        entry => new List(new Binary(entry.Key.ToImmutableArray(true)), new List(entry.Value))));

    /// <summary>Records who did not sign, and returns those who have missed the whole window; they start anew.</summary>
    public List<PublicKey> FindToSlashAndAdd(IEnumerable<PublicKey> abstainList, long height)
    {
        var lowerBound = height - WindowSize;
        var toSlash = new List<PublicKey>();
        foreach (var abstainer in abstainList)
        {
            if (!History.TryGetValue(abstainer, out var heights))
            {
                History.Add(abstainer, [height]);
                continue;
            }

            // At height 20 the bound is 10, so heights 11 to 20 count. Ten misses exceed the
            // allowance of 9; a single signed block among them leaves 9 and spares the validator.
            heights.Add(height);
            if (heights.Count(abstained => abstained > lowerBound) > MaxAbstainAllowance)
            {
                toSlash.Add(abstainer);
                History.Remove(abstainer);
            }
        }

        // Goes over a copy, because entries are removed on the way. Validators missing from
        // abstainList are pruned too.
        foreach (var (abstainer, heights) in History.ToArray())
        {
            // At height 20 this drops 9 and below; height 10 stays although the count above no
            // longer includes it.
            heights.RemoveAll(abstained => abstained < lowerBound);
            if (heights is [])
            {
                History.Remove(abstainer);
            }
        }

        return toSlash;
    }
}
