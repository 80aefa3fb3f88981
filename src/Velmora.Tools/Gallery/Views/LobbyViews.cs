/*
 * Lists gallery views of the lobby and its header menu. Most actions enter the lobby after
 * preparing what it should find: the event data fetched through NewsViews, or a chain moved to the
 * start of a scheduled event.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class LobbyViews
{
    private const int WinterFair = 1002;

    public static IEnumerable<View> All =>
    [
        new("shell-lobby-old", Hero.Played, _ => Lobby.Enter(), Seconds: 3),
        new("shell-lobby-new", Hero.New, _ => { }, Seconds: 3),
        new("shell-lobby-goals", Hero.Played, EnterDuringEvents, Seconds: 7),
        new("shell-lobby-narrow", Hero.Played, EnterDuringEvents, Seconds: 7) { Size = View.Narrow },
        new("shell-lobby-wide", Hero.Played, EnterDuringEvents, Seconds: 7) { Size = View.Wide },
        new("shell-lobby-winter", Hero.Played, g =>
        {
            // The move to the event's first block comes before entering, so the lobby opens with
            // the event already running.
            g.GoTo(TableSheets.Instance.EventScheduleSheet[WinterFair].StartBlockIndex);
            Lobby.Enter();
        }, Seconds: 7),
        new("shell-menu", Hero.Played, _ =>
        {
            Find<HeaderMenuStatic>().Show(AssetVisibleState.Main);
            Find<HeaderMenuStatic>().MenuToggleDropdown.IsOn = true;
        }),
    ];

    private static void EnterDuringEvents(Ground ground)
    {
        // Event data is loaded first, so that it is there when the lobby opens.
        NewsViews.FetchEvents(ground);
        Lobby.Enter();
    }
}
