/*
 * Moves price times used gas from the mortgage pool to the gas pool, and leaves the state alone
 * without a positive price or any gas used.
 */
namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Delegation;

/// <summary>After a transaction: keeps the fee for the gas that it used.</summary>
public sealed class Reward : PolicyAction
{
    public override IValue PlainValue => new Boolean(true);

    public override IWorld Execute(IActionContext context)
    {
        var world = context.PreviousState;
        if (context.MaxGasPrice is not { Sign: > 0 } price || GasTracer.GasUsed <= 0)
        {
            return world;
        }

        // At a price of 2 and 50 gas the fee is 100, or 80 if the pool holds only 80.
        var fee = (price * GasTracer.GasUsed).AtMost(world.GetBalance(Addresses.MortgagePool, price.Currency));
        return fee.Sign > 0 ? world.TransferAsset(context, Addresses.MortgagePool, Addresses.GasPool, fee) : world;
    }
}
