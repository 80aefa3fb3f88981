namespace Velmora.Client.Tests.Blockchain;

using System.Net;
using System.Net.Sockets;
using Grpc.Core;
using Grpc.Core.Interceptors;
using Grpc.Net.Client;
using Libzarn.Types.Blocks;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Multizarnary;
using Velmora.Tests;
using Velmora.Tests.Chains;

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
        var tries = 0;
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
        Assert.True(RpcEndpointProber.Score(Node("a", 0, 1), long.MaxValue) < RpcEndpointProber.Score(Node("a", 0, 1), 1000));

        var time = new HastyTime();
        RpcEndpointProber.Time = time;
        for (var i = 0; i < 3; i++)
        {
            RpcEndpointProber.RecordFailure("shaky");
        }

        Assert.Equal(700, RpcEndpointProber.ScoreHostByHistory("shaky"));
        time.Pass(TimeSpan.FromSeconds(60));
        Assert.Equal(2.7, RpcEndpointProber.GetFailureCount("shaky"), 6);
        time.Pass(TimeSpan.FromHours(2));
        Assert.Equal(0, RpcEndpointProber.GetFailureCount("shaky"));
    }

    /// <summary>The first good answer ends the search; the others come when the program may be gone.</summary>
    [Fact]
    public async Task A_probe_may_outlive_the_program()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        Task<RpcEndpointProber.ProbeResult> probe;
        using (TestHost.Start())
        {
            probe = RpcEndpointProber.ProbeAsync(new($"http://{silent.LocalEndpoint}"), timeoutMs: 100);
        }

        Assert.False((await probe).Healthy);
    }

    [Fact]
    public void Only_the_newest_blocks_are_remembered()
    {
        static BlockHash Hash(byte number) => new(Enumerable.Repeat(number, BlockHash.Size).ToArray());
        var hashes = new BlockHashCache(100);
        for (var i = 1; i <= 101; i++)
        {
            hashes.Add(i, Hash((byte)i));
        }

        hashes.Add(50, Hash(0));
        Assert.False(hashes.TryGetBlockHash(1, out _));
        Assert.True(hashes.TryGetBlockHash(50, out var kept));
        Assert.Equal(Hash(50), kept);
    }

    /// <summary>An address, and where its block is found.</summary>
    [Theory]
    [InlineData("", "shipped")]
    [InlineData("http://network/genesis-block-Zq-main", "shipped")]
    [InlineData("http://network/zarns/0x000000000001/genesis", "shipped")]
    [InlineData("http://network/zarns/0x000000000002/genesis", "web")]
    [InlineData("http://network/zarns/0x1%2f..%2f..%2f..%2fsecret", "web")]
    [InlineData("http://network/block", "web")]
    public void The_first_block_is_read_from_the_program_or_from_the_web(string address, string place)
    {
        using var folder = new TemporaryFolder();
        using var host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder.Path));
        var block = GameNetwork.Genesis;
        foreach (var file in new[]
            { "streaming/genesis-block", "streaming/zarns/0x000000000000/genesis", "streaming/zarns/0x000000000001/genesis", "secret" })
        {
            Directory.CreateDirectory(Path.GetDirectoryName(folder[file])!);
            BlockManager.ExportBlock(block, folder[file]);
        }

        host.Recorded.Web.Answer("http://network/", _ => new(WebResult.Success, 200, string.Empty, File.ReadAllBytes(folder["secret"])));

        Assert.Equal(block.Hash, Import(address).Hash);
        Assert.Equal(place == "web" ? 1 : 0, host.Recorded.Web.Requests.Count);
        const int slow = 15_000, large = 2_000_000; // bytes in a second, and twice a first block
        Assert.All(host.Recorded.Web.Requests, request => Assert.True(request.TimeOut.TotalSeconds * slow > large));
        Assert.Equal(block.Hash, Import(new Uri(folder["secret"]).AbsoluteUri).Hash);
        Assert.Throws<IOException>(() => Import(folder["nowhere"]));
        Assert.Throws<NodeUnreachableException>(() => Import("http://away/genesis-block"));

        Block Import(string path)
        {
            var importing = BlockManager.ImportBlockAsync(path);
            host.Until(() => importing.IsCompleted, realTime: true);
            return importing.GetAwaiter().GetResult();
        }
    }

    /// <summary>A channel keeps each method that it is given for as long as it is open.</summary>
    [Fact]
    public async Task Questions_of_one_name_are_one_method()
    {
        List<IMethod> asked = [];
        using var channel = GrpcChannel.ForAddress("http://localhost:1");
        BlockChainServiceClient service = new(channel.Intercept(new Listener(asked)));
        await Assert.ThrowsAsync<IOException>(service.GetTip);
        await Assert.ThrowsAsync<IOException>(service.GetTip);
        await Assert.ThrowsAsync<IOException>(() => service.GetBlockHash(0));
        Assert.Same(asked[0], asked[1]);
        Assert.Equal(["GetTip", "GetTip", "GetBlockHash"], asked.Select(method => method.Name));
    }

    [Fact]
    public void Lines_of_the_log_carry_their_time_and_texts_are_never_read_as_formats()
    {
        using var host = TestHost.Start();
        QmDebug.LogFormat("{0} of {1}", "{5}", 1.5);
        Assert.Matches(@"^\[\d{4}-\d{1,2}-\d{1,2} \d\d:\d\d:\d\d\] \{5\} of 1\.5$", host.Notes[^1]);
    }

    private sealed class Listener(List<IMethod> asked) : Interceptor
    {
        public override AsyncUnaryCall<TResponse> AsyncUnaryCall<TRequest, TResponse>(
            TRequest request, ClientInterceptorContext<TRequest, TResponse> context,
            AsyncUnaryCallContinuation<TRequest, TResponse> continuation)
        {
            asked.Add(context.Method);
            throw new IOException();
        }
    }
}
