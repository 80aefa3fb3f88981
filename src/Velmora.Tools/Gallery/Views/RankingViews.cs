/*
 * Lists gallery views of the ranking popup by category, size and hero, plus one caught while still
 * loading.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class RankingViews
{
    public static IEnumerable<View> All =>
    [
        new("rank-strength", Hero.Played, g => Show(g)),
        new("rank-narrow", Hero.Played, g => Show(g)) { Size = View.Narrow },
        new("rank-crafted", Hero.Played, g => Show(g, tab: 2)),
        new("rank-weapons", Hero.Played, g => Show(g, tab: 3)),
        new("rank-weapons-narrow", Hero.Played, g => Show(g, tab: 3)) { Size = View.Narrow },
        new("rank-nobody", Hero.New, g => Show(g, tab: 2)),
        new("rank-loading", Hero.Played, g =>
        {
            g.Host.Recorded.Web.Unanswered = string.Empty;
            // Opened without the helper, whose wait for the end of loading would defeat this view.
            Find<RankPopup>().Show();
        }),
    ];

    private static void Show(Ground g, int tab = 0)
    {
        Find<RankPopup>().Show();
        // The popup runs for half a second before a category is pressed; the real-time wait then
        // lasts until the loading sign is gone.
        g.Host.Advance(0.5);
        Find<RankPopup>().CategoryToggles[tab].Press();
        g.Host.Until(() => !Find<RankPopup>().PreloadingObject.SceneObject.ActiveSelf, realTime: true);
    }
}
