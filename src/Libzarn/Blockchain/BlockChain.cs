namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Blockchain.Policies;
using Libzarn.Blockchain.Renderers;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>
/// One chain of blocks in a store. Many may read it while one appends; who appends holds the lock from the first check to the
/// last renderer, so blocks come one after another.
/// </summary>
[SuppressMessage("Design", "CA1001", Justification = "A chain lives as long as its node, and the lock's handles free themselves.")]
public partial class BlockChain : IBlockChainStates
{
    private const int CachedBlocks = 4096;

    private readonly ReaderWriterLockSlim _lock = new(LockRecursionPolicy.SupportsRecursion);
    private readonly Lock _txLock = new();
    private readonly ILogger _logger;
    private readonly IBlockChainStates _blockChainStates;
    private readonly BlockSet _blocks;

    /// <summary>Where the next block starts. Absent when the tip could not be evaluated: then there is no next block.</summary>
    private HashDigest<SHA256>? _nextStateRootHash;
    private BlockHash _renderedTip;

    /// <summary>Opens the store's canonical chain.</summary>
    public BlockChain(
        IBlockPolicy policy,
        IStagePolicy stagePolicy,
        IStore store,
        IStateStore stateStore,
        Block genesisBlock,
        IBlockChainStates blockChainStates,
        IActionEvaluator actionEvaluator,
        IEnumerable<IRenderer>? renderers = null)
        : this(
            policy,
            stagePolicy,
            store,
            stateStore,
            store.GetCanonicalChainId()
                ?? throw new ArgumentException("Given store does not have canonical chain id set.", nameof(store)),
            genesisBlock,
            blockChainStates,
            actionEvaluator,
            renderers)
    {
    }

    private BlockChain(
        IBlockPolicy policy,
        IStagePolicy stagePolicy,
        IStore store,
        IStateStore stateStore,
        Guid id,
        Block genesisBlock,
        IBlockChainStates blockChainStates,
        IActionEvaluator actionEvaluator,
        IEnumerable<IRenderer>? renderers)
    {
        ArgumentNullException.ThrowIfNull(store);
        if (store.CountIndex(id) == 0)
        {
            throw new ArgumentException($"Given store does not contain chain id {id}.", nameof(store));
        }

        ArgumentNullException.ThrowIfNull(stateStore);
        Id = id;
        Policy = policy;
        StagePolicy = stagePolicy;
        Store = store;
        StateStore = stateStore;
        ActionEvaluator = actionEvaluator;
        Renderers = [.. renderers ?? []];
        ActionRenderers = [.. Renderers.OfType<IActionRenderer>()];
        _blockChainStates = blockChainStates;
        _blocks = new(store, CachedBlocks);
        _logger = Log.ForContext<BlockChain>().ForContext("Source", nameof(BlockChain)).ForContext("ChainId", id);

        Genesis = this[0];
        if (Genesis != genesisBlock)
        {
            throw new InvalidGenesisBlockException(
                "The genesis block that the given IStore contains does not match to the genesis block that the network expects.  "
                + "You might pass the wrong store which is incompatible with this chain.  Or your network might restarted the chain "
                + "with a new genesis block so that it is incompatible with your existing chain in the local store.",
                genesisBlock.Hash,
                Genesis.Hash);
        }

        var tip = Tip;
        _renderedTip = tip.Hash;
        RestoreStates(tip);
        CompleteTip(tip);
    }

    internal event EventHandler<(Block OldTip, Block NewTip)>? TipChanged;

    public Guid Id { get; }

    public IBlockPolicy Policy { get; }

    public IStagePolicy StagePolicy { get; set; }

    public ImmutableArray<IRenderer> Renderers { get; }

    public ImmutableArray<IActionRenderer> ActionRenderers { get; }

    public Block Genesis { get; }

    public Block Tip => this[-1];

    public long Count => Store.CountIndex(Id);

    public IEnumerable<BlockHash> BlockHashes => IterateBlockHashes();

    internal IStore Store { get; }

    internal IStateStore StateStore { get; }

    internal IActionEvaluator ActionEvaluator { get; }

    internal bool IsCanonical => Store.GetCanonicalChainId() == Id;

    public Block this[int index] => this[(long)index];

    /// <summary>Negative indexes count from the end: -1 is the tip.</summary>
    [SuppressMessage("Design", "CA1065", Justification = "There is no such block: the usual answer of a list.")]
    public Block this[long index]
    {
        get
        {
            using var read = LockScope.Read(_lock);
            return _blocks[Store.IndexBlockHash(Id, index) ?? throw new ArgumentOutOfRangeException()];
        }
    }

