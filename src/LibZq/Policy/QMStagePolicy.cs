namespace Velmora.Policy;

using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>The pool of a game network's node: a quota for each signer, and two transactions that nobody wants.</summary>
public class QMStagePolicy : IStagePolicy
{
    private static readonly HashSet<TxId> DenyList =
    [
        TxId.FromHex("300826da62b595d8cd663dadf04995a7411534d1cdc17dac75ce88754472f774"),
        TxId.FromHex("210d1374d8f068de657de6b991e63888da9cadbc68e505ac917b35568b5340f8"),
    ];

    private readonly VolatileStagePolicy _impl;
    private readonly int _quotaPerSigner;
    private readonly IAccessControlService? _accessControlService;

    public QMStagePolicy(TimeSpan txLifeTime, int quotaPerSigner, IAccessControlService? accessControlService = null)
    {
        if (quotaPerSigner < 0)
        {
            throw new ArgumentOutOfRangeException($"{nameof(quotaPerSigner)} must be positive: ${quotaPerSigner}");
        }

        _quotaPerSigner = quotaPerSigner;
        _impl = txLifeTime == TimeSpan.Zero ? new() : new(txLifeTime);
        _accessControlService = accessControlService;
    }

    public bool Stage(BlockChain blockChain, Transaction transaction) =>
        GetQuota(transaction.Signer) != 0 && !DenyList.Contains(transaction.Id) && _impl.Stage(blockChain, transaction);

    /// <summary>
    /// Of each signer the transactions that come first, as many as the quota allows. They take his first places in the order of arrival,
    /// so that nobody waits longer because somebody else has sent much.
    /// </summary>
    public IEnumerable<Transaction> Iterate(BlockChain blockChain, bool filtered = true)
    {
        var places = _impl.Iterate(blockChain, filtered);
        if (!filtered)
        {
            return places;
        }

        var queues = places.GroupBy(tx => tx.Signer).ToDictionary(txs => txs.Key, txs =>
        {
            var sorted = new SortedSet<Transaction>(new TxComparer());
            sorted.UnionWith(txs);
            return new Queue<Transaction>(sorted.Take(GetQuota(txs.Key)));
        });
        return places.Where(tx => queues[tx.Signer].Count > 0).Select(tx => queues[tx.Signer].Dequeue()).ToList();
    }

    public Transaction? Get(BlockChain blockChain, TxId id, bool filtered = true) => _impl.Get(blockChain, id, filtered);

    public long GetNextTxNonce(BlockChain blockChain, Address address) => _impl.GetNextTxNonce(blockChain, address);

    public void Ignore(BlockChain blockChain, TxId id) => _impl.Ignore(blockChain, id);

    public bool Ignores(BlockChain blockChain, TxId id) => _impl.Ignores(blockChain, id);

    public bool Unstage(BlockChain blockChain, TxId id) => _impl.Unstage(blockChain, id);

    /// <summary>When the service cannot be asked, the node's own rule holds.</summary>
    private int GetQuota(Address signer)
    {
        try
        {
            return _accessControlService?.GetTxQuotaAsync(signer).GetAwaiter().GetResult() ?? _quotaPerSigner;
        }
        catch (Exception e)
        {
            Log.Error("[QMStagePolicy-ACS] {0} {1}", e.Message, e.StackTrace);
            return _quotaPerSigner;
        }
    }

    /// <summary>By nonce, then by time.</summary>
    public sealed class TxComparer : IComparer<Transaction>
    {
        public int Compare(Transaction? x, Transaction? y) => x is null || y is null
            ? (x is null ? 0 : 1) - (y is null ? 0 : 1)
            : (x.Nonce, x.Timestamp).CompareTo((y.Nonce, y.Timestamp));
    }
}
