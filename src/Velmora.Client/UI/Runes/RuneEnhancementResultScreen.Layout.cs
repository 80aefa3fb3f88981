namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneEnhancementResultScreen
{
    private const int MostStats = 3;

    private static readonly AnimatorDefinition Success = new(new("Idle", 0), new("Success", 0.7f)
    {
        Tracks =
        [
            new("Stone", TrackProperty.Scale, new(0, 0.4f), new(0.3f, 1.12f, Ease.OutCubic), new(0.5f, 1)),
            new("Gains", TrackProperty.Alpha, new(0.3f, 0), new(0.7f, 1)),
        ],
    });

    [Template("UI/Prefabs/UI_RuneEnhancementResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_RuneEnhancementResultScreen", "place/stones", page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = new(0.07f, 0.05f, 0.2f, 0.66f) });
        var rays = page.Image(At.Center(820, 820, 0, 92), "ui/rays/won");
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();
        var stone = page.Add("Stone", At.Center(154, 154, 0, 92));
        var title = page.Celebration(At.Top(58, 390, 78));
        title.Rays.Enabled = false;
        var levels = page.Add("Levels", At.Center(600, 90, 0, 92));
        var before = levels.Label(At.Left(0, 150, 70), Look.Place.At(46));
        var after = levels.Label(At.Right(0, 160, 80), Look.Heal.At(58));
        var arrow = levels.Add("Arrows", At.Fill());
        arrow.Image(At.Left(160, 28, 28), "icon/next");
        arrow.Image(At.Right(160, 28, 28), "icon/next");

        var gains = page.Add("Gains", At.Bottom(96, 760, 158), new CanvasGroup());
        var board = gains.Board(At.Fill());
        var name = board.Label(At.Across(14, 32), Look.Title.At(23));
        var row = board.Row(At.Across(50, 62, 20, 20), 16);
        var cp = Gain(row, "UI_CP");
        (SceneObject Root, Label Name, Label Value, Label Add)[] stats = [.. Enumerable.Range(0, MostStats).Select(_ => Gain(row, null))];
        var bonus = row.Add("Bonus", At.Size(180, 60));
        bonus.Text(At.Across(0, 20), Look.Quiet.To(Align.MiddleCenter), "UI_RUNE_LEVEL_BONUS");
        var skill = board.Add(
            "Skill", At.Along(14, 26, 24, 24),
            new HorizontalGroup { Spacing = 10, Alignment = Align.MiddleCenter, ControlsWidth = true, ControlsHeight = true });
        return new RuneEnhancementResultScreen
        {
            ItemView = stone.Cell(At.Fill()),
            Limelight = page.Limelight(At.Center(154, 154, 0, 92)),
            RuneNameText = name,
            CurrentLevelText = before,
            NextLevelText = after,
            SkillObject = skill.SceneObject,
            SkillNameText = skill.Label(At.Size(), Look.Heading.At(16)),
            SkillDescText = skill.Label(At.Size(), Look.Quiet.At(15)),
            StatObjects = [.. stats.Select(stat => stat.Root)],
            StatTexts = [.. stats.Select(stat => stat.Value)],
            StatAddTexts = [.. stats.Select(stat => stat.Add)],
            CpText = cp.Value,
            CpAddText = cp.Add,
            Motion = page.With(new Animator { Definition = Success }),
            CloseButton = page.GoOn(),
            Title = title,
            Rays = rays,
            LevelBonus = bonus.With(new RuneLevelBonusDiff
            {
                CurrentText = bonus.Label(At.TopLeft(0, 20, 80, 28), Look.Quiet.To(Align.MiddleRight)),
                Arrow = bonus.Image(At.Top(27, 14, 14), "icon/next").SceneObject,
                NextText = bonus.Label(At.TopRight(0, 20, 80, 28), Look.Value.To(Align.MiddleLeft)),
            }),
        };
    });

    private static (SceneObject Root, Label Name, Label Value, Label Add) Gain(Box row, string? key)
    {
        var root = row.Add("Gain", At.Size(116, 60));
        var name = root.Label(At.Across(0, 20), Look.Quiet.To(Align.MiddleCenter));
        if (key is not null)
        {
            name.Says(key);
        }

        return (root.SceneObject, name, root.Label(At.Across(18, 28), Look.Value.To(Align.MiddleCenter)), root.Label(
            At.Across(43, 18), Look.Gain.To(Align.MiddleCenter)));
    }
}
