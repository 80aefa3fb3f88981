namespace Velmora.Action.Guild;

using Libzarn.Action;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class JoinGuild : EnterGuild
{
    public const string TypeIdentifier = "join_guild";

    public JoinGuild()
    {
    }

    public JoinGuild(GuildAddress guildAddress)
        : base(guildAddress)
    {
    }

    protected override GuildRepository Enter(GuildRepository repository, AgentAddress player) =>
        repository.JoinGuild(GuildAddress, player);
}
