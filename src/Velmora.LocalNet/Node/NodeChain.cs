namespace Velmora.LocalNet.Node;

using System.Threading.Channels;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Serilog;
using Tagvex.Types;
using Velmora.Action.ValidatorDelegation;
using Velmora.LocalNet.Services;
using Velmora.Network;
using Velmora.Proposer;

/// <summary>The chain and the one who makes its blocks: by the clock, or whenever something waits.</summary>
public sealed class NodeChain : IAsyncDisposable
{
    /// <summary>Enough for whatever the house sends.</summary>
    private const long HouseGasLimit = 4;

    private readonly Lock _turn = new();

    /// <summary>Holds something as long as a block is wanted.</summary>
    private readonly Channel<bool> _wanted = Channel.CreateBounded<bool>(
        new BoundedChannelOptions(1) { FullMode = BoundedChannelFullMode.DropWrite });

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

    /// <summary>
    /// Takes a transaction; one that waits already or stands in a block is taken too, as its first answer may have been lost.
    /// </summary>
    public bool Put(byte[] bytes)
    {
        if (bytes.Length > Chain.Policy.GetMaxTransactionsBytes(Chain.Count))
        {
            Log.Information("Somebody sent {Length} bytes, for which no block has room", bytes.Length);
            return false;
        }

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

        if (Chain.GetStatus(tx.Id) is not TxStatus.INVALID)
        {
            return true;
        }

        var refusal = tx.GenesisHash != Chain.Genesis.Hash ? "It is meant for another chain."
            : Chain.Policy.ValidateNextBlockTx(Chain, tx) is { } violation ? violation.Message
            : WantsToVote(tx) ? "Nobody becomes a validator here."
            : Stage(tx);
        if (refusal is not null)
        {
            Log.Error("Transaction {Id} of {Signer} is refused: {Reason}", tx.Id, tx.Signer, refusal);
            return false;
        }

        _wanted.Writer.TryWrite(true);
        return true;
    }

    /// <summary>Sends actions of the house, each in a transaction of its own as the network asks.</summary>
    public IReadOnlyList<TxId> Send(Role role, params IEnumerable<IAction> actions) => Send(_keys[role], actions);

    /// <inheritdoc cref="Send(Role, IEnumerable{IAction})"/>
    public IReadOnlyList<TxId> Send(PrivateKey key, params IEnumerable<IAction> actions)
    {
        TxId[] ids = [.. actions.Select(action =>
            Chain.MakeTransaction(key, [action], Currencies.Zida * 0, HouseGasLimit).Id)];
        _wanted.Writer.TryWrite(true);
        return ids;
    }

    /// <summary>
    /// Sends what changes prices, and makes its block at once. The moves that wait already get their blocks first, as their players have
    /// read the old prices, and within one block chance decides the order.
    /// </summary>
    public TxId SendAlone(Role role, IAction action)
    {
        lock (_turn)
        {
            while (Produce(onlyIfWaiting: true) is { Transactions.Count: > 0 })
            {
                // A block holds only so many.
            }

            var id = Send(role, action)[0];
            Produce();
            return id;
        }
    }

    /// <summary>Makes blocks at once, as long as somebody waits for them.</summary>
    public Task ProduceAsync(int count, CancellationToken cancellation = default) => Task.Run(
        () =>
        {
            for (var i = 0; i < count && !_ending.IsCancellationRequested; i++)
            {
                cancellation.ThrowIfCancellationRequested();
                Produce();
            }
        },
        cancellation);

    /// <summary>What waits still gets its block: somebody was told that it is on its way.</summary>
    public async ValueTask DisposeAsync()
    {
        await _ending.CancelAsync();
        await _loop;
        Produce(onlyIfWaiting: true);
        _ending.Dispose();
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
                    await _wanted.Reader.ReadAsync(_ending.Token);
                    while (Produce() is { Transactions.Count: > 0 })
                    {
                        // One empty block follows: what an action did is read in the state of the next one.
                    }
                }
            }
        }
        catch (OperationCanceledException)
        {
            Log.Debug("No more blocks");
        }
    });

    /// <summary>
    /// Sees to it that the chain has at least so many blocks after its first. One is always made: whoever comes then reads what the
    /// newest moves have done, which stands in the state of the block after them; and a chain that cannot grow is told now.
    /// </summary>
    internal void WarmUp(int count)
    {
        do
        {
            if (Produce() is null)
            {
                throw new IOException(
                    $"No block can follow #{Chain.Tip.Index}. If the disk has room, its data is damaged: --reset begins a new chain and keeps the old data beside it.",
                    _proposer.Failure);
            }

            Speaker.TellProgress(Chain.Tip.Index, count);
        }
        while (Chain.Tip.Index < count);
    }

    /// <summary>The new block; without one the log says why, and the next call starts afresh: a full disk may have room again.</summary>
    private Block? Produce(bool onlyIfWaiting = false)
    {
        lock (_turn)
        {
            try
            {
                var height = Chain.Tip.Index;
                if (!onlyIfWaiting || Chain.GetStagedTransactionIds().Count > 0)
                {
                    _proposer.ProposeBlockAsync(CancellationToken.None).GetAwaiter().GetResult();
                }

                return Chain.Tip is var tip && tip.Index > height ? tip : null;
            }
            catch (Exception e)
            {
                Log.Error(e, "The chain cannot be read");
                return null;
            }
        }
    }

    /// <summary>The house is the only validator. A second one would have to vote for each block, and nobody does that for him.</summary>
    private static bool WantsToVote(Transaction tx) => tx.Actions.Any(action =>
        action is Dictionary fields
            && fields.TryGetValue((Text)"type_id", out var type)
            && type is Text { Value: PromoteValidator.TypeIdentifier });

    /// <summary>Lets it wait for a block, or tells why not.</summary>
    private string? Stage(Transaction tx)
    {
        try
        {
            return Chain.StageTransaction(tx) ? null : "There is no place for it to wait.";
        }
        catch (InvalidTxException e)
        {
            return e.Message;
        }
    }
}
