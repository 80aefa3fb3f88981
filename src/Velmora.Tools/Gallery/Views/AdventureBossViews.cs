namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.AdventureBoss;
using Velmora.Module;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class AdventureBossViews
{
    private const int PointsOfFloor = 420;

    public static IEnumerable<View> All =>
    [
        new("tower-climb", Hero.Played, g => ShowTower(g, won: 9), Seconds: 2),
        new("tower-narrow", Hero.Played, g => ShowTower(g, won: 10), Seconds: 2) { Size = View.Narrow },
        new("tower-foot", Hero.Played, _ => Find<AdventureBoss>().Show(), Seconds: 2),
        new("tower-ways", Hero.Played, g =>
        {
            Climb(g, won: 7);
            Find<AdventureBossBattlePopup>().Show();
        }),
        new("tower-ways-new", Hero.Played, g =>
        {
            Climb(g, won: 0);
            Find<AdventureBossBattlePopup>().Show();
        }),
        new("tower-bonus", Hero.Played, _ => Find<AdventureBossParticipantBonusPopup>().Show()),
        new("tower-unlock", Hero.Played, _ => Find<AdventureBoss_UnlockLockedFloorPopup>().Show(11)),
        new("tower-offer", Hero.Played, g =>
        {
            Find<AdventureBossEnterBountyPopup>().Show();
            g.Host.Advance(0.5);
            g.Host.Type(Find<AdventureBossEnterBountyPopup>().BountyInputArea.SceneObject, "100");
        }),
        new("tower-offer-first", Hero.Played, g =>
        {
            GoTo(g, Data.SeasonInfo.Value.NextStartBlockIndex);
            Find<AdventureBossEnterBountyPopup>().Show();
        }),
        new("tower-offer-locked", Hero.Played, _ =>
        {
            States.Instance.SetStakeState(null, States.Instance.GoldBalanceState!.Gold * 0, 0, null, null);
            Find<AdventureBossEnterBountyPopup>().Show();
        }),
        new("tower-offers", Hero.Played, _ => Find<AdventureBossFullBountyStatusPopup>().Show()),
        new("tower-start", Hero.Played, _ => Find<AdventureBossStartNotificationPopup>().Show()),
        new("tower-open", Hero.Played, _ => Find<AdventureBossOpenInfoPopup>().Show()),
        new("tower-buff", Hero.Played, g =>
        {
            g.Watch(Bouts.OnStage(112));
            Find<AdventureBossStageBuff>().Show(L10n.L10nManager.Localize("SKILL_NAME_240001"));
        }, Seconds: 4),
        new("tower-preparation", Hero.Played, g =>
        {
            Climb(g, won: 9);
            Find<AdventureBossBattlePopup>().Show();
            Find<AdventureBossBattlePopup>().Challenge.Button.Button.Press();
        }, Seconds: 3),
        new("tower-result", Hero.Played, g => Tell(g, won: 0, () => Bouts.UpFloors(Data.SeasonInfo.Value.BossId, 1, 5)), Seconds: 3),
        new("tower-result-again", Hero.Played, g => Tell(g, won: 9, () => Bouts.PastFloors(Data.SeasonInfo.Value.BossId, 9)), Seconds: 3),
        new("tower-result-nothing", Hero.Played, g => Tell(g, won: 0, () => []), Seconds: 3),
        new("tower-reward", Hero.Played, g =>
        {
            Climb(g, won: 9);
            GoTo(g, Data.SeasonInfo.Value.EndBlockIndex + 1);
            Find<AdventureBossRewardPopup>().Show();
        }),
        new("tower-raffle", Hero.Played, _ => Find<AdventureBossQmzRandomRewardPopup>().Show(Before.Explorations)),
        new("tower-report", Hero.Played, _ => Find<PreviousSeasonReportPopup>().Show(Before)),
        new("tower-report-nobody", Hero.Played, _ => Find<PreviousSeasonReportPopup>().Show(
            Before with { Explorations = new(Before.Info.Season), Explorer = null })),
        new("tower-prizes", Hero.Played, g => ShowPrizes(g, won: 9)),
        new("tower-prizes-before", Hero.Played, g => ShowPrizes(g, won: 0)),
        new("tower-prizes-floors", Hero.Played, g => ShowPrizes(g, won: 9).ToggleFloor.IsOn = true),
        new("tower-prizes-bounty", Hero.Played, g => ShowPrizes(g, won: 9).ToggleOperational.IsOn = true),
    ];

    private static AdventureBossData Data => Game.Instance.AdventureBossData;

    /// <summary>The season before the running one.</summary>
    private static AdventureBossSeason Before => Data.EndedSeasons[0];

    /// <summary>The hero has won so many floors in this season, and has potions for more.</summary>
    private static void Climb(Ground g, int won)
    {
        var season = Data.SeasonInfo.Value.Season;
        var hero = States.Instance.CurrentAvatarState!;
        var score = won * PointsOfFloor;
        g.Game.Chain.World = g.Game.Chain.World
            .SetExplorer(season, new(hero.Address, hero.Name)
            {
                Floor = won, MaxFloor = won + 5 - (won % 5), Score = score, UsedApPotion = won * 2,
            })
            .SetExploreBoard(season, new(season)
            {
                ExplorerCount = 3, TotalPoint = score + 4_200, UsedApPotion = 24, FixedRewardItemId = 600201,
            });
        g.Wait(Data.RefreshAllByCurrentState());
        hero.Inventory.AddItem(Gains.Of((int)CostType.ApPotion, 1).ItemBase!, 20);
        ReactiveAvatarState.UpdateInventory(hero.Inventory);
    }

    private static void ShowTower(Ground g, int won)
    {
        Climb(g, won);
        Find<AdventureBoss>().Show();
    }

    private static void GoTo(Ground g, long height)
    {
        g.GoTo(height);
        g.Wait(Data.RefreshAllByCurrentState());
    }

    private static AdventureBossRewardInfoPopup ShowPrizes(Ground g, int won)
    {
        Climb(g, won);
        Find<AdventureBossRewardInfoPopup>().Show();
        return Find<AdventureBossRewardInfoPopup>();
    }

    /// <summary>The page at the end of a climb.</summary>
    private static void Tell(Ground g, int won, Func<IReadOnlyList<Velmora.Battle.Fights.PassedFloor>> climb)
    {
        ShowTower(g, won);
        var floors = climb(); // after he has got his potions
        var result = Find<AdventureBossResultPopup>();
        result.Show(
            floors.Sum(floor => floor.Points),
            new(floors, new Explorer(default, string.Empty) { Score = won * PointsOfFloor }, floors.Count));
    }
}
