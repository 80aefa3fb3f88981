namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class AdventureBossViews
{
    public static IEnumerable<View> All =>
    [
        new("tower-climb", Hero.Played, _ => Find<AdventureBoss>().Show(), Seconds: 2),
        new("tower-ways", Hero.Played, _ => Find<AdventureBossBattlePopup>().Show()),
        new("tower-bonus", Hero.Played, _ => Find<AdventureBossParticipantBonusPopup>().Show()),
    ];
}
