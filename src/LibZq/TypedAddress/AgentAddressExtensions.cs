/*
 * Derives the pledge address from the plain Address inside and wraps the result, and takes a
 * context's signer as the agent.
 */
namespace Velmora.TypedAddress;

using Libzarn.Action;

public static class AgentAddressExtensions
{
    public static PledgeAddress GetPledgeAddress(this AgentAddress agentAddress) => new(agentAddress.Value.GetPledgeAddress());

    public static AgentAddress GetAgentAddress(this IActionContext context) => new(context.Signer);
}
