/*
 * Makes arrays comparable and hashable by content, for instance as dictionary keys; equality and
 * hash share the optional element comparer, so equal arrays hash alike.
 */
namespace Libzarn.Common;

using System.Diagnostics.CodeAnalysis;

/// <summary>Compares arrays element by element.</summary>
/// <param name="elementComparer">Without one, elements are compared by their own equality.</param>
public sealed class ArrayEqualityComparer<T>(IEqualityComparer<T>? elementComparer = null) : EqualityComparer<T[]>
{
    public IEqualityComparer<T>? ElementComparer => elementComparer;

    public override bool Equals(T[]? x, T[]? y) => x is null || y is null ? x == y : x.AsSpan().SequenceEqual(y, elementComparer);

    /// <summary>
    /// Order counts, since each step multiplies by 31 first; an empty array gives 17, null gives 0.
    /// </summary>
    public override int GetHashCode([DisallowNull] T[]? obj) =>
        obj?.Aggregate(17, (code, element) => unchecked((code * 31) + HashOf(element))) ?? 0;

    private int HashOf(T element) => element is null ? 0 : (elementComparer ?? EqualityComparer<T>.Default).GetHashCode(element);
}
