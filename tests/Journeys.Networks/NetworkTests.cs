namespace Velmora.Journeys;

using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using R3;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.StartUp;
using Velmora.Tests;
using Process = System.Diagnostics.Process;

/// <summary>A client and a node, each as it is shipped, with a real connection between them.</summary>
public class NetworkTests
{
    /// <summary>Shorter than any wait for an answer.</summary>
    private static HastyTime Haste => new() { Longest = TimeSpan.FromSeconds(9) };

    /// <summary>Two programs, and both are started anew in the middle of the game.</summary>
    [Fact]
    public void A_new_player_fights_and_finds_his_character_again()
    {
        using var data = new TemporaryFolder();
        PrivateKey key = new();
        var avatarAddress = Addresses.GetAvatarAddress(key.Address, 0);
        IValue before;
        using (var net = new LocalNetProcess(data.Path))
        using (var client = new TestClient(net.Grpc, data["genesis-block"], key))
        {
            Assert.True(client.Join());
            net.Post($"local/pledge?agent={key.Address}");
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());
            client.Act(new ApprovePledge { PatronAddress = client.Patron() });
            client.Act(new CreateAvatar { Name = "Journey" });
            client.Act(new HackAndSlash { AvatarAddress = avatarAddress, WorldId = 1, StageId = 1 });
            before = client.WinnerAt(avatarAddress).Serialize();
            Assert.Empty(client.Failures);
        }

