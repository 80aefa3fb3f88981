namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

/// <summary>A player chooses a guild, which must not have banned it.</summary>
public abstract class EnterGuild : PlainAction
{
    private const string GuildAddressKey = "ga";

    protected EnterGuild()
    {
    }

    protected EnterGuild(GuildAddress guildAddress) => GuildAddress = guildAddress;

    public GuildAddress GuildAddress { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(GuildAddressKey, GuildAddress.Encoded);

    protected override void LoadValues(IValue values) => GuildAddress = new(Field(values, GuildAddressKey));

    protected override IWorld Run(IActionContext context)
    {
        var repository = context.PreviousState.GetGuildRepository(context);
        return repository.IsBanned(GuildAddress, context.GetAgentAddress())
            ? throw new InvalidOperationException("The signer is banned from the guild.")
            : Enter(repository, context.GetAgentAddress()).World;
    }

    protected abstract GuildRepository Enter(GuildRepository repository, AgentAddress player);
}
