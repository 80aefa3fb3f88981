namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;
using Grpc.Core;
using Velmora.Rpc;

/// <summary>
/// The open stream to a node. Pushes reach the receiver one at a time, on the thread that connected when it has a context.
/// </summary>
public sealed class ActionEvaluationHubClient : ActionEvaluationHubCalls, IAsyncDisposable
{
    /// <summary>How long a node may be silent until it is taken for dead.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static readonly FrozenDictionary<int, MethodInfo> Pushes = HubFrame.MethodsOf(typeof(IActionEvaluationHubReceiver));

    /// <summary>The open calls; each ends with its failure, or with null.</summary>
    private readonly ConcurrentDictionary<int, TaskCompletionSource<Exception?>> _unanswered = new();

    private readonly SemaphoreSlim _writing = new(1);
    private readonly AsyncDuplexStreamingCall<byte[], byte[]> _stream;
    private readonly IActionEvaluationHubReceiver _receiver;
    private readonly TimeProvider _time;
    private readonly SynchronizationContext? _context = SynchronizationContext.Current;
    private readonly TaskCompletionSource _disconnected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private volatile bool _disposed;
    private int _lastMessageId;

    private ActionEvaluationHubClient(
        AsyncDuplexStreamingCall<byte[], byte[]> stream, IActionEvaluationHubReceiver receiver, TimeProvider time) =>
        (_stream, _receiver, _time) = (stream, receiver, time);

    /// <summary>Ends when the node has taken the stream.</summary>
    public static async Task<ActionEvaluationHubClient> ConnectAsync(
        CallInvoker invoker, IActionEvaluationHubReceiver receiver, TimeProvider time)
    {
        var method = new Method<byte[], byte[]>(
            MethodType.DuplexStreaming, IActionEvaluationHub.Name, "Connect", BlockChainServiceClient.Bytes, BlockChainServiceClient.Bytes);
        var silence = new CancellationTokenSource(Patience, time);
        var client = new ActionEvaluationHubClient(
            invoker.AsyncDuplexStreamingCall(method, null, new CallOptions(cancellationToken: silence.Token)), receiver, time);
        try
        {
            await client._stream.ResponseHeadersAsync.ConfigureAwait(false);
            silence.CancelAfter(Timeout.InfiniteTimeSpan);
        }
        catch (Exception e)
        {
            client._stream.Dispose();
            throw Gone(e);
        }

        _ = Task.Run(client.ReadAsync);
        return client;
    }

    /// <summary>The hub's calls without an answer: each ends once it is written.</summary>
    public IActionEvaluationHub FireAndForget() => new OneWay(this);

    /// <summary>Ends with the stream, for whatever reason that ends.</summary>
    public Task WaitForDisconnect() => _disconnected.Task;

    public async ValueTask DisposeAsync()
    {
        _disposed = true;
        _stream.Dispose();
        await _disconnected.Task.ConfigureAwait(false);
    }

    protected override async Task Call(object?[] arguments, string method)
    {
        var messageId = Interlocked.Increment(ref _lastMessageId);
        var answer = _unanswered[messageId] = new(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            await Write(HubFrame.Call(messageId, method, arguments)).ConfigureAwait(false);
            if (await answer.Task.WaitAsync(Patience, _time).ConfigureAwait(false) is { } failure)
            {
                throw failure;
            }
        }
        finally
        {
            _unanswered.TryRemove(messageId, out _);
        }
    }

    private async Task Write(byte[] message)
    {
        await _writing.WaitAsync().ConfigureAwait(false);
        try
        {
            await _stream.RequestStream.WriteAsync(message).ConfigureAwait(false);
        }
        catch (Exception e) when (e is RpcException or InvalidOperationException or IOException)
        {
            throw Gone(e);
        }
        finally
        {
            _writing.Release();
        }
    }

    /// <summary>The failure of a broken connection: another try, or another node, may help.</summary>
    private static NodeUnreachableException Gone(Exception? reason) => new(IActionEvaluationHub.Name, reason);

    private async Task ReadAsync()
    {
        Exception? reason = null;
        try
        {
            while (await _stream.ResponseStream.MoveNext(default).ConfigureAwait(false))
            {
                Handle(_stream.ResponseStream.Current);
            }
        }
        catch (Exception e)
        {
            reason = e;
        }

        QmDebug.Log($"The stream to the node has ended. {reason?.Message}");
        _stream.Dispose();
        _disconnected.SetResult();
        foreach (var unanswered in _unanswered.Values)
        {
            unanswered.TrySetResult(Gone(reason));
        }
    }

    /// <summary>Handles a message; one that cannot be read is left out.</summary>
    private void Handle(byte[] message)
    {
        try
        {
            Handle(HubFrame.ReadFromNode(message));
        }
        catch (Exception e)
        {
            QmDebug.LogError($"The node sent what cannot be read: {e}");
        }
    }

    private void Handle(HubFrame frame)
    {
        switch (frame)
        {
            case AnswerFrame answer when _unanswered.TryGetValue(answer.MessageId, out var waiting):
                waiting.TrySetResult(null);
                break;
            case FailureFrame failure when _unanswered.TryGetValue(failure.MessageId, out var waiting):
                var status = new Status((StatusCode)failure.Status, failure.Detail);
                waiting.TrySetResult(string.IsNullOrWhiteSpace(failure.Error)
                    ? new RpcException(status)
                    : new RpcException(status, $"{failure.Detail}\n{failure.Error}"));
                break;
            case PushFrame push when Pushes.TryGetValue(push.MethodId, out var method):
                var arguments = Body.ReadArguments(method, push.Body);
                if (_context is null)
                {
                    Receive(method, arguments);
                }
                else
                {
                    _context.Post(_ => Receive(method, arguments), null);
                }

                break;
        }
    }

    private void Receive(MethodInfo method, object?[] arguments)
    {
        if (!_disposed)
        {
            method.Invoke(_receiver, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    private sealed class OneWay(ActionEvaluationHubClient client) : ActionEvaluationHubCalls
    {
        protected override Task Call(object?[] arguments, string method) => client.Write(HubFrame.Call(null, method, arguments));
    }
}
