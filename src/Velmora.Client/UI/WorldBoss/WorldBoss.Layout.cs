namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBoss
{
    private const float LifeWidth = 500;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.WorldBossSeasonInformation, SeasonView),
        new(TutorialTargetType.WorldBossSeasonRewardsButton, RewardButton),
        new(TutorialTargetType.WorldBossEnterPracticeButton, EnterButton),
    ];

    [Template("UI/Prefabs/UI_WorldBoss")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBoss", null, page =>
    {
        Cover ground = new() { Until = Cover.Lamplight };
        page.Add("Background", At.Fill(), ground);
        var figure = page.Person("210001", 0, 125, 0.69f); // it stands above its name
        page.Add("Dusk", At.Along(0, 210), new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false });
        var back = page.Header(out var title, helpTopic: 7);

        var season = page.Add("Season", At.Fill());
        var rest = page.Add("OffSeason", At.Fill());
        rest.Text(At.Bottom(108, 520, 30), Look.Caption.At(19), "UI_WORLD_BOSS_ASLEEP");
        var enter = page.MainButton(At.Bottom(16, 300, 78), size: 30);
        var price = new Box(enter.Face.SceneObject)
            .Add("Ticket", At.Right(12, 74, 34), new Image { Sprite = Assets.Load<Sprite>("ui/hollow"), TakesHits = false });
        price.Image(At.Left(4, 30, 30), "icon/boss");
        var ticket = price.Label(At.Fill(36, 0, 10, 1), Look.Amount.At(18).To(Align.MiddleCenter), "1");
        var reward = Sign(page, 0, "icon/chest", "UI_CONTEST_REWARDS");
        var time = page.Add("Time", At.TopLeft(20, 92, 250, 42));
        return new WorldBoss
        {
            Background = ground,
            BossFigure = figure,
            BackButton = back,
            TitleText = title,
            SeasonContainer = season.SceneObject,
            OffSeasonContainer = rest.SceneObject,
            EnterButton = enter,
            Ticket = price.SceneObject,
            TicketText = ticket,
            RewardButton = reward,
            Notification = reward.Badge,
            InformationButton = Sign(page, 1, "icon/boss", "UI_WORLD_BOSS_INFORMATION"),
            RuneButton = Sign(page, 2, "icon/rune", "UI_CONTEST_RUNES"),
            BossName = page.Label(At.Bottom(137, 420, 42), Look.Place.At(34)),
            SeasonView = Season(page, season, out var refresh, out var blocker),
            RefreshButton = refresh,
            RefreshBlocker = blocker,
            TimeBlock = time.Timer(At.TopLeft(0, 0, 190, 28)),
            TimerSlider = time.Bar(At.TopLeft(2, 33, 186, 10)),
            Period = time.Period(At.TopLeft(-5, 46, 200, 22), page.Tooltip()),
        };
    });

    private static SignButton Sign(Box page, int i, string icon, string key)
    {
        var sign = page.SignButton(At.TopRight(18, 100 + (i * 102), 84, 90), icon, size: 66);
        sign.Label.Says(key);
        return sign;
    }

    private static WorldBossSeason Season(Box page, Box season, out Button refresh, out SceneObject blocker)
    {
        var life = season.LifeBar(At.Bottom(102, LifeWidth, 36));
        Box rail = new(life.Transform.Parent!.SceneObject);
        var level = rail.Add("Level", At.Right(-26, 54, 50), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });

        var mine = season.Board(At.TopLeft(20, 180, 214, 300));
        mine.Text(At.Across(16, 26, 20, 20), Look.Heading.To(Align.MiddleCenter), "UI_WORLD_BOSS_MY_RECORD");
        var record = mine.Add("Record", At.Fill());
        var none = mine.Add("Empty", At.Fill());
        none.Nothing(At.Center(170, 150, 0, -10), "icon/battle", "UI_WORLD_BOSS_NO_RECORD");
        refresh = mine.RoundButton(At.TopRight(-14, -14, 46, 46), "contest/again");
        blocker = new Box(refresh.SceneObject)
            .Add("Blocker", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil/round") }).SceneObject;
        new Box(blocker).Spinner(At.Fill(7));

        var drops = season.Board(At.BottomRight(18, 14, 238, 90));
        drops.Text(At.Across(8, 18, 16, 16), Look.Quiet.To(Align.MiddleCenter), "UI_WORLD_BOSS_DROPS");
        var runes = drops.Row(At.Fill(14, 24, 78, 4), 4);
        runes.With(new Image { Colour = Colour.Clear });
        var crystal = drops.Add("Crystal", At.Right(20, 52, 54, -9), new Image { Colour = Colour.Clear });
        crystal.Image(At.Center(48, 48), "icon/crystal");
        return season.With(new WorldBossSeason
        {
            BossHpSlider = life,
            BossHpText = life.Label!,
            BossHpRatioText = rail.Label(At.Right(38, 70, 30, 1), Look.Amount.At(20).To(Align.MiddleRight)),
            BossLevelText = level.Label(At.Fill(2, 0, 2, 3), Look.Badge.At(18)),
            MyRankContainer = record.SceneObject,
            EmptyRecordContainer = none.SceneObject,
            Grade = record.Image(At.Top(44, 116, 116), null),
            MyTotalScoreText = Number(record, 166, "UI_WORLD_BOSS_TOTAL"),
            MyBestRecordText = Number(record, 214, "UI_WORLD_BOSS_BEST"),
            LastUpdatedText = record.Label(At.Bottom(12, 180, 18), Look.Quiet.At(12.5f).To(Align.MiddleCenter)),
            RuneIcon = runes.With(new Button()),
            RuneIcons = [.. Enumerable.Range(0, 3).Select(_ => runes.Image(At.Size(46, 46), null))],
            CrystalIcon = crystal.With(new Button()),
            Information = page.Tooltip(),
        });
    }

    private static Label Number(Box box, float top, string key)
    {
        box.Text(At.Across(top, 18, 12, 12), Look.Quiet.To(Align.MiddleCenter), key);
        return box.Label(At.Across(top + 16, 32, 12, 12), Look.Value.At(25).To(Align.MiddleCenter));
    }
}
