namespace Velmora.StartUp;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.ApiClient.Portal;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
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
    private const double Patience = 180;

    public static async Task CheckAsync(ZarnId zarnId)
    {
        var game = Game.Instance;
        var states = States.Instance;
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
                    await AskToRetryAsync("Please try again");
                }
            }
            catch (PortalException e)
            {
                await AskToRetryAsync(e.Message);
            }
        }

        if (!states.PledgeApproved)
        {
            Analyzer.Track("Vantor/Intro/Pledge/Requested");
            progress.ShowProgress(GameInitProgress.ApprovePledge);
        }

        while (!states.PledgeApproved)
        {
            Analyzer.Track("Vantor/Intro/Pledge/ApproveAction");
            ActionManager.Instance.ApprovePledge(states.PatronAddress.Value);
            await WaitAsync(() => states.PledgeApproved);
        }

        Analyzer.Track("Vantor/Intro/Pledge/Approve");
        progress.ShowProgress(GameInitProgress.EndPledge);
    }

    /// <summary>Waits for news from the chain, and asks it when none were heard.</summary>
    private static async Task WaitAsync(Func<bool> condition)
    {
        await Frames.Until(condition, Patience);
        if (!condition())
        {
            await ReadAsync();
        }
    }

    private static async Task ReadAsync()
    {
        var agent = Game.Instance.Agent;
        var record = await agent.GetStateAsync(
            agent.BlockTipStateRootHash, ReservedAddresses.LegacyAccount, agent.Address.GetPledgeAddress());
        var (patron, approved) = record is List list ? (list[0].ToAddress(), list[1].ToBoolean()) : ((Address?)null, false);
        States.Instance.SetPledgeStates(patron, approved);
    }

    private static async Task AskToRetryAsync(string why)
    {
        var question = Widget.Find<TitleOneButtonSystem>();
        question.Show("Time Out", why, "Retry", localize: false);
        await Frames.Until(() => !question.IsActive(), double.PositiveInfinity);
    }
}
