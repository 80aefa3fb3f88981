namespace Velmora.Engine;

/// <summary>The log of the running engine.</summary>
public static class Debug
{
    private static readonly RunLocal<HashSet<string>> Once = new(() => []);
    private static readonly ConsoleLog WithoutEngine = new();

    public static void Info(string message) => Write(LogLevel.Info, message, null);

    public static void Notice(string message) => Write(LogLevel.Notice, message, null);

    public static void Warning(string message) => Write(LogLevel.Warning, message, null);

    public static void Error(string message, Exception? exception = null) => Write(LogLevel.Error, message, exception);

    /// <summary>
    /// Writes a warning the first time only, for what would repeat in every frame. The details may differ from time to time.
    /// </summary>
    public static void WarnOnce(string message, string details = "")
    {
        if (EngineHost.CurrentOrNone is not { } engine)
        {
            return;
        }

        bool isNew;
        lock (Once)
        {
            isNew = Once.In(engine).Add(message);
        }

        if (isNew)
        {
            Warning(message + details);
        }
    }

    private static void Write(LogLevel level, string message, Exception? exception) =>
        (EngineHost.CurrentOrNone?.Services.Log ?? WithoutEngine).Write(level, message, exception);
}
