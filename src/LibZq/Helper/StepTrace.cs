/*
 * Times an action and its steps, writing each to the verbose log and to an activity for tracing.
 * The constructor starts the whole, each Begin closes the step before it and opens the next, and
 * Dispose closes the last step and then the whole. Steps therefore never overlap, and the last one
 * is reported only if the object is disposed.
 */
namespace Velmora.Helper;

using System.Diagnostics;
using Serilog;

/// <summary>Tells the log and whoever traces the program how long each step of a long action took.</summary>
internal sealed class StepTrace : IDisposable
{
    private readonly ActivitySource _source;
    private readonly string _action;
    private readonly string _addressesHex;
    private readonly long _blockIndex;
    /// <summary>
    /// Null when nobody listens to the source, hence the null-conditional calls; the log lines are
    /// written regardless.
    /// </summary>
    private readonly Activity? _whole;
    private readonly Elapsed _total = Elapsed.Start();
    private Activity? _activity;
    private string? _step;
    private Elapsed _elapsed;

    public StepTrace(ActivitySource source, string action, string addressesHex, long blockIndex)
    {
        (_source, _action, _addressesHex, _blockIndex) = (source, action, addressesHex, blockIndex);
        _whole = source.StartActivity(action);
        Log.Verbose("{AddressesHex} {Source} from #{BlockIndex} exec started", addressesHex, action, blockIndex);
    }

    /// <summary>Ends the last step and begins this one.</summary>
    /// <param name="activity">How traces call it; like the step, if nobody says.</param>
    public void Begin(string step, string? activity = null)
    {
        End();
        // Without a name of its own, a step "Load Sheets" is traced as "LoadSheets".
        _activity = _source.StartActivity(activity ?? step.Replace(" ", string.Empty, StringComparison.Ordinal));
        _step = step;
        _elapsed = Elapsed.Start();
    }

    public void Dispose()
    {
        // The step must end before the whole, since its activity is nested in it.
        End();
        _whole?.Dispose();
        Log.Verbose(
            "{AddressesHex} {Source} HAS {Process}: {Elapsed}, blockIndex: {BlockIndex}",
            _addressesHex,
            _action,
            "Total Executed Time",
            _total.Passed.TotalMilliseconds,
            _blockIndex);
    }

    private void End()
    {
        // No step is open before the first Begin or after the last one was closed.
        if (_step is null)
        {
            return;
        }

        _activity?.Dispose();
        Log.Verbose(
            "{AddressesHex} {Source} HAS {Process} from #{BlockIndex}: {Elapsed}",
            _addressesHex,
            _action,
            _step,
            _blockIndex,
            _elapsed.Passed.TotalMilliseconds);
        // Marks the step as closed, so that it is not reported twice.
        _step = null;
    }
}
