namespace Velmora.OwnNode;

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

    private readonly SentActions _sent;

    /// <summary>Tells the id of each action that the player sends.</summary>
    public Subject<Guid> OnEnqueueOwnGameAction { get; } = new();

    /// <summary>Tells whether something of the player's waits for a block, whenever that changes.</summary>
    public Subject<bool> OnHasOwnTx { get; } = new();

    public Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction => _sent.Made;

    public Observable<(ActionBase Action, ActionFate Fate)> OnActionEnded => _sent.Ended;

    public bool IsWaiting => _sent.IsWaiting;

    public void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null)
    {
        _sent.Add(actionBase, onTxIdReceived);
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

    private Task<Transaction> Sign(ActionBase action) => Task.FromResult(Transaction.Create(
        Chain.GetNextTxNonce(Address), PrivateKey, Chain.Genesis.Hash, [action.PlainValue], Currencies.Zida * 0, GasLimit));

    private Task<bool> Put(Transaction tx)
    {
        if (!_node!.Put(tx.Serialize()))
        {
            _sent.End(tx.Id, ActionFate.Lost);
        }

        return Task.FromResult(true);
    }
}
