namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using Grpc.Core;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Multizarnary;
using Velmora.Rpc;

/// <summary>The player's actions on their way to the node: one transaction each, one after another.</summary>
public sealed partial class RPCAgent
{
    private const double TxProcessInterval = 1.0;
    private const int MaxStageAttempts = 4;

    private static readonly TimeSpan[] StageRetryBackoffs = [TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(5), TimeSpan.FromSeconds(10)];
    private static readonly FungibleAssetValue MaxGasPrice = FungibleAssetValue.Parse(Currencies.Zida, "0.00001");

    private readonly ConcurrentQueue<(ActionBase Action, Func<TxId, Task<bool>>? OnTxIdReceived)> _queuedActions = new();
    private readonly Subject<(Transaction Tx, List<ActionBase> Actions)> _onMakeTransaction = new();
    private readonly SentActions _sent;

    public Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction => _onMakeTransaction;

    public Observable<(ActionBase Action, ActionFate Fate)> OnActionEnded => _sent.Ended;

    /// <summary>Ends when the client knows what became of the actions that were carried out while it had no connection.</summary>
    internal Task CatchingUp => _sent.Asking;

    /// <summary>Something that was sent has not been answered yet.</summary>
    internal bool IsWaiting => !_sent.IsEmpty;

    public void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null) =>
        _queuedActions.Enqueue((actionBase, onTxIdReceived));

    public Task<bool> IsTxStagedAsync(TxId txId) => Service.IsTransactionStaged(txId.ToByteArray());

    public bool TryGetTxId(Guid actionId, out TxId txId) => _sent.TryGetTxId(actionId, out txId);

    private static bool IsTransientStageError(RpcException e) =>
        e.StatusCode is StatusCode.DeadlineExceeded or StatusCode.Unavailable or StatusCode.ResourceExhausted;

    internal Co CoTxProcessor()
    {
        while (true)
        {
            yield return Wait.Seconds(TxProcessInterval);
            if (!_queuedActions.TryDequeue(out var queued))
            {
                continue;
            }

            var making = Workers.Run(() => MakeTransaction(queued.Action, queued.OnTxIdReceived)).Unwrap();
            yield return making;
            if (making.Exception is { } exception)
            {
                QmDebug.LogException(exception.GetBaseException());
            }
        }
    }

    internal async Task MakeTransaction(ActionBase action, Func<TxId, Task<bool>>? onTxIdReceived)
    {
        Transaction? tx = null;
        try
        {
            tx = await Sign(action, onTxIdReceived).ConfigureAwait(false);
        }
        finally
        {
            if (tx is null)
            {
                _sent.Drop(action);
            }
        }

        if (tx is null)
        {
            return;
        }

        var isAnswered = false;
        var service = Service;
        _sent.Add(tx, action);
        _onMakeTransaction.OnNext((tx, [action]));
        try
        {
            isAnswered = await Put(tx, service).ConfigureAwait(false);
        }
        finally
        {
            _sent.Leave(tx.Id, isAnswered);
        }
    }

    /// <summary>The signed transaction; null when the sender refuses its id.</summary>
    private async Task<Transaction?> Sign(ActionBase action, Func<TxId, Task<bool>>? onTxIdReceived)
    {
        var nonce = await ReadNonce().ConfigureAwait(false);
        var tx = Transaction.Create(
            nonce, PrivateKey, _genesis?.Hash, [action.PlainValue], MaxGasPrice, action is ITransferAsset or ITransferAssets ? 4 : 1);
        if (onTxIdReceived is not null && !await onTxIdReceived(tx.Id).ConfigureAwait(false))
        {
            QmDebug.LogFormat("[RPCAgent] MakeTransaction()... callBackResult is false. TxId: {0}", tx.Id);
            return null;
        }

        QmDebug.Log(
            $"[RPCAgent] MakeTransaction()... w/ nonce={nonce} PrivateKeyAddr={Address} GenesisBlockHash={_genesis?.Hash} TxId={tx.Id} "
            + $"Actions=[{action.GetType().Name}{(action is GameAction { Id: var id } ? $"({id})" : string.Empty)}]");
        return tx;
    }

    /// <summary>Waits for the next connection when this one ends.</summary>
    private async Task<long> ReadNonce()
    {
        while (true)
        {
            var service = Service;
            try
            {
                return await service.GetNextTxNonce(Address.ToByteArray()).ConfigureAwait(false);
            }
            catch (Exception e) when (MayHelpToRetry(e) && (service != Service || !_retrying.IsCompleted))
            {
                await _retrying.ConfigureAwait(false);
            }
        }
    }

    private async Task<(long Tip, long NextNonce)> AskNode() =>
        (ReadBlock(Codec.Decode(await Service.GetTip())).Index, await Service.GetNextTxNonce(Address.ToByteArray()));

    /// <summary>Sends the transaction, and tells whether the node took it. Returns false when that is not known yet.</summary>
    private async Task<bool> Put(Transaction tx, IBlockChainService service)
    {
        var host = CurrentRpcServerHost.Value;
        var bytes = tx.Serialize();
        var history = new List<string>(MaxStageAttempts);
        for (var attempt = 0; attempt < MaxStageAttempts; attempt++)
        {
            if (service != Service)
            {
                QmDebug.LogWarning($"[RPCAgent] PutTransaction aborted: channel swapped mid-retry. {Story()}");
                return false;
            }

            try
            {
                if (attempt > 0)
                {
                    await Task.Delay(StageRetryBackoffs[attempt - 1], Time, _ending.Token).ConfigureAwait(false);
                }

                var isStaged = await service.PutTransaction(bytes).ConfigureAwait(false)
                    ? true
                    : await IsStagedAfterAll(service, tx.Id).ConfigureAwait(false);
                if (isStaged is { } told)
                {
                    OnTxStageEnded.OnNext(told);
                }

                return isStaged is not null;
            }
            catch (OperationCanceledException) when (_ending.IsCancellationRequested)
            {
                return false;
            }
            catch (ObjectDisposedException e)
            {
                QmDebug.LogWarning($"[RPCAgent] PutTransaction aborted: channel disposed mid-call. {Story()}: {e.Message}");
                return false;
            }
            catch (Exception e) when (e is TimeoutException || (e is RpcException rpc && IsTransientStageError(rpc)))
            {
                history.Add($"attempt{attempt}={(e is RpcException { StatusCode: var status } ? status : "Timeout")}");
                RpcEndpointProber.RecordFailure(host);
            }
        }

        QmDebug.LogError($"[RPCAgent] PutTransaction failed after {MaxStageAttempts} attempts. {Story()}");
        OnTxStageEnded.OnNext(false);
        return true;

        string Story() => $"TxId={tx.Id} history=[{string.Join(',', history)}]";
    }

    /// <summary>
    /// Whether the node has a transaction that it has refused: an earlier try, whose answer was lost, may have brought it there. Null when
    /// the node cannot say; the player is not told of a failure then.
    /// </summary>
    private static async Task<bool?> IsStagedAfterAll(IBlockChainService service, TxId txId)
    {
        try
        {
            return await service.IsTransactionStaged(txId.ToByteArray()).ConfigureAwait(false);
        }
        catch (Exception e) when (e is RpcException or IOException or TimeoutException)
        {
            QmDebug.LogError(
                "[RPCAgent] PutTransaction retry returned false and staged probe is inconclusive — bailing without surfacing failure to UI. "
                + $"TxId={txId}: {e.Message}");
            return null;
        }
    }
}
