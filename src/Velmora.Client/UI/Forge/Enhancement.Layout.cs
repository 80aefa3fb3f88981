namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

public sealed partial class Enhancement
{
    private const int Stats = 4, Skills = 2;

    private static readonly (ItemSubType Type, string Icon)[] Kinds =
    [
        (ItemSubType.Weapon, "icon/weapon"), (ItemSubType.Armor, "icon/armor"), (ItemSubType.Belt, "icon/belt"), (ItemSubType.Necklace, "icon/necklace"), (ItemSubType.Ring, "icon/ring"),
        (ItemSubType.Aura, "icon/aura"), (ItemSubType.Grimoire, "icon/grimoire"),
    ];

    [Template("UI/Prefabs/UI_Enhancement")]
    private static SceneObject Create() => Kit.Screen("UI_Enhancement", "place/crucible", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header(string.Empty, out var title);
        title.Says("UI_WORKSHOP_ENHANCE");

        var steps = page.Middle("Level", At.Center(320, 54, 0, -42));
        var (now, then) = (steps.Label(Look.Place.At(32).To(Align.MiddleRight), At.Fill(0, 0, 190, 0)), steps.Label(Look.Place.At(44).To(Align.MiddleLeft), At.Fill(190, 0, 0, 0)));
        steps.Image("icon/next", At.Center(38, 38));
        var bench = page.Middle("Bench", At.Bottom(16, 440, 156));
        var tray = Tray(bench);

        var board = page.Panel(At.DownRight(14, 320, 78, 16));
        var nothing = board.Nothing(At.Center(250, 190, 0, 40), "icon/temper");
        nothing.Says("UI_WORKSHOP_ENHANCE_GUIDE");
        var facts = board.Add("Information", At.Fill());
        var (power, nextPower) = Power(facts);
        var lines = facts.Parchment(At.Across(92, 0, 20, 20));
        lines.With(new VerticalGroup { Padding = new(14, 10, 14, 12), Alignment = Align.TopCenter });
        lines.With(new FitContent { FitsHeight = true });
        return new Enhancement
        {
            enhancementInventory = Inventory(page.Panel(At.DownLeft(14, 320, 78, 16))),
            upgradeButton = board.CostButton(At.Along(20, 64, 20, 20)).Named("UI_WORKSHOP_ENHANCE"),
            autoSelectButton = bench.TextButton("UI_WORKSHOP_AUTO", At.BottomLeft(42, 0, 174, 50), Dye.Heather),
            removeAllButton = bench.TextButton("UI_WORKSHOP_REMOVE_ALL", At.BottomRight(42, 0, 174, 50), Dye.Plum),
            closeButton = back,
            baseSlot = Slot(page),
            itemNameText = page.Middle("Title", At.Top(78, 320, 46)).Banner(width: 246, y: 0),
            currentLevelText = now,
            nextLevelText = then,
            levelStateText = Fact(facts, 168, "icon/hammer"),
            mainStatView = Line(lines, isMain: true),
            statViews = [.. Enumerable.Range(0, Stats).Select(_ => Line(lines))],
            skillViews = [.. Enumerable.Range(0, Skills).Select(_ => Skill(lines))],
            noneContainer = nothing.Transform.Parent!.SceneObject,
            itemInformationContainer = facts.SceneObject,
            statTooltip = page.Tooltip(),
            enhancementExpSlider = Experience(page),
            enhancementSelectedMaterialItemScroll = tray,
            requiredBlockTimeViewer = Fact(facts, 24, "icon/clock"),
            currentEquipmentCP = power,
            nextEquipmentCP = nextPower,
            materialGuideText = bench.Text(Look.Caption.At(15), At.Across(34, 24), "UI_WORKSHOP_MATERIAL_GUIDE"),
        };
    });

    public static EnhancementInventory Inventory(Box board)
    {
        var tabs = board.Tabs(At.Top(20, 284, 62), [.. Kinds.Select(kind => kind.Icon)]);
        var filters = board.Evenly(At.Across(92, 38, 18, 18), 6);
        var (grade, element) = (filters.DropDown(At.Size()).Quiet(), filters.DropDown(At.Size()).Quiet());
        var scroll = board.CellGrid(At.Fill(18, 142, 18, 20), out var content, 65, 65, 7);
        return board.With(new EnhancementInventory
        {
            categoryToggles = [.. Kinds.Select((kind, i) => new EnhancementInventory.CategoryToggle(tabs[i], kind.Type))],
            gradeFilter = grade,
            elementalFilter = element,
            scroll = scroll,
            cellTemplate = () => content.Cell(At.Size(65, 65)),
        });
    }

    private static UpgradeEquipmentSlot Slot(Box page)
    {
        var root = page.Middle("Base", At.Center(230, 230, 0, 86));
        var (empty, stage) = (root.Add("Empty", At.Fill()), root.Add("Stage", At.Fill()));
        empty.Image("icon/weapon", At.Center(150, 150)).Colour = new(0.25f, 0.08f, 0.2f, 0.55f);
        stage.Rays(At.Center(330, 330));
        var item = root.Add("Item", At.Fill(18));
        var plus = root.Image("icon/plus", At.Center(56, 56));
        return root.With(new UpgradeEquipmentSlot
        {
            itemImage = item.Image(null, At.Fill()),
            itemContainer = item.SceneObject,
            plusContainer = plus.SceneObject,
            emptyEffectContainer = empty.SceneObject,
            stageEffectContainer = stage.SceneObject,
            removeButtons = [root.RoundButton(At.Right(-46, 42, 42, 40), "icon/cross")],
        });
    }

    private static EnhancementExpSlider Experience(Box page)
    {
        var place = page.Middle("Experience", At.Center(320, 26, 0, -84));
        var rail = place.Add("Rail", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var next = rail.Bar(At.Fill(4), Dye.Heather);
        var now = rail.Bar(At.Fill(4));
        now.SceneObject.Get<Image>()!.Enabled = false;
        return place.With(new EnhancementExpSlider { slider = now, next = next, percentText = rail.Label(Look.Caption.At(14), At.Fill(8, 0, 8, 1)) });
    }

    /// <summary>A trough in the bench: what lies in it runs up into the fire.</summary>
    public static MaterialTray Tray(Box bench)
    {
        var trough = bench.Add("Trough", At.Across(0, 90), new Image { Sprite = Assets.Load<Sprite>("ui/strip/locked") });
        var scroll = trough.CellGrid(At.Fill(12, 12, 12, 12), out var content, 62, 62, 7);
        return trough.With(new MaterialTray { scroll = scroll, cellTemplate = () => content.Cell(At.Size(62, 62)) });
    }

    private static (Label Now, Label Then) Power(Box facts)
    {
        var place = facts.Add("Power", At.Across(24, 60, 24, 24));
        place.Image("icon/power", At.Left(-2, 50, 50));
        place.Image("icon/next", At.Center(24, 24, 22));
        return (place.Label(Look.Value.At(21).To(Align.MiddleCenter), At.Fill(50, 0, 126, 0)), place.Label(Look.Amount.At(27) with { Letters = Look.Heal.Letters }, At.Fill(168, 0, 0, 0)));
    }

    private static Label Fact(Box facts, float left, string icon)
    {
        facts.Image(icon, At.BottomLeft(left, 98, 28, 28));
        return facts.Label(Look.Body.At(16).To(Align.MiddleLeft), At.BottomLeft(left + 34, 98, 96, 28));
    }

    private static EnhancementOptionView Line(Box lines, bool isMain = false)
    {
        var line = lines.Add("Option", At.Size(252, isMain ? 40 : 30), new Image { Colour = Colour.Clear });
        var star = line.Image("icon/star", At.Left(-4, 20, 20));
        star.SceneObject.SetActive(false);
        return line.With(new EnhancementOptionView
        {
            typeText = line.Label(Look.PaperValue.At(isMain ? 19 : 15.5f), At.Fill(0, 0, 176, 0)),
            currentText = line.Label(Look.PaperValue.At(isMain ? 21 : 15.5f).To(Align.MiddleRight), At.Fill(70, 0, 92, 0)),
            addText = line.Label(Look.PaperGain.At(isMain ? 19 : 15.5f).To(Align.MiddleRight), At.Fill(166, 0, 0, 0)),
            starObject = star.SceneObject,
            descriptionButton = line.With(new Button()),
        });
    }

    private static EnhancementSkillOptionView Skill(Box lines)
    {
        var line = lines.Add("Skill", At.Size(252, 52));
        line.Surface("ui/rule", At.Across(2, 3));
        return line.With(new EnhancementSkillOptionView
        {
            buffIconImage = line.Image(null, At.Left(0, 36, 36, -2)),
            titleText = line.Label(Look.PaperTitle.At(15.5f), At.Across(8, 20, 44, 60)),
            contentText = line.Label(Look.PaperQuiet, At.Across(28, 20, 44)),
            cooldownText = line.Label(Look.PaperQuiet.To(Align.MiddleRight), At.TopRight(0, 8, 58, 20)),
        });
    }
}
