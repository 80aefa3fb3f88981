namespace Velmora.Blockchain;

using Grpc.Net.Client;
using Velmora.Engine;

/// <summary>How the client connects to nodes. The link is kept awake, and answers may be of any size.</summary>
public static class NodeChannel
{
    public const int DefaultKeepaliveTimeMs = 30000;
    public const int DefaultKeepaliveTimeoutMs = 10000;

    private static readonly RunLocal<Settings> Current = new(() => new());

    /// <summary>Sets the options for all channels that are opened from now on.</summary>
    public static void Configure(CommandLineOptions options) => Current.Value.Options = options;

    public static GrpcChannel Open(string host, int port) => GrpcChannel.ForAddress(
        new UriBuilder("http", host, port).Uri,
        new GrpcChannelOptions
        {
            HttpHandler = Handler(), DisposeHttpClient = true, MaxReceiveMessageSize = null, MaxSendMessageSize = null,
        });

    private static SocketsHttpHandler Handler()
    {
        var options = Current.Value.Options;
        var handler = new SocketsHttpHandler { EnableMultipleHttp2Connections = true, ConnectTimeout = TimeSpan.FromSeconds(10) };
        if (!options.RpcKeepaliveDisabled)
        {
            handler.KeepAlivePingPolicy = HttpKeepAlivePingPolicy.Always;
            handler.KeepAlivePingDelay = Span(options.RpcKeepaliveTimeMs, DefaultKeepaliveTimeMs);
            handler.KeepAlivePingTimeout = Span(options.RpcKeepaliveTimeoutMs, DefaultKeepaliveTimeoutMs);
        }

        return handler;
    }

    /// <summary>A time from the options, at least a second, since the platform takes nothing below.</summary>
    private static TimeSpan Span(int given, int ifNone) => TimeSpan.FromMilliseconds(given > 0 ? Math.Max(given, 1000) : ifNone);

    private sealed class Settings
    {
        public CommandLineOptions Options { get; set; } = new();
    }
}
