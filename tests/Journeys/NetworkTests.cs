namespace Velmora.Journeys;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Network;
using Velmora.Renderers;
using Velmora.Tests;

/// <summary>A client and a node, each as it is shipped, with a real connection between them.</summary>
public class NetworkTests
{
    /// <summary>Two programs, and both are started anew in the middle of the game.</summary>
    [Fact]
    public void A_new_player_fights_and_finds_his_character_again()
    {
        using var data = new TemporaryFolder();
        PrivateKey key = new();
        Address avatarAddress = Addresses.GetAvatarAddress(key.Address, 0);
        IValue before;
        using (var net = new LocalNetProcess(data.Path))
        using (var client = new TestClient(net.Grpc, data["genesis-block"], key))
        {
            Assert.True(client.Join());
            net.Post($"local/pledge?agent={key.Address}");
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());
            client.Act(new ApprovePledge { PatronAddress = client.Patron() });
            client.Act(new CreateAvatar { name = "Journey" });
            client.Act(new HackAndSlash { AvatarAddress = avatarAddress, WorldId = 1, StageId = 1 });
            before = client.WinnerAt(avatarAddress).Serialize();
            Assert.Empty(client.Failures);
        }

        using (var net = new LocalNetProcess(data.Path))
        using (var client = new TestClient(net.Grpc, data["genesis-block"], key))
        {
            Assert.True(client.Join());
            var avatar = client.WinnerAt(avatarAddress);
            Assert.Equal(before, avatar.Serialize());
            Assert.Equal(avatarAddress, client.States.AgentState!.avatarAddresses[0]);
            Assert.Equal(client.Patron(), client.States.Patron);
        }
    }

    [Fact]
    public async Task A_lost_answer_is_no_refusal_and_play_goes_on_over_another_host()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);

        static void Play(LocalNetHost net)
        {
            using var folder = new TemporaryFolder();
            BlockManager.ExportBlock(net.Chain.Genesis, folder["genesis"]);
            using var client = new TestClient(net.GrpcBase, folder["genesis"], hosts: ["127.0.0.1", "localhost"]);
            Assert.True(client.Join());
            net.Node.Send(Role.Patron, new RequestPledge { AgentAddress = client.Agent.Address, RefillZida = 10 });
            client.Until(() => client.Rendered.OfType<RequestPledge>().Any());

            net.Switches.Add(new Switch("node.PutTransaction", "drop-answer"));
            client.Act(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address });
            Assert.DoesNotContain("stage failure", client.Notices.All);

            string host = client.Agent.CurrentRpcServerHost.Value;
            net.Switches.Add(new Switch("any", "dead-host", Name: host), new Switch("hub", "close"));
            client.Until(() => client.Agent.CurrentRpcServerHost.Value != host);
            Assert.True(client.Agent.Connected);
            client.Act(new CreateAvatar { name = "Journey" });

            Assert.Equal([typeof(RequestPledge), typeof(ApprovePledge), typeof(CreateAvatar)], client.PlayersActions);
            Assert.Empty(client.Failures);
        }
    }

    /// <summary>What a client keeps does not grow with the chain.</summary>
    [Fact]
    public async Task Ten_thousand_blocks_leave_nothing_behind()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        using var folder = new TemporaryFolder();
        BlockManager.ExportBlock(net.Chain.Genesis, folder["genesis"]);
        Play(net, folder["genesis"]);

        static void Play(LocalNetHost net, string genesis)
        {
            using var client = new TestClient(net.GrpcBase, genesis);
            Assert.True(client.Join());
            client.Wait(net.ProduceAsync(1));
            client.Until(() => client.Agent.BlockIndex == net.Chain.Tip.Index);
            byte[] tip = new Tagvex.Codec().Encode(Libzarn.Types.Blocks.BlockMarshaler.MarshalBlock(net.Chain.Tip));
            long before = 0;
            for (int i = 0; i <= 10_000; i++)
            {
                client.Agent.OnRenderBlock([], tip);
                if (i % 500 == 0)
                {
                    client.Settle();
                    before = i == 1000 ? GC.GetTotalMemory(forceFullCollection: true) : before;
                }
            }

            // Some hundred bytes for each block are the test's own log.
            Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 5_000_000);
        }
    }
}

/// <summary>An agent with nothing above it.</summary>
internal sealed class TestClient : IDisposable
{
    /// <summary>Only what hangs is a failure: machines may be slow and busy.</summary>
    private const double Patience = 120;

    private readonly TestHost _host;
    private readonly CommandLineOptions _options;
    private readonly PrivateKey _key;

