namespace Velmora.StartUp;

using Libzarn.Action.State;
using R3;
using Velmora.ApiClient.Portal;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.Multizarnary;
using Velmora.State;
using Velmora.UI;
using List = Tagvex.Types.List;

/// <summary>
/// Every account needs a patron, who pays for what it sends. The patron makes an offer over the chain, and the client accepts it.
/// </summary>
internal static class Pledge
{
    /// <summary>Seconds between two questions to the chain, and how many are asked before the next try.</summary>
    private const int Pause = 10, Questions = 18;

    public static async Task CheckAsync(ZarnId zarnId)
    {
        var game = Game.Instance;
        var states = States.Instance;
        if (states.PledgeApproved)
        {
            return;
        }

        var progress = Widget.Find<GrayLoadingScreen>();
        if (states.PatronAddress is null)
        {
            progress.ShowProgress(GameInitProgress.RequestPledge);
        }

        while (states.PatronAddress is null)
        {
            Analyzer.Track("Vantor/Intro/Pledge/Request");
            try
            {
                await game.PortalConnect.RequestPledge(zarnId, game.Agent.Address);
                await WaitAsync(() => states.PatronAddress is not null);
                if (states.PatronAddress is null)
                {
                    await AskToRetryAsync(L10nManager.Localize("UI_PLEASE_TRY_AGAIN"));
                }
            }
            catch (PortalException e)
            {
                await AskToRetryAsync(e.Message);
            }
        }

        Analyzer.Track("Vantor/Intro/Pledge/Requested");
        progress.ShowProgress(GameInitProgress.ApprovePledge);
        while (!states.PledgeApproved)
        {
            Analyzer.Track("Vantor/Intro/Pledge/ApproveAction");
            var isLost = false;
            ActionManager.Instance.ApprovePledge(states.PatronAddress.Value).Subscribe(_ => { }, result => isLost = result.IsFailure);
            await WaitAsync(() => states.PledgeApproved, () => isLost);
        }

        Analyzer.Track("Vantor/Intro/Pledge/Approve");
        progress.ShowProgress(GameInitProgress.EndPledge);
    }

    /// <summary>Waits for news from the chain, and asks it now and then: without a connection none are heard.</summary>
    private static async Task WaitAsync(Func<bool> condition, Func<bool>? isInVain = null)
    {
        for (var asked = 0; asked < Questions && !condition() && isInVain?.Invoke() != true; asked++)
        {
            await Frames.Until(condition, Pause, "news of the pledge");
            if (!condition() && await ReadAsync() is { } offer && !condition())
            {
                States.Instance.SetPledgeStates(offer[0].ToAddress(), offer[1].ToBoolean());
            }
        }
    }

    /// <summary>The patron's offer; null when there is none yet, or no connection.</summary>
    private static async Task<List?> ReadAsync()
    {
        var agent = Game.Instance.Agent;
        try
        {
            return await agent.GetStateAsync(
                agent.BlockTipStateRootHash, ReservedAddresses.LegacyAccount, agent.Address.GetPledgeAddress()) as List;
        }
        catch (IOException e)
        {
            QmDebug.Log($"[Pledge] The chain is asked again. {e.Message}");
            return null;
        }
    }

    /// <summary>The message that the connection is lost for good leaves nothing to ask.</summary>
    private static async Task AskToRetryAsync(string why)
    {
        var question = Widget.Find<TitleOneButtonSystem>();
        var message = Widget.Find<IconAndButtonSystem>();
        await Frames.Until(() => !message.IsActive(), double.PositiveInfinity);
        question.Show(L10nManager.Localize("UI_TIME_OUT"), why, L10nManager.Localize("UI_RETRY"), localize: false);
        await Frames.Until(() => !question.IsActive() || message.IsActive(), double.PositiveInfinity);
        question.Close(ignoreCloseAnimation: true);
    }
}
