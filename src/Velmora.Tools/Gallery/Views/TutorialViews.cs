namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Tools.Worlds;

internal static class TutorialViews
{
    /// <summary>The guide comes by himself.</summary>
    public static IEnumerable<View> All => [new("town-guide", Hero.New, _ => Lobby.Enter(), Seconds: 8)];
}
