namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;

internal static class BattleViews
{
    public static IEnumerable<View> All => [new("adventure-battle", Hero.Played, g => g.Watch(Bouts.OnStage(112)), Seconds: 6)];
}
