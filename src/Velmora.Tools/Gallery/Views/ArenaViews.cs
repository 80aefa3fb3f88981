namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class ArenaViews
{
    public static IEnumerable<View> All =>
    [
        new("arena-join", Hero.Played, g => g.Wait(Find<ArenaJoin>().ShowAsync())),
        new("arena-board", Hero.Played, g => g.Wait(Find<ArenaBoard>().ShowAsync())),
        new("arena-battle", Hero.Played, g => g.Watch(Bouts.InArena()), Seconds: 6),
    ];
}
