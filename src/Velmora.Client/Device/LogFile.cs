namespace Velmora.Device;

using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Velmora.Engine;

/// <summary>
/// What went wrong in a run, for players who start the game from an icon and see no console. The last three runs are kept.
/// </summary>
public sealed partial class LogFile : IDisposable
{
    private const int Kept = 3;

    private readonly TextWriter _writer = TextWriter.Null;

    /// <summary>Where no log can be kept, the game runs without one.</summary>
    public LogFile(string folder)
    {
        AppDomain.CurrentDomain.UnhandledException += OnUnhandled;
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var old in new DirectoryInfo(folder)
                .GetFiles("*.log")
                .OrderByDescending(file => file.Name, StringComparer.Ordinal)
                .Skip(Kept - 1))
            {
                old.Delete();
            }

            // The number tells apart two programs of one second. Without a buffer nothing is left to fail at the end.
            var name = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd-HHmmss}-{Environment.ProcessId}.log");
            FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
            _writer = TextWriter.Synchronized(new StreamWriter(Path.Combine(folder, name), options) { AutoFlush = true });
            _writer.WriteLine(
                $"Velmora {typeof(LogFile).Assembly.GetName().Version} ({Build.Commit ?? "built without a history"}), "
                + $"{RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Trouble = $"No log is kept of this run. {e.Message}";
        }
    }

    /// <summary>Why no log is kept; null when one is.</summary>
    public string? Trouble { get; }

    public static string Folder => ProgramPaths.LogsOf("Velmora").Path;

    /// <summary>A full disk costs the line and nothing else.</summary>
    public void Write(LogLine line)
    {
        if (line.Level < LogLevel.Notice)
        {
            return;
        }

        try
        {
            var message = Stamp().IsMatch(line.Message) ? line.Message : QmDebug.InsertTimestamp(line.Message);
            _writer.WriteLine($"{line.Level}: {message}{(line.Stack is null ? null : Environment.NewLine + line.Stack)}");
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            // A failure of the log has no other place to be told.
        }
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandled;
        _writer.Dispose();
    }

    private void OnUnhandled(object sender, UnhandledExceptionEventArgs what) =>
        Write(new(LogLevel.Error, $"The game ended. {what.ExceptionObject}", null));

    /// <summary>The time with which the client's own lines begin; those of the engine have none.</summary>
    [GeneratedRegex(@"^\[\d+-\d+-\d+ \d\d:\d\d:\d\d\] ")]
    private static partial Regex Stamp();
}
