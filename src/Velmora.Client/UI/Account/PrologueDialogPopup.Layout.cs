namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PrologueDialogPopup
{
    [Template("UI/Prefabs/UI_PrologueDialogPopup")]
    private static SceneObject Create() => Kit.Screen("UI_PrologueDialogPopup", null, page =>
    {
        page.Add("Dusk", At.Fill(-10), new Image { Sprite = Assets.Load<Sprite>("ui/dusk") });
        var wolf = Figure(page, "210001");
        var heron = Figure(page, "210002");
        var sheet = page.StorySheet(At.Along(26, 142, 70, 70), 60, 0);
        sheet.Figure.Enabled = false; // the speakers stand beside the sheet
        return new PrologueDialogPopup
        {
            SkipButton = page.TextButton(Synopsis.SkipPlace, "UI_SKIP", Dye.Heather),
            Anywhere = page.With(new Button { Colours = StateColours.None }), NameText = sheet.Name, DialogText = sheet.Words,
            FenrirPuppet = wolf, Reriz = heron,
        };
    });

    private static Puppet Figure(Box page, string name)
    {
        Puppet figure = new() { Data = Assets.Load<PuppetData>(name)!, TakesHits = false };
        page.Add("Figure", At.Bottom(150, 0, 0), figure).Rect.LocalScale = new(0.68f, 0.68f, 1);
        figure.Tracks.Set(0, "Idle", true);
        return figure;
    }
}
