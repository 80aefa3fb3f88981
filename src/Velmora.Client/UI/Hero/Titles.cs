namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>The titles that heroes bear over their heads.</summary>
internal static class Titles
{
    private static readonly Dye[] Dyes = [Dye.Moss, Dye.Heather, Dye.Wine, Dye.Ember];

    /// <summary>A flag with the title's name; the better it is, the warmer the cloth, and the longer, the wider.</summary>
    public static SceneObject Bear(this RectTransform socket, Costume title)
    {
        var dye = Dyes[Math.Clamp((title.Grade - 1) / 2, 0, Dyes.Length - 1)];
        var cloth = new Box(socket.SceneObject).Add("Flag", At.Fill(), new Image { Sprite = dye.Of("flag"), TakesHits = false });
        var name = cloth.Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14), title.GetLocalizedNonColoredName(useElementalIcon: false));
        cloth.Rect.SizeDelta = new(Math.Max(0, name.PreferredSize().X + 26 - socket.Size.X), 0);
        return cloth.SceneObject;
    }
}
