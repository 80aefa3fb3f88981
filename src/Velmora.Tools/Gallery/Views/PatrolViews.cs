namespace Velmora.Tools.Gallery.Views;

using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class PatrolViews
{
    public static IEnumerable<View> All =>
    [
        new("town-patrol", Hero.Played, g => Show(g, 0.6)),
        new("town-patrol-back", Hero.Played, g => Show(g, 1)),
    ];

    /// <param name="ground">The game.</param>
    /// <param name="way">How much of its round the patrol has behind it.</param>
    private static void Show(Ground ground, double way)
    {
        ground.GoTo(ReactiveAvatarState.PatrolRewardClaimedBlockIndex + (long)(way * PatrolReward.Policy.Value!.Interval));
        Find<PatrolRewardPopup>().Show();
    }
}
