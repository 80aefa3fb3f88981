namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

public sealed partial class Synthesis
{
    private static readonly (ItemSubType Type, string Icon)[] Kinds =
        [
            (ItemSubType.Aura, "icon/aura"), (ItemSubType.Grimoire, "icon/grimoire"), (ItemSubType.FullCostume, "icon/hair"),
        ];

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.SynthesisScroll, SynthesisScroll),
        new(TutorialTargetType.SynthesisSelectedMaterials, SynthesisModule.Scroll),
        new(TutorialTargetType.SynthesisResultPool, SynthesisModule.PendantItemIcon),
    ];

    [Template("UI/Prefabs/UI_Synthesis")]
    private static SceneObject Create() => Kit.Screen("UI_Synthesis", "place/spring", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header("UI_WORKSHOP_SYNTHESIS");
        var module = Module(page);
        var list = page.Panel(At.DownLeft(14, 300, 78, 16));
        var tabs = list.Tabs(At.Top(20, 256, 62), [.. Kinds.Select(kind => kind.Icon)])
            .Named("UI_AURA", "UI_GRIMOIRE", "UI_COSTUME");
        list.Scroll(At.Fill(18, 98, 18, 18), out var grades, 8);
        return new Synthesis
        {
            SynthesisModule = module,
            SynthesisScroll = grades.With(new SynthesisScroll { CellContainer = grades.Rect, CellTemplate = () => Grade(grades) }),
            SynthesisTapGroup = [.. Kinds.Select((kind, i) => new Synthesis.SynthesizeTapGroup(kind.Type, tabs[i]))],
            EmptyText = list.Nothing(At.Center(220, 160, 0, -30), "icon/bag", "UI_BAG_SUMMONED"),
            CloseButton = back,
        };
    });

    private static SynthesisModule Module(Box page)
    {
        var pendant = page.Middle(At.Center(200, 200, 0, 44), "Pendant");
        var background = pendant.Rays(At.Center(280, 280));
        var icon = pendant.Image(At.Fill(12), null);
        var chance = page.Middle(At.Bottom(30, 296, 72), "Chance");
        var plate = chance.Plate(At.Fill(), "icon/star", string.Empty);
        new Box(plate.Whole).Text(At.Across(9, 16, 78, 32), Look.Badge.At(12), "UI_WORKSHOP_SYNTHESIS_CHANCE");

        var board = page.Panel(At.DownRight(14, 320, 78, 16));
        var hint = page.Add("Idle", At.Fill());
        var guide = hint.Middle(At.Bottom(86, 300, 40), "Hint");
        var words = guide.Add("Chip", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false })
            .Label(At.Fill(14, 2, 14, 3), Look.Caption);
        var nothing = hint.Add("Side", At.DownRight(14, 320, 78, 16)).Nothing(At.Center(220, 150, 0, 40), "icon/aura");
        var scroll = board.CellGrid(At.Fill(18, 62, 18, 156), out var content, 65, 65, 7);
        var back = board.TextButton(At.Along(98, 48, 20, 20), "UI_WORKSHOP_REMOVE_ALL", Dye.Plum);
        var number = board.Label(At.Across(24, 28, 20, 20), Look.Heading.At(19).To(Align.MiddleCenter));
        var button = board.StartButton(At.Along(12, 82, 13, 13), "UI_WORKSHOP_SYNTHESIS");
        var wait = board.Add("Blocker", At.Fill(8), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        var ring = wait.Spinner(At.Center(90, 90));
        wait.SceneObject.SetActive(false);
        return page.With(new SynthesisModule
        {
            Scroll = scroll,
            CellTemplate = () => content.Cell(At.Size(65, 65)),
            SynthesisButton = button,
            RemoveAllButton = back,
            ButtonBlockerOnSynthesis = wait.SceneObject,
            PendantItemIcon = icon,
            ItemBackground = background,
            ActionLoadingIndicator = ring.SceneObject,
            PossibleSynthesisTextObj = chance.SceneObject,
            ImpossibleSynthesisTextObj = hint.SceneObject,
            Hint = new(guide.SceneObject, words),
            KindImage = nothing.Whole.GetInChildren<Image>()!,
            NumberSynthesisText = number,
            SuccessRateText = plate,
        });
    }

    /// <summary>A tray in the colour of the grade, its name, and how many there are.</summary>
    private static SynthesisCell Grade(Box list)
    {
        var root = list.Add("SynthesisCell", At.Size(264, 76), new Image { Colour = Colour.Clear });
        Box Strip(string picture) => root.Add("Strip", At.Fill(), new Image { Sprite = Assets.Load<Sprite>(picture), TakesHits = false });
        var awake = Strip("ui/strip");
        var asleep = Strip("ui/strip/locked");
        var cell = root.Add("Grade", At.Left(9, 58, 58));
        return root.With(new SynthesisCell
        {
            ActiveBackgroundObject = awake.SceneObject,
            InactiveBackgroundObject = asleep.SceneObject,
            GradeImage = cell.Image(At.Fill(), null),
            KindImage = cell.Image(At.Fill(8), null),
            NameText = root.Label(At.Fill(80, 10, 44, 38), Look.Heading),
            HoldText = root.Label(At.Fill(80, 38, 44, 12), Look.Quiet.At(15)),
            CountBadge = root.Badge(At.Right(14, 26, 26), calls: false),
            SelectButton = root.With(new Button()),
        });
    }
}
