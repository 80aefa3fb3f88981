namespace Libzarn.Tests.Common;

using Libzarn.Common;

public class CollectionTests
{
    [Theory]
    [InlineData(null, null, true, 0)]
    [InlineData(null, "", false, 0)]
    [InlineData("", "", true, 17)]
    [InlineData("1 2", "1 2", true, (((17 * 31) + 1) * 31) + 2)]
    [InlineData("1 2", "1 2 3", false, (((17 * 31) + 1) * 31) + 2)]
    [InlineData("1 2", "2 1", false, (((17 * 31) + 1) * 31) + 2)]
    public void Arrays_are_compared_by_what_is_in_them(string? left, string? right, bool areEqual, int hash)
    {
        ArrayEqualityComparer<int> comparer = new();
        Assert.Equal(areEqual, comparer.Equals(Numbers(left), Numbers(right)));
        Assert.Equal(hash, comparer.GetHashCode(Numbers(left)!));

        static int[]? Numbers(string? text) =>
            text is null ? null : [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
    }

    [Fact]
    public void A_queue_keeps_the_newest()
    {
        FixedSizedQueue<int> queue = new(2);
        for (var i = 0; i < 5; i++)
        {
            queue.Enqueue(i);
        }

        Assert.Equal([3, 4], queue);
    }

    [Theory]
    [InlineData("", "", true)]
    [InlineData("ab", "ab", true)]
    [InlineData("ab", "aa", false)]
    [InlineData("ab", "abab", false)]
    public void Bytes_are_compared_to_the_end(string left, string right, bool areEqual) =>
        Assert.Equal(areEqual, ByteUtil.TimingSafelyCompare(Convert.FromHexString(left), Convert.FromHexString(right)));
}
