namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Tests;

/// <summary>An agent with nothing above it.</summary>
internal sealed class TestClient : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly TestHost _host;
    private readonly CommandLineOptions _options;
    private readonly PrivateKey _key;

    /// <param name="genesis">The first block of the network, as a file.</param>
    public TestClient(Uri node, string genesis, PrivateKey? key = null, IReadOnlyList<string>? hosts = null, TimeProvider? time = null)
    {
        _host = TestHost.Start();
        _key = key ?? new();
        _options = new() { RpcServerHost = node.Host, RpcServerHosts = hosts ?? [], RpcServerPort = node.Port, GenesisBlockPath = genesis };
        Agent = new()
        {
            States = States.Object, Handling = Scripted<IRenderHandling>.Make().Object, Notices = Notices.Object,
            Time = time ?? TimeProvider.System,
        };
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

    public TestClient(LocalNetHost net, IReadOnlyList<string>? hosts = null, TimeProvider? time = null)
        : this(net.GrpcBase, string.Empty, null, hosts, time)
    {
        _options.GenesisBlockPath = _folder["genesis"];
        BlockManager.ExportBlock(net.Chain.Genesis, _folder["genesis"]);
    }

    public RPCAgent Agent { get; }

    public Scripted<IAgentStates> States { get; } = Scripted<IAgentStates>.Make();

    public Scripted<IAgentNotices> Notices { get; } = Scripted<IAgentNotices>.Make();

    public List<ActionBase> Rendered { get; } = [];

    public List<Exception> Failures { get; } = [];

    public IEnumerable<Type> PlayersActions => Rendered.Where(action => action is not RewardGold).Select(action => action.GetType());

    /// <summary>Sends an action and waits until it has happened.</summary>
    public void Act(ActionBase action)
    {
        var kind = PlayersActions.Where(known => known == action.GetType());
        var count = kind.Count();
        bool? staged = null;
        using var answer = Agent.OnTxStageEnded.Subscribe(result => staged = result);
        Agent.EnqueueAction(action);
        Until(() => kind.Count() > count && staged == true);
    }

    /// <summary>The character once it has won its first stage: what an action does stands in the state of the next block.</summary>
    public AvatarState WinnerAt(Address address)
    {
        AvatarState? avatar = null;
        Until(() => (avatar = Wait(Agent.GetAvatarStatesAsync([address])).GetValueOrDefault(address))?.WorldInformation.IsStageCleared(1)
            == true);
        return avatar!;
    }

    public Address Patron()
    {
        List? pledge = null;
        var address = Agent.Address.GetPledgeAddress();
        Until(() => (pledge =
            Wait(Agent.GetStateAsync(Agent.BlockTipStateRootHash, ReservedAddresses.LegacyAccount, address)) as List) is not null);
        return pledge![0].ToAddress();
    }

    public void Settle() => _host.Settle();

    public void ExpectError(string part) => _host.ExpectError(part);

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
            _host.Until(condition, realTime: true);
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

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }
}
