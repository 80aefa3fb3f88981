namespace Velmora.StartUp;

using System.Diagnostics;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Rpc;

/// <summary>A network of the player's own. It is a program beside this one, and ends with it.</summary>
public sealed class LocalNetwork : IDisposable
{
    /// <summary>How often a network may end soon after its start before it is not started again.</summary>
    private const int MostShortLives = 3;

    private static readonly TimeSpan ShortLife = TimeSpan.FromMinutes(1);

    /// <summary>
    /// How long the network may be silent until it speaks to the game. Beside a hundred busy programs its first word takes half a minute.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    /// <summary>A network without room says so with each block that it tries to make.</summary>
    private static readonly TimeSpan FullDiskMemory = TimeSpan.FromSeconds(15);

    private readonly string _library;
    private readonly string[] _command;
    private readonly TaskCompletionSource<Uri> _address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource<string> _damage = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource _anew = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _silence = new();
    private TaskCompletionSource _standing = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Process? _process;
    private NetworkGreeting? _greeting;
    private NetworkWord? _farewell;
    private string _lastLine = string.Empty;
    private bool _isOver;
    private long _fullAt;

    /// <summary>The network's program, which lies beside the game. Both bring their own runtime, or neither.</summary>
    public static string Program { get; } = Path.Combine(AppContext.BaseDirectory, "velmora-localnet") + (
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? ".dll"
            : OperatingSystem.IsWindows() ? ".exe"
            : string.Empty);

    /// <summary>Starts the program and does not wait for it.</summary>
    public LocalNetwork(string program, params IEnumerable<string> options)
    {
        _library = Path.ChangeExtension(program, ".dll");
        string[] start = program.EndsWith(".dll", StringComparison.Ordinal) ? ["dotnet", program] : [program];
        _command = [.. start, "--parent-pipe", .. options];
        _silence.Token.Register(() => Fail($"The network on this machine has said nothing for {Patience.TotalMinutes} minutes."));
        End = RunAsync();
    }

    /// <summary>The folder of a world that does not open at the start. The address then waits for <see cref="StartAnew"/>.</summary>
    public Task<string> Damage => _damage.Task;

    /// <summary>The address of the network's services, once they run.</summary>
    public Task<Uri> Address => _address.Task;

    /// <summary>Known with the address: the network ends with the last game that needs it. One that was started by hand goes on.</summary>
    public bool EndsWithGame => _greeting is { EndsWithGame: true };

    /// <summary>Whether the network has just failed to write, so that nothing goes on until there is room.</summary>
    public bool IsDiskFull => _fullAt > 0 && TimeProvider.System.GetElapsedTime(_fullAt) < FullDiskMemory;

    /// <summary>Complete while the network runs. After a crash, it completes when the network runs again, or when it cannot.</summary>
    public Task Standing => _standing.Task;

    /// <summary>How much of a new chain's beginning stands, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>Complete when the network is not started any more.</summary>
    internal Task End { get; }

    internal int ProcessId => _process!.Id;

    /// <summary>Begins a new world. The old one is kept beside it.</summary>
    public void StartAnew() => _anew.TrySetResult();

    /// <summary>The network ends by itself when the game does, however that ends.</summary>
    public void Dispose()
    {
        _isOver = true;
        _process?.StandardInput.Close();
        _process?.Dispose();
        _silence.Dispose();
    }

    /// <summary>Starts the program, and once more for as long as that may help.</summary>
    private async Task RunAsync()
    {
        try
        {
            string[] more = [];
            var shortLives = 0;
            while (!_isOver && shortLives < MostShortLives)
            {
                var begun = Stopwatch.GetTimestamp();
                await LiveAsync([.. _command, .. more]);
                if (_standing.Task.IsCompleted)
                {
                    shortLives = Stopwatch.GetElapsedTime(begun) < ShortLife ? shortLives + 1 : 0;
                    _standing = new(TaskCreationOptions.RunContinuationsAsynchronously);
                    more = ["--http", $"{_greeting!.Http.Port}", "--grpc", $"{_greeting.Grpc.Port}"]; // where the game finds it again
                }
                else if (_greeting is null && _farewell?.DamagedWorld is { } world && _damage.TrySetResult(world))
                {
                    await _anew.Task;
                    more = ["--reset"];
                }
                else
                {
                    break;
                }
            }

            Fail(_farewell?.Farewell ?? $"The network on this machine has ended. {_lastLine}");
        }
        catch (Exception e)
        {
            Fail($"The network on this machine did not start. {e.Message}"); // or the game has ended, and has disposed of it
        }
    }

    /// <summary>Ends with the program.</summary>
    private async Task LiveAsync(string[] command)
    {
        _farewell = null;
        _silence.CancelAfter(Patience);
        _process = Process.Start(new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
            Environment =
            {
                ["DOTNET_EnableDiagnostics"] = "0", // the pipes of diagnostics would outlive a program that is killed
                ["DOTNET_GCgen0size"] = "0x400000", // a network for one needs little room
                ["DOTNET_GCConserveMemory"] = "8",
            },
        })!;
        var (output, errors) = (_process.StandardOutput, _process.StandardError);
        await Task.WhenAll(Task.Run(() => Read(output, Hear)), Task.Run(() => Read(errors, Note)));
        await _process.WaitForExitAsync();
        _silence.CancelAfter(Timeout.InfiniteTimeSpan);
    }

    private async Task Read(StreamReader output, Action<string> hear)
    {
        while (await output.ReadLineAsync() is { } line)
        {
            hear(line);
            _silence.CancelAfter(_standing.Task.IsCompleted ? Timeout.InfiniteTimeSpan : Patience);
        }
    }

    private void Hear(string line)
    {
        if (!line.StartsWith('{'))
        {
            Note(line); // whatever starts programs here
            return;
        }

        var word = NetworkWord.Read(line);
        Progress = word.Progress ?? Progress;
        _farewell = word.Farewell is null ? _farewell : word;
        _fullAt = word.Trouble is Trouble.DiskFull ? TimeProvider.System.GetTimestamp() : _fullAt;
        if (word.Greeting is { } greeting)
        {
            _greeting = greeting;
            _address.TrySetResult(greeting.Http);
            _standing.TrySetResult();
        }
    }

    private void Note(string line)
    {
        if (!string.IsNullOrWhiteSpace(line)) // some messages end with an empty line
        {
            _lastLine = line.StartsWith("   at ", StringComparison.Ordinal) ? _lastLine : line; // a crash ends with where it was
            ConsoleLog.WriteLine(line);
        }
    }

    private void Fail(string why)
    {
        var trouble = File.Exists(_library) ? _farewell?.Trouble : Trouble.Incomplete; // a program without its library can say nothing
        _address.TrySetException(new NetworkEndedException(why, trouble));
        _standing.TrySetResult();
    }
}

/// <summary>There is no network on this machine.</summary>
/// <param name="trouble">What the player can help with.</param>
internal sealed class NetworkEndedException(string why, Trouble? trouble) : IOException(why)
{
    public Trouble? Trouble => trouble;
}
