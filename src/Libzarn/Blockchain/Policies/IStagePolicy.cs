namespace Libzarn.Blockchain.Policies;

using Libzarn.Crypto;
using Libzarn.Types.Tx;

/// <summary>The pool of transactions that wait for a block. Filtered reads leave out those whose nonce is used already.</summary>
public interface IStagePolicy
{
    bool Stage(BlockChain blockChain, Transaction transaction);

    bool Unstage(BlockChain blockChain, TxId id);

    /// <summary>From now on the transaction is never staged again.</summary>
    void Ignore(BlockChain blockChain, TxId id);

    bool Ignores(BlockChain blockChain, TxId id);

    Transaction? Get(BlockChain blockChain, TxId id, bool filtered = true);

    IEnumerable<Transaction> Iterate(BlockChain blockChain, bool filtered = true);

    /// <summary>The nonce for the signer's next transaction, counting those that wait.</summary>
    long GetNextTxNonce(BlockChain blockChain, Address address);
}
