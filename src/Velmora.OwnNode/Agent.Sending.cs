namespace Velmora.OwnNode;

using System.Collections.Concurrent;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;

/// <summary>The player's actions on their way into a block. A transaction carries one: the rules refuse more.</summary>
public sealed partial class Agent
{
    private const double TxProcessInterval = 3.0;
    private const long GasLimit = 4;

    private readonly ConcurrentQueue<(ActionBase Action, Func<TxId, Task<bool>>? OnTxIdReceived)> _queuedActions = new();
    private readonly Subject<(Transaction Tx, List<ActionBase> Actions)> _onMakeTransaction = new();
    private readonly SentActions _sent;

    /// <summary>Tells the id of each action that the player sends.</summary>
    public Subject<Guid> OnEnqueueOwnGameAction { get; } = new();

    /// <summary>Tells whether something of the player's waits for a block, whenever that changes.</summary>
    public Subject<bool> OnHasOwnTx { get; } = new();

    public Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction => _onMakeTransaction;

    public Observable<(ActionBase Action, ActionFate Fate)> OnActionEnded => _sent.Ended;

    public void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null)
    {
        _queuedActions.Enqueue((actionBase, onTxIdReceived));
        if (actionBase is GameAction { Id: var id })
        {
            OnEnqueueOwnGameAction.OnNext(id);
        }
    }

    public Task<bool> IsTxStagedAsync(TxId txId) => Task.FromResult(Chain.GetStagedTransactionIds().Contains(txId));

    public bool TryGetTxId(Guid actionId, out TxId txId) => _sent.TryGetTxId(actionId, out txId);

    private Co CoCheckStagedTxs()
    {
        var hasOwn = false;
        while (true)
        {
            var has = Chain.GetStagedTransactionIds().Any(id => Chain.GetTransaction(id).Signer == Address);
            if (has != hasOwn)
            {
                hasOwn = has;
                OnHasOwnTx.OnNext(has);
            }

            yield return Wait.Seconds(0.3);
        }
    }

    private Co CoTxProcessor()
    {
        while (true)
        {
            yield return Wait.Seconds(TxProcessInterval);
            while (_queuedActions.TryDequeue(out var queued))
            {
                var making = Workers.Run(() => SendAsync(queued.Action, queued.OnTxIdReceived)).Unwrap();
                yield return making;
                if (making.Exception is { } failure)
                {
                    QmDebug.LogException(failure.GetBaseException());
                }

                if (!making.IsCompletedSuccessfully || !making.Result)
                {
                    _sent.Drop(queued.Action);
                }
            }
        }
    }

    /// <summary>Whether it waits for a block now.</summary>
    private async Task<bool> SendAsync(ActionBase action, Func<TxId, Task<bool>>? onTxIdReceived)
    {
        var tx = Transaction.Create(
            Chain.GetNextTxNonce(Address), PrivateKey, Chain.Genesis.Hash, [action.PlainValue], Currencies.Zida * 0, GasLimit);
        if (onTxIdReceived is not null && !await onTxIdReceived(tx.Id).ConfigureAwait(false))
        {
            return false;
        }

        _onMakeTransaction.OnNext((tx, [action]));
        _sent.Add(tx, action); // the next block may take it in at once
        if (!_node!.Put(tx.Serialize()))
        {
            _sent.OnEvaluated(tx.Id);
            return false;
        }

        _sent.Leave(tx.Id, isAnswered: true);
        return true;
    }
}
