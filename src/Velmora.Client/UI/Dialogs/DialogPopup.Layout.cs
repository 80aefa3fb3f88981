namespace Velmora.UI;

using Velmora.Engine;
using Velmora.ViewData;

public sealed partial class DialogPopup
{
    [Template("UI/Prefabs/UI_DialogPopup")]
    private static SceneObject Create() => Kit.Screen("UI_DialogPopup", null, page =>
    {
        page.Add("Dusk", At.Fill(-10), new Image { Sprite = Assets.Load<Sprite>("ui/dusk") });
        var sheet = page.StorySheet(At.Along(26, 142, 70, 70), 400, 62);
        sheet.Figure.Sprite = SpriteHelper.GetDialogPortrait("1"); // the first speaker, drawn before the talk begins
        return new DialogPopup
        {
            Anywhere = page.With(new Button { Colours = StateColours.None }),
            ImgCharacter = sheet.Figure,
            TxtName = sheet.Name,
            TxtDialog = sheet.Words,
            TextArrow = sheet.More,
            TextTimer = new Box(sheet.More.Transform.Parent!.SceneObject).Label(At.BottomRight(12, 12, 40, 32), Look.PaperQuiet.At(18)),
        };
    });
}
