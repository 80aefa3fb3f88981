namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class IconAndButtonSystem
{
    [Template("UI/Prefabs/UI_IconAndButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_IconAndButtonSystem", 560, 300, box => new IconAndButtonSystem
    {
        UiBySystemType = [Kind(box, "smith", Dye.Ember), Kind(box, "pup", Dye.Heather), Kind(box, "merchant", Dye.Moss)],
    });

    /// <summary>Whoever brings the message looks over the upper edge; the colour of the banner tells how serious it is.</summary>
    private static IconAndButtonSystem.IconAndButton Kind(Box box, string who, Dye dye)
    {
        var root = box.Add(who, At.Fill());
        var title = root.Banner(dye: dye, width: 250);
        root.Image(At.TopLeft(26, 52, 120, 120), $"bust/{who}");
        var paper = root.Parchment(At.Fill(166, 44, 26, 104));
        var yes = root.TextButton(At.BottomRight(28, 28, 200, 58), "UI_OK");
        var no = root.TextButton(At.BottomLeft(28, 28, 200, 58), "UI_CANCEL", Dye.Heather).TurnsBack();
        var text = paper.Label(At.Fill(18, 8, 18, 10), Look.Paper.At(16.5f));
        paper.With(new TextLinks { Text = text });
        return new(root.SceneObject, yes, no, text, title, title.Whole, paper.With(new Button()));
    }
}
