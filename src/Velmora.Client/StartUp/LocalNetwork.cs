namespace Velmora.StartUp;

using System.Diagnostics;
using System.Globalization;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Rpc;

/// <summary>A network of the player's own. It is a program beside this one, and ends with it.</summary>
public sealed class LocalNetwork : IDisposable
{
    /// <summary>
    /// How long the network may be silent until it speaks to the game. Beside a hundred busy programs its first word takes half a minute.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    /// <summary>A network without room says so with each block that it tries to make.</summary>
    private static readonly TimeSpan FullDiskMemory = TimeSpan.FromSeconds(15);

    private readonly string _library;
    private readonly string[] _command;
    private readonly TaskCompletionSource<Uri> _address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource _damage = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _silence = new();
    private TaskCompletionSource _standing = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Process? _process;
    private NetworkWord? _farewell;
    private string _lastLine = string.Empty;
    private string[] _ports = [];
    private bool _hasGreeted;
    private bool _isOver;
    private long _fullAt;

    /// <summary>The network's program, which lies beside the game. Both bring their own runtime, or neither.</summary>
    public static string Program { get; } = Path.Combine(AppContext.BaseDirectory, "velmora-localnet") + (
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? ".dll"
            : OperatingSystem.IsWindows() ? ".exe"
            : string.Empty);

    /// <summary>Where the program keeps the world, and the heroes in it.</summary>
    public static string Folder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "velmora-localnet");

    /// <summary>Starts the program and does not wait for it.</summary>
    public LocalNetwork(string program, params IEnumerable<string> options)
    {
        _library = Path.ChangeExtension(program, ".dll");
        string[] start = program.EndsWith(".dll", StringComparison.Ordinal) ? ["dotnet", program] : [program];
        _command = [.. start, "--parent-pipe", .. options];
        _silence.Token.Register(() => Fail($"The network on this machine has said nothing for {Patience.TotalMinutes} minutes."));
        Start(_command);
    }

    /// <summary>Done when the world does not open at the start. The address then waits for <see cref="StartAnew"/>.</summary>
    public Task Damage => _damage.Task;

    /// <summary>Where the world lies that does not open.</summary>
    public string Place { get; private set; } = string.Empty;

    /// <summary>The address of the network's services, once they run.</summary>
    public Task<Uri> Address => _address.Task;

    /// <summary>Known with the address; null where blocks are made on demand.</summary>
    public double? SecondsPerBlock { get; private set; }

    /// <summary>Known with the address: the network ends with the last game that needs it. One that was started by hand goes on.</summary>
    public bool EndsWithGame { get; private set; }

    /// <summary>Whether the network has just failed to write, so that nothing goes on until there is room.</summary>
    public bool IsDiskFull => _fullAt > 0 && TimeProvider.System.GetElapsedTime(_fullAt) < FullDiskMemory;

    /// <summary>Complete while the network runs. After a crash, it completes when the network runs again, or when it cannot.</summary>
    public Task Standing => _standing.Task;

    /// <summary>How much of a new chain's beginning stands, from 0 to 1.</summary>
    public float Progress { get; private set; }

    internal int ProcessId => _process!.Id;

    /// <summary>Begins a new world. The old one is kept beside it.</summary>
    public void StartAnew() => Start([.. _command, "--reset"]);

    /// <summary>The network ends by itself when the game does, however that ends.</summary>
    public void Dispose()
    {
        _isOver = true;
        _process?.StandardInput.Close();
        _process?.Dispose();
        _silence.Dispose();
    }

    private void Start(string[] command)
    {
        try
        {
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
            _hasGreeted = false;
            _farewell = null;
            _silence.CancelAfter(Patience);
            _ = Listen(_process);
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or IOException)
        {
            Fail($"The network on this machine did not start. {e.Message}");
        }
    }

    private async Task Listen(Process process)
    {
        var isDamaged = false;
        try
        {
            var words = Task.Run(() => Read(process.StandardError, Note));
            await Task.Run(() => Read(process.StandardOutput, Hear));
            await words;
            await process.WaitForExitAsync();
            isDamaged = _farewell is { Kind: NetworkWordKind.Damaged } && !_address.Task.IsCompleted && _damage.TrySetResult();
        }
        catch (InvalidOperationException)
        {
            // The process was disposed of, because the game ends.
        }
        finally
        {
            if (isDamaged)
            {
                _silence.CancelAfter(Timeout.InfiniteTimeSpan); // waits for the player's answer
            }
            else if (_hasGreeted && !_isOver)
            {
                _standing = new(TaskCreationOptions.RunContinuationsAsynchronously);
                Start([.. _command, .. _ports]); // at the same ports, so that the game finds the network again
            }
            else
            {
                Fail($"The network on this machine has ended. {_farewell?.Text ?? _lastLine}");
            }
        }
    }

    private async Task Read(StreamReader output, Action<string> hear)
    {
        while (await output.ReadLineAsync() is { } line)
        {
            if (!_hasGreeted)
            {
                _silence.CancelAfter(Patience);
            }

            hear(line);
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
        switch (word.Kind)
        {
            case NetworkWordKind.Progress:
                Progress = (float)word.Done / word.Of;
                break;
            case NetworkWordKind.Ready:
                Greet(word.Greeting!);
                break;
            case NetworkWordKind.Trouble:
                break;
            default:
                _farewell = word;
                Place = word.Place ?? Place;
                break;
        }

        _fullAt = word.Trouble == Trouble.DiskFull ? TimeProvider.System.GetTimestamp() : _fullAt;
    }

    private void Greet(NetworkGreeting greeting)
    {
        _silence.CancelAfter(Timeout.InfiniteTimeSpan);
        _hasGreeted = true;
        _ports = ["--http", Text(greeting.Http.Port), "--grpc", Text(greeting.Grpc.Port)];
        SecondsPerBlock = greeting.SecondsPerBlock;
        EndsWithGame = greeting.EndsWithGame;
        _address.TrySetResult(greeting.Http);
        _standing.TrySetResult();

        static string Text(int port) => port.ToString(CultureInfo.InvariantCulture);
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
        var isIncomplete = _farewell is { Kind: NetworkWordKind.Incomplete } || !File.Exists(_library); // which can say nothing then
        _address.TrySetException(new NetworkEndedException(why, isIncomplete, _farewell?.Trouble));
        _standing.TrySetResult();
    }
}

/// <summary>There is no network on this machine.</summary>
/// <param name="isIncomplete">A file of the program is missing or damaged.</param>
/// <param name="trouble">What the player can help with.</param>
internal sealed class NetworkEndedException(string why, bool isIncomplete, Trouble? trouble) : IOException(why)
{
    public bool IsIncomplete => isIncomplete;

    public Trouble? Trouble => trouble;
}
