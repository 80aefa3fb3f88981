namespace Velmora.Rpc;

using System.Net;

/// <summary>A proxy reaches other machines, and never this one, whatever its settings leave out.</summary>
public sealed class DirectLine(IWebProxy given) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => given.Credentials;
        set => given.Credentials = value;
    }

    /// <summary>Holds for all requests of the program.</summary>
    public static void Install() => HttpClient.DefaultProxy = new DirectLine(HttpClient.DefaultProxy);

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : given.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || given.IsBypassed(host);
}
