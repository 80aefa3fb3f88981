namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Rune
{
    private const int MostStats = 3;

    private const float Cell = 69;

    /// <summary>The stone's motions: still, and growing for a moment when the rune is raised.</summary>
    private static readonly AnimatorDefinition Floats = new(new("Idle", 0), new("LevelUp", 0.6f)
    {
        Tracks = [new("Stone", TrackProperty.Scale, new(0, 0.86f), new(0.25f, 1.1f, Ease.OutCubic), new(0.6f, 1))],
    });

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.CombinationRuneCombineButton, LevelUpButton),
        new(TutorialTargetType.CombinationRuneLevelBonusArea, RuneLevelBonus),
    ];

    [Template("UI/Prefabs/UI_Rune")]
    private static SceneObject Create() => Kit.Screen("UI_Rune", "place/stones", page =>
    {
        page.Fireflies();
        var back = page.Header("UI_RUNE_TITLE");
        var list = page.Panel(At.DownLeft(18, 270, 78, 18));
        var scroll = list.List(At.Fill(18, 24, 18, 130), new RuneStoneEnhancementInventoryScroll
        {
            Cell = Stone, CellsPerLine = 3, CellSize = new(Cell, Cell), Spacing = 8, LineSpacing = 8, PaddingHead = 6, PaddingTail = 6,
        });

        var middle = page.Add("Middle", At.Fill(288, 78, 340, 0));
        var floats = middle.With(new Animator { Definition = Floats });
        var stone = middle.Add("Stone", At.Center(196, 196, 0, 106));
        var name = middle.Banner(width: 206, y: 2);
        var grade = middle.Add("Grade", At.Top(50, 130, 26), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false })
            .Label(At.Fill(10, 0, 10, 1), Look.Caption.At(15));
        var worth = middle.Add("Worth", At.Bottom(20, 214, 32), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        worth.Image(At.Left(6, 26, 26), "icon/rune");
        worth.Text(At.Fill(38, 0, 60, 1), Look.Caption.At(14).To(Align.MiddleLeft), "UI_RUNE_LEVEL_BONUS_EACH");

        var board = page.Panel(At.DownRight(18, 322, 78, 18));
        var pay = board.Add("Pay", At.Along(22, 196, 24, 24));
        var up = pay.TextButton(At.Bottom(0, 274, 62), "UI_LEVEL_UP");
        up.Label!.Size = 25;
        var most = pay.Summit(At.Bottom(), "UI_MAX_LEVEL");
        most.Rect.LocalScale = new(0.6f, 0.6f, 1); // below the slider
        var loading = new Box(up.SceneObject).Add("Loading", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        loading.Spinner(At.Left(14, 40, 40));
        loading.Text(At.Fill(58, 0, 12, 1), Look.Caption, "UI_RUNE_LEVEL_UP_PROCESSING");
        var costs = pay.Row(At.Bottom(74, 274, 40), 6);
        return new Rune
        {
            CloseButton = back,
            RuneLevelBonus = Bonus(list),
            Scroll = scroll,
            RuneNameText = name,
            GradeText = grade,
            RuneImage = stone.Image(At.Fill(), null),
            Motion = floats,
            LevelBonusCoef = worth.Label(At.Fill(0, 0, 14, 1), Look.Amount.At(16).To(Align.MiddleRight)),
            RuneOptionView = Options(board, page),
            StoneCost = Cost(costs, null),
            CrystalCost = Cost(costs, "icon/crystal"),
            QmzCost = Cost(costs, "icon/coin"),
            TryCountSlider = pay.Steps(At.Across(18, 44)),
            ChanceText = pay.Label(At.Across(-22, 22), Look.Caption.At(15)),
            LevelUpButton = up,
            MaxLevel = most.SceneObject,
            LoadingObject = loading.SceneObject,
        };
    });

    private static RuneLevelBonus Bonus(Box list)
    {
        var foot = list.Parchment(At.Along(22, 92, 20, 20));
        foot.Text(At.TopLeft(16, 12, 92, 22), Look.PaperQuiet, "UI_RUNE_LEVEL_BONUS");
        var bonus = foot.Label(At.TopLeft(112, 12, 66, 22), Look.PaperValue.At(16));
        var arrow = foot.Image(At.TopLeft(98, 54, 16, 16), "icon/next");
        return foot.With(new RuneLevelBonus
        {
            BonusText = bonus,
            InfoButton = foot.RoundButton(At.TopRight(6, 5, 40, 40), "icon/scroll"),
            Reward = foot.With(new RuneLevelBonusDiff
            {
                CurrentText = foot.Label(At.TopLeft(16, 46, 82, 32), Look.PaperValue.At(20)),
                Arrow = arrow.SceneObject,
                NextText = foot.Label(At.TopLeft(122, 46, 84, 32), Look.PaperGain.At(20)),
            }),
        });
    }

    private static RuneOptionView Options(Box board, Box page)
    {
        var view = board.Add("Options", At.Across(34, 300, 24, 24));
        var now = view.Label(At.TopLeft(0, 0, 64, 42), Look.Value.At(32).To(Align.MiddleLeft));
        var next = view.Label(At.TopLeft(94, 0, 64, 42), Look.Gain.At(32).To(Align.MiddleLeft));
        var arrow = view.Image(At.TopLeft(64, 10, 22, 22), "icon/next");
        var places = view.Row(At.TopRight(0, 2, 130, 38), 6, Align.MiddleRight);
        Image Place(string icon) => places.Image(At.Size(31, 31), icon);

        view.Surface(At.Across(48, 6), "ui/notch");
        var power = view.Growth(At.Across(58, 30));
        GrowthLine[] stats = [.. Enumerable.Range(0, MostStats).Select(i => view.Growth(At.Across(90 + (i * 30), 30)))];
        var paper = view.Parchment(At.Across(184, 110, -5, -5));
        return view.With(new RuneOptionView
        {
            LevelText = now,
            NextLevelText = next,
            LevelArrow = arrow.SceneObject,
            UpTo = view.Text(At.TopLeft(94, -11, 64, 16), Look.Quiet.At(13), "UI_WORKSHOP_UP_TO").SceneObject,
            Power = power,
            Stats = stats,
            Skill = paper.RuneSkill(),
            SkillButton = paper.With(new Button()),
            Tooltip = page.Tooltip(),
            Adventure = Place("icon/battle"),
            Arena = Place("icon/arena"),
            Raid = Place("icon/boss"),
        });
    }

    private static RuneStoneEnhancementInventoryCell Stone()
    {
        var view = new Box(SceneObject.Ui("RuneCell")).Cell(At.Size(Cell, Cell));
        return view.SceneObject.Add(new RuneStoneEnhancementInventoryCell { View = view });
    }

    private static RuneCostItem Cost(Box row, string? picture)
    {
        var root = row.Add("Cost", At.Size(87, 38), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull") });
        var shine = root.Image(At.Left(-16, 70, 70), "fx/firefly");
        var icon = root.Image(At.Left(2, 33, 33), picture);
        return root.With(new RuneCostItem
        {
            IconImage = icon, CountText = root.Label(At.Fill(35, 0, 8, 1), Look.Amount.At(16)), Effect = shine.SceneObject,
            Button = root.With(new Button()),
        });
    }
}
