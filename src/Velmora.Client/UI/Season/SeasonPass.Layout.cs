namespace Velmora.UI;

using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

public sealed partial class SeasonPass
{
    private const float Side = 8, Gap = 9;

    private static readonly SeasonPassUiInfoByType[] Looks =
    [
        new(
            PassType.CouragePass, "UI_SEASONPASS_COURAGE", "place/ascent/courage", "icon/acorn", "icon/star", "icon/cup",
            "ui/medallion/wine", 0xffd98a),
        new(
            PassType.AdventureBossPass, "UI_SEASONPASS_ADVENTUREBOSS", "place/ascent/boss", "icon/acorn", "icon/star", "icon/cup",
            "ui/medallion/ember", 0xffc08a),
        new(
            PassType.WorldClearPass, "UI_SEASONPASS_WORLD_CLEAR", "place/ascent/world", "icon/acorn", "icon/star", "icon/cup",
            "ui/medallion/water", 0xc9f4ff, HasEnd: false),
    ];

    [Template("UI/Prefabs/UI_SeasonPass")]
    private static SceneObject Create() => Kit.Screen("UI_SeasonPass", null, page =>
    {
        Cover ground = new() { Sprite = Assets.Load<Sprite>(Looks[0].BackGroundSprite), Until = Cover.Lamplight, TakesHits = false };
        foreach (var look in Looks[1..])
        {
            // All skies are made with the window, so that a change of the tab need not wait for one.
            page.Add(look.Key, At.Fill(-30), new Cover { Sprite = Assets.Load<Sprite>(look.BackGroundSprite) }).SceneObject
                .SetActive(false);
        }

        page.Add("Ground", At.Fill(-30), ground);
        page.Fireflies();
        var back = page.Header("UI_SEASON");
        var tabs = page.SideTabs(
            At.TopLeft(0, 86, 188, 160), "UI_SEASONPASS_COURAGE", "UI_SEASONPASS_ADVENTUREBOSS", "UI_SEASONPASS_WORLD_CLEAR");

        var plate = page.Board(At.TopLeft(202, 76, 386, 182));
        var words = plate.Add("Words", At.Fill(122, 12, 18, 62));
        var level = plate.Add("Level", At.Left(14, 98, 98));
        var medal = level.Image(At.Fill(), Looks[0].LevelBackGroundSprite);
        var number = level.Label(At.Fill(6, 20, 6, 8), Look.Place.At(36));
        var word = level.Text(At.Across(14, 18, 8, 8), Look.Caption.At(13), "UI_SEASONPASS_LEVEL");
        var star = level.Image(At.Center(54, 54), "icon/star"); // instead of a level between two seasons
        star.SceneObject.SetActive(false);
        var experience = plate.ProgressBar(At.Along(26, 22, 128, 70));
        var time = page.Timer(At.TopRight(24, 82, 196, 28));
        var last = page.TextButton(At.TopRight(24, 118, 236, 50), "UI_SEASONPASS_LAST", Dye.Heather);
        last.Label!.Margins = new(0, 0, 82, 0);
        var all = page.TextButton(At.TopRight(24, 182, 236, 64), "UI_SEASONPASS_TAKE_ALL");

        var board = page.Board(At.Along(16, 360, 16, 16));
        var signs = board.Add("Signs", At.DownLeft(16, 76, 12, 30));
        var nothing = page.Add("Over", At.Bottom(-8, 660, 270));
        nothing.Image(At.BottomLeft(0, 0, 270, 270), "folk/pup");
        nothing.Saying(At.BottomRight(0, 96, 390, 110)).Text(At.Fill(26, 10, 22, 12), Look.Paper.At(20), "UI_SEASONPASS_NONE");
        var help = plate.Help(At.BottomRight(14, 16, 42, 42));
        var strip = Way(board, out var view);
        var groove = strip.Surface(At.Across(SeasonPassRewardCell.Way - 7, 14), "ui/groove");
        groove.With(new LayoutItem { Ignored = true });
        var line = groove.Add(
            new Image { Sprite = Dye.Amber.Of("liquid"), Mode = SpriteMode.Filled, TakesHits = false }, At.Fill(2), null, null);
        var repeated = SeasonPassRewardCell.Create(strip);
        var free = Track(signs, 8, Looks[0].IconNormalSprite, "UI_SEASONPASS_FREE");
        var premium = Track(signs, 138, Looks[0].IconPremiumSprite, "UI_SEASONPASS_PREMIUM");
        var plus = Track(signs, 216, Looks[0].IconPremiumPlusSprite, "UI_SEASONPASS_PREMIUM_PLUS");
        return new SeasonPass
        {
            BackButton = back,
            ReceiveBtn = all,
            LevelText = number,
            ExpText = new Box(experience.SceneObject).Figures(At.Fill(0, 1, 0, 1)),
            RemainingText = time,
            RewardCell = () => SeasonPassRewardCell.Create(strip),
            LastRewardCell = repeated,
            LineGroove = groove.Rect,
            LineImage = line,
            RewardScroll = view,
            ExpBar = experience,
            PremiumIcon = words.Image(At.TopLeft(0, 8, 32, 32), "icon/star"),
            PremiumPlusIcon = words.Image(At.TopLeft(0, 8, 32, 32), "icon/cup"),
            PrevSeasonClaimButton = last,
            PrevSeasonClaimButtonRemainingText = new Box(last.Face.SceneObject).Timer(At.Right(8, 84, 26)),
            SeasonPassUiInfoByType = Looks,
            IconNormalImage = free.Icon,
            IconPremiumImage = premium.Icon,
            IconPremiumPlusImage = plus.Icon,
            TrackNames = [free.Name, premium.Name, plus.Name],
            BackGroundImage = ground,
            LevelBackGroundImage = medal,
            SeasonPassTypeName = words.Label(At.Across(0, 46, 40), Look.Place.At(34).To(Align.MiddleLeft)),
            SeasonPassDescText = words.Label(At.Fill(2, 46, 0, 0), Look.Body.At(15).To(Align.TopLeft) with { Wraps = true }),
            LevelNameText = word,
            RemainingTimeObject = [time.Whole],
            CategoryToggles = new(
                (PassType.CouragePass, tabs[0]), (PassType.AdventureBossPass, tabs[1]), (PassType.WorldClearPass, tabs[2])),
            CourageIcon = help,
            ObjectsToDisableWhenNoSeason =
            [
                board.SceneObject, number.SceneObject, word.SceneObject, experience.SceneObject, help.SceneObject, all.SceneObject,
            ],
            ObjectsToEnableWhenNoSeason = [nothing.SceneObject, star.SceneObject],
        };
    });

