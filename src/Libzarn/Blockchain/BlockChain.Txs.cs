namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;

public partial class BlockChain
{
    /// <summary>Refuses transactions that were signed for another chain, and those whose actions nobody could run.</summary>
    public bool StageTransaction(Transaction transaction)
    {
        if (transaction.GenesisHash != Genesis.Hash)
        {
            throw new InvalidTxGenesisHashException(
                "GenesisHash of the transaction is not compatible with the BlockChain.Genesis.Hash.",
                transaction.Id,
                Genesis.Hash,
                transaction.GenesisHash);
        }

        ValidateActions([transaction], Count, ActionEvaluator.ActionLoader);
        return StagePolicy.Stage(this, transaction);
    }

    public bool UnstageTransaction(Transaction transaction) => StagePolicy.Unstage(this, transaction.Id);

    public long GetNextTxNonce(Address address) => StagePolicy.GetNextTxNonce(this, address);

    /// <summary>Signs a transaction with the signer's next nonce and stages it; no two callers get the same nonce.</summary>
    public Transaction MakeTransaction(
        PrivateKey privateKey,
        IEnumerable<IAction> actions,
        FungibleAssetValue? maxGasPrice = null,
        long? gasLimit = null,
        DateTimeOffset? timestamp = null)
    {
        timestamp ??= Clock.UtcNow;
        lock (_txLock)
        {
            var transaction = Transaction.Create(
                GetNextTxNonce(privateKey.Address),
                privateKey,
                Genesis.Hash,
                actions.ToPlainValues(),
                maxGasPrice,
                gasLimit,
                timestamp);
            StageTransaction(transaction);
            return transaction;
        }
    }

    public IImmutableSet<TxId> GetStagedTransactionIds() => StagePolicy.Iterate(this).Select(tx => tx.Id).ToImmutableHashSet();

    public Transaction GetTransaction(TxId txId)
    {
        if (StagePolicy.Get(this, txId) is { } staged)
        {
            return staged;
        }

        using var read = LockScope.Read(_lock);
        return Store.GetTransaction(txId) ?? throw new KeyNotFoundException($"No such transaction: {txId}");
    }

    /// <summary>The priority says which places a signer gets; on them his transactions stand in the order of their nonces.</summary>
    internal ImmutableArray<Transaction> ListStagedTransactions(IComparer<Transaction>? txPriority = null)
    {
        var staged = StagePolicy.Iterate(this);
        ImmutableArray<Transaction> places = [.. txPriority is null ? staged : staged.Order(txPriority)];
        var queues = places
            .GroupBy(tx => tx.Signer)
            .ToDictionary(group => group.Key, group => new Queue<Transaction>(group.OrderBy(tx => tx.Nonce)));
        return [.. places.Select(tx => queues[tx.Signer].Dequeue())];
    }
}
