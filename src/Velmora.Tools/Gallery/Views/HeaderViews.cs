/*
 * Shows what the town's header opens, such as refills, ways to get more of a currency and the
 * exchange, and the flight of a claimed reward.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class HeaderViews
{
    public static IEnumerable<View> All =>
    [
        new("town-refill", Hero.Played, _ => ActionPoint.ShowRefills()),
        new("town-more", Hero.Played, _ => Find<MaterialNavigationPopup>().ShowCurrency(CostType.SilverDust)),
        new("town-more-stones", Hero.Played, _ => Find<MaterialNavigationPopup>().ShowStones(Currencies.DailyRewardRune.Ticker)),
        new("town-exchange", Hero.Played, _ => Find<MarketExchangePopup>().Show()),
        new("town-flight", Hero.Played, g =>
        {
            // The lobby is entered and given some time before the claim, so that its menu stands
            // ready when the reward starts to fly.
            Lobby.Enter();
            g.Host.Advance(2);
            Find<LobbyMenu>().PatrolRewardMenu.ClaimRewardAnimation();
        }),
    ];
}
