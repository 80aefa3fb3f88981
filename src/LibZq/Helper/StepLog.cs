namespace Velmora.Helper;

using Serilog;

/// <summary>Tells in the log how long each step of an action took.</summary>
internal sealed class StepLog(string addressesHex)
{
    private Elapsed _elapsed = Elapsed.Start();

    public void Done(string step)
    {
        Log.Verbose("{AddressesHex}" + step + ": {Elapsed}", addressesHex, _elapsed.Passed);
        _elapsed = Elapsed.Start();
    }
}
