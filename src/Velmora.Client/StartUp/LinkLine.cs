namespace Velmora.StartUp;

using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Velmora.Engine;

/// <summary>A page of the portal comes back by starting the game with a link. A game that runs already takes the link over.</summary>
internal sealed class LinkLine(DataFolder player) : IDisposable
{
    private const int Longest = 4096, Milliseconds = 500;

    private readonly CancellationTokenSource _end = new();

    private NamedPipeServerStream? _pipe;

    /// <summary>Whether a game of this player runs and has taken the link.</summary>
    public static bool Hand(DataFolder player, string link)
    {
        using NamedPipeClientStream pipe = new(".", NameOf(player), PipeDirection.Out, PipeOptions.CurrentUserOnly);
        try
        {
            pipe.Connect(Milliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public async Task ListenAsync(Action<string> take)
    {
        _pipe = new(
            NameOf(player), PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        var bytes = new byte[Longest];
        while (true)
        {
            await _pipe.WaitForConnectionAsync(_end.Token);
            var count = await _pipe.ReadAtLeastAsync(bytes, Longest, throwOnEndOfStream: false, _end.Token);
            _pipe.Disconnect();
            take(Encoding.UTF8.GetString(bytes, 0, count));
        }
    }

    public void Dispose()
    {
        _end.Cancel(); // a wait that only lost its pipe would count as a failure
        _pipe?.Dispose();
        _end.Dispose();
    }

    /// <summary>Pipes of all users share their names.</summary>
    private static string NameOf(DataFolder player) =>
        $"velmora-{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(player.Path)).AsSpan(0, 8))}";
}