    public TestClient(Uri node, string genesis, PrivateKey? key = null, IReadOnlyList<string>? hosts = null)
    {
        _host = TestHost.Start();
        _host.ExpectError("not a format of the AgentState"); // a new player has none
        _key = key ?? new();
        _options = new() { RpcServerHost = node.Host, RpcServerHosts = hosts ?? [], RpcServerPort = node.Port, GenesisBlockPath = genesis };
        Agent = new() { States = States, Handling = new Handling(), Notices = Notices };
        Scene.Place(new("Game", Agent));
        Agent.ActionRenderer.ActionRenderSubject.Subscribe(evaluation =>
        {
            Rendered.Add(evaluation.Action);
            if (evaluation.Exception is { } failure)
            {
                Failures.Add(failure);
            }
        });
    }

    public RPCAgent Agent { get; }

    public RememberedStates States { get; } = new();

    public RememberedNotices Notices { get; } = new();

    public List<ActionBase> Rendered { get; } = [];

    public List<Exception> Failures { get; } = [];

    public IEnumerable<Type> PlayersActions => Rendered.Where(action => action is not RewardGold).Select(action => action.GetType());

    /// <summary>Sends an action and waits until it has happened.</summary>
    public void Act(ActionBase action)
    {
        int count = PlayersActions.Count();
        bool? staged = null;
        using var answer = Agent.OnTxStageEnded.Subscribe(result => staged = result);
        Agent.EnqueueAction(action);
        Until(() => PlayersActions.Count() > count && staged == true);
    }

    /// <summary>The character once it has won its first stage: what an action does stands in the state of the next block.</summary>
    public AvatarState WinnerAt(Address address)
    {
        AvatarState? avatar = null;
        Until(() => (avatar = Wait(Agent.GetAvatarStatesAsync([address])).GetValueOrDefault(address))?.worldInformation.IsStageCleared(1) == true);
        return avatar!;
    }

    public Address Patron()
    {
        List? pledge = null;
        var place = (Libzarn.Action.State.ReservedAddresses.LegacyAccount, Agent.Address.GetPledgeAddress());
        Until(() => (pledge = Wait(Agent.GetStateAsync(Agent.BlockTipStateRootHash, place.LegacyAccount, place.Item2)) as List) is not null);
        return pledge![0].ToAddress();
    }

    public void Settle() => _host.Settle();

    public bool Join()
    {
        bool? joined = null;
        Agent.StartRoutine(Agent.Initialize(_options, _key, result => joined = result));
        Until(() => joined is not null);
        return joined!.Value;
    }

    public void Until(Func<bool> condition)
    {
        try
        {
            _host.Until(condition, limit: Patience, realTime: true);
        }
        catch (TimeoutException e)
        {
            throw new TimeoutException(string.Join('\n', _host.Notes.Concat(_host.Errors).TakeLast(30).Prepend(e.Message)), e);
        }
    }

    /// <summary>Waiting in place of it would stop the very thread that the answer comes to.</summary>
    public T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    public void Wait(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public void Dispose() => _host.Dispose();

    private sealed class Handling : IRenderHandling
    {
        public void Start(ActionRenderer actionRenderer, Currency goldCurrency)
        {
        }

        public void Stop()
        {
        }

        public void OnBlockRendered(long blockIndex)
        {
        }

        public void RequestRefresh()
        {
        }
    }
}

internal sealed class RememberedStates : IAgentStates
{
    public AgentState? AgentState { get; private set; }

    public GoldBalanceState? GoldBalanceState { get; private set; }

    public AvatarState? CurrentAvatarState { get; set; }

    public Address? Patron { get; private set; }

    public Task SetAgentStateAsync(AgentState agentState)
    {
        AgentState = agentState;
        return Task.CompletedTask;
    }

    public void SetGoldBalanceState(GoldBalanceState goldBalanceState) => GoldBalanceState = goldBalanceState;

    public void SetCrystalBalance(FungibleAssetValue crystal)
    {
    }

    public void SetGarageBalance(FungibleAssetValue garage)
    {
    }

    public void SetGameConfigState(GameConfigState gameConfigState)
    {
    }

    public void SetPledgeStates(Address? patronAddress, bool isApproved) => Patron = patronAddress;

    public Task UpdateCurrentAvatarStateAsync(AvatarState avatarState)
    {
        CurrentAvatarState = avatarState;
        return Task.CompletedTask;
    }
}

internal sealed class RememberedNotices : IAgentNotices
{
    public List<string> All { get; } = [];

    public void ShowStageFailure() => All.Add("stage failure");

    public void ShowNodeError(string key, string code) => All.Add($"{key} {code}");

    public void RequestRestore(RPCAgent agent) => All.Add("restore");

    public void ReportEvent(string name) => All.Add(name);
}
