namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Velmora.Helper;

/// <summary>A player's move with one character. It costs one gas and says in the log when it began and how long it took.</summary>
public abstract class PlayerAction : GameAction
{
    /// <summary>The character that moves.</summary>
    protected abstract Address Mover { get; }

    /// <summary>Whom the log and the refusals name beside the signer.</summary>
    protected virtual Address[] Named => [Mover];

    protected virtual string LogName => GetType().Name;

    public sealed override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var addressesHex = GetSignerAndOtherAddressesHex(context, Named);
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}{Action} exec started", addressesHex, LogName);
        var world = Run(context, addressesHex);
        Log.Debug("{AddressesHex}{Action} Total Executed Time: {Elapsed}", addressesHex, LogName, elapsed.Passed);
        return world;
    }

    /// <summary>The rules of the move. <paramref name="addressesHex"/> stands at the beginning of most refusals.</summary>
    protected abstract IWorld Run(IActionContext context, string addressesHex);
}
