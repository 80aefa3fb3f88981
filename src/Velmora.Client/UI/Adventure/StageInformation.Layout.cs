namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class StageInformation
{
    private const float PanelWidth = 306, LandWidth = 900, Stone = 72;

    [Template("UI/Prefabs/UI_StageInformation")]
    private static SceneObject Create() => Kit.Screen("UI_StageInformation", null, page =>
    {
        var world = World(page);
        var close = page.Header(out var name);
        name.Wraps = true; // names of hard lands are long
        var panel = page.Panel(At.DownRight(16, PanelWidth, 98, 16));
        var title = panel.Banner(width: 190);
        panel.Heading(At.Across(50, 24, 24, 24), "UI_STAGE_FOES");
        var foes = panel.Row(At.Across(86, 60, 14, 14), 4);
        (Image Face, SceneObject Frame)[] faces =
            [.. Enumerable.Range(0, 5).Select(_ => (foes.Portrait(At.Size(52, 52), out var frame), frame))];
        panel.Heading(At.Across(184, 24, 24, 24), "UI_STAGE_REWARDS");
        var rewards = panel.Grid(At.Across(216, 100, 12, 12), 43, 43, 4, Align.TopCenter);
        var gains = panel.Parchment(At.Across(326, 74, 20, 20));
        var exp = Gain(gains, At.Fill(12, 8, 116, 12), "icon/growth", "UI_EXPERIENCE");
        var courage = Gain(gains, At.Fill(136, 8, 8, 12), "contest/courage", "UI_COURAGE");
        var enter = panel.MainButton(At.Bottom(22, PanelWidth - 44, 74), size: 28);
        enter.Says("UI_WORLD_MAP_ENTER");
        var next = new Box(enter.SceneObject).Badge(At.TopRight(-8, -8), hints: true);
        return new StageInformation
        {
            CloseButton = close,
            CloseButtonText = name,
            WorldView = world,
            TitleText = title,
            MonsterCharacterViews = [.. faces.Select(foe => foe.Face)],
            MonsterFrames = [.. faces.Select(foe => foe.Frame)],
            Rewards = rewards.With(new RewardRow { Cell = () => rewards.Cell(At.Size(43, 43)) }),
            ExpText = exp,
            SubmitButton = enter,
            SubmitBadge = next,
            StageHelpButton = panel.RoundButton(At.TopRight(-6, -16, 44, 44), "icon/talk"),
            SeasonPassObjs = [courage.Whole],
            SeasonPassCourageAmount = courage,
        };
    });

    private static LabelledPart Gain(Box sheet, At at, string icon, string key)
    {
        var part = sheet.Add("Gain", at);
        part.Image(At.Left(0, 34, 34), icon);
        part.Text(At.Across(5, 18, 40), Look.PaperQuiet.At(12.5f), key);
        return new(part.SceneObject, part.Label(At.Across(24, 24, 40), Look.PaperValue.At(18)));
    }

    /// <summary>The land and its road, left of the panel and before an evening sky.</summary>
    private static WorldMapWorld World(Box page)
    {
        page.Add("Night", At.Fill(0, -30, 0, -30), new Image { Colour = new(0.14f, 0.1f, 0.24f) });
        var sky = page.Add(new Cover { Sprite = Assets.Load<Sprite>("map/sky/1") }, At.Fill(0, -30, 0, -30), null, null);
        var view = page.Add("Lands", At.Fill(0, 0, PanelWidth + 8, 0), new Image { Colour = Colour.Clear });
        var foot = page.Row(At.Along(14, 44, 0, PanelWidth + 8), 16);
        var previous = Arrow("icon/back");
        var dots = foot.Dots(At.Size(90, 30), 3);
        return view.With(new WorldMapWorld
        {
            Sky = sky, Page = (world, number) => Page(view, world, number), Toggles = dots, PreviousButton = previous,
            NextButton = Arrow("icon/next"),
        });

        // An arrow that is hidden keeps its place, so that the other one does not move.
        Button Arrow(string icon) => foot.Add("Arrow", At.Size(44, 44)).RoundButton(At.Fill(), icon);
    }

    private static WorldMapPage Page(Box view, int world, int number)
    {
        var root = view.Add("Page", At.Fill());
        var mist = root.Add(
            "Land", At.Center(LandWidth, LandWidth * Picture.Height / Picture.Width, 0, -8),
            new SoftMask { Sprite = Assets.Load<Sprite>("map/mist")! }, new Fitting());
        var land = mist.Land(At.Fill(), world, number);
        var road = root.Add("Road", At.Center(LandWidth, LandWidth * Picture.Height / Picture.Width, 0, -8), new Fitting());
        var stages = new WorldMapStage[WakingLand.StoneCount];
        foreach (var i in Enumerable.Range(0, stages.Length).OrderByDescending(i => land.PlaceOf(i).Y))
        {
            stages[i] = Stage(road, land, i); // nearer ones stand before those behind them
        }

        var stand = road.Add("Hero", At.Center(0, 0));
        stand.Rect.LocalScale = new(37, 37, 1);
        return root.With(new WorldMapPage
        {
            Whole = root.With(new CanvasGroup()), Background = land, Stages = stages, Hero = stand.With(new HeroStand()),
        });
    }

    private static WorldMapStage Stage(Box road, WakingLand land, int i)
    {
        var place = land.PlaceOf(i);
        var root = road.Add($"Stage{i + 1}", At.Center(Stone, Stone, place.X, place.Y));
        var chosen = root.Image(At.Center(Stone * 1.05f, Stone * 0.8f, 0, 0), "ui/stud/glow");
        chosen.KeepsAspect = false;
        var stone = root.Image(At.Fill(), "map/stone/asleep", takesHits: true);
        var face = new Box(stone.SceneObject).Portrait(At.Center(Stone * 1.15f, Stone * 1.15f, 0, Stone * 0.42f), out var frame);
        var flag = root.Add("Flag", At.Bottom(-4, 62, 26), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        var next = root.Badge(At.TopRight(4, 2), hints: true);
        return root.With(new WorldMapStage
        {
            Stone = stone,
            Face = face,
            FaceFrame = frame,
            Button = root.With(new Button { Target = stone }),
            ButtonText = root.Label(At.Fill(0, 0, 0, 2), Look.PaperValue.At(18).To(Align.MiddleCenter)),
            LockImage = root.Image(At.Bottom(12, 26, 26, 18), "ui/lock").SceneObject,
            SelectedImage = chosen.SceneObject,
            Flag = flag.SceneObject,
            FlagText = flag.Label(At.Fill(12, 0, 12, 2), Look.Flag.At(16)),
            HasNotificationImage = next,
        });
    }
}
