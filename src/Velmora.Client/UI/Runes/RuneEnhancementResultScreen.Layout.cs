namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneEnhancementResultScreen
{
    private const int MostStats = 3;

    private static readonly AnimatorDefinition Success = new(new("Idle", 0), new("Success", 0.7f)
    {
        Tracks =
        [
            new("Stone", TrackProperty.Scale, new(0, 0.4f), new(0.3f, 1.12f, Ease.OutCubic), new(0.5f, 1)), new("Gains", TrackProperty.Alpha, new(0.3f, 0), new(0.7f, 1)),
        ],
    });

    [Template("UI/Prefabs/UI_RuneEnhancementResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_RuneEnhancementResultScreen", "place/stones", page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = new(0.07f, 0.05f, 0.2f, 0.66f) });
        page.Image("ui/rays/won", At.Center(820, 820, 0, 92)).SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();
        var stone = page.Add("Stone", At.Center(154, 154, 0, 92));
        var dialog = page.Banner(width: 380, y: 74);
        var levels = page.Add("Levels", At.Center(600, 90, 0, 92));
        var (before, after) = (levels.Label(Look.Place.At(46), At.Left(0, 150, 70)), levels.Label(Look.Heal.At(58), At.Right(0, 160, 80)));
        var arrow = levels.Add("Arrows", At.Fill());
        arrow.Image("icon/next", At.Left(160, 28, 28));
        arrow.Image("icon/next", At.Right(160, 28, 28));

        var gains = page.Add("Gains", At.Bottom(96, 760, 158), new CanvasGroup());
        var board = gains.Board(At.Fill());
        var name = board.Label(Look.Title.At(23), At.Across(14, 32));
        var row = board.Row(At.Across(50, 62, 20, 20), 26);
        var cp = Gain(row, "UI_CP");
        (SceneObject Root, Label Name, Label Value, Label Add)[] stats = [.. Enumerable.Range(0, MostStats).Select(_ => Gain(row, null))];
        var bonus = Gain(row, "UI_RUNE_LEVEL_BONUS");
        bonus.Add.Look = Look.Quiet.Letters;
        var skill = board.Add("Skill", At.Along(14, 26, 24, 24), new HorizontalGroup { Spacing = 10, Alignment = Align.MiddleCenter, ControlsWidth = true, ControlsHeight = true });
        return new RuneEnhancementResultScreen
        {
            itemView = stone.Cell(At.Fill()),
            optionTag = stone.Image("icon/star", At.TopLeft(-8, -8, 42, 42)),
            runeNameText = name,
            currentLevelText = before,
            nextLevelText = after,
            skillObject = skill.SceneObject,
            skillNameText = skill.Label(Look.Heading.At(16), At.Size()),
            skillDescText = skill.Label(Look.Quiet.At(15), At.Size()),
            statObjects = [.. stats.Select(stat => stat.Root)],
            statTexts = [.. stats.Select(stat => stat.Value)],
            statAddTexts = [.. stats.Select(stat => stat.Add)],
            cpText = cp.Value,
            animator = page.With(new Animator { Definition = Success }),
            closeButton = page.TextButton("UI_OK", At.Bottom(20, 220, 62)),
            speechBubble = new(levels.SceneObject, arrow.SceneObject, before, after, dialog),
            runeLevelBonusDiff = new(bonus.Add, bonus.Value),
        };
    });

    private static (SceneObject Root, Label Name, Label Value, Label Add) Gain(Box row, string? key)
    {
        var root = row.Add("Gain", At.Size(116, 60));
        var name = root.Label(Look.Quiet.To(Align.MiddleCenter), At.Across(0, 20));
        if (key is not null)
        {
            name.Says(key);
        }

        return (root.SceneObject, name, root.Label(Look.Value.To(Align.MiddleCenter), At.Across(18, 28)), root.Label(Look.Gain.To(Align.MiddleCenter), At.Across(43, 18)));
    }
}
