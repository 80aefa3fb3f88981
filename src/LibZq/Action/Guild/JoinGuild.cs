namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class JoinGuild : PlainAction
{
    public const string TypeIdentifier = "join_guild";

    private const string GuildAddressKey = "ga";

    public JoinGuild()
    {
    }

    public JoinGuild(GuildAddress guildAddress) => GuildAddress = guildAddress;

    public GuildAddress GuildAddress { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(GuildAddressKey, GuildAddress.Encoded);

    protected override void LoadValues(IValue values) => GuildAddress = new(Field(values, GuildAddressKey));

    protected override IWorld Run(IActionContext context) => context.PreviousState.GetGuildRepository(context)
        .RefuseBanned(GuildAddress, context.GetAgentAddress())
        .JoinGuild(GuildAddress, context.GetAgentAddress())
        .World;
}
