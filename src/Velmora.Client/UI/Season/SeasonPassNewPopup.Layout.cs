namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SeasonPassNewPopup
{
    [Template("UI/Prefabs/UI_SeasonPassNewPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SeasonPassNewPopup", 580, 440, box =>
    {
        var view = box.Window(At.Fill(26, 34, 26, 106), "place/ascent/courage");
        var title = box.Banner("UI_SEASONPASS_NEW", width: 330);
        view.Surface(At.Along(0, 110), "ui/dusk");
        var content = view.Text(At.Along(14, 52, 30, 30), Look.Caption.At(18) with { Wraps = true }, "UI_SEASONPASS_NEW_CONTENT");
        return new SeasonPassNewPopup
        {
            SeasonPassButton = box.TextButton(At.Bottom(26, 260, 62), "UI_SEASONPASS_GO"),
            TitleText = title, ContentText = content,
        };
    });
}
