namespace Velmora.Action.Guild;

using Libzarn.Action;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class MoveGuild : EnterGuild
{
    public const string TypeIdentifier = "move_guild";

    public MoveGuild()
    {
    }

    public MoveGuild(GuildAddress guildAddress)
        : base(guildAddress)
    {
    }

    protected override GuildRepository Enter(GuildRepository repository, AgentAddress player) =>
        repository.MoveGuild(player, GuildAddress);
}
