namespace Velmora.Benchmarks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using BenchmarkDotNet.Attributes;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Action.Sys;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Blockchain;

/// <summary>What one transaction costs on its way through stage, proposal and append, in blocks of a hundred.</summary>
[WarmupCount(5)]
[IterationCount(10)]
[InvocationCount(1)]
public class Chains
{
    private const int Blocks = 10;
    private const int BlockSize = 100;

    private SmallChain _chain = null!;
    private Transaction[][] _transactions = [];

    [Params("memory", "RocksDB")]
    public string Store { get; set; } = string.Empty;

    [GlobalSetup]
    public void Setup() => _chain = new(onDisk: Store == "RocksDB");

    [GlobalCleanup]
    public void Cleanup() => _chain.Dispose();

    [IterationSetup]
    public void Sign() => _transactions = [.. _chain.Sign(Blocks * BlockSize).Chunk(BlockSize)];

    [Benchmark(OperationsPerInvoke = Blocks * BlockSize)]
    public void StageProposeAppend()
    {
        foreach (var transactions in _transactions)
        {
            Array.ForEach(transactions, tx => _chain.Chain.StageTransaction(tx));
            _chain.Append();
        }
    }
}

/// <summary>Ten times the waiting transactions should take ten times the time to gather.</summary>
[WarmupCount(10)]
[IterationCount(10)]
[InvocationCount(1)]
public class ChainGathering
{
    private readonly SmallChain _chain = new(onDisk: false);

    [Params(1_000, 10_000)]
    public int Waiting { get; set; }

    [GlobalSetup]
    public void Stage() => Array.ForEach(_chain.Sign(Waiting), tx => _chain.Chain.StageTransaction(tx));

    [Benchmark]
    public Block Propose() => _chain.Propose();
}

/// <summary>A long chain should open as fast as a short one.</summary>
[WarmupCount(1)]
[IterationCount(5)]
[InvocationCount(1)]
public class ChainOpening
{
    private readonly SmallChain _chain = new(onDisk: true);

    [Params(10, 1_000)]
    public int Length { get; set; }

    [GlobalSetup]
    public void Grow()
    {
        for (var i = 0; i < Length; i++)
        {
            _chain.Append();
        }
    }

    [GlobalCleanup]
    public void Cleanup() => _chain.Dispose();

    [Benchmark]
    public BlockChain Open() => _chain.Open();
}

/// <summary>A chain with one validator, whose transactions come from a hundred signers and count how often these acted.</summary>
internal sealed class SmallChain : IDisposable
{
    private readonly PrivateKey _validator = new();
    private readonly PrivateKey[] _signers = [.. Enumerable.Range(0, 100).Select(_ => new PrivateKey())];
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora-chain-").FullName;
    private readonly BlockPolicy _policy = new(
        getMaxTransactionsBytes: _ => long.MaxValue, getMaxTransactionsPerBlock: _ => int.MaxValue);
    private readonly Block _genesis;
    private readonly bool _onDisk;
    private IStore _store = null!;
    private TrieStateStore _states = null!;
    private long _nonce;

    public SmallChain(bool onDisk)
    {
        Libzarn.Crypto.CryptoConfig.CryptoBackend = new Secp256K1CryptoBackend<SHA256>();
        var appoint = new Initialize(new ValidatorSet([new(_validator.PublicKey, 1)]), ImmutableDictionary<Address, IValue>.Empty);
        _genesis = BlockChain.ProposeGenesisBlock(
            _validator, transactions: [Transaction.Create(0, _validator, null, [appoint.PlainValue])]);
        _onDisk = onDisk;
        Chain = Open();
    }

    public BlockChain Chain { get; private set; }

    public BlockChain Open()
    {
        _store?.Dispose();
        _states?.Dispose();
        _store = _onDisk ? new RocksDBStore(Path.Combine(_folder, "chain")) : new MemoryStore();
        _states = new(_onDisk ? new RocksDBKeyValueStore(Path.Combine(_folder, "states")) : new MemoryKeyValueStore());
        var evaluator = new ActionEvaluator(_policy.PolicyActionsRegistry, _states, new SingleActionLoader(typeof(CountAction)));
        return Chain = _store.GetCanonicalChainId() is null
            ? BlockChain.Create(_policy, new VolatileStagePolicy(), _store, _states, _genesis, evaluator)
            : new(_policy, new VolatileStagePolicy(), _store, _states, _genesis, new BlockChainStates(_store, _states), evaluator);
    }

    /// <summary>The signers' next transactions, in turn.</summary>
    public Transaction[] Sign(int count)
    {
        Transaction[] transactions = [.. Enumerable.Range(0, count).Select(
            i => Transaction.Create(_nonce + (i / _signers.Length), _signers[i % _signers.Length], _genesis.Hash, [Null.Value]))];
        _nonce += count / _signers.Length;
        return transactions;
    }

    public Block Propose() => Chain.ProposeBlock(_validator, Chain.GetBlockCommit(Chain.Tip.Index));

    public void Append()
    {
        var block = Propose();
        var vote = new VoteMetadata(block.Index, 0, block.Hash, block.Timestamp, _validator.PublicKey, 1, VoteFlag.PreCommit);
        Chain.Append(block, new(block.Index, 0, block.Hash, [vote.Sign(_validator)]));
    }

    public void Dispose()
    {
        _store.Dispose();
        _states.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    public class CountAction : NullAction
    {
        private static readonly Address Place = new("00000000000000000000000000000000000000cc");

        public override IWorld Execute(IActionContext context)
        {
            var account = context.PreviousState.GetAccount(Place);
            var count = (account.GetState(context.Signer) as Integer?)?.Value ?? 0;
            return context.PreviousState.SetAccount(Place, account.SetState(context.Signer, (Integer)(count + 1)));
        }
    }
}
