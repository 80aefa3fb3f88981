namespace Libzarn.Blockchain.Policies;

using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>
/// A pool in memory. Transactions leave it when they are too old, but only when somebody looks. Nobody can fill it: it holds only
/// so many bytes, and of each signer only what may soon have its turn.
/// </summary>
public class VolatileStagePolicy(TimeSpan lifetime) : IStagePolicy
{
    private const long MostBytes = 64L << 20;
    private const int MostOfSigner = 1000;

    private readonly Lock _lock = new();
    private readonly Dictionary<TxId, (Transaction Transaction, long Bytes, long Number)> _staged = [];
    private readonly Dictionary<Address, HashSet<TxId>> _signers = [];
    private readonly HashSet<TxId> _ignored = [];
    private readonly ILogger _logger = Log.ForContext<VolatileStagePolicy>().ForContext("Source", nameof(VolatileStagePolicy));
    private long _bytes;
    private long _arrivals;

    public VolatileStagePolicy()
        : this(TimeSpan.FromSeconds(600))
    {
    }

    public TimeSpan Lifetime => lifetime;

    public bool Stage(BlockChain blockChain, Transaction transaction)
    {
        var ahead = transaction.Nonce - blockChain.Store.GetTxNonce(blockChain.Id, transaction.Signer);
        if (IsExpired(transaction) || ahead >= MostOfSigner)
        {
            return false;
        }

        lock (_lock)
        {
            if (_ignored.Contains(transaction.Id) || _staged.ContainsKey(transaction.Id) || !HasRoom(transaction, out var bytes))
            {
                return false;
            }

            _staged.Add(transaction.Id, (transaction, bytes, _arrivals++));
            _signers.TryAdd(transaction.Signer, []);
            _signers[transaction.Signer].Add(transaction.Id);
            _bytes += bytes;
            _logger.ForContext("Tag", "Metric").ForContext("Subtag", "TxStageTimestamp").Information(
                "Transaction {TxId} by {Signer} with timestamp {TxTimestamp} staged at {StagedTimestamp}",
                transaction.Id,
                transaction.Signer,
                Timestamp.ToText(transaction.Timestamp),
                Timestamp.ToText(Clock.UtcNow));
            _logger.ForContext("Tag", "Metric").ForContext("Subtag", "StagedCount").Information(
                "There are {Count} transactions staged", _staged.Count);
            return true;
        }
    }

    public bool Unstage(BlockChain blockChain, TxId id)
    {
        lock (_lock)
        {
            return Remove(id);
        }
    }

    public void Ignore(BlockChain blockChain, TxId id)
    {
        lock (_lock)
        {
            if (_ignored.Add(id))
            {
                Remove(id);
                _logger.Information("Transaction {TxId} is marked as ignored", id);
            }
        }
    }

    public bool Ignores(BlockChain blockChain, TxId id)
    {
        lock (_lock)
        {
            return _ignored.Contains(id);
        }
    }

    public Transaction? Get(BlockChain blockChain, TxId id, bool filtered = true) =>
        Filter(blockChain, Look([id]), filtered).SingleOrDefault();

    public IEnumerable<Transaction> Iterate(BlockChain blockChain, bool filtered = true) => Filter(blockChain, Look(null), filtered);

    public long GetNextTxNonce(BlockChain blockChain, Address address)
    {
        // In this order: a block that takes transactions out of the pool has counted them before.
        TxId[] ids;
        lock (_lock)
        {
            ids = [.. _signers.GetValueOrDefault(address) ?? []];
        }

        var staged = Look(ids).OrderBy(tx => tx.Nonce).ToList();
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

    /// <summary>Without those whose nonce is used already.</summary>
    private static List<Transaction> Filter(BlockChain blockChain, List<Transaction> transactions, bool filtered)
    {
        if (!filtered)
        {
            return transactions;
        }

        var nonces = transactions.Select(tx => tx.Signer).Distinct()
            .ToDictionary(signer => signer, signer => blockChain.Store.GetTxNonce(blockChain.Id, signer));
        return [.. transactions.Where(tx => tx.Nonce >= nonces[tx.Signer])];
    }

    private bool IsExpired(Transaction transaction) => lifetime < Clock.UtcNow - transaction.Timestamp;

    private bool HasRoom(Transaction transaction, out long bytes)
    {
        bytes = BlockMarshaler.MarshalTransaction(transaction).EncodingLength;
        if (_signers.GetValueOrDefault(transaction.Signer)?.Count >= MostOfSigner || _bytes + bytes > MostBytes)
        {
            Look(null); // the old ones go
        }

        return !(_signers.GetValueOrDefault(transaction.Signer)?.Count >= MostOfSigner || _bytes + bytes > MostBytes);
    }

    /// <summary>Those of these ids that are there, or all, in the order in which they came.</summary>
    private List<Transaction> Look(IEnumerable<TxId>? ids)
    {
        lock (_lock)
        {
            // A dictionary gives freed places to the newest: without the numbers those who wait longest would never have their turn.
            List<Transaction> found =
            [
                .. (ids ?? _staged.Keys).Where(_staged.ContainsKey).Select(id => _staged[id]).OrderBy(entry => entry.Number).Select(
                    entry => entry.Transaction),
            ];
            found.RemoveAll(tx => IsExpired(tx) && Remove(tx.Id));
            return found;
        }
    }

    private bool Remove(TxId id)
    {
        if (!_staged.Remove(id, out var staged))
        {
            return false;
        }

        _bytes -= staged.Bytes;
        var ofSigner = _signers[staged.Transaction.Signer];
        ofSigner.Remove(id);
        if (ofSigner.Count == 0)
        {
            _signers.Remove(staged.Transaction.Signer);
        }

        return true;
    }
}
