namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Tools.Worlds;

internal static class LobbyViews
{
    public static IEnumerable<View> All =>
    [
        new("shell-lobby-old", Hero.Played, _ => Lobby.Enter(), Seconds: 3),
        new("shell-lobby-new", Hero.New, _ => Lobby.Enter(), Seconds: 3),
    ];
}
