namespace Libzarn.Blockchain.Policies;

using System.Collections.Concurrent;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>A pool in memory. Transactions leave it when they are too old, but only when somebody looks.</summary>
public class VolatileStagePolicy(TimeSpan lifetime) : IStagePolicy
{
    private readonly ConcurrentDictionary<TxId, Transaction> _staged = new();
    private readonly HashSet<TxId> _ignored = [];
    private readonly ReaderWriterLockSlim _lock = new(LockRecursionPolicy.NoRecursion);
    private readonly ILogger _logger = Log.ForContext<VolatileStagePolicy>().ForContext("Source", nameof(VolatileStagePolicy));

    public VolatileStagePolicy()
        : this(TimeSpan.FromSeconds(600))
    {
    }

    public TimeSpan Lifetime => lifetime;

    public bool Stage(BlockChain blockChain, Transaction transaction)
    {
        if (IsExpired(transaction))
        {
            return false;
        }

        using var upgradeable = LockScope.UpgradeableRead(_lock);
        if (_ignored.Contains(transaction.Id))
        {
            return false;
        }

        using var write = LockScope.Write(_lock);
        var added = _staged.TryAdd(transaction.Id, transaction);
        if (added)
        {
            _logger.ForContext("Tag", "Metric").ForContext("Subtag", "TxStageTimestamp").Information(
                "Transaction {TxId} by {Signer} with timestamp {TxTimestamp} staged at {StagedTimestamp}",
                transaction.Id,
                transaction.Signer,
                Timestamp.ToText(transaction.Timestamp),
                Timestamp.ToText(Clock.UtcNow));
            _logger.ForContext("Tag", "Metric").ForContext("Subtag", "StagedCount").Information(
                "There are {Count} transactions staged", _staged.Count);
        }

        return added;
    }

    public bool Unstage(BlockChain blockChain, TxId id)
    {
        using var write = LockScope.Write(_lock);
        return _staged.TryRemove(id, out _);
    }

    public void Ignore(BlockChain blockChain, TxId id)
    {
        using var upgradeable = LockScope.UpgradeableRead(_lock);
        if (_ignored.Contains(id))
        {
            return;
        }

        using var write = LockScope.Write(_lock);
        _ignored.Add(id);
        _logger.Information("Transaction {TxId} is marked as ignored", id);
    }

    public bool Ignores(BlockChain blockChain, TxId id)
    {
        using var read = LockScope.Read(_lock);
        return _ignored.Contains(id);
    }

    public Transaction? Get(BlockChain blockChain, TxId id, bool filtered = true)
    {
        using var read = LockScope.Read(_lock);
        return Find(blockChain, id, filtered);
    }

    public IEnumerable<Transaction> Iterate(BlockChain blockChain, bool filtered = true)
    {
        using var read = LockScope.Read(_lock);
        return [.. _staged.Keys.Select(id => Find(blockChain, id, filtered)).OfType<Transaction>()];
    }

    public long GetNextTxNonce(BlockChain blockChain, Address address)
    {
        // In this order: a block that takes transactions out of the pool has counted them before.
        var staged = Iterate(blockChain).Where(tx => tx.Signer == address).OrderBy(tx => tx.Nonce);
        var nonce = blockChain.Store.GetTxNonce(blockChain.Id, address);
        foreach (var tx in staged)
        {
            if (tx.Nonce > nonce)
            {
                break;
            }

            nonce = tx.Nonce == nonce ? checked(nonce + 1) : nonce;
        }

        return nonce;
    }

    private bool IsExpired(Transaction transaction) => lifetime < Clock.UtcNow - transaction.Timestamp;

    private Transaction? Find(BlockChain blockChain, TxId id, bool filtered)
    {
        if (!_staged.TryGetValue(id, out var tx))
        {
            return null;
        }

        if (IsExpired(tx) || _ignored.Contains(id))
        {
            _staged.TryRemove(id, out _);
            return null;
        }

        return filtered && tx.Nonce < blockChain.Store.GetTxNonce(blockChain.Id, tx.Signer) ? null : tx;
    }
}
