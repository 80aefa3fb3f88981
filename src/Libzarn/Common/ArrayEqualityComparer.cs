namespace Libzarn.Common;

public sealed class ArrayEqualityComparer<T>(IEqualityComparer<T>? elementComparer = null) : IEqualityComparer<T[]>
{
    public IEqualityComparer<T>? ElementComparer { get; } = elementComparer;

    public bool Equals(T[]? x, T[]? y) => x is null || y is null ? x is null && y is null : x.SequenceEqual(y, ElementComparer);

    public int GetHashCode(T[]? obj) =>
        obj?.Aggregate(17, (code, element) => unchecked((code * 31) + (element is null ? 0 : (ElementComparer ?? EqualityComparer<T>.Default).GetHashCode(element)))) ?? 0;
}
