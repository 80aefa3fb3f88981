namespace Velmora.Game;

using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Lets the player see how his connection to the chain is.</summary>
internal static class ConnectionWatch
{
    public static void Start(RPCAgent agent)
    {
        On(agent.OnRetryStarted, _ => Widget.Find<DimmedLoadingScreen>().Show(DimmedLoadingScreen.ContentType.ConnectingToTheNetworks));
        On(agent.OnRetryEnded, _ => Widget.Find<DimmedLoadingScreen>().Close());
        On(agent.OnPreloadEnded, _ => LeaveWaits());
        On(agent.OnDisconnected, Tell);
        agent.StartRoutine(CoCheckBlockTip(agent));

        void On(Observable<RPCAgent> happened, Action<RPCAgent> show) => happened.OnMain().Subscribe(show).AddTo(agent);
    }

    /// <summary>
    /// Tells the player when the node answers, but its chain has not grown for three minutes while an action of his waits. Minutes are
    /// counted one by one, so that the sleep of a machine counts as one.
    /// </summary>
    internal static Co CoCheckBlockTip(IAgent agent)
    {
        var minutes = 0;
        while (true)
        {
            var index = agent.BlockIndex;
            yield return Wait.RealSeconds(60);
            minutes = agent.IsWaiting && agent.BlockIndex == index ? minutes + 1 : 0;
            if (minutes == 3)
            {
                Widget.Find<IconAndButtonSystem>().ShowByBlockDownloadFail(index);
            }
        }
    }

    /// <summary>Tells that the connection is lost, and then ends the game.</summary>
    private static void Tell(RPCAgent agent)
    {
        Widget.Find<DimmedLoadingScreen>().Close();
        if (!agent.Connected)
        {
            var message = Widget.Find<IconAndButtonSystem>();
            message.Show("UI_ERROR", "UI_ERROR_RPC_CONNECTION", "UI_QUIT");
            message.SetConfirmCallbackToExit(forceExit: true);
        }
    }

    /// <summary>Ends all waits for transactions: a node that had to catch up does not tell what happened meanwhile.</summary>
    internal static void LeaveWaits()
    {
        if (!Game.Instance.IsInitialized)
        {
            return;
        }

        Widget.Find<DimmedLoadingScreen>().Close();
        if (Closes<LoadingScreen>() ? ClosesFight() | Closes<LobbyMenu>() : Closes<ArenaBattleLoadingScreen>())
        {
            Game.BackToMainAsync(new UnableToRenderWhenSyncingBlocksException());
        }
        else if (Closes<StageLoadingEffect>())
        {
            Closes<BattleResultPopup>();
            Game.BackToMainAsync(new UnableToRenderWhenSyncingBlocksException(), showLoadingScreen: true);
        }

        static bool ClosesFight()
        {
            var open = Widget.FindWidgets().OfType<FightPreparation>().Where(window => window.IsActive()).ToArray();
            Array.ForEach(open, window => window.Close(ignoreCloseAnimation: true));
            return open is not [];
        }

        static bool Closes<T>()
            where T : Widget
        {
            var isOpen = Widget.TryFind<T>(out var widget) && widget.IsActive();
            widget?.Close(ignoreCloseAnimation: true);
            return isOpen;
        }
    }
}
