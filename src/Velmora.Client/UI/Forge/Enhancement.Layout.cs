namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

public sealed partial class Enhancement
{
    private const int Stats = 4, Skills = 2;

    private static readonly (ItemSubType Type, string Icon)[] Kinds =
    [
        (ItemSubType.Weapon, "icon/weapon"), (ItemSubType.Armor, "icon/armor"), (ItemSubType.Belt, "icon/belt"),
        (ItemSubType.Necklace, "icon/necklace"), (ItemSubType.Ring, "icon/ring"),
        (ItemSubType.Aura, "icon/aura"), (ItemSubType.Grimoire, "icon/grimoire"),
    ];

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.CombinationInventoryFirstCell, EnhancementInventory),
        new(TutorialTargetType.CombinationInventorySecondCell, EnhancementInventory),
        new(TutorialTargetType.CombinationInventoryGaugebar, EnhancementExpSlider),
        new(TutorialTargetType.CombinationDeleteButton, RemoveAllButton),
    ];

    [Template("UI/Prefabs/UI_Enhancement")]
    private static SceneObject Create() => Kit.Screen("UI_Enhancement", "place/crucible", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header("UI_WORKSHOP_ENHANCE", helpTopic: 4);

        var bench = page.Middle(At.Bottom(16, 440, 156), "Bench");
        var tray = Tray(bench);

        var board = page.Panel(At.BottomRight(14, 16, 320, 368));
        var facts = board.Add("Information", At.Fill());
        var steps = facts.Add("Level", At.Across(20, 52));
        var now = steps.Label(At.Fill(0, 0, 176, 0), Look.Place.At(30).To(Align.MiddleRight));
        var then = steps.Label(At.Fill(176, 0, 0, 0), Look.Place.At(42).To(Align.MiddleLeft));
        steps.Image(At.Center(34, 34), "icon/next");
        var (power, nextPower, gain) = Power(facts);
        var lines = facts.Parchment(At.Across(168, 66, 20, 20));
        lines.With(new VerticalGroup { Padding = new(14, 8, 14, 8), Alignment = Align.MiddleCenter });
        lines.With(new FitContent { FitsHeight = true });
        board.With(new BoardFit { Content = lines.Rect, Around = 302, Most = 546 });
        return new Enhancement
        {
            EnhancementInventory = Inventory(page.Panel(At.DownLeft(14, 320, 78, 16))),
            UpgradeButton = board.StartButton(At.Along(12, 82, 13, 13), "UI_WORKSHOP_ENHANCE"),
            AutoSelectButton = bench.TextButton(At.BottomLeft(42, 0, 174, 50), "UI_WORKSHOP_AUTO", Dye.Heather),
            RemoveAllButton = bench.TextButton(At.BottomRight(42, 0, 174, 50), "UI_WORKSHOP_REMOVE_ALL", Dye.Plum),
            CloseButton = back,
            BaseSlot = Slot(page),
            ItemNameText = page.ThingTitle(246),
            LevelSteps = steps.SceneObject,
            KeptLevelText = facts.Label(At.Across(20, 52), Look.Place.At(30).To(Align.MiddleCenter)),
            CurrentLevelText = now,
            NextLevelText = then,
            LevelStateText = Steps(facts),
            MainStatView = Line(lines, isMain: true),
            StatViews = [.. Enumerable.Range(0, Stats).Select(_ => Line(lines))],
            SkillViews = [.. Enumerable.Range(0, Skills).Select(_ => Skill(lines))],
            ItemInformationContainer = board.SceneObject,
            NothingYet = page.NothingYet(),
            StatTooltip = page.Tooltip(),
            EnhancementExpSlider = Experience(facts),
            EnhancementSelectedMaterialItemScroll = tray,
            RequiredBlockTimeViewer = Fact(facts, 24, "icon/clock"),
            CurrentEquipmentCP = power,
            NextEquipmentCP = nextPower,
            PowerGain = gain,
            MaterialGuideText = bench.Label(At.Across(16, 56, 16, 16), Look.Caption.At(21) with { Wraps = true }),
        };
    });

    public static EnhancementInventory Inventory(Box board)
    {
        var tabs = board.Tabs(At.Top(20, 284, 62), [.. Kinds.Select(kind => kind.Icon)])
            .Named("UI_WEAPON", "UI_ARMOR", "UI_BELT", "UI_NECKLACE", "UI_RING", "UI_AURA", "UI_GRIMOIRE");
        var filters = board.Evenly(At.Across(92, 38, 18, 18), 6);
        var grade = filters.DropDown(At.Size());
        var element = filters.DropDown(At.Size());
        return board.With(new EnhancementInventory
        {
            CategoryToggles = [.. Kinds.Select((kind, i) => new EnhancementInventory.CategoryToggle(tabs[i], kind.Type))],
            GradeFilter = grade,
            ElementalFilter = element,
            Scroll = board.List(At.Fill(14, 138, 14, 20), ThingScroll.Create(4)),
            EmptyText = board.Nothing(At.Center(220, 160, 0, 10), "icon/bag"),
        });
    }

    private static UpgradeEquipmentSlot Slot(Box page)
    {
        var root = page.Middle(At.Center(230, 230, 0, 86), "Base");
        var empty = root.Add("Empty", At.Fill());
        var stage = root.Add("Stage", At.Fill());
        empty.Image(At.Center(150, 150), "icon/weapon").Colour = new(0.25f, 0.08f, 0.2f, 0.55f);
        stage.Rays(At.Center(330, 330));
        var item = root.Add("Item", At.Fill(18));
        var plus = root.Image(At.Center(56, 56), "icon/plus");
        return root.With(new UpgradeEquipmentSlot
        {
            ItemImage = item.Image(At.Fill(), null),
            ItemContainer = item.SceneObject,
            PlusContainer = plus.SceneObject,
            EmptyEffectContainer = empty.SceneObject,
            StageEffectContainer = stage.SceneObject,
            RemoveButtons = [root.RoundButton(At.Right(-46, 42, 42, 40), "icon/cross")],
        });
    }

    private static EnhancementExpSlider Experience(Box facts)
    {
        var place = facts.Add("Experience", At.Across(72, 26, 24, 24));
        var rail = place.Add("Rail", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var next = rail.Bar(At.Fill(4), Dye.Heather);
        var now = rail.Bar(At.Fill(4));
        now.SceneObject.Get<Image>()!.Enabled = false;
        return place.With(
            new EnhancementExpSlider { Slider = now, Next = next, PercentText = rail.Figures(At.Fill(8, 4, 8, 4)) });
    }

    /// <summary>A trough in the bench: what lies in it runs up into the fire.</summary>
    public static MaterialTray Tray(Box bench)
    {
        var trough = bench.Add("Trough", At.Across(0, 90), new Image { Sprite = Assets.Load<Sprite>("ui/strip/locked") });
        var scroll = trough.CellGrid(At.Fill(12, 14, 12, 14), out var content, 62, 62, 7);
        var count = trough.Add(
            "Count", At.TopRight(12, -14, 62, 26), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull"), TakesHits = false });
        return trough.With(new MaterialTray
        {
            Scroll = scroll, CellTemplate = () => content.Cell(At.Size(62, 62)),
            Count = new(count.SceneObject, count.Label(At.Fill(6, 1, 6, 2), Look.Amount.At(16).To(Align.MiddleCenter))),
        });
    }

    private static (Label Now, Label Then, SceneObject Gain) Power(Box facts)
    {
        var place = facts.Add("Power", At.Across(104, 60, 24, 24));
        place.Image(At.Left(-2, 50, 50), "icon/power");
        var gain = place.Add("Gain", At.Fill(138, 0, 0, 0));
        gain.Text(At.Fill(0, 0, 78, 0), Look.Quiet.To(Align.MiddleRight), "UI_WORKSHOP_UP_TO");
        return (place.Label(At.Fill(56, 0, 140, 0), Look.Value.At(24)), gain.Label(
            At.Right(0, 72, 34), Look.Amount.At(24).To(Align.MiddleLeft) with { Letters = Look.Heal.Letters }), gain.SceneObject);
    }

    private static Label Fact(Box facts, float left, string icon)
    {
        facts.Image(At.BottomLeft(left, 98, 28, 28), icon);
        return facts.Label(At.BottomLeft(left + 34, 98, 96, 28), Look.Body.At(16).To(Align.MiddleLeft));
    }

    private static Label Steps(Box facts)
    {
        facts.Text(At.BottomLeft(150, 98, 88, 28), Look.Quiet.To(Align.MiddleRight), "UI_LEVEL");
        return facts.Label(At.BottomLeft(244, 98, 54, 28), Look.Body.At(16).To(Align.MiddleLeft));
    }

    private static EnhancementOptionView Line(Box lines, bool isMain = false)
    {
        var line = lines.Add("Option", At.Size(252, isMain ? 40 : 32), new Image { Colour = Colour.Clear });
        var size = isMain ? 24 : 20;
        var star = line.Image(At.Left(0, 18, 18), "icon/star");
        star.SceneObject.SetActive(false);
        return line.With(new EnhancementOptionView
        {
            TypeText = line.Label(At.DownLeft(0, 70), Look.PaperValue.At(size)),
            CurrentText = line.Label(At.DownRight(0, 78), Look.PaperValue.At(size).To(Align.MiddleRight)),
            Arrow = line.Image(At.Right(102, 18, 18), "icon/next"),
            AddText = line.Label(At.DownRight(0, 100), Look.PaperGain.At(size).To(Align.MiddleRight)),
            StarObject = star.SceneObject,
            DescriptionButton = line.With(new Button()),
        });
    }

    private static EnhancementSkillOptionView Skill(Box lines)
    {
        var skill = lines.Stack(At.Size(252), spacing: 0);
        var head = skill.Add("Head", At.Size(252, 28));
        head.Surface(At.Across(2, 3), "ui/rule");
        var facts = skill.Add("Facts", At.Size(252, 22));
        return skill.With(new EnhancementSkillOptionView
        {
            TitleText = head.Label(At.Fill(0, 8, 0, 0), Look.PaperTitle.At(15.5f)),
            CooldownText = facts.Label(At.Fill(), Look.PaperQuiet),
            BuffIconImage = facts.Image(At.Left(0, 22, 22), null),
            BuffStatTypeText = facts.Label(At.Fill(28, 0, 104, 0), Look.PaperValue.At(15)),
            DebuffIconImage = facts.Image(At.Left(74, 22, 22), null),
            DebuffStatTypeText = facts.Label(At.Fill(102, 0, 104, 0), Look.PaperValue.At(15)),
            ContentText = skill.Words(Look.PaperQuiet),
        });
    }
}
