namespace Velmora.LocalNet;

using System.Net;
using System.Text.Json.Serialization;
using Grpc.AspNetCore.Server.Model;
using Libzarn.Blockchain;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Serilog;
using Velmora.GameData;
using Velmora.LocalNet.Node;
using Velmora.LocalNet.Services;
using Velmora.Network;
using Velmora.Rpc;

/// <summary>A running local network. It listens on this machine only.</summary>
public sealed class LocalNetHost : IAsyncDisposable
{
    public const string ZarnId = "0x000000000001";

    /// <summary>The first answers need a block after the first one: its own state is the empty one.</summary>
    private const int FirstBlocks = 1;

    /// <summary>No client has more to say; what it hears may be a whole table or block.</summary>
    private const int LongestMessage = 8 << 20;

    private static readonly IWebService[] Services =
    [
        new Gifts(), new LiveAssets(), new Registry(), new GraphQL(), new Portal(), new Arena(), new Market(), new SeasonPass(),
        new Partner(), new Residents(), new MarketFilters(), new Qel(), new Restore(),
    ];

    private readonly DataFolder _folder;
    private readonly WebApplication _web;
    private readonly Hub _hub;
    private readonly Lodgers _lodgers = new();

    private LocalNetHost(LocalNetOptions options, DataFolder folder, NodeChain node)
    {
        (_folder, Node, Options) = (folder, node, options);
        Newcomers = new(node, options.Purse);
        var genesis = Chain.Genesis.Hash.ToString();
        Memory = new(FileOf("web.json"), genesis);
        ArenaArchive = new(FileOf("arena.jsonl"), genesis, Memory);
        _hub = new(node, Switches);
        _web = Build(options);

        string? FileOf(string name) => options.Data == LocalNetOptions.InMemory ? null : Path.Combine(options.Data, name);
    }

    public LocalNetOptions Options { get; }

    public Uri HttpBase => AddressOf(0);

    public Uri GrpcBase => AddressOf(1);

    public NodeChain Node { get; }

    public BlockChain Chain => Node.Chain;

    public RoleKeys Keys => _folder.Keys;

    public Switches Switches { get; } = new();

    public RequestLog Requests { get; } = new();

    internal Newcomers Newcomers { get; }

    internal ServiceMemory Memory { get; }

    internal ArenaArchive ArenaArchive { get; }

    /// <summary>What tells the one who started the program where everything is.</summary>
    public NetworkGreeting Greeting => new(
        HttpBase, GrpcBase, ZarnId, Chain.Genesis.Hash.ToString(), Options.BlockInterval?.TotalSeconds, Options.ParentPipe);

    /// <summary>Whether the data still lie where they were opened.</summary>
    public bool IsInPlace => _folder.HasTold(Greeting);

    public static async Task<LocalNetHost> StartAsync(LocalNetOptions options)
    {
        var tables = GameDataFolder.Find().ReadTableTexts();
        var host = DataFolder.Open(options, folder => new LocalNetHost(options, folder, OpenChain(options, folder, tables)));
        try
        {
            await host._web.StartAsync();
            host.Node.Start();
            host._folder.Tell(host.Greeting);
            return host;
        }
        catch
        {
            await host.DisposeAsync();
            throw;
        }
    }

    public Task ProduceAsync(int count) => Node.ProduceAsync(count);

    /// <summary>Runs until it is stopped; or until the one who started it is gone and nobody else needs it.</summary>
    public async Task RunAsync(Task parentGone, CancellationToken cancellation)
    {
        try
        {
            await parentGone.WaitAsync(cancellation);
            while (_hub.Joined + _lodgers.Count > 0)
            {
                await Task.Delay(TimeSpan.FromSeconds(1), cancellation);
            }
        }
        catch (OperationCanceledException)
        {
            Log.Debug("Stopped");
        }
    }

    public async ValueTask DisposeAsync()
    {
        _lodgers.Close();
        await Node.DisposeAsync();
        _hub.Dispose();
        using (var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2)))
        {
            await _web.StopAsync(patience.Token);
        }

        await _web.DisposeAsync();
        _folder.Dispose();
    }

    internal static WebApplicationBuilder NewBuilder(LocalNetOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Http, listen => listen.Protocols = HttpProtocols.Http1);
            kestrel.Listen(IPAddress.Loopback, options.Grpc, listen => listen.Protocols = HttpProtocols.Http2);
        });
        return builder;
    }

    private static NodeChain OpenChain(LocalNetOptions options, DataFolder folder, IReadOnlyDictionary<string, string> tables)
    {
        var keys = folder.Keys;
        keys.Install();

        var isNew = folder.Genesis is null;
        if (isNew)
        {
            Tables.Require(tables.Keys);
        }

        var genesis = folder.Genesis ?? Genesis.Propose(keys, tables);
        var reporter = new BlockReporter();
        var chain = LocalChain.Open(folder.Store, folder.StateStore, genesis, reporter);
        var node = new NodeChain(chain, reporter, keys, options.BlockInterval);
        node.WarmUp(FirstBlocks + options.Warmup);
        folder.FlushToDisk(); // the chain keeps only its newest blocks twice, and a new one has thousands that were never on the disk
        if (isNew)
        {
            folder.Begin(genesis);
        }
        else
        {
            Tables.PatchChanged(node, tables);
        }

        return node;
    }

    private WebApplication Build(LocalNetOptions options)
    {
        var builder = NewBuilder(options);
        builder.Services.AddRoutingCore();
        builder.Services.AddGrpc(grpc => (grpc.MaxReceiveMessageSize, grpc.MaxSendMessageSize) = (LongestMessage, null));
        builder.Services.AddSingleton<IServiceMethodProvider<NodeRpc>, NodeRpc.Methods>();
        builder.Services.AddSingleton(new NodeRpc(new NodeService(Node), _hub, Switches));
        builder.Services.ConfigureHttpJsonOptions(json => json.SerializerOptions.Converters.Add(new JsonStringEnumConverter()));
        var web = builder.Build();
        web.Use((context, next) => context.Request.Headers.Origin.Count == 0 && IsThisMachine(context.Request.Host.Host)
            ? next(context)
            : Refuse(context));
        web.UseWhen(
            context => context.Request.Protocol == HttpProtocol.Http11 && !context.Request.Path.StartsWithSegments(LocalRoutes.Root),
            services => services.Use(Requests.Note).Use(new WebSwitches(Switches).Run));
        web.MapGrpcService<NodeRpc>();
        foreach (var service in Services)
        {
            service.Map(web, this);
        }

        LocalRoutes.Map(web, Node, _hub, Newcomers, Switches, Requests, _lodgers);
        return web;
    }

    /// <summary>
    /// Only browsers name an origin, and no web page has any business here. Nor has one whose own name leads to this machine.
    /// </summary>
    private static Task Refuse(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    /// <summary>No other machine can be called so.</summary>
    private static bool IsThisMachine(string host) =>
        host is "127.0.0.1" or "localhost" || host.EndsWith(".localhost", StringComparison.Ordinal);

    private Uri AddressOf(int port) =>
        new(_web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.ElementAt(port));
}
