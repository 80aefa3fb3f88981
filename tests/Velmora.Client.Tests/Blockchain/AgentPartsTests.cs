namespace Velmora.Client.Tests.Blockchain;

using Grpc.Core;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Multizarnary;

public class AgentPartsTests
{
    /// <summary>What the node does at each try, how long that takes, and how it ends.</summary>
    [Theory]
    [InlineData(new[] { StatusCode.OK }, 0, "answer")]
    [InlineData(new[] { StatusCode.Unavailable, StatusCode.Internal, StatusCode.OK }, 5, "answer")]
    [InlineData(new[] { StatusCode.Unavailable, StatusCode.Unavailable, StatusCode.Unavailable }, 6, "NodeUnreachableException")]
    [InlineData(new[] { StatusCode.FailedPrecondition }, 0, "RpcException")]
    public async Task Calls_are_repeated_three_times_at_most(StatusCode[] outcomes, int seconds, string end)
    {
        var time = new HastyTime();
        int tries = 0;
        string result;
        try
        {
            result = await new ClientFilter(time).SendAsync("service/method", () => outcomes[tries++] is var outcome and not StatusCode.OK
                ? throw new RpcException(new Status(outcome, string.Empty))
                : Task.FromResult("answer"));
        }
        catch (Exception e)
        {
            result = e.GetType().Name;
        }

        Assert.Equal((outcomes.Length, end, seconds), (tries, result, (int)time.Waited.TotalSeconds));
    }

    [Fact]
    public void A_node_that_lags_is_not_picked_and_failures_are_forgotten_slowly()
    {
        using var host = TestHost.Start();
        static RpcEndpointProber.ProbeResult Node(string host, long tip, int latency) => new(new($"http://{host}:1"), true, tip, latency);
        Assert.Equal("a", RpcEndpointProber.Pick([Node("a", 1000, 900), Node("b", 969, 1)], 1000)?.Host);
        Assert.Equal("b", RpcEndpointProber.Pick([Node("a", 1000, 900), Node("b", 970, 1)], 1000)?.Host);

        var time = new HastyTime();
        RpcEndpointProber.Time = time;
        for (int i = 0; i < 3; i++)
        {
            RpcEndpointProber.RecordFailure("shaky");
        }

        Assert.Equal(700, RpcEndpointProber.ScoreHostByHistory("shaky"));
        time.Pass(TimeSpan.FromSeconds(60));
        Assert.Equal(2.7, RpcEndpointProber.GetFailureCount("shaky"), 6);
        time.Pass(TimeSpan.FromHours(2));
        Assert.Equal(0, RpcEndpointProber.GetFailureCount("shaky"));
    }

    [Fact]
    public void Only_the_newest_blocks_and_transactions_are_remembered()
    {
        static BlockHash Hash(byte number) => new(Enumerable.Repeat(number, BlockHash.Size).ToArray());
        var hashes = new BlockHashCache(100);
        var transactions = new TransactionMap(20);
        Guid[] actions = [.. Enumerable.Range(0, 21).Select(_ => Guid.NewGuid())];
        for (int i = 1; i <= 101; i++)
        {
            hashes.Add(i, Hash((byte)i));
        }

        hashes.Add(50, Hash(0));
        Assert.False(hashes.TryGetBlockHash(1, out _));
        Assert.True(hashes.TryGetBlockHash(50, out var kept));
        Assert.Equal(Hash(50), kept);
        Array.ForEach(actions, action => transactions.TryAdd(action, default));
        Assert.False(transactions.TryGetValue(actions[0], out _));
        Assert.True(transactions.TryGetValue(actions[1], out _));
    }

    /// <summary>Waits end at once, and are added up.</summary>
    private sealed class HastyTime : TimeProvider
    {
        private DateTimeOffset _now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public TimeSpan Waited { get; private set; }

        public void Pass(TimeSpan time) => _now += time;

        public override DateTimeOffset GetUtcNow() => _now;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            Waited += dueTime;
            return TimeProvider.System.CreateTimer(callback, state, TimeSpan.Zero, period);
        }
    }
}
