namespace Velmora.Blockchain;

using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Multizarnary;
using Velmora.Rpc;

/// <summary>Finds a new connection when the old one ends: over all hosts of the network, the most reliable first.</summary>
public sealed partial class RPCAgent
{
    private const int RpcConnectionRetryCount = 6;

    private static readonly TimeSpan RetryInterval = TimeSpan.FromSeconds(5);

    /// <summary>Ends when there is another connection, or will be none.</summary>
    private volatile Task _retrying = Task.CompletedTask;

    /// <summary>
    /// Connects to a node in place of the one before, on the main thread, so that its pushes come there. A try that fails
    /// leaves nothing open that could still speak to us.
    /// </summary>
    private async Task Connect(string host, Func<Task> begin)
    {
        await Close();
        try
        {
            _channel = NodeChannel.Open(host, _port);
            _hub = await ActionEvaluationHubClient.ConnectAsync(_channel.CreateCallInvoker(), this, Time);
            _sent.OnConnecting();
            Service = new BlockChainServiceClient(_channel.CreateCallInvoker(), new ClientFilter(Time));
            await begin();
            _ending.Token.ThrowIfCancellationRequested();
        }
        catch
        {
            await Close();
            throw;
        }

        CurrentRpcServerHost.Value = host;
        RetryAfter(_hub).Forget("[RPCAgent] Reconnect");
    }

    private async Task Close()
    {
        var hub = _hub;
        var channel = _channel;
        _hub = null;
        _channel = null;
        await (hub?.DisposeAsync() ?? ValueTask.CompletedTask);
        channel?.Dispose();
    }

    /// <summary>Searches for a new connection after the stream has ended, unless another one has replaced it.</summary>
    private async Task RetryAfter(ActionEvaluationHubClient hub)
    {
        await hub.WaitForDisconnect();
        if (hub == _hub || _ending.IsCancellationRequested)
        {
            await (_retrying = RetryRpc());
        }
    }

    private async Task RetryRpc()
    {
        OnRetryStarted.OnNext(this);
        var untried = _hosts.ToHashSet();
        QmDebug.LogFormat("[RPCAgent] RetryRpc()... Trying to reconnect to RPC server {0} times.", RpcConnectionRetryCount);
        RpcEndpointProber.RecordFailure(CurrentRpcServerHost.Value);
        for (var remaining = RpcConnectionRetryCount; remaining > 0; remaining--)
        {
            if (untried.Count == 0)
            {
                QmDebug.LogWarning("[RPCAgent] All RPC server hosts are tried. <b>Retry failed.</b>");
                break;
            }

            var host = untried.OrderByDescending(RpcEndpointProber.ScoreHostByHistory).ThenBy(_ => Random.Shared.Next()).First();
            OnRetryAttempt.OnNext((this, remaining));
            try
            {
                await Task.Delay(RetryInterval, Time, _ending.Token);
                await NetworkStands().WaitAsync(_ending.Token);
                QmDebug.LogFormat("[RPCAgent] Trying to connect to new RPC server host: {0}:{1}", host, _port);
                await Connect(host, JoinAgain);
                UpdateSubscribeAddresses();
                _sent.OnConnected();
                OnRetryEnded.OnNext(this);
                return;
            }
            catch (OperationCanceledException e) when (_ending.IsCancellationRequested)
            {
                QmDebug.Log($"[RPCAgent] The agent is disposed; the retry is cancelled.\n{e.Message}");
                break;
            }
            catch (Exception e) when (MayHelpToRetry(e))
            {
                QmDebug.LogWarningFormat(
                    "[RPCAgent] {0} occurred. <b>Retrying... {1}/{2}</b>\n{3}", e.GetType().Name, remaining, RpcConnectionRetryCount, e);
                untried.Remove(host);
                RpcEndpointProber.RecordFailure(host);
            }
            catch (Exception e)
            {
                QmDebug.LogWarningFormat("[RPCAgent] Unexpected error occurred during rpc connection. {0}", e);
                break;
            }
        }

        Connected = false;
        OnDisconnected.OnNext(this);
    }

    /// <summary>What is shown belongs to the old chain, also when a new one has been begun in its place.</summary>
    private async Task JoinAgain()
    {
        await Join();
        if (StatePayload.Decompress(await Service.GetBlockHash(0)) is not Binary first || new BlockHash(first) != GenesisHash)
        {
            throw new InvalidOperationException("The node has another chain now.");
        }
    }

    /// <summary>Once the stream stands, a node that refuses the account will go on doing so.</summary>
    private static bool MayHelpToRetry(Exception e) =>
        e is TimeoutException or ObjectDisposedException or NodeUnreachableException;
}
