namespace Velmora;

public static class EnumerableExtensions
{
    /// <summary>All ways to take that many of the items. The taken ones keep their order.</summary>
    public static IEnumerable<IEnumerable<T>> DifferentCombinations<T>(this IEnumerable<T> elements, int k) => k == 0
        ? [[]]
        : elements.SelectMany((first, i) => elements.Skip(i + 1).DifferentCombinations(k - 1).Select(rest => rest.Prepend(first)));
}
