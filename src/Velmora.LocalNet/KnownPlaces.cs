namespace Velmora.LocalNet;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

/// <summary>
/// A network that stands again is looked for at its old place, and reading its world takes a while. Whoever comes meanwhile is let in and
/// waits, where he would else be refused.
/// </summary>
internal sealed class KnownPlaces : IDisposable
{
    private readonly Dictionary<int, Socket> _open = [];

    /// <summary>Ports that are still to be found are left out.</summary>
    public void Open(params IEnumerable<int> ports)
    {
        foreach (var port in ports.Where(port => port != 0))
        {
            try
            {
                _open[port] = SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, port));
                _open[port].Listen();
            }
            catch (SocketException e)
            {
                throw new IOException($"Port {port} cannot be used. {e.Message}", e);
            }
        }
    }

    /// <summary>For the server that answers there from now on.</summary>
    public Socket Take(EndPoint place) =>
        place is IPEndPoint { Port: var port } && _open.Remove(port, out var socket) ? socket : SocketTransportOptions.CreateDefaultBoundListenSocket(place);

    public void Dispose()
    {
        foreach (var socket in _open.Values)
        {
            socket.Dispose();
        }
    }
}
