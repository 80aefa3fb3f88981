namespace Velmora.Helper;

using Serilog;
using Serilog.Events;

/// <summary>Tells in the log that an action began, how long each of its steps took, and how long the whole.</summary>
/// <param name="who">How each line begins: a template with one place, for the addresses.</param>
/// <param name="level">Of the first and the last line.</param>
internal sealed class StepLog(string who, string addressesHex, LogEventLevel level = LogEventLevel.Debug)
{
    private readonly Elapsed _total = Elapsed.Start();
    private Elapsed _step = Elapsed.Start();

    public string Whole { get; init; } = "Total Executed Time";

    public StepLog Begin(string words = "exec started")
    {
        Log.Write(level, who + words, addressesHex);
        return this;
    }

    public void Done(string step)
    {
        Log.Verbose(who + step + ": {Elapsed}", addressesHex, _step.Passed);
        _step = Elapsed.Start();
    }

    public void End() => Log.Write(level, who + Whole + ": {Elapsed}", addressesHex, _total.Passed);

    /// <summary>The actions of events and of the tower put their names into brackets.</summary>
    public static StepLog InBrackets(string action, string addressesHex, LogEventLevel level = LogEventLevel.Verbose) =>
        new StepLog($"[{action}][{{AddressesHex}}] ", addressesHex, level) { Whole = "Total elapsed" }.Begin("Execute() start");
}
