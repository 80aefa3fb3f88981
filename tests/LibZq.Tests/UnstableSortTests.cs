namespace Velmora.Tests;

using CsCheck;
using Velmora.Helper;

public class UnstableSortTests
{
    [Fact]
    public void Equal_elements_end_where_stored_bags_have_them()
    {
        Assert.Equal([0, 15, 12, 18, 6, 9, 3, 4, 7, 10, 13, 1, 16, 19, 8, 11, 2, 14, 17, 5], Sorted(20, i => i % 3));
        Assert.Equal([0, 15, 14], Sorted(18, _ => 0)[..3]);
        Assert.Equal([1, 16, 17], Sorted(18, _ => 0)[^3..]);
    }

    [Fact]
    public void Sorts_like_the_platforms_lists() => Gen.Int[0, 9].Array[0, 300].Sample(SortsLikeThePlatform);

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Sorts_the_worst_case_like_the_platforms_lists(int alike) =>
        Assert.True(SortsLikeThePlatform(Array.ConvertAll(WorstCase(2000), key => key / alike)));

    private static bool SortsLikeThePlatform(int[] keys)
    {
        var own = Enumerable.Range(0, keys.Length).ToArray();
        var platform = own.ToList();

        UnstableSort.Sort<int>(own, (x, y) => keys[x].CompareTo(keys[y]));
        platform.Sort((x, y) => keys[x].CompareTo(keys[y]));

        return own.SequenceEqual(platform);
    }

    /// <summary>Decides each key only when it is asked for, so that every pivot turns out to be among the smallest.</summary>
    private static int[] WorstCase(int length)
    {
        var keys = Enumerable.Repeat(length, length).ToArray();
        var decided = 0;
        var candidate = 0;
        Enumerable.Range(0, length).ToList().Sort((x, y) =>
        {
            if (keys[x] == length && keys[y] == length)
            {
                keys[x == candidate ? x : y] = decided++;
            }

            candidate = keys[x] == length ? x : keys[y] == length ? y : candidate;
            return keys[x].CompareTo(keys[y]);
        });
        return keys;
    }

    private static int[] Sorted(int length, Func<int, int> key)
    {
        var items = Enumerable.Range(0, length).ToArray();
        UnstableSort.Sort<int>(items, (x, y) => key(x).CompareTo(key(y)));
        return items;
    }
}
