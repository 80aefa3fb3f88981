namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Model.Guild;
using Velmora.ValidatorDelegation;

/// <summary>Lets a validator out of jail that has done its time and has enough of its own at stake.</summary>
[ActionType(TypeIdentifier)]
public sealed class UnjailValidator : PlainAction
{
    public const string TypeIdentifier = "unjail_validator";

    protected override IWorld Run(IActionContext context)
    {
        var validators = new ValidatorRepository(context.PreviousState, context);
        validators.GetDelegatee(context.Signer).Unjail(context.BlockIndex);

        // Whoever had too little at stake went to jail on the validators' side alone.
        var guilds = new GuildRepository(validators);
        if (guilds.GetDelegatee(context.Signer) is { Jailed: true } delegatee)
        {
            delegatee.Unjail(context.BlockIndex);
        }

        return guilds.World;
    }
}
