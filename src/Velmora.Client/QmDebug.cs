namespace Velmora;

using System.Globalization;
using Serilog;
using Serilog.Core;
using Serilog.Events;
using Velmora.Engine;

/// <summary>The client's log: every line carries its time.</summary>
public static class QmDebug
{
    public static void Log(object message) => Debug.Info(InsertTimestamp($"{message}"));

    public static void LogFormat(string format, params object?[] args) => Log(string.Format(CultureInfo.InvariantCulture, format, args));

    public static void LogWarning(object message) => Debug.Warning(InsertTimestamp($"{message}"));

    public static void LogWarningFormat(string format, params object?[] args) =>
        LogWarning(string.Format(CultureInfo.InvariantCulture, format, args));

    public static void LogError(object message) => Debug.Error(InsertTimestamp($"{message}"));

    public static void LogErrorFormat(string format, params object?[] args) =>
        LogError(string.Format(CultureInfo.InvariantCulture, format, args));

    public static void LogException(Exception exception) => Debug.Error(InsertTimestamp($"{exception}"));

    public static string InsertTimestamp(string message) =>
        string.Format(CultureInfo.InvariantCulture, "[{0:yyyy-M-d HH:mm:ss}] {1}", DateTime.UtcNow, message);
}

/// <summary>Puts what the chain libraries log into the client's log.</summary>
public sealed class EngineLogSink : ILogEventSink
{
    /// <summary>The log for the chain libraries. Players need no more than their warnings and errors.</summary>
    public static Logger NewLogger(LogEventLevel least = LogEventLevel.Warning) =>
        new LoggerConfiguration().MinimumLevel.Is(least).WriteTo.Sink(new EngineLogSink()).CreateLogger();

    public void Emit(LogEvent logEvent)
    {
        var text = QmDebug.InsertTimestamp(logEvent.RenderMessage(CultureInfo.InvariantCulture));
        if (logEvent.Exception is { } exception)
        {
            text += $"\n{exception}";
        }

        switch (logEvent.Level)
        {
            case >= LogEventLevel.Error:
                Debug.Error(text);
                break;
            case LogEventLevel.Warning:
                Debug.Warning(text);
                break;
            default:
                Debug.Info(text);
                break;
        }
    }
}
