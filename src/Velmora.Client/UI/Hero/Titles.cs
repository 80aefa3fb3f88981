namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>The titles that heroes bear over their heads.</summary>
internal static class Titles
{
    private static readonly Dye[] Dyes = [Dye.Moss, Dye.Heather, Dye.Wine, Dye.Ember];

    /// <summary>A flag with the title's name; the better it is, the warmer the cloth.</summary>
    public static SceneObject Bear(this RectTransform socket, Costume title)
    {
        var dye = Dyes[Math.Clamp((title.Grade - 1) / 2, 0, Dyes.Length - 1)];
        var cloth = new Box(socket.SceneObject).Add("Flag", At.Fill(), new Image { Sprite = dye.Of("flag"), TakesHits = false });
        cloth.Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14), title.GetLocalizedNonColoredName(useElementalIcon: false));
        return cloth.SceneObject;
    }
}
