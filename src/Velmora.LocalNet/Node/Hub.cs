namespace Velmora.LocalNet.Node;

using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;
using System.Threading.Channels;
using Grpc.Core;
using Libzarn.Types.Blocks;
using Serilog;
using Tagvex;
using Velmora.Rpc;

/// <summary>The open streams: whoever joined hears of every block and every action of it.</summary>
internal sealed class Hub : IDisposable
{
    /// <summary>Who has more than this waiting is dropped, and may join again.</summary>
    private const int MaxWaiting = 10_000;

    /// <summary>For hearing the last answers once a stream ends. A busy machine needs seconds for it.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static readonly FrozenDictionary<int, MethodInfo> Methods = HubFrame.MethodsOf(typeof(IActionEvaluationHub));
    private static readonly Codec Codec = new();

    private readonly ConcurrentDictionary<Client, bool> _clients = new();
    private readonly NodeChain _node;
    private readonly Switches _switches;

    public Hub(NodeChain node, Switches switches)
    {
        (_node, _switches) = (node, switches);
        _node.Reported += Report;
        _switches.Added += Apply;
    }

    /// <summary>How many clients have joined.</summary>
    public int Joined => _clients.Keys.Count(client => client.Joined);

    public void Push(string method, params ReadOnlySpan<object?> arguments)
    {
        var frame = HubFrame.Push(method, arguments);
        foreach (var client in _clients.Keys.Where(client => client.Joined))
        {
            client.Send(frame);
        }
    }

    public async Task ServeAsync(IAsyncStreamReader<byte[]> requests, IServerStreamWriter<byte[]> responses, CancellationToken cancellation)
    {
        var client = new Client();
        await using var gone = cancellation.Register(client.Ending.Cancel);
        _clients[client] = true;
        var writing = client.WriteAsync(responses);
        try
        {
            while (await requests.MoveNext(client.Ending.Token))
            {
                Handle(client, requests.Current);
            }
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            Log.Debug("A client is gone");
        }
        finally
        {
            _clients.TryRemove(client, out _);

            // A write that is broken off would break the stream, and nobody would learn why it ends.
            client.Finish();
            await writing;
        }
    }

    public void Dispose()
    {
        _node.Reported -= Report;
        _switches.Added -= Apply;
        Close();
    }

    private static void Handle(Client client, byte[] request)
    {
        CallFrame call;
        try
        {
            call = HubFrame.ReadCall(request);
        }
        catch (Exception e)
        {
            throw new RpcException(new Status(StatusCode.InvalidArgument, e.Message));
        }

        if (!Methods.TryGetValue(call.MethodId, out var method))
        {
            if (call.MessageId is { } unknown)
            {
                client.Send(HubFrame.Failure(unknown, (int)StatusCode.Unimplemented, "There is no such method.", null));
            }

            return;
        }

        client.Joined = method.Name switch
        {
            nameof(IActionEvaluationHub.JoinAsync) => true,
            nameof(IActionEvaluationHub.LeaveAsync) => false,
            _ => client.Joined,
        };
        if (call.MessageId is { } messageId)
        {
            client.Send(HubFrame.Answer(messageId, call.MethodId));
        }
    }

    private void Apply(Switch item)
    {
        if (item is { On: "hub", Do: "close" })
        {
            _switches.Take("hub", "close");
            Close();
        }
    }

    private void Close()
    {
        foreach (var client in _clients.Keys)
        {
            client.Ending.Cancel();
        }
    }

    /// <summary>Comes under the chain's lock: everything is made ready here and sent elsewhere.</summary>
    private void Report(BlockReport report)
    {
        if (Joined == 0 || _switches.Take("push", "silent") is not null)
        {
            return;
        }

        Push(nameof(IActionEvaluationHubReceiver.OnRenderBlock), Array.Empty<byte>(), Codec.Encode(report.NewTip.MarshalBlock()));
        foreach (var evaluation in Evaluations.Of(report))
        {
            Push(nameof(IActionEvaluationHubReceiver.OnRender), QMActionEvaluationFormatter.Pack(evaluation));
        }
    }

    private sealed class Client
    {
        private readonly Channel<byte[]> _waiting = Channel.CreateBounded<byte[]>(MaxWaiting);

        public CancellationTokenSource Ending { get; } = new();

        public bool Joined { get; set; }

        public void Send(byte[] frame)
        {
            if (!_waiting.Writer.TryWrite(frame))
            {
                Log.Error("A client falls behind and is dropped");
                Ending.Cancel();
            }
        }

        /// <summary>What waits still goes out.</summary>
        public void Finish()
        {
            _waiting.Writer.TryComplete();
            Ending.CancelAfter(Patience);
        }

        public async Task WriteAsync(IServerStreamWriter<byte[]> responses)
        {
            try
            {
                await foreach (var frame in _waiting.Reader.ReadAllAsync(Ending.Token))
                {
                    await responses.WriteAsync(frame, Ending.Token);
                }
            }
            catch (Exception e) when (e is OperationCanceledException or InvalidOperationException or IOException)
            {
                await Ending.CancelAsync();
            }
        }
    }
}
