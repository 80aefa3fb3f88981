namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog.Events;
using Velmora.Helper;

/// <summary>A player's move with one character. It costs one gas and says in the log when it began and how long it took.</summary>
public abstract class PlayerAction : GameAction
{
    private StepLog? _steps;

    /// <summary>The character that moves.</summary>
    protected abstract Address Mover { get; }

    /// <summary>Whom the log and the refusals name beside the signer.</summary>
    protected virtual Address[] Named => [Mover];

    protected virtual string LogName => GetType().Name;

    private protected virtual LogEventLevel LogLevel => LogEventLevel.Debug;

    public sealed override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var addressesHex = GetSignerAndOtherAddressesHex(context, Named);
        _steps = BeginLog(addressesHex);
        var world = Run(context, addressesHex);
        _steps?.End();
        return world;
    }

    /// <summary>The rules of the move. <paramref name="addressesHex"/> stands at the beginning of most refusals.</summary>
    protected abstract IWorld Run(IActionContext context, string addressesHex);

    private protected virtual StepLog? BeginLog(string addressesHex) =>
        new StepLog($"{{AddressesHex}}{LogName} ", addressesHex, LogLevel).Begin();

    /// <summary>Tells the log how long the step took that ends here.</summary>
    private protected void Done(string step) => _steps?.Done(step);
}
