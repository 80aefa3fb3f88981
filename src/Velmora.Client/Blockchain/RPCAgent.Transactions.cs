namespace Velmora.Blockchain;

using Grpc.Core;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Multizarnary;
using Velmora.Rpc;

/// <summary>How the player's actions come to the node. What becomes of them stands in <see cref="SentActions"/>.</summary>
public sealed partial class RPCAgent
{
    private const double TxProcessInterval = 1.0;
    private const int MaxStageAttempts = 4;

    private static readonly TimeSpan[] StageRetryBackoffs = [TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(5), TimeSpan.FromSeconds(10)];
    private static readonly FungibleAssetValue MaxGasPrice = FungibleAssetValue.Parse(Currencies.Zida, "0.00001");

    private readonly SentActions _sent;

    public Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction => _sent.Made;

    public Observable<(ActionBase Action, ActionFate Fate)> OnActionEnded => _sent.Ended;

    public bool IsWaiting => Connected && _sent.IsWaiting;

    /// <summary>Ends when the client knows what became of the actions that were carried out while it had no connection.</summary>
    internal Task CatchingUp => _sent.Asking;

    public void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null) =>
        _sent.Add(actionBase, onTxIdReceived);

    public Task<bool> IsTxStagedAsync(TxId txId) => Service.IsTransactionStaged(txId.ToByteArray());

    public bool TryGetTxId(Guid actionId, out TxId txId) => _sent.TryGetTxId(actionId, out txId);

    private static bool IsTransientStageError(RpcException e) =>
        e.StatusCode is StatusCode.DeadlineExceeded or StatusCode.Unavailable or StatusCode.ResourceExhausted;

    internal Co CoTxProcessor() => _sent.CoSend(TxProcessInterval, most: 1);

    internal Task MakeTransaction(ActionBase action) => _sent.SendAsync(action);

    private async Task<Transaction> Sign(ActionBase action) => Transaction.Create(
        await ReadNonce().ConfigureAwait(false), PrivateKey, _genesis?.Hash, [action.PlainValue], MaxGasPrice,
        action is ITransferAsset or ITransferAssets ? 4 : 1);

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
    private async Task<bool> Put(Transaction tx)
    {
        var service = Service;
        var host = CurrentRpcServerHost.Value;
        var bytes = tx.Serialize();
        var history = new List<string>(MaxStageAttempts);
        for (var attempt = 0; attempt < MaxStageAttempts; attempt++)
        {
            if (service != Service)
            {
                QmDebug.LogWarning(
                    $"[RPCAgent] PutTransaction aborted: channel swapped mid-retry. {Story($" completedAttempts={attempt}")}");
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
                if (attempt > 0 && isStaged == true)
                {
                    QmDebug.Log($"[RPCAgent] PutTransaction succeeded on attempt {attempt + 1}/{MaxStageAttempts} {Story()}");
                }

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
                QmDebug.LogWarning(
                    $"[RPCAgent] PutTransaction aborted: channel disposed mid-call. {Story($" attempts={attempt + 1}")}: {e.Message}");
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

        string Story(string attempts = "") => $"TxId={tx.Id}{attempts} history=[{string.Join(',', history)}]";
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
