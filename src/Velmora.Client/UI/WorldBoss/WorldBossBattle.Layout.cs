namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossBattle
{
    private const int Waves = 5;

    private const float Track = 190, Aside = -72;

    [Template("UI/Prefabs/UI_WorldBossBattle")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBossBattle", null, page => new WorldBossBattle
    {
        SceneButton = page.Add("Scene", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button()),
        BossStatus = Boss(page),
        PlayerStatus = Player(page),
        ProgressBar = Progress(page),
        ComboText = page.Combo(At.TopLeft(-16, 98, 240, 54)), // above the hero's wounds and speech
        SkipButton = page.TextButton(At.BottomRight(18, 16, 190, 48), "UI_SKIP_BATTLE", Dye.Heather),
    });

    private static RaidBossStatus Boss(Box page)
    {
        var plate = page.FighterPlate(At.TopRight(16, 12, 330, 120), isFoe: true);
        return plate.SceneObject.Add(new RaidBossStatus
        {
            HpBar = plate.Life,
            HpText = plate.LifeText,
            LevelText = plate.Face.Level,
            NameText = plate.Name,
            Portrait = plate.Face.Face,
            BuffLayout = plate.Effects,
        });
    }

    private static RaidPlayerStatus Player(Box page)
    {
        var root = page.Add("PlayerStatus", At.TopLeft(16, 12, 240, 84));
        var turns = root.Add(
            "Turns", At.TopLeft(60, 24, 120, 36), new Image { Sprite = Assets.Load<Sprite>("ui/pill"), TakesHits = false });
        turns.Image(At.Left(20, 26, 26), "icon/clock");
        return root.With(new RaidPlayerStatus
        {
            BattleTimerView = turns.Label(At.Fill(46, 0, 12, 1), Look.Amount.At(17)), CharacterView = root.LevelFace(At.Left(0, 82, 82)),
        });
    }

    private static RaidProgressBar Progress(Box page)
    {
        var board = page.Add(
            "Progress", At.Top(14, Track + 92, 48, Aside), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });
        var next = board.Bar(At.Left(24, Track, 12), Dye.Heather);
        var won = board.Bar(At.Left(24, Track, 12));
        won.SceneObject.Get<Image>()!.Enabled = false;
        Image[] stars = [.. Enumerable.Range(1, Waves)
            .Select(wave => board.Image(At.Left(24 + (wave * Track / Waves) - 16, 32, 32, 1), "icon/star/empty"))];
        var score = page.Add("Score", At.Top(64, 160, 36, Aside), new Image { Sprite = Dye.Wine.Of("pennant"), TakesHits = false });
        return board.With(new RaidProgressBar
        {
            CurrentWaveSlider = next,
            Slider = won,
            Stars = stars,
            Sparks = new Box(next.Front.SceneObject).Burst(At.Center(), "StageProgressBarVFX"),
            StarSparks = [.. stars.Select(star => new Box(star.SceneObject).Burst(At.Center(), "StarEmission01VFX"))],
            Grade = board.Image(At.Right(-22, 70, 70), null),
            ScoreText = score.Label(At.Fill(12, 2, 12, 8), Look.Amount.At(20)),
        });
    }
}