        using (var net = new LocalNetProcess(data.Path))
        using (var client = new TestClient(net.Grpc, data["genesis-block"], key))
        {
            Assert.True(client.Join());
            var avatar = client.Wait(client.Agent.GetAvatarStatesAsync([avatarAddress]))[avatarAddress]!; // with the last fight, at once
            Assert.Equal(before, avatar.Serialize());
            var states = client.States.Object;
            Assert.Equal(avatarAddress, states.AgentState!.AvatarAddresses[0]);
            Assert.Equal("1000", states.GoldBalanceState!.Gold.GetQuantityString());
            Assert.Equal([client.Patron(), true], client.States.Calls("SetPledgeStates").Single());
        }
    }

    /// <summary>The program beside the game dies and is started anew; what it had not taken yet is given back.</summary>
    [Fact]
    public async Task A_node_that_stands_again_is_played_on()
    {
        using TemporaryFolder folder = new();
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "0", "--blocks", "demand");
        using HttpClient web = new() { BaseAddress = await network.Address };
        Play();
        await LocalNetworkTests.End(network, folder);

        void Play()
        {
            var grpc = new Uri(
                JsonDocument.Parse(File.ReadAllText(folder["net/running.json"])).RootElement.GetProperty("grpc").GetString()!);
            using TestClient client = new(grpc, folder["net/genesis-block"], hosts: ["127.0.0.1", "localhost"]);
            client.Agent.NetworkStands = () => network.Standing;
            Assert.True(client.Join());
            client.Wait(web.PostAsync($"local/pledge?agent={client.Agent.Address}", null));
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());
            client.Act(new ApprovePledge { PatronAddress = client.Patron() });

            var isBack = false;
            client.Agent.OnRetryEnded.Subscribe(_ => isBack = true);
            using (var program = Process.GetProcessById(network.ProcessId))
            {
                program.Kill();
            }

            client.Until(() => isBack);
            client.Act(new CreateAvatar { Name = "Wren" });
            Assert.Single(client.Rendered.OfType<CreateAvatar>());
            Assert.Empty(client.Failures);
        }
    }

    [Fact]
    public async Task A_new_chain_in_the_place_of_the_old_one_is_not_played_on()
    {
        LocalNetOptions options = new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 };
        var net = await LocalNetHost.StartAsync(options);
        Play();

        void Play()
        {
            using TestClient client = new(net);
            TaskCompletionSource stands = new();
            client.Agent.NetworkStands = () => stands.Task;
            Assert.True(client.Join());
            var (isBack, isOver) = (false, false);
            client.Agent.OnRetryEnded.Subscribe(_ => isBack = true);
            client.Agent.OnDisconnected.Subscribe(_ => isOver = true);
            options = options with { Grpc = net.GrpcBase.Port };
            client.Wait(net.DisposeAsync().AsTask());
            var other = client.Wait(LocalNetHost.StartAsync(options));
            stands.SetResult();
            client.Until(() => isBack || isOver);
            Assert.Equal((false, true), (isBack, isOver));
            client.Wait(other.DisposeAsync().AsTask());
        }
    }

    [Fact]
    public async Task A_lost_answer_is_no_refusal_and_play_goes_on_over_another_host()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);

        static void Play(LocalNetHost net)
        {
            using var client = new TestClient(net, ["127.0.0.1", "localhost"], Haste);
            Assert.True(client.Join());
            net.Node.Send(Role.Patron, new RequestPledge { AgentAddress = client.Agent.Address, RefillZida = 10 });
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());

            net.Switches.Add(new Switch("node.PutTransaction", "drop-answer"));
            client.Act(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address });
            Assert.Empty(client.Notices.Calls("ShowStageFailure"));

            // A try that is given up half way leaves no second stream.
            var reconnected = 0;
            client.Agent.OnRetryEnded.Subscribe(_ => reconnected++);
            net.Switches.Add(new("node.AddClient", "status", Times: 3, Value: 14), new("hub", "close"));
            client.Until(() => reconnected == 1);
            using var http = new HttpClient { BaseAddress = net.HttpBase };
            client.Until(() => client.Wait(http.GetStringAsync("local/status")).Contains("\"joined\":1", StringComparison.Ordinal));

            var host = client.Agent.CurrentRpcServerHost.Value;
            net.Switches.Add(new("any", "dead-host", Name: host), new("hub", "close"));
            client.Until(() => reconnected == 2);
            Assert.NotEqual(host, client.Agent.CurrentRpcServerHost.Value);
            Assert.True(client.Agent.Connected);
            client.Act(new CreateAvatar { Name = "Journey" });

            Assert.Equal([typeof(RequestPledge), typeof(ApprovePledge), typeof(CreateAvatar)], client.PlayersActions);
            Assert.Empty(client.Failures);
            Assert.Equal(2, net.Chain.GetNextTxNonce(client.Agent.Address));
            var address = Addresses.GetAvatarAddress(client.Agent.Address, 0);
            AvatarState? held = null;
            client.Until(() => (held = client.Wait(client.Agent.GetAvatarStatesAsync([address])).GetValueOrDefault(address)) is not null);
            Assert.Equal(net.Chain.GetNextWorldState()!.GetAvatarState(address)!.Serialize(), held!.Serialize());
        }
    }

    /// <summary>Half of a stake is taken back; the guild's rewards come with the blocks.</summary>
    [Fact]
    public async Task A_member_sees_what_is_at_stake_and_what_comes_of_it()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);

        static void Play(LocalNetHost net)
        {
            using var client = new TestClient(net);
            Assert.True(client.Join());
            Assert.Equal(("0", false, false, 0), Read());
            using var http = new HttpClient { BaseAddress = net.HttpBase };
            client.Wait(http.PostAsync($"local/pledge?agent={client.Agent.Address}", null));
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());
            client.Act(new ApprovePledge { PatronAddress = client.Patron() });
            client.Wait(net.ProduceAsync(1));
            Assert.Equal(("0", false, false, 0), Read());

            client.Act(new Stake(500));
            client.Wait(net.ProduceAsync(5));
            Assert.Equal(("500", false, true, 500), Read());

            client.Act(new Stake(200));
            client.Wait(net.ProduceAsync(1));
            Assert.Empty(client.Failures);
            Assert.Equal(("200", true, true, 200), Read());

            (string Staked, bool IsComingFree, bool IsRewarded, int Share) Read()
            {
                var agent = client.Agent;
                var root = net.Chain.Tip.StateRootHash;
                var address = client.Agent.Address;
                return (
                    client.Wait(agent.GetStakedByStateRootHashAsync(root, address)).GetQuantityString(),
                    client.Wait(agent.GetUnbondClaimableHeightByStateRootHashAsync(root, address)).Value > net.Chain.Tip.Index,
                    client.Wait(agent.GetClaimableRewardsByStateRootHashAsync(root, address)).Count > 0,
                    client.Wait(agent.GetDelegationInfoByStateRootHashAsync(root, address)) is [Integer share, ..]
                        ? (int)(share.Value / BigInteger.Pow(10, 18))
                        : 0);
            }
        }
    }

    [Theory]
    [InlineData("dead", "The node gave no answer")]
    [InlineData("silent", "The node gave no answer")]
    [InlineData("nowhere", "Invalid URI")]
    public void A_node_that_does_not_answer_is_a_plain_no(string node, string error)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var address = new Uri($"http://{listener.LocalEndpoint}");
        if (node == "dead")
        {
            listener.Stop();
        }

        using var client = new TestClient(
            address, string.Empty, null, node == "nowhere" ? ["no host", "no host either"] : [], new HastyTime());
        client.ExpectError(error);
        Assert.False(client.Join());
    }

    [Fact]
    public async Task Without_the_first_block_nobody_joins()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net.GrpcBase);

        static void Play(Uri node)
        {
            using var client = new TestClient(node, "/nowhere");
            client.ExpectError("The genesis block cannot be loaded");
            Assert.False(client.Join());
        }
    }

    [Fact]
    public async Task An_account_that_must_be_restored_first_is_told_so()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);

        static void Play(LocalNetHost net)
        {
            using var client = new TestClient(net);
            client.ExpectError("As switched");
            net.Switches.Add(new Switch("node.GetAgentStatesByStateRootHash", "status", Value: 9));
            Assert.False(client.Join());
            Assert.Single(client.Notices.Calls("RequestRestore"));

            // Joined again, it still sends one action a second.
            Assert.True(client.Join());
            var sent = new List<TimeSpan>();
            client.Agent.OnMakeTransaction.Subscribe(_ => sent.Add(Clock.Game));
            client.Agent.EnqueueAction(new DailyReward());
            client.Agent.EnqueueAction(new DailyReward());
            client.Until(() => sent.Count == 2);
            Assert.True(sent[1] - sent[0] >= TimeSpan.FromSeconds(1));
        }
    }

    /// <summary>The network ends for good: each host is tried once, six at most, and then the player hears of it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public async Task A_search_among_dead_hosts_ends(int count)
    {
        var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net, count);

        static void Play(LocalNetHost net, int count)
        {
            using var client = new TestClient(net, [.. Enumerable.Range(1, count).Select(number => $"127.0.0.{number}")], Haste);
            Assert.True(client.Join());
            var attempts = new List<int>();
            client.Agent.OnRetryAttempt.Subscribe(attempt => attempts.Add(attempt.Remaining));
            var ended = false;
            client.Agent.OnDisconnected.Subscribe(_ => ended = true);
            List<string> warnings = [];
            EngineHost.Current.Services.Log.Written += line => warnings.AddRange(line.Level is LogLevel.Warning ? [line.Message] : []);

            client.Wait(net.DisposeAsync().AsTask());
            client.Until(() => ended);

            Assert.Equal(Enumerable.Range(0, Math.Min(count, 6)).Select(i => 6 - i), attempts);
            Assert.False(client.Agent.Connected);
            Assert.Contains(warnings, line => line.Contains(nameof(NodeUnreachableException), StringComparison.Ordinal));
        }
    }

    /// <summary>What a client keeps does not grow with the chain.</summary>
    [Fact]
    public async Task Ten_thousand_blocks_leave_nothing_behind()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);

        static void Play(LocalNetHost net)
        {
            using var client = new TestClient(net);
            Assert.True(client.Join());
            client.Wait(net.ProduceAsync(1));
            client.Until(() => client.Agent.BlockIndex == net.Chain.Tip.Index);
            var tip = new Codec().Encode(net.Chain.Tip.MarshalBlock());
            long before = 0;
            for (var i = 0; i <= 10_000; i++)
            {
                client.Agent.OnRenderBlock([], tip);
                if (i % 500 == 0)
                {
                    client.Settle();
                    before = i == 1000 ? GC.GetTotalMemory(forceFullCollection: true) : before;
                }
            }

            // Some hundred bytes for each block are the test's own memory of it; the blocks themselves would be far more.
            Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 10_000_000);
        }
    }
}
