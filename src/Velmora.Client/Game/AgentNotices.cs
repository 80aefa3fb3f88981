namespace Velmora.Game;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI;

internal sealed class AgentNotices : IAgentNotices
{
    public void ShowStageFailure()
    {
        var message = Widget.Find<IconAndButtonSystem>();
        message.Show("UI_ERROR", "UI_TX_STAGE_FAILED", "UI_QUIT");
        message.SetConfirmCallbackToExit(forceExit: true);
    }

    public void ShowNodeError(string key, string code)
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            Tell(); // without a hero there is no way to the village
            return;
        }

        Lobby.ShowOnEntering(Tell);
        Lobby.BringHome(showScreen: true);

        void Tell()
        {
            var message = Widget.Find<IconAndButtonSystem>();
            message.Show(
                L10nManager.Localize("UI_ERROR"), L10nManager.Localize("UI_ERROR_RETRY_FORMAT", L10nManager.Localize(key), code),
                L10nManager.Localize("UI_QUIT"), localize: false);
            message.SetConfirmCallbackToExit();
        }
    }

    /// <summary>The game cannot go on before the service has done its work, and then it begins anew.</summary>
    public void RequestRestore(RPCAgent agent)
    {
        var heroes = States.Instance.AgentState?.AvatarAddresses.OrderBy(hero => hero.Key).Select(hero => hero.Value).ToList() ?? [];
        SetAddressStateRequest request = new(agent.PrivateKey, heroes, $"{Game.Instance.CurrentZarnId}");
        var notice = Widget.Find<IconAndButtonSystem>();
        notice.Show("UI_NOTICE", "UI_ADDRESS_STATE_SET_REQUIRED", type: IconAndButtonSystem.SystemType.Information);
        notice.ConfirmCallback = notice.CancelCallback = () => SendAsync().Forget("The request to restore the account");

        async Task SendAsync()
        {
            if (await request.SendAsync(Game.Instance.CommandLineOptions.StateRestoreUrl))
            {
                notice.Show("UI_SUCCESS", "UI_ADDRESS_STATE_SET_SUCCESS", "UI_QUIT", type: IconAndButtonSystem.SystemType.Information);
            }
            else
            {
                notice.Show("UI_ERROR", "UI_ADDRESS_STATE_SET_FAILURE", "UI_QUIT");
            }

            notice.SetConfirmCallbackToExit(forceExit: true);
        }
    }

    public void ReportEvent(string name) => Analyzer.Track(name);
}
