namespace Libzarn.Tests.Action;

using Libzarn.Action;
using PlatformRandom = System.Random;

public class RandomTests
{
    [Theory]
    [InlineData(0, 1559595546, 1755192844, 1649316166)]
    [InlineData(1, 534011718, 237820880, 1002897798)]
    [InlineData(-1, 534011718, 237820880, 1002897798)]
    [InlineData(42, 1434747710, 302596119, 269548474)]
    [InlineData(int.MinValue, 1559595546, 1755192844, 1649316172)]
    [InlineData(int.MaxValue, 1559595546, 1755192844, 1649316172)]
    [InlineData(1000000000, 1965755388, 874852998, 527432995)]
    public void First_draws_of_a_seed(int seed, int first, int second, int third)
    {
        var random = new Random(seed);

        Assert.Equal([first, second, third], [random.Next(), random.Next(), random.Next()]);
    }

    [Fact]
    public void Bounded_draws_and_bytes()
    {
        var random = new Random(0);
        var bytes = new byte[8];
        new Random(0).NextBytes(bytes);

        Assert.Equal([72, 81, 76, 55, 20], Enumerable.Range(0, 5).Select(_ => random.Next(100)));
        Assert.Equal([26, 12, 70, 111, 93, 117, 228, 216], bytes);
        Assert.Equal("6f460c1a-755d-48e4-ad67-65d5f519dbc8", new Random(0).GenerateRandomGuid().ToString());
    }

    /// <summary>The platform's seeded generator follows the same method, which makes it a second opinion.</summary>
    [Fact]
    public void Agrees_with_the_platform_in_every_kind_of_draw()
    {
        var own = new byte[7];
        var platform = new byte[7];
        for (var seed = -3_000_000; seed < 3_000_000; seed += 2999)
        {
            var random = new Random(seed * 700);
            var expected = new PlatformRandom(seed * 700);
            for (var i = 0; i < 20; i++)
            {
                Assert.Equal(expected.Next(), random.Next());
                Assert.Equal(expected.Next(i * 1000), random.Next(i * 1000));
                Assert.Equal(expected.Next(-i, i), random.Next(-i, i));
                Assert.Equal(expected.Next(int.MinValue, int.MaxValue - i), random.Next(int.MinValue, int.MaxValue - i));
                Assert.Equal(expected.NextDouble(), random.NextDouble());
                expected.NextBytes(platform);
                random.NextBytes(own);
                Assert.Equal(platform, own);
            }
        }
    }

    [Fact]
    public void Refused_bounds_draw_nothing()
    {
        var random = new Random(0);

        Assert.Throws<ArgumentOutOfRangeException>("maxValue", () => random.Next(-1));
        Assert.Throws<ArgumentOutOfRangeException>("minValue", () => random.Next(2, 1));
        Assert.Equal(1559595546, random.Next());
    }
}
