namespace Velmora.LocalNet;

using System.Globalization;
using Serilog.Core;
using Serilog.Events;
using Velmora.Files;

/// <summary>The log goes to standard error: standard output belongs to whoever started the program.</summary>
internal sealed class ErrorOutput : ILogEventSink
{
    public void Emit(LogEvent logEvent)
    {
        Console.Error.WriteLine(
            $"{logEvent.Timestamp:HH:mm:ss} {logEvent.Level}: {logEvent.RenderMessage(CultureInfo.InvariantCulture)} {logEvent.Exception}");
        if (logEvent.Exception?.FindTrouble() is { } trouble)
        {
            Speaker.Tell(new(Trouble: trouble));
        }
    }
}
