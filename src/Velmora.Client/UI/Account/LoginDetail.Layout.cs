namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LoginDetail
{
    private const float Dab = 57;

    private static readonly string[] Stats = ["heart", "strike", "guard", "fury", "aim", "speed"];

    [Template("UI/Prefabs/UI_LoginDetail")]
    private static SceneObject Create() => Kit.Screen("UI_LoginDetail", "place/cradle", page =>
    {
        page.Fireflies();
        var stand = page.Add("Stand", At.Center(0, 0, -142, -206));
        stand.Rect.LocalScale = new(150, 150, 1);
        var back = page.Header(string.Empty, out var title);
        var plate = page.Add("Plate", At.Center(250, 48, -142, -268), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });

        var status = page.Panel(At.DownRight(22, 330, 84, 100));
        var job = status.Parchment(At.Across(24, 84, 20, 20));
        var rows = status.Grid(At.Fill(26, 140, 12, 20), 140, 84, 6);
        return new LoginDetail
        {
            stand = stand.Rect,
            backButton = back,
            backButtonText = title,
            levelAndNameInfo = plate.Label(At.Fill(14, 0, 14, 1), Look.Heading.At(21).To(Align.MiddleCenter)),
            statusContainer = status.SceneObject,
            jobInfoContainer = job.SceneObject,
            jobDescriptionText = job.Text(At.Fill(14, 6, 14, 8), Look.Paper.At(16), "UI_WARRIOR_DESCRIPTION"),
            statusRows = [.. Stats.Select(stat => rows.Stat(At.Size(140, 62), "icon/" + stat))],
            costume = Costume(page),
            btnLogin = Main(page, "UI_GAME_START"),
            btnCreate = Main(page, "UI_CREATE_HERO"),
        };
    });

    private static PushButton Main(Box page, string key)
    {
        var button = page.MainButton(At.BottomRight(62, 16, 250, 72), size: 28);
        button.Says(key);
        return button;
    }

    private static LoginDetailCostume Costume(Box page)
    {
        var panel = page.Panel(At.DownRight(22, 330, 84, 100));
        var tabs = panel.Tabs(At.Top(34, 260, 66), "icon/ear", "icon/tail", "icon/hair", "icon/eye");
        var palette = panel.Add("Palette", At.Fill(0, 112, 0, 16));
        var grid = palette.Grid(At.Fill(30, 44, 24, 0), Dab, Dab, 12, Align.TopCenter);
        return panel.With(new LoginDetailCostume
        {
            tabContainer = tabs[0].Transform.Parent!.SceneObject,
            earToggle = tabs[0],
            tailToggle = tabs[1],
            hairToggle = tabs[2],
            eyeToggle = tabs[3],
            paletteContainer = palette.SceneObject,
            titleText = palette.Heading(At.Across(0, 28, 26, 26)),
            grid = grid.SceneObject.Get<GridGroup>()!,
            cell = () => Cell(grid),
        });
    }

    private static ColorSelectView Cell(Box grid)
    {
        var cell = grid.Add("ColorSelectView", At.Size(Dab, Dab));
        var ring = cell.Image(At.Fill(-7), "ui/stud/glow");
        Image Layer(string name) => cell.Image(At.Fill(2), "dye/" + name, takesHits: true);
        return cell.With(new ColorSelectView
        {
            selected = ring.SceneObject,
            plain = Layer("plain"),
            gradation = Layer("gradation"),
            light = Layer("light"),
            light2 = Layer("light2"),
            leopardPrints = [.. Enumerable.Range(1, 5).Select(print => Layer($"print/{print}").SceneObject)],
            button = cell.With(new Button()),
        });
    }
}
