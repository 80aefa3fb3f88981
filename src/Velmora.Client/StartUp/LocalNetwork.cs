namespace Velmora.StartUp;

using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>A network of the player's own. It is a program beside this one, and ends with it.</summary>
public sealed partial class LocalNetwork : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly TaskCompletionSource<Uri> _address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _silence = new();
    private readonly Process? _process;
    private string _lastWords = string.Empty;

    /// <summary>Starts the program and does not wait for it.</summary>
    public LocalNetwork(string program, params IEnumerable<string> options)
    {
        _silence.Token.Register(() => Fail($"The network on this machine has said nothing for {Patience.TotalSeconds} seconds."));
        try
        {
            _process = Process.Start(new ProcessStartInfo("dotnet", [program, "--parent-pipe", .. options])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            _silence.CancelAfter(Patience);
            _ = Task.Run(() => Read(_process.StandardError, Note));
            _ = Task.Run(async () =>
            {
                try
                {
                    await Read(_process.StandardOutput, Greet);
                }
                finally
                {
                    Fail($"The network on this machine has ended. {_lastWords}");
                }
            });
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or IOException)
        {
            Fail($"The network on this machine did not start. {e.Message}");
        }
    }

    /// <summary>Where its services are, as soon as they are.</summary>
    public Task<Uri> Address => _address.Task;

    /// <summary>How much of a new chain's beginning stands, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>It ends when it sees this program's end, however that comes.</summary>
    public void Dispose()
    {
        _process?.StandardInput.Close();
        _process?.Dispose();
        _silence.Dispose();
    }

    [GeneratedRegex(@"^(\d+) of (\d+) first blocks$")]
    private static partial Regex FirstBlocks();

    private async Task Read(StreamReader output, Action<string> hear)
    {
        while (await output.ReadLineAsync() is { } line)
        {
            if (!_address.Task.IsCompleted)
            {
                _silence.CancelAfter(Patience);
            }

            hear(line);
        }
    }

    private void Greet(string line)
    {
        if (!line.StartsWith('{'))
        {
            _lastWords = line;
            return;
        }

        _silence.CancelAfter(Timeout.InfiniteTimeSpan);
        _address.TrySetResult(new(JsonDocument.Parse(line).RootElement.GetProperty("http").GetString()!));
    }

    private void Note(string line)
    {
        if (FirstBlocks().Match(line) is { Success: true } match)
        {
            Progress = Count(match.Groups[1]) / Count(match.Groups[2]);
        }
        else
        {
            _lastWords = line;
            Console.Error.WriteLine(line);
        }
    }

    private static float Count(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    private void Fail(string why) => _address.TrySetException(new IOException(why));
}
