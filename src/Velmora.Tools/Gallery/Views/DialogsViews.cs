namespace Velmora.Tools.Gallery.Views;

using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class DialogsViews
{
    public static IEnumerable<View> All => [new("town-talk", Hero.New, _ => Find<DialogPopup>().Show(4), Seconds: 5)];
}
