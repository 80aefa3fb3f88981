namespace Velmora.Engine;

public enum LogLevel
{
    Info,

    /// <summary>An ordinary state, such as those of a new player: worth a line in the log file, but not in the terminal.</summary>
    Notice,
    Warning,
    Error,
}

public readonly record struct LogLine(LogLevel Level, string Message, string? Stack);

public interface ILog
{
    /// <summary>Listeners run on the thread that logs; what they log themselves does not come back to them.</summary>
    event Action<LogLine>? Written;

    void Write(LogLevel level, string message, Exception? exception = null);
}

public abstract class LogBase : ILog
{
    private readonly ThreadLocal<bool> _writing = new();

    public event Action<LogLine>? Written;

    public void Write(LogLevel level, string message, Exception? exception = null)
    {
        Keep(level, exception is null ? message : $"{message}\n{exception}");
        if (_writing.Value || Written is not { } written)
        {
            return;
        }

        _writing.Value = true;
        try
        {
            var line = new LogLine(level, message, exception?.StackTrace);
            foreach (var listener in written.GetInvocationList().Cast<Action<LogLine>>())
            {
                Guard.Run("A listener of the log", () => listener(line));
            }
        }
        finally
        {
            _writing.Value = false;
        }
    }

    protected abstract void Keep(LogLevel level, string text);
}

/// <summary>Writes to the standard error stream.</summary>
public sealed class ConsoleLog : LogBase
{
    public LogLevel Least { get; init; } = LogLevel.Warning;

    protected override void Keep(LogLevel level, string text)
    {
        if (level >= Least)
        {
            WriteLine($"{level}: {text}");
        }
    }

    public static void WriteLine(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // The disk below it is full, or nobody reads any more. The game goes on.
        }
    }
}
