namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using Grpc.Core;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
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
    private readonly Subject<ActionBase> _onActionDropped = new();
    private readonly Subject<ActionBase> _onActionMissed = new();
    private readonly Subject<ActionBase> _onActionOvertaken = new();

    /// <summary>The sent transactions whose evaluation has not come yet.</summary>
    private readonly ConcurrentDictionary<TxId, (ActionBase Action, long Nonce)> _underway = new();

    /// <summary>The action that is being sent now, and the connection that it takes.</summary>
    private Putting? _putting;

    public Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction => _onMakeTransaction;

    public Observable<ActionBase> OnActionDropped => _onActionDropped;

    public Observable<ActionBase> OnActionMissed => _onActionMissed;

    public Observable<ActionBase> OnActionOvertaken => _onActionOvertaken;

    /// <summary>Ends when the client knows what became of the actions that were carried out while it had no connection.</summary>
    internal Task CatchingUp { get; private set; } = Task.CompletedTask;

    /// <summary>Something that was sent has not been answered yet.</summary>
    internal bool IsWaiting => !_underway.IsEmpty;

    public void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null) =>
        _queuedActions.Enqueue((actionBase, onTxIdReceived));

    public Task<bool> IsTxStagedAsync(TxId txId) => Service.IsTransactionStaged(txId.ToByteArray());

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
                _onActionDropped.OnNext(action);
            }
        }

        if (tx is null)
        {
            return;
        }

        var isAnswered = false;
        var service = Service;
        _putting = new(action, service);
        _underway[tx.Id] = (action, tx.Nonce);
        _onMakeTransaction.OnNext((tx, [action]));
        try
        {
            isAnswered = await Put(tx, service).ConfigureAwait(false);
        }
        finally
        {
            _putting = null;
            if (!isAnswered && !_ending.IsCancellationRequested)
            {
                DropWhenAnswered(Service).Forget("[RPCAgent] What became of an action");
            }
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

    /// <summary>A node that does not answer is asked again with its next block. After a new connection, that one asks.</summary>
    private async Task DropWhenAnswered(IBlockChainService service)
    {
        while (service == Service && !await DropMissed())
        {
            await MainThread.Switch();
            var tip = BlockIndex;
            await Frames.Until(() => BlockIndex > tip || service != Service, double.PositiveInfinity);
        }
    }

    /// <summary>
    /// Finds transactions that no longer wait at the node. Their nonce tells whether they were carried out; if so, their evaluation
    /// comes before the next block, or was missed, and the states of that block hold the result.
    /// </summary>
    /// <returns>Whether the node has answered.</returns>
    private async Task<bool> DropMissed()
    {
        try
        {
            var gone = await FindGone(
                _underway.Where(sent => _putting != new Putting(sent.Value.Action, Service)).Select(sent => sent.Key));
            if (gone.Count == 0)
            {
                return true;
            }

            var tip = ReadBlock(Codec.Decode(await Service.GetTip())).Index;
            var next = await Service.GetNextTxNonce(Address.ToByteArray());
            await MainThread.Switch();
            await Frames.Until(() => BlockIndex > tip, double.PositiveInfinity);
            foreach (var id in await FindGone(gone)) // a connection that is lost may still bring something late
            {
                if (_underway.TryRemove(id, out var sent))
                {
                    (sent.Nonce < next ? _onActionMissed : _onActionDropped).OnNext(sent.Action);
                }
            }

            return true;
        }
        catch (Exception e) when (MayHelpToRetry(e))
        {
            QmDebug.Log($"[RPCAgent] The node does not say what became of the actions. {e.Message}");
            return false;
        }
    }

    /// <summary>A nonce counts once: what another program has sent with it keeps the player's own action out of the chain.</summary>
    private void EndOvertaken(Block tip)
    {
        foreach (var (id, sent) in _underway)
        {
            if (tip.Transactions.Any(move => move.Signer == Address && move.Nonce == sent.Nonce && !_underway.ContainsKey(move.Id))
                && _underway.TryRemove(id, out _))
            {
                _onActionOvertaken.OnNext(sent.Action);
            }
        }
    }

    /// <summary>Those which do not wait at the node.</summary>
    private async Task<List<TxId>> FindGone(IEnumerable<TxId> ids)
    {
        List<TxId> gone = [];
        foreach (var id in ids)
        {
            if (!await IsTxStagedAsync(id))
            {
                gone.Add(id);
            }
        }

        return gone;
    }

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

    private sealed record Putting(ActionBase Action, IBlockChainService Service);
}
