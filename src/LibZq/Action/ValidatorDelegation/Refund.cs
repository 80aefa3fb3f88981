namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.ValidatorDelegation;

/// <summary>Last after a transaction: gives back what was taken in advance and not used.</summary>
public sealed class Refund : PolicyAction
{
    public override IValue PlainValue => new Boolean(true);

    public override IWorld Execute(IActionContext context)
    {
        var world = context.PreviousState;
        return context.MaxGasPrice is { Sign: > 0 } price
            && world.GetBalance(Addresses.MortgagePool, price.Currency) is { Sign: > 0 } rest
                ? world.Refund(context, context.Signer, rest)
                : world;
    }
}
