namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Module.Guild;

[ActionType(TypeIdentifier)]
public sealed class RemoveGuild : PlainAction
{
    public const string TypeIdentifier = "remove_guild";

    protected override IWorld Run(IActionContext context) =>
        context.PreviousState.GetGuildRepository(context).RemoveGuild().World;
}
