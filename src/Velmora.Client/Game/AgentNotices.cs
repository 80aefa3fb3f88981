namespace Velmora.Game;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.State;
using Velmora.UI;

internal sealed class AgentNotices : IAgentNotices
{
    public void ShowStageFailure()
    {
    }

    public void ShowNodeError(string key, string code)
    {
    }

    /// <summary>The game cannot go on before the service has done its work, and then it begins anew.</summary>
    public void RequestRestore(RPCAgent agent)
    {
        var heroes = States.Instance.AgentState?.avatarAddresses.OrderBy(hero => hero.Key).Select(hero => hero.Value).ToList() ?? [];
        SetAddressStateRequest request = new(agent.PrivateKey, heroes, $"{Game.instance.CurrentZarnId}");
        var notice = Widget.Find<IconAndButtonSystem>();
        notice.Show("UI_NOTICE", "UI_ADDRESS_STATE_SET_REQUIRED", type: IconAndButtonSystem.SystemType.Information);
        notice.ConfirmCallback = () => SendAsync().Forget("The request to restore the account");

        async Task SendAsync()
        {
            if (await request.SendAsync(Game.instance.CommandLineOptions.StateRestoreUrl))
            {
                notice.Show("UI_SUCCESS", "UI_ADDRESS_STATE_SET_SUCCESS", type: IconAndButtonSystem.SystemType.Information);
            }
            else
            {
                notice.Show("UI_ERROR", "UI_ADDRESS_STATE_SET_FAILURE");
            }

            notice.SetConfirmCallbackToExit(forceExit: true);
        }
    }

    public void ReportEvent(string name)
    {
    }
}
