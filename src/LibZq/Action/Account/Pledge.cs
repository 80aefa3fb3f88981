/*
 * Manages pledges, each a record stored at an address derived from the agent's. RequestPledge
 * writes one that is not approved, ApprovePledge sets its flag, and CreatePledge writes approved
 * ones directly. EndPledge removes the record, after which a new request is possible. Approving or
 * creating a pledge of the network's patron may also bring the agent into the house guild, through
 * a guild repository that carries its own world.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action.Guild;
using Velmora.Extensions;
using Velmora.Model.Guild;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

/// <summary>A patron's promise to pay an agent's fees, as the chain keeps it.</summary>
internal readonly record struct Pledge(Address Patron, bool Approved, int RefillZida)
{
    /// <summary>
    /// Null means that the agent has no pledge, requested or approved. The positions read here
    /// follow the order in Serialize.
    /// </summary>
    public static Pledge? Find(IWorldState world, Address agentAddress) =>
        world.TryGetLegacyState(agentAddress.GetPledgeAddress(), out List? record)
            ? new(record[0].ToAddress(), record[1].ToBoolean(), record[2].ToInteger())
            : null;

    public List Serialize() => new(Patron.Serialize(), Approved.Serialize(), RefillZida.Serialize());
}

/// <summary>The patron offers a pledge, and with it the first Zida to answer with.</summary>
[ActionType(TypeIdentifier)]
public class RequestPledge : PlainAction
{
    public const string TypeIdentifier = "request_pledge";

    public Address AgentAddress { get; set; }

    public int RefillZida { get; set; }

    protected override IValue Values => new List(AgentAddress.Serialize(), RefillZida.Serialize());

    protected override void LoadValues(IValue values)
    {
        AgentAddress = ((List)values)[0].ToAddress();
        RefillZida = ((List)values)[1].ToInteger();
    }

    /// <summary>
    /// Any record blocks a new request, even one not yet approved. The signer becomes the patron
    /// and pays 1 Zida to the agent now, while RefillZida is just written down: a request with 4
    /// still moves 1.
    /// </summary>
    protected override IWorld Run(IActionContext context) => Pledge.Find(context.PreviousState, AgentAddress) is null
        ? context.PreviousState
            .TransferAsset(context, context.Signer, AgentAddress, Currencies.Zida * 1)
            .SetLegacyState(AgentAddress.GetPledgeAddress(), new Pledge(context.Signer, false, RefillZida).Serialize())
        : throw new AlreadyContractedException($"{AgentAddress} already contracted.");
}

/// <summary>The agent takes it. Whom the network's own patron stands for joins the house's guild.</summary>
[ActionType(TypeIdentifier)]
public class ApprovePledge : PlainAction
{
    public const string TypeIdentifier = "approve_pledge";

    public Address PatronAddress { get; set; }

    protected override IValue Values => PatronAddress.Serialize();

    protected override void LoadValues(IValue values) => PatronAddress = values.ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        var pledge = Pledge.Find(world, context.Signer) ?? throw new FailedLoadStateException("failed to find requested pledge.");
        // The agent names the patron he means, so he cannot accept an offer from someone else by
        // mistake.
        if (pledge.Patron != PatronAddress)
        {
            throw new InvalidAddressException("invalid patron address.");
        }

        if (pledge.Approved)
        {
            throw new AlreadyContractedException($"{context.Signer} already contracted.");
        }

        // Joining needs the network's patron, a configured owner, a guild of that owner and an
        // agent without a guild. If one is missing, the pledge is approved all the same.
        if (PatronAddress == DozaRidezu.PatronAddress && GuildConfig.OrrivaneGuildOwner is { } owner)
        {
            var repository = world.GetGuildRepository(context);
            var agent = context.GetAgentAddress();
            if (repository.GetJoinedGuild(owner) is { } guild && repository.GetJoinedGuild(agent) is null)
            {
                // The repository's world holds the new membership and replaces the local one, or
                // the save below would drop it.
                world = repository.JoinGuild(guild, agent).World;
            }
        }

        return world.SetLegacyState(context.Signer.GetPledgeAddress(), (pledge with { Approved = true }).Serialize());
    }
}

/// <summary>The operator makes pledges that need no answer.</summary>
[ActionType(TypeIdentifier)]
public class CreatePledge : PlainAction
{
    public const string TypeIdentifier = "create_pledge";

    public Address PatronAddress { get; set; }

    /// <summary>What each agent is given, in whole units.</summary>
    public int Zida { get; set; }

    /// <summary>
    /// The pledge address of a pair must be the one derived from its agent; Run checks this.
    /// </summary>
    public IEnumerable<(Address AgentAddress, Address PledgeAddress)> AgentAddresses { get; set; } = [];

    protected override IValue Values => new List(
        PatronAddress.Serialize(),
        (Integer)Zida,
        new List(AgentAddresses.Select(pair => new List(pair.AgentAddress.Serialize(), pair.PledgeAddress.Serialize()))));

    protected override void LoadValues(IValue values)
    {
        var list = (List)values;
        PatronAddress = list[0].ToAddress();
        Zida = (Integer)list[1];
        AgentAddresses = [.. ((List)list[2]).Cast<List>().Select(pair => (pair[0].ToAddress(), pair[1].ToAddress()))];
    }

    protected override IWorld Run(IActionContext context)
    {
        CheckPermission(context);
        // Patron and amount are the same for the whole batch, so one serialized record serves
        // every agent.
        var record = new Pledge(PatronAddress, true, Zida).Serialize();
        var repository = context.PreviousState.GetGuildRepository(context);
        // Looked up or made before the loop, whoever the patron is, so a network without a guild
        // owner fails here.
        var guild = HouseGuild(context, repository);
        foreach (var (agentAddress, pledgeAddress) in AgentAddresses)
        {
            // A wrong pair throws before a world is returned, so the pairs handled before it are
            // not kept either.
            if (pledgeAddress != agentAddress.GetPledgeAddress())
            {
                throw new InvalidAddressException($"{pledgeAddress} is not where the pledge of {agentAddress} stands.");
            }

            var agent = new AgentAddress(agentAddress);
            if (PatronAddress == DozaRidezu.PatronAddress && repository.GetJoinedGuild(agent) is null)
            {
                repository.JoinGuild(guild, agent);
            }

            // Transfer and record go back into the repository, so that the next turn builds on
            // them. The patron pays, not the signer: a Zida of 4 for three agents costs him 12.
            repository.UpdateWorld(repository.World
                .TransferAsset(context, PatronAddress, agentAddress, Currencies.Zida * Zida)
                .SetLegacyState(pledgeAddress, record));
        }

        return repository.World;
    }

    /// <summary>
    /// Returns the owner's guild, or founds one at a random address. The guild is set before the
    /// owner joins, so that it exists by then, and later calls find it through his membership.
    /// </summary>
    private static GuildAddress HouseGuild(IActionContext context, GuildRepository repository)
    {
        var owner = GuildConfig.OrrivaneGuildOwner ?? throw new InvalidOperationException("This network has no guild of its own.");
        if (repository.GetJoinedGuild(owner) is { } joined)
        {
            return joined;
        }

        var address = new GuildAddress(context.GetRandom().GenerateAddress());
        repository.SetGuild(new(address, owner, context.Miner, repository));
        repository.JoinGuild(address, owner);
        return address;
    }
}

/// <summary>The patron takes his word back, and what is left of his money.</summary>
[ActionType(TypeIdentifier)]
public class EndPledge : PlainAction
{
    public const string TypeIdentifier = "end_pledge";

    public Address AgentAddress { get; set; }

    protected override IValue Values => AgentAddress.Serialize();

    protected override void LoadValues(IValue values) => AgentAddress = values.ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        var pledge = Pledge.Find(world, AgentAddress) ?? throw new FailedLoadStateException("failed to find pledge.");
        // The agent cannot end the pledge himself, unless he is also its patron.
        if (context.Signer != pledge.Patron)
        {
            throw new InvalidAddressException($"{context.Signer} is not patron.");
        }

        var rest = world.GetBalance(AgentAddress, Currencies.Zida);
        // After approval the agent's whole Zida balance goes to the patron: with 3 left, 3 move.
        // Before approval nothing moves, and the agent keeps the Zida sent with the request. An
        // empty balance skips the transfer.
        world = pledge.Approved && rest.Sign > 0 ? world.TransferAsset(context, AgentAddress, context.Signer, rest) : world;
        return world.RemoveLegacyState(AgentAddress.GetPledgeAddress());
    }
}
