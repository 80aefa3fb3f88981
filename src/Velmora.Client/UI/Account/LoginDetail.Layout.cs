namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.Stat;

public sealed partial class LoginDetail
{
    private const float Dab = 57;

    private static readonly string[] Signs = ["heart", "strike", "guard", "fury", "aim", "speed"];

    [Template("UI/Prefabs/UI_LoginDetail")]
    private static SceneObject Create() => Kit.Screen("UI_LoginDetail", "place/cradle", page =>
    {
        page.Fireflies();
        var ground = page.LowGround();
        var stand = ground.Add("Stand", At.Center(0, 0, -142, -206));
        stand.Rect.LocalScale = new(150, 150, 1);
        var player = stand.With(new HeroStand { Sky = 0.08f });
        var back = page.Header(out var title);
        var plate = ground.Add(
            "Plate", At.Center(250, 48, -142, -268), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });

        var field = ground.Field(At.Center(250, 44, -142, -262));
        field.MaxLength = 20;
        field.TextLabel.Alignment = Align.MiddleCenter;
        field.Placeholder!.Alignment = Align.MiddleCenter;
        field.Placeholder.Says("UI_INPUT_NAME");

        var status = page.Panel(At.DownRight(22, 330, 84, 100));
        status.Parchment(At.Across(24, 84, 20, 20)).Text(At.Fill(14, 6, 14, 8), Look.Paper.At(16), "UI_WARRIOR_DESCRIPTION");
        var rows = status.Grid(At.Fill(26, 140, 12, 20), 140, 84, 6);
        return new LoginDetail
        {
            Player = player,
            BackButton = back,
            BackButtonText = title,
            NickName = field,
            NickNameHint = ground.Text(At.Center(620, 20, -142, -299), Look.Caption.At(14), "UI_NICKNAME_CONDITION"),
            NamePlate = plate.SceneObject,
            LevelAndNameInfo = plate.Label(At.Fill(14, 0, 14, 1), Look.Heading.At(21).To(Align.MiddleCenter) with { Cuts = true }),
            StatusContainer = status.SceneObject,
            StatusRows = [.. Signs.Select((sign, i) => Stat(rows, sign, VisibleStats[i]))],
            CostumeView = Costume(page, player),
            SubmitButton = page.MainButton(At.BottomRight(62, 16, 250, 72), size: 28),
        };
    });

    private static StatLine Stat(Box rows, string sign, StatType type)
    {
        var line = rows.Stat(At.Size(140, 62), "icon/" + sign);
        line.Name.Says($"STAT_TYPE_{type}");
        line.Explain(type);
        return line;
    }

    private static LoginDetailCostume Costume(Box page, HeroStand player)
    {
        var panel = page.Panel(At.DownRight(22, 330, 84, 100));
        var tabs = panel.Tabs(At.Top(34, 260, 66), "icon/ear", "icon/tail", "icon/hair", "icon/eye");
        var palette = panel.Add("Palette", At.Fill(0, 112, 0, 16));
        var grid = palette.Grid(At.Fill(14, 44, 14, 0), Dab, Dab, 4, Align.TopCenter);
        return panel.With(new LoginDetailCostume
        {
            Tabs = new(
                (ItemSubType.EarCostume, tabs[0]), (ItemSubType.TailCostume, tabs[1]), (ItemSubType.HairCostume, tabs[2]),
                (ItemSubType.EyeCostume, tabs[3])),
            Player = player,
            TitleText = palette.Heading(At.Across(0, 28, 26, 26)),
            Cell = () => Cell(grid),
        });
    }

    private static ColorSelectView Cell(Box grid)
    {
        var cell = grid.Add("ColorSelectView", At.Size(Dab, Dab));
        var ring = cell.Image(At.Fill(-7), "ui/stud/glow");
        Image Layer(string name) => cell.Image(At.Fill(2), "dye/" + name, takesHits: true);
        var view = new ColorSelectView
        {
            SelectionFrame = ring.SceneObject,
            Plain = Layer("plain"),
            Gradation = Layer("gradation"),
            Light = Layer("light"),
            Light2 = Layer("light2"),
            LeopardPrints = [.. Enumerable.Range(1, 5).Select(print => Layer($"print/{print}").SceneObject)],
            Paper = cell.Image(At.Fill(6), "dye/plain"),
            Thing = cell.Image(At.Fill(7), null),
            Button = cell.With(new Button()),
        };
        view.Paper.Colour = 0xfff4dc;
        return cell.With(view);
    }
}
