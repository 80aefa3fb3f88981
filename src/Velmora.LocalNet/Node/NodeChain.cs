namespace Velmora.LocalNet.Node;

using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Serilog;
using Velmora.Network;
using Velmora.Proposer;

/// <summary>The chain and the one who makes its blocks: by the clock, or whenever something waits.</summary>
public sealed class NodeChain : IAsyncDisposable
{
    /// <summary>Enough for whatever the house sends.</summary>
    private const long HouseGasLimit = 4;

    private readonly Lock _turn = new();
    private readonly SemaphoreSlim _wanted = new(0);
    private readonly CancellationTokenSource _ending = new();
    private readonly RoleKeys _keys;
    private readonly BlockReporter _reporter;
    private readonly Proposer _proposer;
    private readonly TimeSpan? _interval;
    private Task _loop = Task.CompletedTask;

    internal NodeChain(BlockChain chain, BlockReporter reporter, RoleKeys keys, TimeSpan? interval)
    {
        Chain = chain;
        _reporter = reporter;
        _keys = keys;
        _interval = interval;
        _proposer = new(chain, keys[Role.Node]);
    }

    public event Action<BlockReport> Reported
    {
        add => _reporter.Reported += value;
        remove => _reporter.Reported -= value;
    }

    public BlockChain Chain { get; }

    /// <summary>Takes a transaction; one that waits already or stands in a block is taken too, as its first answer may have been lost.</summary>
    public bool Put(byte[] bytes)
    {
        Transaction tx;
        try
        {
            tx = Transaction.Deserialize(bytes);
        }
        catch (Exception e)
        {
            Log.Information(e, "Somebody sent what is no transaction");
            return false;
        }

        if (Knows(tx.Id))
        {
            return true;
        }

        if (tx.GenesisHash != Chain.Genesis.Hash || Chain.Policy.ValidateNextBlockTx(Chain, tx) is not null || !Chain.StageTransaction(tx))
        {
            return false;
        }

        _wanted.Release();
        return true;
    }

    /// <summary>Sends actions of the house, each in a transaction of its own as the network asks.</summary>
    public IReadOnlyList<TxId> Send(Role role, params IEnumerable<IAction> actions)
    {
        TxId[] ids = [.. actions.Select(action =>
            Chain.MakeTransaction(_keys[role], [action], Currencies.Zida * 0, HouseGasLimit).Id)];
        _wanted.Release();
        return ids;
    }

    /// <summary>Makes blocks at once.</summary>
    public Task ProduceAsync(int count) => Task.Run(() =>
    {
        for (int i = 0; i < count; i++)
        {
            Produce();
        }
    });

    public async ValueTask DisposeAsync()
    {
        await _ending.CancelAsync();
        await _loop;
        _ending.Dispose();
        _wanted.Dispose();
    }

    internal void Start() => _loop = Task.Run(async () =>
    {
        try
        {
            while (true)
            {
                if (_interval is { } interval)
                {
                    await Task.Delay(interval, _ending.Token);
                    Produce();
                }
                else
                {
                    await _wanted.WaitAsync(_ending.Token);
                    while (Chain.GetStagedTransactionIds().Count > 0)
                    {
                        Produce();
                    }

                    Produce();
                }
            }
        }
        catch (OperationCanceledException)
        {
            Log.Debug("No more blocks");
        }
    });

    /// <summary>Begins a new chain with empty blocks.</summary>
    internal void WarmUp(int count)
    {
        while (Chain.Tip.Index < count)
        {
            Produce();
            if (Chain.Tip.Index % 200 == 0)
            {
                Console.Error.WriteLine($"{Chain.Tip.Index} of {count} first blocks");
            }
        }
    }

    private void Produce()
    {
        lock (_turn)
        {
            _proposer.ProposeBlockAsync(_ending.Token).GetAwaiter().GetResult();
        }
    }

    private bool Knows(TxId id)
    {
        try
        {
            Chain.GetTransaction(id);
            return true;
        }
        catch (KeyNotFoundException)
        {
            return false;
        }
    }
}
