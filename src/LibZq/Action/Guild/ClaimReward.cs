namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

/// <summary>Pays a member what its stake has earned.</summary>
[ActionType(TypeIdentifier)]
public sealed class ClaimReward : PlainAction
{
    public const string TypeIdentifier = "claim_reward";

    protected override IWorld Run(IActionContext context)
    {
        var repository = context.PreviousState.GetGuildRepository(context);
        var participant = repository.GetGuildParticipant(context.GetAgentAddress());
        participant.ClaimReward(repository.GetGuild(participant.GuildAddress), context.BlockIndex);
        return repository.World;
    }
}
