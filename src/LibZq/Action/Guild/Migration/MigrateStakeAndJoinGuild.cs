namespace Velmora.Action.Guild.Migration;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action.Guild.Migration.LegacyModels;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

/// <summary>Brings one agent's stake into a guild: the one that it was in, or else that of its patron.</summary>
[ActionType(TypeIdentifier)]
public sealed class MigrateStakeAndJoinGuild : OperatorMigration
{
    public const string TypeIdentifier = "migrate_stake_and_join_guild";

    private const string TargetKey = "t";

    public MigrateStakeAndJoinGuild()
    {
    }

    public MigrateStakeAndJoinGuild(AgentAddress target) => Target = target;

    public AgentAddress Target { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(TargetKey, Target.Encoded);

    protected override void LoadValues(IValue values) => Target = new((IValue)(Binary)Field(values, TargetKey));

    protected override IWorld Run(IActionContext context)
    {
        CheckOperator(context);
        var world = MigrateStake(context);
        var orrivaneGuild = GetOrrivaneGuild(world.GetGuildRepository(context));
        try
        {
            return RenewMembership(world.GetGuildRepository(context));
        }
        catch (FailedLoadStateException)
        {
            return JoinByPledge(world.GetGuildRepository(context), orrivaneGuild.Address);
        }
    }

    private static Guild GetOrrivaneGuild(GuildRepository repository)
    {
        var owner = GuildConfig.OrrivaneGuildOwner;
        var guildAddress = (owner is { } member ? repository.GetJoinedGuild(member) : null)
            ?? throw new NullReferenceException("Orrivane guild is not found.");
        if (!repository.TryGetGuild(guildAddress, out var guild))
        {
            throw new InvalidOperationException("Orrivane guild is not found.");
        }

        return guild.GuildMasterAddress == owner ? guild : throw new InvalidOperationException("Unexpected guild master.");
    }

    private IWorld MigrateStake(IActionContext context)
    {
        var world = context.PreviousState;
        if (!world.TryGetStakeState(Target, out var stakeState) || stakeState.StateVersion != 2)
        {
            return world;
        }

        return StakeStateUtils.TryMigrateV2ToV3(context, world, StakeState.DeriveAddress(Target), stakeState, out var result)
            ? result.World
            : throw new InvalidOperationException("Failed to migrate stake state. Unexpected situation.");
    }

    /// <summary>The guild has counted this member already.</summary>
    private IWorld RenewMembership(GuildRepository repository)
    {
        var stored = repository.World.GetAccountState(Addresses.GuildParticipant).GetState(Target) as List
            ?? throw new FailedLoadStateException($"Failed to load guild participant state. Target: {Target}");
        var participant = new GuildParticipant(Target, new LegacyGuildParticipant(stored).GuildAddress, repository);
        repository.SetGuildParticipant(participant);
        var guild = repository.GetGuild(participant.GuildAddress);
        var waiting = repository.GetBalance(participant.DelegationPoolAddress, Currencies.GuildGold);
        if (waiting.Sign > 0)
        {
            participant.Delegate(guild, waiting, repository.ActionContext.BlockIndex);
        }

        return repository.World;
    }

    private IWorld JoinByPledge(GuildRepository repository, GuildAddress guildAddress) =>
        repository.World.TryGetLegacyState(Target.GetPledgeAddress(), out List? pledge)
        && pledge is [Binary patron, Boolean { Value: true }, _, ..]
        && DozaRidezu.PatronAddress is { } patronAddress
        && patron.Equals(patronAddress.Encoded)
            ? repository.JoinGuild(guildAddress, Target).World
            : throw new InvalidOperationException("Unexpected pledge structure.");
}
