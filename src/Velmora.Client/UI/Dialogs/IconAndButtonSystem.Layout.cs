namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class IconAndButtonSystem
{
    [Template("UI/Prefabs/UI_IconAndButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_IconAndButtonSystem", 560, 300, box => new IconAndButtonSystem
    {
        uiBySystemType = [Kind(box, "smith", Dye.Ember), Kind(box, "pup", Dye.Heather), Kind(box, "merchant", Dye.Moss)],
    });

    /// <summary>Whoever brings the message looks over the upper edge; the colour of the banner tells how serious it is.</summary>
    private static IconAndButtonSystem.IconAndButton Kind(Box box, string who, Dye dye)
    {
        var root = box.Add(who, At.Fill());
        var title = root.Banner(dye: dye, width: 250);
        root.Image($"bust/{who}", At.TopLeft(26, 52, 120, 120));
        var paper = root.Parchment(At.Fill(166, 44, 26, 104));
        var (yes, no) = (root.TextButton("UI_OK", At.BottomRight(28, 28, 200, 58)), root.TextButton("UI_CANCEL", At.BottomLeft(28, 28, 200, 58), Dye.Heather));
        return new(root.SceneObject, yes, no, paper.Label(Look.Paper.At(16.5f), At.Fill(18, 8, 18, 10)), title, paper.With(new Button()));
    }
}
