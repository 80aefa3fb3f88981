namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class QuitGuild : PlainAction
{
    public const string TypeIdentifier = "quit_guild";

    protected override IWorld Run(IActionContext context) =>
        context.PreviousState.GetGuildRepository(context).LeaveGuild(context.GetAgentAddress()).World;
}
