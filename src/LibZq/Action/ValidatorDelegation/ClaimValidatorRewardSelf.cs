/*
 * Claims the signer's rewards as a delegator to itself, first in the validator repository and then
 * in the guild repository.
 */
namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Model.Guild;
using Velmora.ValidatorDelegation;

/// <summary>Pays a validator what its own stake has earned, on both sides.</summary>
[ActionType(TypeIdentifier)]
public sealed class ClaimValidatorRewardSelf : PlainAction
{
    public const string TypeIdentifier = "claim_validator_reward_self";

    protected override IWorld Run(IActionContext context)
    {
        var validators = new ValidatorRepository(context.PreviousState, context);
        validators.GetDelegator(context.Signer).ClaimReward(validators.GetDelegatee(context.Signer), context.BlockIndex);

        // Built from the first repository, not from the previous state, so that the returned world
        // holds both claims.
        var guilds = new GuildRepository(validators);
        guilds.GetDelegator(context.Signer).ClaimReward(guilds.GetDelegatee(context.Signer), context.BlockIndex);
        return guilds.World;
    }
}
