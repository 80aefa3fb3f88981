namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class VanilaTooltip
{
    [Template("UI/Prefabs/UI_VanilaTooltip")]
    private static SceneObject Create() => Kit.Screen("UI_VanilaTooltip", null, page =>
    {
        var mask = page.Add("CloseMask", At.Fill(), new Image { Colour = Colour.Clear });
        var sheet = page.Surface(At.Center(340, 122), "ui/tag");
        return new VanilaTooltip
        {
            closeMask = mask.With(new Button()),
            panelImage = sheet.SceneObject.Get<Image>()!,
            titleText = sheet.Label(At.Across(12, 28, 20, 20), Look.PaperTitle.At(20)),
            contentText = sheet.Label(At.Fill(20, 44, 20, 14), Look.Paper.At(16).To(Align.TopLeft)),
        };
    });
}
