namespace Velmora.Engine;

public enum LogLevel
{
    Info,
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

public static class Debug
{
    public static void Info(string message) => Write(LogLevel.Info, message, null);

    public static void Warning(string message) => Write(LogLevel.Warning, message, null);

    public static void Error(string message, Exception? exception = null) => Write(LogLevel.Error, message, exception);

    /// <summary>For what would otherwise repeat in every frame.</summary>
    public static void WarnOnce(string message)
    {
        if (Once.Value.Add(message))
        {
            Warning(message);
        }
    }

    private static readonly RunLocal<HashSet<string>> Once = new(() => []);

    private static void Write(LogLevel level, string message, Exception? exception)
    {
        if (EngineHost.IsRunning)
        {
            EngineHost.Current.Services.Log.Write(level, message, exception);
        }
    }
}

/// <summary>Writes to the standard error stream.</summary>
public sealed class ConsoleLog : ILog
{
    [ThreadStatic]
    private static bool _writing;

    public event Action<LogLine>? Written;

    public void Write(LogLevel level, string message, Exception? exception = null)
    {
        if (_writing)
        {
            return;
        }

        _writing = true;
        try
        {
            if (level != LogLevel.Info)
            {
                Console.Error.WriteLine($"{level}: {message}{(exception is null ? string.Empty : $"\n{exception}")}");
            }

            Written?.Invoke(new(level, message, exception?.StackTrace));
        }
        finally
        {
            _writing = false;
        }
    }
}
