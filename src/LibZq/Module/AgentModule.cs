/*
 * Loads and stores agent records in the agent account, logging a warning for a missing record and
 * an error for one that cannot be cast.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Model.State;

public static class AgentModule
{
    /// <summary>None when there is no record, or none that can be read.</summary>
    public static AgentState? GetAgentState(this IWorldState worldState, Address address)
    {
        var serialized = worldState.GetState(Addresses.Agent, address);
        if (serialized is null)
        {
            Log.Warning("No agent state ({0})", address.ToHex());
            return null;
        }

        try
        {
            // Only a list is accepted, and anything else is thrown into the catch below, which
            // also takes cast failures from the AgentState constructor. Other exceptions pass on
            // to the caller.
            return serialized is List list
                ? new AgentState(list)
                : throw new InvalidCastException("Serialized agent state must be a dictionary or a list.");
        }
        catch (InvalidCastException e)
        {
            Log.Error(e, "Invalid agent state ({0}): {1}", address.ToHex(), serialized);
            return null;
        }
    }

    public static IWorld SetAgentState(this IWorld world, Address agent, AgentState state) =>
        world.SetState(Addresses.Agent, agent, state.Serialize());
}
