namespace Velmora.StartUp;

using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Velmora.Engine;

/// <summary>A network of the player's own. It is a program beside this one, and ends with it.</summary>
public sealed partial class LocalNetwork : IDisposable
{
    /// <summary>The exit code of the network when its world does not open, and trying once more is of no use.</summary>
    private const int Damaged = 3;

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
    private string _lastWords = string.Empty;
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

    /// <summary>What systems and stores say when a disk is full.</summary>
    internal static IReadOnlyList<string> FullDisk { get; } = ["No space left on device", "not enough space on the disk"];

    /// <summary>How the network begins to tell that a file of its program is missing or damaged.</summary>
    internal static string Incomplete => "A file of the game is missing";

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

    [GeneratedRegex(@"^(\d+) of (\d+) first blocks$")]
    private static partial Regex FirstBlocks();

    [GeneratedRegex("^The chain in (.+?) does not open: ")]
    private static partial Regex ClosedWorld();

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
            await Task.Run(() => Read(process.StandardOutput, Greet));
            await words;
            await process.WaitForExitAsync();
            isDamaged = process.ExitCode == Damaged && !_address.Task.IsCompleted && _damage.TrySetResult();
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
                Fail($"The network on this machine has ended. {_lastWords}");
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

    private void Greet(string line)
    {
        if (!line.StartsWith('{'))
        {
            _lastWords = line;
            return;
        }

        _silence.CancelAfter(Timeout.InfiniteTimeSpan);
        var greeting = JsonDocument.Parse(line).RootElement;
        Uri http = new(greeting.GetProperty("http").GetString()!), grpc = new(greeting.GetProperty("grpc").GetString()!);
        _hasGreeted = true;
        _ports = ["--http", Text(http.Port), "--grpc", Text(grpc.Port)];
        if (greeting.TryGetProperty("secondsPerBlock", out var seconds) && seconds.ValueKind is JsonValueKind.Number)
        {
            SecondsPerBlock = seconds.GetDouble();
        }

        EndsWithGame = greeting.TryGetProperty("endsWithGame", out var ends) && ends.GetBoolean();
        _address.TrySetResult(http);
        _standing.TrySetResult();

        static string Text(int port) => port.ToString(CultureInfo.InvariantCulture);
    }

    private void Note(string line)
    {
        if (FirstBlocks().Match(line) is { Success: true } match)
        {
            Progress = Count(match.Groups[1]) / Count(match.Groups[2]);
        }
        else if (!string.IsNullOrWhiteSpace(line)) // some messages end with an empty line
        {
            _fullAt = FullDisk.Any(line.Contains) ? TimeProvider.System.GetTimestamp() : _fullAt;
            Place = ClosedWorld().Match(line) is { Success: true } closed ? closed.Groups[1].Value : Place;
            _lastWords = line.StartsWith("   at ", StringComparison.Ordinal) ? _lastWords : line; // a crash ends with where it was
            ConsoleLog.WriteLine(line);
        }
    }

    private static float Count(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    private void Fail(string why)
    {
        why = File.Exists(_library) ? why : $"{Incomplete}: {_library}. {why}"; // nothing can be started then that would say so
        _address.TrySetException(new IOException(why));
        _standing.TrySetResult();
    }
}
