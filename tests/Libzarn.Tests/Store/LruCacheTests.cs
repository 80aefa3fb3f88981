namespace Libzarn.Tests.Store;

using Libzarn.Store;

public class LruCacheTests
{
    [Fact]
    public void What_was_not_used_for_longest_makes_room()
    {
        LruCache<char, string> cache = new(10);
        cache.Set('a', "a", 4);
        cache.Set('b', "b", 4);
        cache.Set('a', "a", 5);
        Assert.True(cache.TryGet('b', out _));

        cache.Set('c', "c", 3);
        Assert.Equal("bc", Kept());

        Assert.True(cache.Remove('b', out var taken));
        Assert.Equal("b", taken);
        cache.Set('d', "d", 7);
        Assert.Equal("cd", Kept());

        cache.Set('e', "too heavy", 11);
        Assert.Equal(string.Empty, Kept());
        cache.Set('f', "f", 10);
        Assert.Equal("f", Kept());

        string Kept() => string.Concat("abcdef".Where(key => cache.TryGet(key, out _)));
    }
}
