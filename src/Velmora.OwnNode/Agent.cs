namespace Velmora.OwnNode;

using System.Security.Cryptography;
using Libzarn.Blockchain;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using R3;
using Serilog;
using Serilog.Events;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.LocalNet.Node;
using Velmora.Network;
using Velmora.Policy;
using Velmora.Renderers;
using Velmora.UI;

/// <summary>The agent of a client that is a network of its own: a whole chain with one validator, and nobody else to ask.</summary>
public sealed partial class Agent : Component, IAgent
{
    private readonly Subject<BlockReport> _reports = new();
    private readonly TipBoard _board = new();
    private IStore? _store;
    private TrieStateStore? _stateStore;
    private NodeChain? _node;

    public Agent() => _sent = new(this, Sign, Put, () => Task.FromResult((Chain.Tip.Index, Chain.GetNextTxNonce(Address))));

    public required IAgentStates States { get; init; }

    public required IRenderHandling Handling { get; init; }

    /// <summary>The key of the validator that the first block names. Without it no block could follow.</summary>
    public required PrivateKey ProposerKey { get; init; }

    /// <summary>Nothing makes a block whenever an action waits.</summary>
    public TimeSpan? BlockInterval { get; init; } = BlockPolicySource.BlockInterval;

    /// <summary>The chain is open.</summary>
    public event EventHandler? BootstrapStarted;

    public event EventHandler<long>? TipChanged;

    /// <summary>Work that the start waits for once the chain is open.</summary>
    public IList<Func<Task>> PreloadEndedAsync { get; } = [];

    /// <summary>Whether the chain could be opened.</summary>
    public bool SyncSucceed { get; private set; }

    public Subject<long> BlockIndexSubject { get; } = new();

    public long BlockIndex { get; private set; }

    public PrivateKey PrivateKey { get; private set; } = null!;

    public Address Address => PrivateKey.Address;

    public BlockRenderer BlockRenderer { get; } = new();

    public ActionRenderer ActionRenderer { get; } = new();

    public Subject<BlockHash> BlockTipHashSubject { get; } = new();

    public BlockHash? GenesisHash => Chain.Genesis.Hash;

    public BlockHash BlockTipHash { get; private set; }

    public HashDigest<SHA256> BlockTipStateRootHash { get; private set; }

    private BlockChain Chain => _node?.Chain ?? throw new InvalidOperationException("The chain is not open yet.");

    public Co Initialize(CommandLineOptions options, PrivateKey privateKey, Action<bool> callback)
    {
        PrivateKey = privateKey;
        if (options.ConsoleSink)
        {
            Log.Logger = EngineLogSink.NewLogger(options.Development ? LogEventLevel.Debug : LogEventLevel.Information);
        }

        var opening = Workers.Run(() => OpenAsync(options)).Unwrap();
        yield return opening;
        if (opening.Exception is { } failure)
        {
            QmDebug.LogException(failure.GetBaseException());
            if (failure.GetBaseException() is InvalidGenesisBlockException)
            {
                AskForReset(PathOf(options));
            }
            else
            {
                callback(false);
            }

            yield break;
        }

        SyncSucceed = true;
        BootstrapStarted?.Invoke(this, EventArgs.Empty);
        var preload = Task.WhenAll(PreloadEndedAsync.Select(ended => ended()));
        yield return preload;
        if (preload.Exception is { } stopped)
        {
            QmDebug.LogException(stopped.GetBaseException());
            callback(false);
            yield break;
        }

        SetTip(Chain.Tip, BlockTipStateRootHash);
        Own(_reports.OnMain().Subscribe(Render));
        _node!.Reported += _reports.OnNext;
        Handling.Start(ActionRenderer);
        if (!options.NoMiner)
        {
            _node.Start();
        }

        StartRoutine(_sent.CoSend(TxProcessInterval, most: int.MaxValue));
        StartRoutine(CoCheckStagedTxs());
        StartRoutine(ConnectionWatch.CoCheckBlockTip(this));
        if (options.Development)
        {
            StartRoutine(_board.Show());
        }

        callback(SyncSucceed);
        QueuedActions.Take().ForEach(action => EnqueueAction(action));
        if (options.AutoPlay)
        {
            StartRoutine(CoAutoPlayer());
        }
    }

