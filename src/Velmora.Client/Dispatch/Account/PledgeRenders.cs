namespace Velmora.Dispatch.Account;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;

internal static class PledgeRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Any<RequestPledge>(
            evaluation => evaluation.Exception is null && evaluation.Action.AgentAddress == States.Instance.AgentState?.Address,
            ReadPledge),
        Render.Own<ApprovePledge>(ReadPledge, failed: ReadPledge), // an earlier run may have approved it already
    ];

    private static async Task ReadPledge<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        var address = States.Instance.AgentState!.Address;
        var pledge = await evaluation.Read(
            (agent, after) => agent.GetState(after.OutputState, (ReservedAddresses.LegacyAccount, address.GetPledgeAddress())));
        var (patron, isApproved) = pledge is List list ? (list[0].ToAddress(), list[1].ToBoolean()) : ((Address?)null, false);
        States.Instance.SetPledgeStates(patron, isApproved);
    }
}