    public Block this[BlockHash blockHash]
    {
        get
        {
            if (!ContainsBlock(blockHash))
            {
                throw new KeyNotFoundException($"The given hash[{blockHash}] was not found in this chain.");
            }

            using var read = LockScope.Read(_lock);
            return _blocks[blockHash];
        }
    }

    /// <summary>Writes the genesis block into a store without a canonical chain, and makes the new chain the canonical one.</summary>
    public static BlockChain Create(
        IBlockPolicy policy,
        IStagePolicy stagePolicy,
        IStore store,
        IStateStore stateStore,
        Block genesisBlock,
        IActionEvaluator actionEvaluator,
        IEnumerable<IRenderer>? renderers = null,
        IBlockChainStates? blockChainStates = null)
    {
        ArgumentNullException.ThrowIfNull(store);
        ArgumentNullException.ThrowIfNull(stateStore);
        ArgumentNullException.ThrowIfNull(actionEvaluator);
        if (store.GetCanonicalChainId() is { } canonical)
        {
            throw new ArgumentException(
                $"Given {nameof(store)} already has its canonical chain id set: {canonical}", nameof(store));
        }

        ValidateGenesisStateRootHash(genesisBlock, stateStore, actionEvaluator);
        ValidateGenesis(genesisBlock);
        ValidateBlockNonces(ImmutableDictionary<Address, long>.Empty, genesisBlock);
        ValidateActions(genesisBlock.Transactions, 0, actionEvaluator.ActionLoader);

        var id = Guid.NewGuid();
        store.PutBlock(genesisBlock);
        store.AppendIndex(id, genesisBlock.Hash);
        store.SetCanonicalChainId(id);
        return new(
            policy,
            stagePolicy,
            store,
            stateStore,
            id,
            genesisBlock,
            blockChainStates ?? new BlockChainStates(store, stateStore),
            actionEvaluator,
            renderers);
    }

    /// <summary>Whether the block is one of this chain, not only one of its store.</summary>
    public bool ContainsBlock(BlockHash blockHash)
    {
        using var read = LockScope.Read(_lock);
        return _blocks.ContainsKey(blockHash)
            && Store.GetBlockIndex(blockHash) is { } index
            && index <= Tip.Index
            && Store.IndexBlockHash(Id, index) == blockHash;
    }

    public TxExecution? GetTxExecution(BlockHash blockHash, TxId txid) => Store.GetTxExecution(blockHash, txid);

    /// <summary>What became of a transaction; nothing as long as no block holds it.</summary>
    public TxExecution? GetTxExecution(TxId txId) =>
        Store.GetFirstTxIdBlockHashIndex(txId) is { } blockHash ? GetTxExecution(blockHash, txId) : null;

    private static void ValidateGenesis(Block block)
    {
        if (block.Index != 0)
        {
            throw new ArgumentException($"Given {nameof(block)} must have index 0 but has index {block.Index}", nameof(block));
        }

        ValidateProtocolVersion(block);
        if (block.PreviousHash is { } previousHash)
        {
            throw new InvalidBlockPreviousHashException(
                $"A genesis block should not have previous hash, but its value is {previousHash}.");
        }

        if (block.LastCommit is { } lastCommit)
        {
            throw new InvalidBlockLastCommitException(
                $"A genesis block should not have lastCommit, but its value is {lastCommit}.");
        }
    }

    /// <summary>Only old genesis blocks carry the result of their own actions.</summary>
    private static void ValidateGenesisStateRootHash(Block block, IStateStore stateStore, IActionEvaluator actionEvaluator)
    {
        if (block.ProtocolVersion >= BlockMetadata.SlothProtocolVersion)
        {
            return;
        }

        var evaluations = actionEvaluator.Evaluate(new PreEvaluationBlock(block.Header, block.Transactions, block.Evidence), null);
        var calculated = evaluations is [.., var last] ? last.OutputState : stateStore.GetStateRoot(null).Hash;
        if (calculated != block.StateRootHash)
        {
            throw new InvalidBlockStateRootHashException(
                $"Given block #{block.Index} {block.Hash} has a state root hash {block.StateRootHash} that is different "
                + $"from the calculated state root hash {calculated}",
                block.StateRootHash,
                calculated);
        }
    }
}