    public void SendException(Exception exc)
    {
    }

    protected override void OnDiscarded()
    {
        Handling.Stop();
        QueuedActions.Keep(_sent.Queued);
        Workers.Run(Close).Forget("The chain");
    }

    private static string PathOf(CommandLineOptions options) => options.StoragePath ?? StorePath.GetDefaultStoragePath();

    /// <summary>The stored chain began with another block. The game can only be left then, with or without the chain.</summary>
    private static void AskForReset(string path)
    {
        var question = Widget.Find<IconAndButtonSystem>();
        if (KeyManager.Instance.GetList()?.Any() != true)
        {
            question.Show("UI_RESET_STORE", "UI_RESET_STORE_CONTENT", "UI_QUIT");
            question.ConfirmCallback = Game.ApplicationQuit;
            return;
        }

        question.ShowWithTwoButton(
            "UI_RESET_STORE", "UI_RESET_STORE_CONTENT", "UI_OK", "UI_KEY_BACKUP", type: IconAndButtonSystem.SystemType.Information);
        question.ConfirmCallback = () => Game.ResetStore(path);
        question.CancelCallback = () => SaveKeyAsync().Forget("The picture of the key");

        async Task SaveKeyAsync()
        {
            await KeyPictures.ShareAsync();
            AskForReset(path);
        }
    }

    private static IStore LoadStore(string path, string? storageType)
    {
        if (storageType == "rocksdb")
        {
            try
            {
                return new RocksDBStore(path);
            }
            catch (TypeInitializationException e)
            {
                QmDebug.LogError($"RocksDB is not available. DefaultStore will be used. {e}");
            }
        }
        else
        {
            QmDebug.Log(storageType is null
                ? "Storage Type is not specified. DefaultStore will be used."
                : $"Storage Type {storageType} is not supported. DefaultStore will be used.");
        }

        return new DefaultStore(path);
    }

    private async Task OpenAsync(CommandLineOptions options)
    {
        var path = PathOf(options);
        var genesis = await BlockManager.ImportBlockAsync(options.GenesisBlockPath).ConfigureAwait(false);
        QmDebug.Log($"Store Path: {path}, Genesis Block Hash: {genesis.Hash}");
        _store = LoadStore(path, options.StorageType);
        StoreUtils.ClearBackupStores(path);
        _stateStore = new(new DefaultKeyValueStore(Path.Combine(path, "states")));
        var reporter = new BlockReporter();
        var chain = LocalChain.Open(_store, _stateStore, genesis, reporter);
        _node = new(chain, reporter, new(new Dictionary<Role, PrivateKey> { [Role.Node] = ProposerKey }), BlockInterval);
        BlockIndex = chain.Tip.Index;
        BlockTipHash = chain.Tip.Hash;
        BlockTipStateRootHash = chain.GetNextWorldState()!.Trie.Hash;
        await this.ReadFirstStatesAsync(States, Handling).ConfigureAwait(false);
    }

    private void Close()
    {
        _node?.DisposeAsync().AsTask().GetAwaiter().GetResult(); // no block is half made when the stores close
        _store?.Dispose();
        _stateStore?.Dispose();
    }

    /// <summary>The block first, and then what was done in it.</summary>
    private void Render(BlockReport report)
    {
        _board.Add(report.OldTip, report.NewTip);
        SetTip(report.NewTip, report.NewTip.StateRootHash);
        _sent.OnBlock(report.NewTip.Transactions);
        BlockRenderer.RenderBlock(report.OldTip, report.NewTip);
        foreach (var evaluation in Evaluations.Of(report))
        {
            _sent.OnEvaluated(evaluation.TxId);
            BlockTipStateRootHash = evaluation.OutputState; // a block itself brings only the state before its actions
            ActionRenderer.ActionRenderSubject.OnNext(evaluation.ToActionEvaluation());
        }

        Handling.OnBlockRendered(BlockIndex);
    }

    private void SetTip(Block tip, HashDigest<SHA256> stateRootHash)
    {
        BlockIndex = tip.Index;
        BlockTipHash = tip.Hash;
        BlockTipStateRootHash = stateRootHash;
        TipChanged?.Invoke(this, tip.Index);
        BlockIndexSubject.OnNext(tip.Index);
        BlockTipHashSubject.OnNext(tip.Hash);
    }
}
