namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Module.Guild;

/// <summary>Gives back what an agent took out of its delegation, as far as the time for it has come.</summary>
[ActionType(TypeIdentifier)]
public sealed class ClaimUnbonded : PlainAction
{
    public const string TypeIdentifier = "claim_unbonded";

    protected override IWorld Run(IActionContext context)
    {
        var repository = context.PreviousState.GetGuildRepository(context);
        repository.GetDelegator(context.Signer).ReleaseUnbondings(context.BlockIndex);
        return repository.World;
    }
}
