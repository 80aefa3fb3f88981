namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ArenaJoin
{
    /// <summary>Where the ring of the painted place lies, from the middle of the screen.</summary>
    private const float Ring = -178;

    /// <summary>A standard grows towards the middle; its neighbours wait at its sides.</summary>
    private static readonly AnimatorDefinition Passing = new(new AnimatorState("Scroll", 1)
    {
        Tracks =
        [
            new("Standard", TrackProperty.AnchoredX, Key(0, -360), Key(0.25f, -218), Key(0.5f, 0), Key(0.75f, 218), Key(1, 360)),
            new("Standard", TrackProperty.Scale, Key(0, 0.42f), Key(0.25f, 0.62f), Key(0.5f, 1.16f), Key(0.75f, 0.62f), Key(1, 0.42f)),
            new(
                "Standard", TrackProperty.Alpha, Key(0, 0), Key(0.12f, 0.7f), Key(0.25f, 0.9f), Key(0.5f, 1), Key(0.75f, 0.9f),
                Key(0.88f, 0.7f), Key(1, 0)),
        ],
    });

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
        [new(TutorialTargetType.ArenaSeasonText, SeasonInfo) { Whole = SeasonInfo.Round }];

    [Template("UI/Prefabs/UI_ArenaJoin")]
    private static SceneObject Create() => Kit.Screen("UI_ArenaJoin", "place/arena", page =>
    {
        page.Fireflies();
        var seasons = page.Add("Seasons", At.Top(92, 200, 280, Ring));
        seasons.Add("Pull", At.Fill(-220, 0, -220, 0), new Image { Colour = Colour.Clear });
        var enter = page.MainButton(At.BottomRight(20, 18, 316, 88), size: 32);
        return new ArenaJoin
        {
            BackButton = page.Header("UI_MENU_ARENA"),
            Scroll = seasons.With(new ArenaJoinSeasonScroll { Cell = () => Season(seasons) }),
            BarScroll = page.Dots(At.Top(438, 260, 18, Ring), 8),
            MissionButton = Mission(page, At.Bottom(22, 330, 74, Ring)),
            SeasonInfo = Info(page),
            JoinButton = enter,
            BottomButtonText = page.Label(At.BottomRight(28, 30, 300, 64), Look.Caption.At(18) with { Wraps = true }),
        };
    });

    private static Keyframe Key(float time, float value) => new(time, value, Ease.Linear);

    private static ArenaJoinSeasonCell Season(Box seasons)
    {
        var cell = seasons.Add("Season", At.Fill());
        var standard = cell.Add("Standard", At.Top(0, 200, 280), new CanvasGroup());
        var rest = Cloth(standard, "rest");
        var season = Cloth(standard, "season");
        var final = Cloth(standard, "final");
        var emblems = final.Row(At.Bottom(40, 140, 28), 4);
        return cell.With(new ArenaJoinSeasonCell
        {
            Animator = cell.With(new Animator { Definition = Passing, Speed = 0 }),
            Offseason = rest.With(new ArenaJoinSeasonCellOffseason { Button = rest.With(new Button()) }),
            Season = season.With(new ArenaJoinSeasonCellSeason
            {
                Button = season.With(new Button()), SeasonNumber = season.Label(At.Across(160, 74, 24, 24), Look.Place.At(62)),
            }),
            Championship = final.With(new ArenaJoinSeasonCellChampionship
            {
                Button = final.With(new Button()),
                ChampionshipId = final.Label(At.Across(152, 54, 24, 24), Look.Place.At(48)),
                SeasonEmblems = [.. Enumerable.Range(0, 4).Select(_ => emblems.SeasonEmblem(At.Size(29, 29)))],
            }),
        });
    }

    private static Box Cloth(Box standard, string kind) =>
        standard.Add(kind, At.Fill(), new Image { Sprite = Assets.Load<Sprite>($"standard/{kind}") });

    private static ArenaJoinSeasonInfo Info(Box page)
    {
        var board = page.Panel(At.TopRight(20, 112, 316, ArenaJoinSeasonInfo.Height));
        var name = board.Banner(width: 226);
        var time = board.ProgressBar(At.Across(38, 17, 30, 30));
        var left = board.Timer(At.Top(62, 256, 28));
        board.Heading(At.Across(106, 24, 24, 24), "UI_CONTEST_REWARDS");
        var gifts = board.Row(At.Across(138, 62, 16, 16), 9);
        var prizes = board.Add("Prizes", At.Across(222, 88, 24, 24));
        prizes.Heading(At.Across(0, 24, 0, 0), "UI_ARENA_PRIZES");
        var purse = prizes.Add("Purse", At.Top(32, 240, 56));
        purse.Image(At.Left(8, 54, 54), "icon/coin");
        return board.With(new ArenaJoinSeasonInfo
        {
            Round = board.Add("Round", At.Across(-32, 127, -7, -7)).Rect,
            TitleText = name,
            SeasonProgressSlider = time,
            SeasonProgressSliderFillText = left,
            MedalReward = Gift("contest/medal", 7),
            QmzReward = Gift("icon/coin", 5),
            FoodReward = Gift("icon/loaf", 3),
            CostumeReward = Gift("icon/hair", 6),
            CourageReward = Gift("contest/courage", 4),
            Prizes = prizes.SceneObject,
            TotalPrice = purse.Label(At.Fill(72, 0, 0, 2), Look.Title.At(26).To(Align.MiddleLeft)),
            ViewDetail = board.TextButton(At.Bottom(26, 170, 48), "UI_CONTEST_DETAILS", Dye.Heather),
        });

        ItemCell Gift(string icon, int grade)
        {
            var cell = gifts.Cell(At.Size(61, 61));
            cell.Show(icon, grade);
            return cell;
        }
    }

    private static ArenaJoinMissionButton Mission(Box page, At at)
    {
        var board = page.Board(at);
        board.Image(At.Left(-14, 74, 74), "contest/medal");
        board.Text(At.Across(10, 22, 72, 84), Look.Caption.At(15).To(Align.MiddleLeft), "UI_ARENA_CHAMPIONSHIP_MEDALS");
        var bar = board.Bar(At.Along(16, 16, 72, 20));
        var done = board.Add("Completed", At.Along(10, 28, 72, 110), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        done.Text(At.Fill(12, 0, 12, 2), Look.Flag.At(15), "UI_ARENA_MEDALS_COMPLETE");
        return board.With(new ArenaJoinMissionButton
        {
            ProgressObject = bar.SceneObject,
            ProgressBar = bar,
            ProgressText = board.Label(At.TopRight(20, 9, 70, 24), Look.Amount.To(Align.MiddleRight)),
            CompletedObject = done.SceneObject,
        });
    }
}
