namespace Velmora.Blockchain;

using Grpc.Core;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.Multizarnary;

/// <summary>Finds a new connection when the old one ends: over all hosts of the network, the most reliable first.</summary>
public sealed partial class RPCAgent
{
    private const int RpcConnectionRetryCount = 6;

    private static readonly TimeSpan RetryInterval = TimeSpan.FromSeconds(5);

    private void RegisterDisconnectEvent(ActionEvaluationHubClient hub) => RetryAfter(hub).Forget("[RPCAgent] Reconnect");

    private async Task RetryAfter(ActionEvaluationHubClient hub)
    {
        await hub.WaitForDisconnect();
        if (ReferenceEquals(hub, _hub))
        {
            await RetryRpc();
        }
    }

    private async Task RetryRpc()
    {
        OnRetryStarted.OnNext(this);
        var untried = _hosts.ToHashSet();
        QmDebug.LogFormat("[RPCAgent] RetryRpc()... Trying to reconnect to RPC server {0} times.", RpcConnectionRetryCount);
        RpcEndpointProber.RecordFailure(CurrentRpcServerHost.Value);
        for (int remaining = RpcConnectionRetryCount; remaining > 0; remaining--)
        {
            if (untried.Count == 0)
            {
                QmDebug.Log("[RPCAgent] All RPC server hosts are tried. <b>Retry failed.</b>");
                break;
            }

            string host = untried.OrderByDescending(RpcEndpointProber.ScoreHostByHistory).ThenBy(_ => Random.Shared.Next()).First();
            OnRetryAttempt.OnNext((this, remaining));
            try
            {
                await Task.Delay(RetryInterval, Time, _ending.Token);
                QmDebug.LogFormat("[RPCAgent] Trying to connect to new RPC server host: {0}:{1}", host, _port);
                await Reconnect(host);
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
                QmDebug.LogFormat("[RPCAgent] {0} occurred. <b>Retrying... {1}/{2}</b>\n{3}", e.GetType().Name, remaining, RpcConnectionRetryCount, e);
                untried.Remove(host);
                RpcEndpointProber.RecordFailure(host);
            }
            catch (Exception e)
            {
                QmDebug.LogFormat("[RPCAgent] Unexpected error occurred during rpc connection. {0}", e);
                break;
            }
        }

        Connected = false;
        OnDisconnected.OnNext(this);
    }

    /// <summary>Once the stream stands, a node that refuses the account will go on doing so.</summary>
    private static bool MayHelpToRetry(Exception e) =>
        e is TimeoutException or ObjectDisposedException or NodeUnreachableException or ConnectException;

    /// <summary>An attempt that fails leaves nothing open that could still speak to us.</summary>
    private async Task Reconnect(string host)
    {
        var channel = NodeChannel.Open(host, _port);
        ActionEvaluationHubClient? hub = null;
        try
        {
            try
            {
                hub = await ActionEvaluationHubClient.ConnectAsync(channel.CreateCallInvoker(), this);
            }
            catch (RpcException e)
            {
                throw new ConnectException(e);
            }

            (_hub, var oldHub) = (hub, _hub);
            (_channel, var oldChannel) = (channel, _channel);
            _service = new BlockChainServiceClient(channel.CreateCallInvoker(), new ClientFilter());
            oldChannel?.Dispose();
            await (oldHub?.DisposeAsync() ?? ValueTask.CompletedTask);

            QmDebug.Log("[RPCAgent] Trying to join hub...");
            await Join(isRetry: true);
            QmDebug.Log("[RPCAgent] Join complete! Registering disconnect event...");
            CurrentRpcServerHost.Value = host;
            RegisterDisconnectEvent(hub);
            UpdateSubscribeAddresses();
        }
        catch
        {
            await (hub?.DisposeAsync() ?? ValueTask.CompletedTask);
            channel.Dispose();
            throw;
        }
    }

    private sealed class ConnectException(RpcException innerException) : Exception("The node's stream could not be opened.", innerException);
}
