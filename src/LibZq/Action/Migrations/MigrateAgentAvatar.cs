namespace Velmora.Action.Migrations;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Moves players and their characters out of the account that once held everything into accounts of their own.</summary>
[ActionType(TypeIdentifier)]
public class MigrateAgentAvatar : PlainAction
{
    public const string TypeIdentifier = "migrate_agent_avatar";

    private static readonly string[] Parts =
        [SerializeKeys.LegacyInventoryKey, SerializeKeys.LegacyWorldInformationKey, SerializeKeys.LegacyQuestListKey];

    /// <summary>Who may migrate; a setting of the program that runs the rules. Unset it matches nobody.</summary>
    public static Address? Operator { get; set; }

    public List<Address> AgentAddresses { get; set; } = [];

    protected override IValue Values =>
        Dictionary.Empty.Add("agent_addresses", new List(AgentAddresses.Select(address => address.Serialize())));

    protected override void LoadValues(IValue values) =>
        AgentAddresses = Field(values, "agent_addresses").ToList(StateExtensions.ToAddress);

    protected override IWorld Run(IActionContext context)
    {
        if (context.Signer != Operator)
        {
            throw new Exception("Migration action must be signed by given operator.");
        }

        var elapsed = Elapsed.Start();
        Log.Debug("Migrating agent/avatar states in block index #{Index} started", context.BlockIndex);
        var world = AgentAddresses.Aggregate(context.PreviousState, MigrateAgent);
        world = AgentAddresses
            .SelectMany(agent => Enumerable.Range(0, Addresses.AvatarCount).Select(index => Addresses.GetAvatarAddress(agent, index)))
            .Aggregate(world, MigrateAvatar);
        Log.Debug(
            "Migrating {Count} agents in block index #{Index} finished in: {Elapsed} ms", AgentAddresses.Count,
            context.BlockIndex, elapsed.Passed.TotalMilliseconds);
        return world;
    }

    private static IWorld MigrateAgent(IWorld world, Address address)
    {
        var elapsed = Elapsed.Start();
        Log.Debug("Migrating agent {Address}", address);
        if (world.GetAccountState(Addresses.Agent).GetState(address) is null)
        {
            Log.Debug("Getting agent {Address}", address);
            AgentState? agent = world.GetLegacyState(address) switch
            {
                Dictionary form => new(form),
                List form => new(form),
                _ => null,
            };
            if (agent is null)
            {
                return world;
            }

            Log.Debug("Setting agent {Address} to modern account", address);
            world = world.SetAgentState(address, agent);
        }

        Log.Debug("Deleting agent {Address} from legacy account", address);
        world = world.SetLegacyState(address, null);
        Log.Debug("Migrating agent {Address} finished in: {Elapsed} ms", address, elapsed.Passed.TotalMilliseconds);
        return world;
    }

    private static IWorld MigrateAvatar(IWorld world, Address address)
    {
        var elapsed = Elapsed.Start();
        Log.Debug("Migrating avatar {Address}", address);
        if (world.GetAccountState(Addresses.Avatar).GetState(address) is null)
        {
            Log.Debug("Getting avatar {Address}", address);
            if (ReadAvatar(world, address) is not { } avatar)
            {
                return world;
            }

            Log.Debug("Setting avatar {Address} to modern account", address);
            world = world.SetAvatarState(address, avatar);
        }

        Log.Debug("Deleting avatar {Address} from legacy account", address);
        world = Parts.Select(part => address.Derive(part))
            .Prepend(address)
            .Aggregate(world, (world, old) => world.SetLegacyState(old, null));
        Log.Debug("Migrating avatar {Address} finished in: {Elapsed} ms", address, elapsed.Passed.TotalMilliseconds);
        return world;
    }

    /// <summary>The oldest characters hold their parts themselves, later ones beside them.</summary>
    private static AvatarState? ReadAvatar(IWorld world, Address address)
    {
        AvatarState? avatar = world.GetLegacyState(address) switch
        {
            Dictionary form => new(form),
            List form => new(form),
            _ => null,
        };
        if (avatar is null)
        {
            return null;
        }

        if (world.TryGetLegacyState(address.Derive(Parts[0]), out List? inventory))
        {
            avatar.Inventory = new Inventory(inventory);
        }

        if (world.TryGetLegacyState(address.Derive(Parts[1]), out Dictionary? worlds))
        {
            avatar.WorldInformation = new WorldInformation(worlds);
        }

        avatar.QuestList = world.GetLegacyState(address.Derive(Parts[2])) switch
        {
            Dictionary form => new QuestList(form),
            List form => new QuestList(form),
            _ => avatar.QuestList,
        };
        return avatar;
    }
}