    /// <summary>The sign of a row stands in the middle of it when the name is hidden.</summary>
    private static (Image Icon, SceneObject Name) Track(Box signs, float top, string icon, string key)
    {
        var track = signs.Column(At.Across(top, 72, -6, -6), 0, Align.MiddleCenter);
        return (track.Image(At.Size(50, 50), icon), track.Text(At.Size(88, 18), Look.Caption.At(14), key).SceneObject);
    }

    /// <summary>A strip that is longer than the board, and the handle that moves it.</summary>
    private static Box Way(Box board, out ScrollView scroll)
    {
        var groove = board.Add("ScrollBar", At.Along(16, 13, 108, 24), new Image { Sprite = Assets.Load<Sprite>("ui/groove") });
        var handle = groove.Add(new Image { Sprite = Assets.Load<Sprite>("ui/ferrule"), TakesHits = false }, At.Fill(), null, null);
        var bar = groove.With(new ScrollBar { Direction = Axis.Horizontal, Handle = handle.Rect, Target = handle });
        var view = board.Add("ScrollView", At.Fill(100, 10, 12, 36), new Image { Colour = Colour.Clear }, new ClipRect());
        HorizontalGroup group = new() { Padding = new(Side, 6, Side, 0), Spacing = Gap, Alignment = Align.TopLeft };
        var strip = view.Add("Strip", At.DownLeft(0, 100), group, new FitContent { FitsWidth = true });
        scroll = view.With(new ScrollView { Content = strip.Rect, Horizontal = true, Vertical = false, HorizontalBar = bar });
        return strip;
    }

    /// <summary>How far the strip moves until a lantern is the first in view.</summary>
    private static float PlaceOf(int cellIndex) => cellIndex * (SeasonPassRewardCell.Width + Gap);

    /// <summary>
    /// Lays the line from the middle of the first lantern to the middle of the last one; a reward that repeats lies behind its end.
    /// </summary>
    private void LayLine(bool repeats)
    {
        const float half = Side + (SeasonPassRewardCell.Width / 2);
        var line = LineGroove;
        var right = half + (repeats ? SeasonPassRewardCell.Width + Gap : 0);
        line.SizeDelta = line.SizeDelta with { X = -half - right };
        line.AnchoredPosition = line.AnchoredPosition with { X = (half - right) / 2 };
    }
}
