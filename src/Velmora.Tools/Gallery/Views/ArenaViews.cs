/*
 * Supplies the gallery's arena pictures as named views, each pairing a hero with a setup delegate
 * that brings the screen into the wanted state. The setups build on one another: Choose opens the
 * board through ShowBoard and picks a rival, and Finish starts from Choose before it plays a bout
 * and shows its result. They act on shared singletons such as RxProps, States and Arena.Instance,
 * and on the recorded web answers of the Ground they receive. Recorded answers and changed values
 * must therefore be in place before the window that reads them is shown.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Model.BattleStatus.Arena;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;
using Arena = Velmora.Game.Battle.Arena;

internal static class ArenaViews
{
    /// <summary>
    /// A new list is built on every read, but the delegates in it do not run until a view is set
    /// up, so reading it opens no window.
    /// </summary>
    public static IEnumerable<View> All =>
    [
        new("arena-join", Hero.Played, g => g.Wait(Find<ArenaJoin>().ShowAsync())),
        new("arena-join-narrow", Hero.Played, g => g.Wait(Find<ArenaJoin>().ShowAsync())) { Size = View.Narrow },
        new("arena-join-prize", Hero.Played, ShowPrize),
        new("arena-join-final", Hero.Played, g => ShowFinal(g, medals: 5)),
        new("arena-join-ready", Hero.Played, g => ShowFinal(g, medals: 40)),
        new("arena-board", Hero.Played, ShowBoard),
        new("arena-board-narrow", Hero.Played, ShowBoard) { Size = View.Narrow },
        new("arena-board-search", Hero.Played, g =>
        {
            ShowBoard(g);
            // Set only after ShowBoard has waited for its own load, so that it bears on the
            // refresh confirmed below and not on the first opening.
            g.Host.Recorded.Web.Unanswered = "http://services/arena";
            Find<ArenaBoard>().RefreshBtn.Press();
            Find<TwoButtonSystem>().ConfirmButton.Press();
        }),
        new("arena-duel", Hero.Played, Choose),
        new("arena-duel-narrow", Hero.Played, Choose) { Size = View.Narrow },
        new("arena-versus", Hero.Played, g =>
        {
            Choose(g);
            g.Host.Advance(1);
            g.Host.Recorded.Web.Unanswered = "http://services/arena/battle";
            Find<ArenaBattlePreparation>().StartButton.Button.Press();
        }, Seconds: 4) { HasVillage = false },
        new("arena-battle", Hero.Played, g => g.Watch(Bouts.InArena()), Seconds: 6),
        new("arena-result", Hero.Played, g => Finish(g, ArenaLog.ArenaResult.Win)),
        new("arena-result-lost", Hero.Played, g => Finish(g, ArenaLog.ArenaResult.Lose)),
        new("arena-tickets", Hero.Played, g =>
        {
            g.Wait(RxProps.ArenaInfo.UpdateAsync(g.Game.Agent.Object.BlockTipStateRootHash));
            Find<ArenaTicketPopup>().Show();
        }),
        new("town-ticket-arena", Hero.Played, _ => OfferTicket(bought: 2)),
        new("town-ticket-arena-none", Hero.Played, _ => OfferTicket(bought: 3)),
    ];

    /// <summary>Three are sold before the next refill.</summary>
    private static void OfferTicket(int bought)
    {
        // The price is five units of the currency the hero's own balance is in, so both amounts
        // can be compared. With bought at 2 one of the three tickets of the interval is left, with
        // 3 none.
        var gold = States.Instance.GoldBalanceState!.Gold;
        Find<ArenaTicketPurchasePopup>().Show(
            CostType.ArenaTicket, CostType.QMZ, gold, gold.Currency * 5, () => { },
            seasonPurchasedCount: 4, maxSeasonPurchaseCount: 40, intervalPurchasedCount: bought, maxIntervalPurchaseCount: 3);
    }

    private static void ShowBoard(Ground g) => g.Wait(Find<ArenaBoard>().ShowAsync());

    /// <summary>An arena that pays money, and tells how much to whom.</summary>
    private static void ShowPrize(Ground g)
    {
        g.Wait(Find<ArenaJoin>().ShowAsync());
        // The first showing fills the season list. The copies with a prize replace it afterwards,
        // and the window is shown again to draw from them.
        RxProps.ArenaSeasonResponses.Value =
        [
            .. RxProps.ArenaSeasonResponses.Value.Select(
                season => season with { TotalPrize = 1_250_000, PrizeDetailSiteURL = "https://velmora.localhost/prizes" }),
        ];
        Find<ArenaJoin>().Show();
    }

    /// <summary>The championship at the end of the seasons.</summary>
    private static void ShowFinal(Ground g, int medals)
    {
        // The answer has to be recorded before ShowAsync asks for it. In this raw string single
        // braces are literal and double ones insert a value, so 5 medals end the text with :5}.
        g.Host.Recorded.Web.Answer(
            "http://services/arena/users/classify-by-championship", $$"""{"medals":[],"totalMedalCountForThisChampionship":{{medals}}}""");
        var gate = Find<ArenaJoin>();
        g.Wait(gate.ShowAsync());
        // The championship is taken to be the last cell, so the index is Count - 1.
        gate.Scroll.SelectCell(gate.Scroll.Count - 1);
    }

    /// <summary>Before a duel with the first on the board whom the hero has not fought yet.</summary>
    private static void Choose(Ground g)
    {
        ReactiveAvatarState.UpdateActionPoint(120);
        ShowBoard(g);
        // Only a rival whose choice button is active can be picked. First throws if the board
        // offers none.
        Find<ArenaBoard>().SceneObject.GetAllInChildren<ArenaBoardPlayerCell>().First(cell => cell.ChoiceButton.SceneObject.ActiveSelf)
            .ChoiceButton.Press();
    }

    private static void Finish(Ground g, ArenaLog.ArenaResult result)
    {
        Choose(g);
        Find<ArenaBattlePreparation>().Close(ignoreCloseAnimation: true);
        var fight = Bouts.InArena();
        // The outcome is overwritten before the bout is watched, so the playback and the popup
        // below share one log with the wanted result.
        fight.Log.Result = result;
        g.Watch(fight);
        g.Host.Step(2);
        Find<ArenaBattle>().Close(ignoreCloseAnimation: true);
        // Both fighters are hidden by hand after the battle window closes, so they do not stand
        // behind the result. They exist only once the bout has been stepped, hence the order.
        Arena.Instance.Me!.SceneObject.SetActive(false);
        Arena.Instance.Enemy!.SceneObject.SetActive(false);
        Find<RankingBattleResultPopup>().Show(fight.Log, [], () => { });
    }
}
