namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class AccountViews
{
    public static IEnumerable<View> All =>
    [
        new("shell-title", Hero.Nobody, _ => Find<IntroScreen>().Show(null)),
        new("shell-heroes", Hero.Played, _ => Find<Login>().Show()) { HasVillage = false },
        new("shell-create", Hero.Nobody, _ => Find<LoginDetail>().Init(1)),
    ];
}
