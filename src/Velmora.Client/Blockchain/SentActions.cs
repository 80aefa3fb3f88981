namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Engine;

/// <summary>
/// The player's transactions, each until it is known what became of it. Most are evaluated, and the agent hears of it. Where no
/// evaluation comes, the node is asked with each block whether the transaction still waits there. Once it does not, its nonce tells
/// whether a block has taken it in. This begins after a minute, after a new connection, and when the node's answer to the transaction
/// was lost.
/// </summary>
/// <param name="agent">Whose transactions these are.</param>
/// <param name="askNode">The node's newest block, and the first nonce that it does not know of.</param>
public sealed class SentActions(IAgent agent, Func<Task<(long Tip, long NextNonce)>> askNode)
{
    /// <summary>How long an evaluation is waited for, in real time.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>How many actions are remembered after their end.</summary>
    private const int Memory = 20;

    private readonly ConcurrentDictionary<TxId, Sent> _sent = new();
    private readonly ConcurrentQueue<(Guid Action, TxId Tx)> _newest = new();
    private readonly Subject<(ActionBase Action, ActionFate Fate)> _ended = new();

    /// <summary>Tells once of each action that ends without an evaluation.</summary>
    public Observable<(ActionBase Action, ActionFate Fate)> Ended => _ended;

    public bool IsEmpty => _sent.IsEmpty;

    /// <summary>Ends when the node has been asked, and the transactions that it no longer holds have ended.</summary>
    public Task Asking { get; private set; } = Task.CompletedTask;

    /// <summary>The transaction is about to leave.</summary>
    public void Add(Transaction tx, ActionBase action)
    {
        _sent[tx.Id] = new(action, tx.Nonce);
        if (action is GameAction { Id: var id })
        {
            _newest.Enqueue((id, tx.Id));
            while (_newest.Count > Memory)
            {
                _newest.TryDequeue(out _);
            }
        }
    }

    public bool TryGetTxId(Guid actionId, out TxId txId)
    {
        var known = _newest.Where(sent => sent.Action == actionId).ToArray();
        txId = known is [var (_, tx), ..] ? tx : default;
        return known is not [];
    }

    /// <summary>The transaction has left.</summary>
    public void Leave(TxId id, bool isAnswered)
    {
        if (_sent.TryGetValue(id, out var sent))
        {
            sent.AskFrom = isAnswered ? Clock.Real + Patience : Clock.Real;
        }
    }

    /// <summary>The action does not leave.</summary>
    public void Drop(ActionBase action) => _ended.OnNext((action, ActionFate.Lost));

    public void OnEvaluated(TxId? id) => _sent.TryRemove(id ?? default, out _);

    public void OnConnectionLost()
    {
        foreach (var sent in _sent.Values)
        {
            sent.AskFrom = Clock.Real;
        }
    }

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
            foreach (var id in await FindGoneAsync(gone)) // a connection that is lost may still bring something late
            {
                End(id, _sent.TryGetValue(id, out var sent) && sent.Nonce < nextNonce ? ActionFate.Unheard : ActionFate.Lost);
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

    private void End(TxId id, ActionFate fate)
    {
        if (_sent.TryRemove(id, out var sent))
        {
            _ended.OnNext((sent.Action, fate));
        }
    }

    private sealed record Sent(ActionBase Action, long Nonce)
    {
        /// <summary>When the node may be asked; with a new connection at once, also about what was on its way there.</summary>
        public TimeSpan AskFrom { get; set; } = TimeSpan.MaxValue;
    }
}
