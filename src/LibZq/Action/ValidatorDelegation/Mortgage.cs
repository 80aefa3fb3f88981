namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Delegation;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>Before a transaction: takes the highest fee that it can cost, from the signer or from the guild that pays for it.</summary>
public sealed class Mortgage : PolicyAction
{
    public override IValue PlainValue => new Boolean(true);

    public override IWorld Execute(IActionContext context)
    {
        var world = context.PreviousState;
        if (context.MaxGasPrice is not { Sign: > 0 } price)
        {
            return world;
        }

        var mortgage = price * GasTracer.GasAvailable;
        if (FindPayingGuild(context, mortgage) is { } guild)
        {
            return world.Mortgage(context, context.Signer, guild, mortgage);
        }

        var balance = world.GetBalance(context.Signer, mortgage.Currency);
        if (balance < mortgage)
        {
            GasTracer.CancelTrace(); // the transaction's own actions fail as soon as they use gas
        }

        var paid = mortgage.AtMost(balance);
        return paid.Sign > 0
            ? world.ForgetPayer(context.Signer).TransferAsset(context, context.Signer, Addresses.MortgagePool, paid)
            : world;
    }

    /// <summary>A guild pays for a member that the patron vouches for, up to the amount of the pledge.</summary>
    private static Address? FindPayingGuild(IActionContext context, FungibleAssetValue mortgage)
    {
        var world = context.PreviousState;
        return world.GetGuildRepository(context).GetJoinedGuild(context.GetAgentAddress()) is { } guild
            && world.GetBalance(guild, mortgage.Currency) >= mortgage
            && world.TryGetLegacyState(context.Signer.GetPledgeAddress(), out List? pledge)
            && pledge is [Binary patron, Boolean { Value: true }, var refill, ..]
            && new Address(patron.ByteArray) == DozaRidezu.PatronAddress
            && mortgage.Currency == Currencies.Zida
            && Currencies.Zida * refill.ToInteger() >= mortgage
                ? guild
                : null;
    }
}
