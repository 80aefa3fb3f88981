namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.Engine;

/// <summary>
/// The player's actions, each from its press to its end. One after another is signed and given to the node. Most are evaluated, and the
/// agent hears of it. Where no evaluation comes, the node is asked with each block whether the transaction still waits there. Once it does
/// not, its nonce tells whether a block has taken it in. This begins after a minute, after a new connection, and when the node's answer to
/// the transaction was lost.
/// </summary>
/// <param name="agent">Whose actions these are.</param>
/// <param name="sign">Makes an action's transaction.</param>
/// <param name="put">Gives a transaction to the node. False when it is not known whether that has heard of it.</param>
/// <param name="askNode">The node's newest block, and the first nonce that it does not know of.</param>
public sealed class SentActions(
    IAgent agent, Func<ActionBase, Task<Transaction>> sign, Func<Transaction, Task<bool>> put,
    Func<Task<(long Tip, long NextNonce)>> askNode)
{
    /// <summary>How long an evaluation is waited for, in real time.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>How many actions are remembered after their end.</summary>
    private const int Memory = 20;

    private readonly ConcurrentQueue<(ActionBase Action, Func<TxId, Task<bool>>? MayLeave)> _queue = new();
    private readonly ConcurrentDictionary<TxId, Sent> _sent = new();
    private readonly ConcurrentQueue<(Guid Action, TxId Tx)> _newest = new();
    private readonly Subject<(Transaction Tx, List<ActionBase> Actions)> _made = new();
    private readonly Subject<(ActionBase Action, ActionFate Fate)> _ended = new();

    /// <summary>Tells of each transaction before it leaves.</summary>
    public Observable<(Transaction Tx, List<ActionBase> Actions)> Made => _made;

    /// <summary>Tells once of each action that ends without an evaluation.</summary>
    public Observable<(ActionBase Action, ActionFate Fate)> Ended => _ended;

    /// <summary>What no transaction carries yet.</summary>
    public IReadOnlyList<ActionBase> Queued => [.. _queue.Select(queued => queued.Action)];

    /// <summary>Whether something that was sent has not been answered yet.</summary>
    public bool IsWaiting => !_sent.IsEmpty;

    /// <summary>Ends when the node has been asked, and the transactions that it no longer holds have ended.</summary>
    public Task Asking { get; private set; } = Task.CompletedTask;

    /// <param name="mayLeave">Hears the transaction's id, and may hold it back.</param>
    public void Add(ActionBase action, Func<TxId, Task<bool>>? mayLeave) => _queue.Enqueue((action, mayLeave));

    public bool TryGetTxId(Guid actionId, out TxId txId)
    {
        txId = _newest.FirstOrDefault(made => made.Action == actionId).Tx;
        return txId != default;
    }

    /// <summary>Sends what is queued.</summary>
    /// <param name="interval">The seconds between two looks at the queue.</param>
    /// <param name="most">How many actions leave after each look.</param>
    public Co CoSend(double interval, int most)
    {
        var count = 0;
        while (true)
        {
            yield return Wait.Seconds(interval);
            for (var i = 0; i < most && _queue.TryDequeue(out var next); i++)
            {
                QmDebug.LogFormat("[RPCAgent] CoTxProcessor()... before MakeTransaction.({0})", ++count);
                var sending = Workers.Run(() => SendAsync(next.Action, next.MayLeave)).Unwrap();
                yield return sending;
                QmDebug.LogFormat("[RPCAgent] CoTxProcessor()... after MakeTransaction. task completed({0})", sending.IsCompleted);
                if (sending.Exception is { } failure)
                {
                    QmDebug.LogException(failure.GetBaseException());
                }
            }
        }
    }

    public async Task SendAsync(ActionBase action, Func<TxId, Task<bool>>? mayLeave = null)
    {
        Transaction tx;
        var leaves = false;
        try
        {
            tx = await sign(action).ConfigureAwait(false);
            leaves = mayLeave is null || await mayLeave(tx.Id).ConfigureAwait(false);
        }
        finally
        {
            if (!leaves)
            {
                _ended.OnNext((action, ActionFate.Lost));
            }
        }

        if (!leaves)
        {
            QmDebug.LogFormat("[RPCAgent] MakeTransaction()... callBackResult is false. TxId: {0}", tx.Id);
            return;
        }

        var id = (action as GameAction)?.Id;
        QmDebug.Log(
            $"[RPCAgent] MakeTransaction()... w/ nonce={tx.Nonce} PrivateKeyAddr={tx.Signer} GenesisBlockHash={tx.GenesisHash} TxId={tx.Id} "
            + $"Actions=[{action.GetType().Name}{(id is null ? string.Empty : $"({id})")}]");
        if (id is { } known)
        {
            _newest.Enqueue((known, tx.Id));
        }

        if (_newest.Count > Memory)
        {
            _newest.TryDequeue(out _);
        }

        Sent sent = new(action, tx.Nonce);
        _sent[tx.Id] = sent; // the next block may take it in at once
        _made.OnNext((tx, [action]));
        var isAnswered = false;
        try
        {
            isAnswered = await put(tx).ConfigureAwait(false);
        }
        finally
        {
            sent.AskFrom = isAnswered ? Clock.Real + Patience : Clock.Real;
        }
    }

    public void OnEvaluated(TxId? id) => _sent.TryRemove(id ?? default, out _);

    /// <summary>Another connection begins: what becomes of the actions that left over the last may never be told.</summary>
    public void OnConnecting()
    {
        foreach (var sent in _sent.Values)
        {
            sent.AskFrom = Clock.Real;
        }
    }

    /// <summary>The node tells of each block again. Whoever asks it earlier misses what the blocks until then take in.</summary>
    public void OnConnected() => Ask();

    /// <summary>A nonce counts once: what else a block has taken in with it keeps the player's action out of the chain.</summary>
    public void OnBlock(IReadOnlyList<Transaction> taken)
    {
        foreach (var (id, sent) in _sent)
        {
            if (taken.FirstOrDefault(tx => tx.Signer == agent.Address && tx.Nonce == sent.Nonce) is { } other && other.Id != id)
            {
                End(id, _sent.ContainsKey(other.Id) ? ActionFate.Lost : ActionFate.Overtaken);
            }
        }

        if (Asking.IsCompleted)
        {
            Ask();
        }
    }

    /// <summary>No evaluation will come.</summary>
    public void End(TxId id, ActionFate fate)
    {
        if (_sent.TryRemove(id, out var sent))
        {
            _ended.OnNext((sent.Action, fate));
        }
    }

    private void Ask()
    {
        Asking = AskAsync();
        Asking.Forget("What became of the player's actions");
    }

    private async Task AskAsync()
    {
        try
        {
            var gone = await FindGoneAsync(_sent.Where(sent => sent.Value.AskFrom <= Clock.Real).Select(sent => sent.Key));
            if (gone.Count == 0)
            {
                return;
            }

            var (tip, nextNonce) = await askNode();
            await Frames.Until(() => agent.BlockIndex > tip, double.PositiveInfinity); // all evaluations up to the tip have come then
            gone = await FindGoneAsync(gone); // a connection that is lost may still bring something late
            var fates = await Task.WhenAll(gone.Select(id => FindFateAsync(id, nextNonce)));
            foreach (var (id, fate) in gone.Zip(fates)) // without a wait: the hero is read after each, and must have paid for all once
            {
                End(id, fate);
            }
        }
        catch (Exception e) when (e is IOException or TimeoutException or ObjectDisposedException)
        {
            QmDebug.Log($"The node does not say what became of the actions; it is asked again with the next block. {e.Message}");
        }
    }

    /// <summary>Those which do not wait at the node.</summary>
    private async Task<List<TxId>> FindGoneAsync(IEnumerable<TxId> ids)
    {
        List<TxId> gone = [];
        foreach (var id in ids)
        {
            if (!await agent.IsTxStagedAsync(id))
            {
                gone.Add(id);
            }
        }

        return gone;
    }

    private async Task<ActionFate> FindFateAsync(TxId id, long nextNonce) =>
        _sent.TryGetValue(id, out var sent) && sent.Nonce < nextNonce
            && await ApiClients.Instance.RpcGraphQlClient.QueryTxResultAsync(id) is not TxStatus.FAILURE
                ? ActionFate.Done
                : ActionFate.Lost;

    private sealed record Sent(ActionBase Action, long Nonce)
    {
        /// <summary>When the node may be asked; only a new connection allows it while the transaction is on its way there.</summary>
        public TimeSpan AskFrom { get; set; } = TimeSpan.MaxValue;
    }
}
