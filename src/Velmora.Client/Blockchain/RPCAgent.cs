namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Grpc.Core;
using Grpc.Net.Client;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.Rpc;
using Velmora.StartUp;

/// <summary>The agent of a client that talks to one node of its network.</summary>
public sealed partial class RPCAgent : Component, IAgent, IActionEvaluationHubReceiver
{
    /// <summary>Seconds for which the start waits for a block at most.</summary>
    private const double NextBlock = 20;

    /// <summary>How often the start tries to reach the network.</summary>
    private const int MaxBeginnings = 3;

    private readonly CancellationTokenSource _ending = new();
    private readonly BlockHashCache _blockHashCache = new(100);
    private readonly BlockRenderHandler _blockRenderHandler;
    private GrpcChannel? _channel;
    private ActionEvaluationHubClient? _hub;
    private Block? _genesis;
    private IReadOnlyList<string> _hosts = [];
    private int _port;
    private bool _isPumping;
    private bool _hasJustMoved;

    public RPCAgent()
    {
        _blockRenderHandler = new(this);
        _sent = new(this, Sign, Put, AskNode);
    }

    public required IAgentStates States { get; init; }

    public required IRenderHandling Handling { get; init; }

    public required IAgentNotices Notices { get; init; }

    /// <summary>The clock for waits in real time.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Ends when a network that was started anew can be reached. The agent does not look for the network before.</summary>
    internal Func<Task> NetworkStands { get; set; } = () => Task.CompletedTask;

    public Subject<long> BlockIndexSubject { get; } = new();

    public long BlockIndex { get; private set; }

    public PrivateKey PrivateKey { get; internal set; } = null!;

    public Address Address => PrivateKey.PublicKey.Address;

    public BlockRenderer BlockRenderer { get; } = new();

    public ActionRenderer ActionRenderer { get; } = new();

    public Subject<BlockHash> BlockTipHashSubject { get; } = new();

    public BlockHash? GenesisHash => _genesis?.Hash;

    public BlockHash BlockTipHash { get; private set; }

    public HashDigest<SHA256> BlockTipStateRootHash { get; private set; }

    public bool Connected { get; private set; }

    /// <summary>The node does not have the account's states. The player has been asked to let them be restored.</summary>
    public bool AwaitsRestore { get; private set; }

    /// <summary>The network was reached, but what it has told cannot be used.</summary>
    internal bool IsUnreadable { get; private set; }

    public ReactiveValue<string> CurrentRpcServerHost { get; } = new(string.Empty);

    /// <summary>A search for a new connection has failed; nothing is tried any more.</summary>
    public Subject<RPCAgent> OnDisconnected { get; } = new();

    public Subject<RPCAgent> OnRetryStarted { get; } = new();

    public Subject<RPCAgent> OnRetryEnded { get; } = new();

    /// <summary>Tells that some of the last blocks were replaced by others.</summary>
    public Subject<RPCAgent> OnBranchChanged { get; } = new();

    /// <summary>Tells before each attempt to connect how many are left.</summary>
    public Subject<(RPCAgent Agent, int Remaining)> OnRetryAttempt { get; } = new();

    public Subject<RPCAgent> OnPreloadStarted { get; } = new();

    public Subject<RPCAgent> OnPreloadEnded { get; } = new();

    /// <summary>Whether the node took a transaction.</summary>
    public Subject<bool> OnTxStageEnded { get; } = new();

    internal IBlockChainService Service
    {
        get => field ?? throw new InvalidOperationException("The agent is not connected yet.");
        set;
    }

    public Co Initialize(CommandLineOptions options, PrivateKey privateKey, Action<bool> callback)
    {
        QmDebug.LogFormat("[RPCAgent] Start initialization: {0}:{1}", options.RpcServerHost, options.RpcServerPort);
        NodeChannel.Configure(options);
        _hosts = [.. options.RpcServerHosts.DefaultIfEmpty(options.RpcServerHost ?? string.Empty).Distinct()];
        _port = options.RpcServerPort;
        PrivateKey = privateKey;
        QmDebug.Log($"[RPCAgent] Cached RPC server hosts: \n{string.Join(",\n", _hosts)}");

        var connecting = Try(() => BeginPatiently(options));
        yield return connecting;
        if (!connecting.Result)
        {
            callback(false);
            yield break;
        }

        if (!_isPumping)
        {
            _isPumping = true;
            StartRoutine(CoTxProcessor());
        }

        yield return Wait.Run(CoRead(callback));
        QmDebug.Log("[RPCAgent] Finish initialization");
    }

