/*
 * Pins the block numbers at which the limits of the networks change, and the rules by which ranges
 * are put together into such a policy.
 */
namespace Velmora.Tests.Guild;

using Velmora.Policy;

public class LimitTests
{
    [Fact]
    public void Limits_change_at_their_blocks()
    {
        // The pairs sit on both sides of a change: 2000000 is the last block with 15 MiB and
        // 2000001 the first with 10 MiB.
        Check(MaxTransactionsBytesPolicy.Sarvik, (2000000, 15728640), (2000001, 10485760), (2800001, 102400), (2876001, 10485760),
            (2926001, 102400), (11620000, 512000), (11620001, 1048576));
        Check(MaxTransactionsBytesPolicy.SarvikInternal, (11556000, 512000), (11556001, 1048576));
        Check(MaxTransactionsBytesPolicy.Tolmar, (0, 5242880), (1, 512000), (3031000, 512000), (3031001, 1048576));
        Check(MaxTransactionsBytesPolicy.Brask, (0, 5242880), (1, 1048576));
        Check(MaxTransactionsBytesPolicy.Default, (0, long.MaxValue));
        Check(MinTransactionsPerBlockPolicy.Sarvik, (2173700, 0), (2173701, 1), (3924699, 1), (3924700, 0));
        Check(MinBlockProtocolVersionPolicy.Mainnet, (6879999, 0), (6880000, 4));

        static void Check<T>(IVariableSubPolicy<T> policy, params (long Index, T Value)[] expected) =>
            Assert.Equal(expected, expected.Select(pair => (pair.Index, policy.Getter(pair.Index))));
    }

    [Fact]
    public void A_new_range_cuts_the_last_one_and_a_filter_falls_back_to_the_default()
    {
        // The second range starts at 10, so the first one ends at 9 although it was given up to
        // 20. That is why 13 yields the default 0 and not 1, and why 11, which the filter leaves
        // out, yields 0 as well.
        var policy = MinTransactionsPerBlockPolicy.Default
            .AddRange([new(5, 20, 1), new(10, 12, index => index != 11, 2)]);

        Assert.Equal([0, 1, 1, 2, 0, 2, 0], new long[] { 4, 5, 9, 10, 11, 12, 13 }.Select(policy.Getter));
        // Adding ranges must keep the concrete type and not return the general one.
        Assert.IsType<MinTransactionsPerBlockPolicy>(policy);
        Assert.StartsWith(
            "Non-null end index must not be less than start index.",
            Assert.Throws<ArgumentOutOfRangeException>(() => policy.Add(new(10, 3))).Message,
            StringComparison.Ordinal);
        Assert.Throws<ArgumentOutOfRangeException>(() => new SpannedSubPolicy<int>(-1, 0));
    }
}
