namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Module.Guild;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>Pays the guild itself what it has earned at its validator.</summary>
[ActionType(TypeIdentifier)]
public sealed class ClaimGuildReward : PlainAction
{
    public const string TypeIdentifier = "claim_guild_reward";

    protected override IWorld Run(IActionContext context)
    {
        var repository = context.PreviousState.GetGuildRepository(context);
        var guild = repository.GetGuild(repository.GetGuildParticipant(context.GetAgentAddress()).GuildAddress);
        if (guild.GuildMasterAddress != context.GetAgentAddress())
        {
            throw new InvalidOperationException("Signer is not a guild master.");
        }

        var validators = new ValidatorRepository(repository);
        validators.GetDelegator(guild.Address).ClaimReward(validators.GetDelegatee(guild.ValidatorAddress), context.BlockIndex);
        return validators.World;
    }
}
