namespace Velmora.ApiClient;

/// <summary>Sends requests for the addresses that are built into the game to this network.</summary>
public sealed class ServiceRoutes(Uri network) : DelegatingHandler(
    new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
{
    private const string Host = "live.velmora.localhost";

    /// <summary>The address of the files that are published beside the game.</summary>
    public const string LiveAssets = $"http://{Host}/live-assets/";

    /// <summary>Where accounts are kept, unless the options name another place.</summary>
    public const string Portal = $"http://{Host}/portal";

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (request.RequestUri is { } asked && (asked.Host == Host || IsNode(asked)))
        {
            request.RequestUri = new(network, asked.PathAndQuery);
            request.Headers.Host = asked.Host;
        }

        return base.SendAsync(request, cancellationToken);
    }

    /// <summary>
    /// Whether a request is for a node. Nodes are expected at the standard port, which another program may use on this machine.
    /// </summary>
    private static bool IsNode(Uri asked) => asked is { IsLoopback: true, IsDefaultPort: true, AbsolutePath: "/graphql" };
}
