/*
 * Lists gallery views of the season pass and its popups. Simple entries just open a widget; others
 * change the data held by the shared pass manager, or the recorded web answers, to show a hero
 * without paid passes or a time without a season.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class SeasonViews
{
    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    public static IEnumerable<View> All =>
    [
        new("magic-season", Hero.Played, _ => Find<SeasonPass>().Show(), Seconds: 3),
        new("magic-season-narrow", Hero.Played, _ => Find<SeasonPass>().Show(), Seconds: 3) { Size = View.Narrow },
        new("magic-season-boss", Hero.Played, _ => Find<SeasonPass>().Show(PassType.AdventureBossPass), Seconds: 3),
        new("magic-season-passes", Hero.Played, _ =>
        {
            Find<SeasonPass>().Show();
            // Replaces the courage pass record with a copy that has neither premium flag. The
            // screen is already open by now, so it is refreshed afterwards.
            Passes.UserSeasonPassDatas[PassType.CouragePass] =
                Passes.UserSeasonPassDatas[PassType.CouragePass] with { IsPremium = false, IsPremiumPlus = false };
            Find<SeasonPass>().RefreshCurrentPage();
        }, Seconds: 3),
        new("magic-season-over", Hero.Played, g =>
        {
            // Both answers are set and the loaded seasons cleared before the screen opens;
            // otherwise it could still find the season loaded earlier.
            g.Host.Recorded.Web.Answer("http://services/pass/api/season-pass/current", "null");
            g.Host.Recorded.Web.Answer("http://services/pass/api/user/status/all", "[]");
            Passes.CurrentSeasonPassData.Clear();
            Find<SeasonPass>().Show();
        }),
        new("magic-season-new", Hero.Played, _ => Find<SeasonPassNewPopup>().Show()),
        new("magic-season-lesson", Hero.Played, _ => Find<SeasonPassNewPopup>().ShowLesson()),
        new("magic-season-courage", Hero.Played, _ =>
        {
            // The courage popup is opened second, over the season screen.
            Find<SeasonPass>().Show();
            Find<SeasonPassCouragePopup>().Show();
        }),
    ];
}
