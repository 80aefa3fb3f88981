namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTower
{
    private const float FloorHeight = 170, FloorWidth = 330, PanelWidth = 284;

    /// <summary>How far the rewards of a floor stand out beside it, and the boards from the edge of the screen.</summary>
    private const float Beside = 40, Edge = 16;

    /// <summary>On a narrower screen the right board would cover the rewards beside the floors.</summary>
    private const float Roomy = FloorWidth + (2 * (Beside + PanelWidth + Edge));

    private const int FloorCount = 20;

    [Template("UI/Prefabs/UI_InfiniteTower")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTower", "place/heights", page =>
    {
        var shaft = page.Add(
            "Tower", At.Fill(PanelWidth, -30, PanelWidth, -30), new ClipRect { Padding = new(-PanelWidth, 0, -PanelWidth, 0) });
        var content = shaft.Add("Content", At.Bottom(0, FloorWidth, FloorCount * FloorHeight));
        content.Image(At.Bottom(-FloorHeight, FloorWidth, FloorHeight), "tower/floor").KeepsAspect = false; // the foot of the tower
        InfiniteTowerFloorView[] floors = [.. Enumerable.Range(0, FloorCount).Select(i => Floor(content, i))];
        var hero = content.Add("Hero", At.Bottom(2, 0, 0, -78));
        hero.Rect.LocalScale = new(52, 52, 1);
        page.Nightfall(66, 70);
        var close = page.Header("UI_INFINITETOWER_TITLE");

        var rules = page.Add(
            "Rules", At.TopLeft(Edge, 84, PanelWidth, 0), new Image { Sprite = Assets.Load<Sprite>("ui/panel") },
            new VerticalGroup { Padding = new(22, 28, 20, 34), Spacing = 16, Alignment = Align.TopCenter },
            new FitContent { FitsHeight = true });
        var time = rules.Timer(At.Size(160, 28));
        var season = rules.ProgressBar(At.Size(PanelWidth - 80, 14));
        rules.Heading(At.Size(PanelWidth - 42, 24), "UI_INFINITETOWER_BATTLE_CONDITION");
        var battle = rules.Rules(At.Size(PanelWidth - 42, 0));
        var buffs = rules.Effects(At.Size(PanelWidth - 42, 0), air: 12);

        var prize = page.Panel(At.TopRight(Edge, 112, PanelWidth, 512));
        var floor = prize.Banner(width: 190);
        var reward = prize.Heading(At.Across(56, 24, 24, 24));
        var rewards = prize.Rewards(At.Across(98, 76, 14, 14), 72, 10);
        var clear = prize.Heading(At.Across(210, 24, 24, 24));
        var paper = prize.Parchment(At.Across(250, 96, 24, 24));
        paper.Image(At.Left(18, 64, 64), "icon/cup");
        var count = paper.Label(At.Fill(98, 8, 12, 50), Look.PaperValue.At(28));
        var info = paper.Label(At.Fill(98, 46, 8, 8), Look.PaperQuiet.At(14) with { Wraps = true });
        var enter = prize.MainButton(At.Bottom(24, PanelWidth - 44, 74), size: 28);
        enter.Says("UI_CHALLENGE");
        var done = prize.Parchment(At.Along(20, 92, 20, 20));
        done.Text(At.Fill(14, 8, 14, 12), Look.Paper.At(15), "UI_INFINITETOWER_DONE");
        return new InfiniteTower
        {
            TowerWindow = shaft.Rect,
            TowerContent = content.Rect,
            FloorViews = floors,
            HeroStand = hero.With(new HeroStand()),
            RemainingTimeText = time,
            TimeSlider = season,
            ChallengeInfoTitle = floor,
            FloorRewardTitle = reward,
            ClearTitle = clear,
            ClearInfoText = info,
            ClearCountText = count,
            RewardItemViews = rewards,
            EnterButton = enter,
            DoneNote = done.SceneObject,
            BattleConditionView = battle,
            BuffConditionView = buffs,
            CloseButton = close,
        };
    });

    private static InfiniteTowerFloorView Floor(Box tower, int i)
    {
        var root = tower.Add($"Floor{i + 1}", At.Bottom(i * FloorHeight, FloorWidth, FloorHeight));
        var wall = root.Image(At.Fill(), "tower/floor");
        wall.KeepsAspect = false;
        var open = root.Add("Open", At.Fill());
        var clear = open.Image(At.Bottom(0, 92, 119), "tower/door/open").SceneObject;
        var shut = open.Image(At.Bottom(0, 92, 119), "tower/door/closed").SceneObject;
        var number = Number(open, Dye.Wine);
        var rewards = root.Add("Rewards", At.Right(-Beside, 66, 138));
        var locked = root.Add("Lock", At.Fill());
        locked.Image(At.Bottom(0, 92, 119), "tower/door/closed").Colour = new(0.5f, 0.45f, 0.62f);
        locked.Image(At.Bottom(26, 52, 52), "ui/lock");
        return root.With(new InfiniteTowerFloorView
        {
            FloorBackgroundImage = wall,
            OpenContainer = open.SceneObject,
            DoorClear = clear,
            DoorNoClear = shut,
            FloorOpenNumberText = number,
            FloorLockNumberText = Number(locked, Dye.Asleep),
            LockContainer = locked.SceneObject,
            RewardIconsContainer = rewards.SceneObject,
            ItemRewardIcon = rewards.Cell(At.Top(0, 66, 66)),
            FungibleAssetRewardIcon = rewards.Cell(At.Bottom(0, 66, 66)),
        });
    }

    /// <summary>The number of a floor, on the ledge over its door.</summary>
    private static Label Number(Box face, Dye dye) =>
        face.Add("Number", At.Top(2, 108, 30), new Image { Sprite = dye.Of("flag"), TakesHits = false })
            .Label(At.Fill(12, 0, 12, 2), Look.Flag.At(18));
}
