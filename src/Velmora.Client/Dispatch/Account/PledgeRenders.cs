namespace Velmora.Dispatch.Account;

using Libzarn.Action.State;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Renderers;
using Velmora.State;
using List = Tagvex.Types.List;

internal static class PledgeRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Any<RequestPledge>(evaluation => evaluation.Action.AgentAddress == States.Instance.AgentState?.address, Show),
        Render.Own<ApprovePledge>(Show),
    ];

    private static async Task Show<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        var address = States.Instance.AgentState!.address.GetPledgeAddress();
        var record = await evaluation.Read((agent, after) => agent.GetState(after.OutputState, (ReservedAddresses.LegacyAccount, address)));
        if (record is List pledge)
        {
            States.Instance.SetPledgeStates(pledge[0].ToAddress(), pledge[1].ToBoolean());
        }
    }
}
