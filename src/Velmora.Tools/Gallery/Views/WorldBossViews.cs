namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.Buff;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class WorldBossViews
{
    private const int Wolf = 210001, Heron = 210002;

    public static IEnumerable<View> All =>
    [
        new("boss-season", Hero.Played, _ => Find<WorldBoss>().Show()),
        new("boss-season-blocks", Hero.Played, _ =>
        {
            Find<WorldBoss>().Show();
            Find<WorldBoss>().Period.Button.Press();
        }),
        new("boss-asleep", Hero.Played, _ => Find<WorldBoss>().Show(), Moment.Between),
        new("boss-wolf", Hero.Played, g =>
        {
            g.GoTo(TableSheets.Instance.WorldBossListSheet.Values.First(
                season => season.BossId == Wolf && season.StartedBlockIndex > g.Game.Chain.BlockIndex).StartedBlockIndex);
            Find<WorldBoss>().Show();
        }),
        new("boss-narrow", Hero.Played, _ => Find<WorldBoss>().Show()) { Size = View.Narrow },
        new("boss-preparation", Hero.Played, _ => Find<RaidPreparation>().Show(Wolf)),
        new("boss-preparation-sea", Hero.Played, _ => Find<RaidPreparation>().Show(Heron)),
        new("boss-preparation-wait", Hero.Played, g =>
        {
            g.GoTo(WorldBossStates.RaiderState.Value!.UpdatedBlockIndex + 1);
            Find<RaidPreparation>().Show(Wolf);
        }),
        new("boss-battle", Hero.Played, g => g.Watch(Bouts.WithBoss(Wolf)), Seconds: 8),
        new("boss-battle-marks", Hero.Played, g =>
        {
            g.Watch(Bouts.WithBoss(Wolf));
            g.Host.Advance(7.5);
            g.Host.Until(() => RaidStage.Instance.Player!.ShowSpeech("PLAYER_BOSS_STAGE"));
            g.Host.Advance(0.5);
            var boss = RaidStage.Instance.Boss!;
            var wound = TableSheets.Instance.ActionBuffSheet.Values.First(row => row.ActionBuffType == ActionBuffType.Bleed);
            boss.Model.Buffs[wound.GroupId] = new Bleed(wound, 1);
            boss.UpdateStatus();
        }, Seconds: 0.1),
        new("boss-result", Hero.Played, g => SeeEnd(g, Bouts.WithBoss(Wolf)), Seconds: 3),
        new("boss-result-practice", Hero.Played, g => SeeEnd(g, Bouts.WithBoss(Wolf) with { IsPractice = true }), Seconds: 3),
        new("boss-result-missed", Hero.Played, g => SeeEnd(g, Bouts.WithBoss(Wolf) with { DamageDealt = 0 }), Seconds: 3),
        new("boss-reward", Hero.Played, _ => Find<WorldBossRewardScreen>().Show(Gains.Some)),
        new("boss-detail", Hero.Played, _ => ShowRewards(2)),
        new("boss-detail-fights", Hero.Played, _ => ShowRewards(1)),
        new("boss-detail-season", Hero.Played, _ => ShowRewards(0)),
        new("boss-detail-beast", Hero.Played, _ => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Information)),
        new("boss-detail-runes", Hero.Played, _ => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Rune)),
        new("town-ticket", Hero.Played, _ => Find<TicketPurchasePopup>().Show(
            CostType.WorldBossTicket, States.Instance.GoldBalanceState!.Gold.Currency * 5,
            purchasedCount: 1, maxPurchaseCount: 5, () => { })),
    ];

    private static void SeeEnd(Ground g, RaidFight fight)
    {
        g.Watch(fight);
        g.Host.Advance(5);
        RaidStage.Instance.SkipBattle();
        g.Host.Until(() => Find<WorldBossResultPopup>().IsActive(), limit: 60);
    }

    private static void ShowRewards(int tab)
    {
        Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward);
        Find<WorldBossDetail>().RewardView.CategoryToggles[tab].IsOn = true;
    }
}
