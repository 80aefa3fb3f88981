namespace Velmora.LocalNet;

using System.Collections.Concurrent;
using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;
using Grpc.AspNetCore.Server.Model;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Serilog;
using Velmora.Action;
using Velmora.LocalNet.Node;
using Velmora.Network;
using Velmora.Policy;
using Velmora.Rpc;

/// <summary>A running local network. It listens on this machine only.</summary>
public sealed class LocalNetHost : IAsyncDisposable
{
    public const string ZarnId = "0x000000000001";

    /// <summary>The first answers need a block after the first one: its own state is the empty one.</summary>
    private const int FirstBlocks = 1;

    private readonly DataFolder _folder;
    private readonly WebApplication _web;
    private readonly Hub _hub;
    private readonly LocalNetOptions _options;

    private LocalNetHost(LocalNetOptions options, DataFolder folder, NodeChain node, Hub hub, Switches switches, WebApplication web)
    {
        (_options, _folder, Node, _hub, Switches, _web) = (options, folder, node, hub, switches, web);
        string[] addresses = [.. web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses];
        (HttpBase, GrpcBase) = (new(addresses[0]), new(addresses[1]));
    }

    public Uri HttpBase { get; }

    public Uri GrpcBase { get; }

    public NodeChain Node { get; }

    public BlockChain Chain => Node.Chain;

    public RoleKeys Keys => _folder.Keys;

    public Switches Switches { get; }

    /// <summary>What tells the one who started the program where everything is.</summary>
    public string Greeting => JsonSerializer.Serialize(
        new { http = HttpBase, grpc = GrpcBase, zarnId = ZarnId, genesisHash = Chain.Genesis.Hash.ToString() });

    public static async Task<LocalNetHost> StartAsync(LocalNetOptions options)
    {
        var folder = DataFolder.Open(options.Data, options.Reset);
        NodeChain? node = null;
        try
        {
            node = OpenChain(options, folder);
            var switches = new Switches();
            var hub = new Hub(node, switches);
            var web = Build(options, node, hub, switches);
            await web.StartAsync();
            node.Start();
            return new(options, folder, node, hub, switches, web);
        }
        catch
        {
            await (node?.DisposeAsync() ?? ValueTask.CompletedTask);
            folder.Dispose();
            throw;
        }
    }

    public Task ProduceAsync(int count) => Node.ProduceAsync(count);

    /// <summary>Runs until it is stopped; or, started by a client, until nobody needs it any more.</summary>
    public async Task RunAsync(CancellationToken cancellation)
    {
        using var ending = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        if (_options.ParentPipe)
        {
            _ = Task.Run(async () =>
            {
                while (await Console.In.ReadLineAsync(ending.Token) is not null)
                {
                }

                while (_hub.Joined > 0)
                {
                    await Task.Delay(TimeSpan.FromSeconds(1), ending.Token);
                }

                await ending.CancelAsync();
            }, ending.Token);
        }

        await ((IHost)_web).WaitForShutdownAsync(ending.Token);
    }

    public async ValueTask DisposeAsync()
    {
        await Node.DisposeAsync();
        _hub.Dispose();
        using (var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2)))
        {
            await _web.StopAsync(patience.Token);
        }

        await _web.DisposeAsync();
        _folder.Dispose();
    }

    private static NodeChain OpenChain(LocalNetOptions options, DataFolder folder)
    {
        var keys = folder.Keys;
        keys.Install();

        var tables = Tables.ReadShipped();
        bool isNew = folder.Genesis is null;
        if (isNew)
        {
            folder.Begin(Genesis.Propose(keys, tables));
        }

        var genesis = folder.Genesis!;
        ZarnExtension.Register(Zarn.Tolmar, genesis.Hash);
        var loader = new QMDevActionLoader();
        var policy = new BlockPolicySource(loader).GetPolicy(Zarn.Tolmar);
        var evaluator = new ActionEvaluator(policy.PolicyActionsRegistry, folder.StateStore, loader);
        var stage = new VolatileStagePolicy();
        var reporter = new BlockReporter();
        var chain = isNew
            ? BlockChain.Create(policy, stage, folder.Store, folder.StateStore, genesis, evaluator, [reporter])
            : new BlockChain(
                policy,
                stage,
                folder.Store,
                folder.StateStore,
                genesis,
                new BlockChainStates(folder.Store, folder.StateStore),
                evaluator,
                [reporter]);
        var node = new NodeChain(chain, reporter, keys, options.BlockInterval);
        if (isNew)
        {
            node.WarmUp(FirstBlocks + options.Warmup);
        }
        else
        {
            Tables.PatchChanged(node, tables);
        }

        return node;
    }

    private static WebApplication Build(LocalNetOptions options, NodeChain node, Hub hub, Switches switches)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Http, listen => listen.Protocols = HttpProtocols.Http1);
            kestrel.Listen(IPAddress.Loopback, options.Grpc, listen => listen.Protocols = HttpProtocols.Http2);
        });
        builder.Services.AddGrpc(grpc => grpc.MaxReceiveMessageSize = grpc.MaxSendMessageSize = null);
        builder.Services.AddSingleton<IServiceMethodProvider<NodeRpc>, NodeRpc.Methods>();
        builder.Services.AddSingleton(new NodeRpc(new NodeService(node), hub, switches));
        builder.Services.ConfigureHttpJsonOptions(json => json.SerializerOptions.Converters.Add(new JsonStringEnumConverter()));
        var web = builder.Build();
        web.MapGrpcService<NodeRpc>();
        LocalRoutes.Map(web, node, hub, switches);
        return web;
    }
}
