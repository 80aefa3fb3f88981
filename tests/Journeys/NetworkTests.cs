namespace Velmora.Journeys;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Network;
using Velmora.Renderers;

/// <summary>A client and a node, each as it is shipped, with a real connection between them.</summary>
public class NetworkTests
{
    [Fact]
    public async Task A_new_player_gets_his_pledge()
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Play(net);
    }

    private static void Play(LocalNetHost net)
    {
        using var client = new TestClient(net);
        Assert.True(client.Join());
        Assert.Null(client.States.Patron);
        Assert.Equal(net.Chain.Tip.Hash, client.Agent.BlockTipHash);

        net.Node.Send(Role.Patron, new RequestPledge { AgentAddress = client.Agent.Address, RefillZida = 10 });
        client.Until(() => client.Rendered.OfType<RequestPledge>().Any());
        client.Agent.EnqueueAction(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address });
        client.Until(() => client.Rendered.OfType<ApprovePledge>().Any());

        Assert.Empty(client.Failures);
        client.Wait(net.ProduceAsync(1));
        client.Until(() => client.Agent.BlockIndex == net.Chain.Tip.Index);
        var balance = client.Wait(client.Agent.GetBalanceAsync(client.Agent.BlockTipStateRootHash, client.Agent.Address, Currencies.Zida));
        Assert.InRange(balance, Currencies.Zida * 1 - FungibleAssetValue.Parse(Currencies.Zida, "0.0001"), Currencies.Zida * 1);
    }
}

/// <summary>An agent with nothing above it.</summary>
internal sealed class TestClient : IDisposable
{
    private readonly TestHost _host;
    private readonly CommandLineOptions _options;
    private readonly PrivateKey _key;

    public TestClient(LocalNetHost net, PrivateKey? key = null)
    {
        _host = TestHost.Start();
        _host.ExpectError("not a format of the AgentState"); // a new player has none
        _key = key ?? new();
        string genesis = Path.GetTempFileName();
        BlockManager.ExportBlock(net.Chain.Genesis, genesis);
        _options = new() { RpcServerHost = net.GrpcBase.Host, RpcServerPort = net.GrpcBase.Port, GenesisBlockPath = genesis };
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
            _host.Until(condition, limit: 30, realTime: true);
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
