/*
 * Orders currencies by the bytes of their hash, which gives the same order in every process, and
 * builds sorted dictionaries on that order.
 */
namespace Velmora.Delegation;

using System.Collections.Immutable;
using Libzarn.Types.Assets;

/// <summary>The order of currencies wherever a record keeps or walks several of them.</summary>
public abstract class CurrencyComparer : IComparer<Currency>
{
    public static CurrencyComparer HashBytes { get; } = new CurrencyHashBytesComparer();

    public abstract int Compare(Currency x, Currency y);

    /// <summary>Each currency may have one entry.</summary>
    internal static ImmutableSortedDictionary<Currency, T> Sort<T>(IEnumerable<(Currency Currency, T Value)> entries, string place)
    {
        // The comparer also decides what counts as a duplicate: two entries clash when their
        // currencies have the same hash bytes.
        var sorted = ImmutableSortedDictionary.CreateBuilder<Currency, T>(HashBytes);
        foreach (var (currency, value) in entries)
        {
            if (!sorted.TryAdd(currency, value))
            {
                throw new ArgumentException($"Duplicated currency in {place}.");
            }
        }

        return sorted.ToImmutable();
    }
}

public sealed class CurrencyHashBytesComparer : CurrencyComparer
{
    /// <summary>
    /// The first differing byte decides, compared as unsigned; Math.Sign reduces the result to -1,
    /// 0 or 1.
    /// </summary>
    public override int Compare(Currency x, Currency y) =>
        Math.Sign(x.Hash.ByteArray.AsSpan().SequenceCompareTo(y.Hash.ByteArray.AsSpan()));
}
