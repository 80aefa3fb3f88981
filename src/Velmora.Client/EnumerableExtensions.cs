namespace Velmora;

using R3;

public static class EnumerableExtensions
{
    public static int Pow(this int v, int power) => Enumerable.Repeat(v, power).Aggregate(1, (product, factor) => product * factor);

    /// <summary>All ways to take that many of the items. The taken ones keep their order.</summary>
    public static IEnumerable<IEnumerable<T>> DifferentCombinations<T>(this IEnumerable<T> elements, int k) => k == 0
        ? [[]]
        : elements.SelectMany((first, i) => elements.Skip(i + 1).DifferentCombinations(k - 1).Select(rest => rest.Prepend(first)));

    /// <summary>As many different elements as asked for, picked at random while they are read.</summary>
    public static IEnumerable<T> Sample<T>(this IEnumerable<T> population, int k)
    {
        T[] pool = [.. population];
        if (pool.Length < k)
        {
            throw new ArgumentException("Cannot sample more than the population.", nameof(k));
        }

        if (k < 1)
        {
            throw new ArgumentException("Less than zero cannot be sampled.", nameof(k));
        }

        // Few out of many are found sooner by drawing again than by moving the rest up.
        var small = k > 5 ? 21 + 4.Pow((int)Math.Ceiling(Math.Log(3 * k, 4))) : 21;
        HashSet<int> chosen = [];
        for (var i = 0; i < k; i++)
        {
            int place;
            if (pool.Length <= small)
            {
                place = Random.Shared.Next(pool.Length - i);
                yield return pool[place];
                pool[place] = pool[^(i + 1)];
                continue;
            }

            do
            {
                place = Random.Shared.Next(pool.Length);
            }
            while (!chosen.Add(place));
            yield return pool[place];
        }
    }

    /// <summary>One element after the other, each after so many seconds; after the last comes the first again.</summary>
    public static Observable<int> ObservableIntervalLoopingList(this IReadOnlyList<int> elements, float interval) =>
        Observable.Interval(TimeSpan.FromSeconds(interval)).Select((_, tick) => elements[tick % elements.Count]);
}