    public void SendException(Exception exc)
    {
    }

    protected override void OnCreated()
    {
        Report(OnDisconnected, "Vantor/RPC Disconnected");
        Report(OnRetryStarted, "Vantor/RPC Retry Connect Started");
        Report(OnRetryEnded, "Vantor/RPC Retry Connect Ended");
        Report(OnPreloadStarted, "Vantor/RPC Preload Started");
        Report(OnPreloadEnded, "Vantor/RPC Preload Ended");
        Own(Event.OnUpdateAddresses.Subscribe(_ => UpdateSubscribeAddresses()));
        Own(OnTxStageEnded.Where(staged => !staged).OnMain().Subscribe(_ => Notices.ShowStageFailure()));

        void Report(Subject<RPCAgent> happened, string name) => Own(happened.OnMain().Subscribe(_ => Notices.ReportEvent(name)));
    }

    protected override void OnDiscarded()
    {
        _ending.Cancel();
        _blockRenderHandler.Stop();
        Handling.Stop();
        Close().Forget("The stream to the node");
    }

    /// <summary>Runs a step of the connection. A failure is logged, and returns false.</summary>
    private async Task<bool> Try(Func<Task> step)
    {
        try
        {
            await step();
            return true;
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            IsUnreadable = !MayHelpToRetry(e);
            if (Connected && e is RpcException { StatusCode: StatusCode.FailedPrecondition })
            {
                AwaitsRestore = true;
                Notices.RequestRestore(this);
            }

            return false;
        }
    }

    /// <summary>A connection that is away for a moment does not end the start.</summary>
    private async Task BeginPatiently(CommandLineOptions options)
    {
        for (var left = MaxBeginnings - 1; ; left--)
        {
            try
            {
                await Begin(options);
                return;
            }
            catch (Exception e) when (left > 0 && MayHelpToRetry(e))
            {
                QmDebug.Log($"[RPCAgent] The node is not reached; it is tried again. {e.Message}");
                await Task.Delay(RetryInterval, Time, _ending.Token);
            }
        }
    }

    private async Task Begin(CommandLineOptions options)
    {
        await SelectHealthyRpcHostAsync(options);
        await Connect(options.RpcServerHost ?? _hosts[0], async () =>
        {
            _genesis ??= await Workers.Run(() => BlockManager.ImportBlockAsync(options.GenesisBlockPath)).Unwrap()
                .Timed("[RPCAgent] genesis block imported in {0}ms.(elapsed)");
            var asked = Service.GetTip();
            await Task.WhenAll(asked, Join());
            await _takingIn;
            var tip = ReadBlock(Codec.Decode(asked.Result));
            if (tip.Index >= BlockIndex && tip.Hash != BlockTipHash) // else the node has told of it, or of a newer one, meanwhile
            {
                OnRenderBlock([], asked.Result);
                await _takingIn;
            }

            _hasJustMoved = tip.Transactions.Any(move => move.Signer == Address);
        });
    }

    private Co CoRead(Action<bool> callback)
    {
        Connected = true;
        if (_hasJustMoved)
        {
            // The state that a block names is the one before its moves: the player's last one is seen from the next block on.
            var tip = BlockIndex;
            yield return Wait.Until(() => BlockIndex > tip, NextBlock, "the block after the player's last move");
        }

        var reading = Try(() => Workers.Run(() => this.ReadFirstStatesAsync(States, Handling)).Unwrap());
        yield return reading;
        if (reading.Result)
        {
            _blockRenderHandler.Start();
            Handling.Start(ActionRenderer);
            UpdateSubscribeAddresses();
        }

        callback(reading.Result);
    }

    private async Task Join()
    {
        await _hub!.JoinAsync(Address.ToHex()).ConfigureAwait(false);
        await Service.AddClient(Address.ToByteArray()).ConfigureAwait(false);
    }
}
