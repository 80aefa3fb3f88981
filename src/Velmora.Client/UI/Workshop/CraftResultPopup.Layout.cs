namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CraftResultPopup
{
    private const int Stats = 4;

    private const float Line = 36, SkillLine = 56, Around = 252, Least = 322;

    [Template("UI/Prefabs/UI_CraftResultPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CraftResultPopup", 690, Around + (Line * Stats) + SkillLine, board =>
    {
        var rays = board.Rays(At.TopLeft(-6, 16, 250, 250));
        board.Banner("UI_CRAFT_RESULT", width: 290);
        var paper = board.Parchment(At.Fill(230, 126, 28, 104));
        var lines = paper.Column(At.Fill(16, 8, 14, 10), 0, Align.MiddleCenter);
        return new CraftResultPopup
        {
            Board = board.Rect,
            ItemView = board.Cell(At.TopLeft(44, 66, 150, 150)),
            ItemNameText = board.Label(At.Across(42, 34, 236, 40), Look.Heading.At(23)),
            BaseStatText = board.Label(At.Across(78, 40, 236, 30), Look.Value.At(30)),
            OptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Option(lines))],
            SkillView = Skill(lines),
            ItemViewEffect = rays.Transform.Parent!.SceneObject,
            CloseButton = board.TextButton(At.Bottom(28, 240, 60), "UI_OK"),
        };
    });

    private static CraftResultOptionView Option(Box lines)
    {
        var line = lines.Add("Option", At.Size(402, Line));
        var flag = Rating(line, At.Right(92, 96, 28));
        return line.With(new CraftResultOptionView
        {
            NameText = line.Label(At.DownLeft(4, 120), Look.PaperTitle.At(17)),
            OptionCount = line.Pips(At.Left(124, 76, 20), Stats, 18, Align.MiddleLeft),
            ValueText = line.Label(At.DownRight(4, 84), Look.PaperValue.To(Align.MiddleRight)),
            RatingText = flag,
            RatingObject = flag.Transform.Parent!.SceneObject,
            Cover = Cover(line),
        });
    }

    /// <summary>A skill has more to tell, below its name.</summary>
    private static CraftResultOptionView Skill(Box lines)
    {
        var line = lines.Add("Skill", At.Size(402, SkillLine));
        var flag = Rating(line, At.TopRight(4, 4, 96, 28));
        return line.With(new CraftResultOptionView
        {
            NameText = line.Label(At.Across(4, 28, 4, 110), Look.PaperTitle.At(17)),
            OptionCount = line.Pips(At.Left(124, 0, 0), 0, 18, Align.MiddleLeft),
            ValueText = line.Label(At.Across(31, 22, 4, 4), Look.PaperQuiet.At(16)),
            RatingText = flag,
            RatingObject = flag.Transform.Parent!.SceneObject,
            Cover = Cover(line),
        });
    }

    private static LabelledPart Cover(Box line)
    {
        var cover = line.Add("Cover", At.Fill(-4, 1, -4, 1), new Image { Sprite = Assets.Load<Sprite>("ui/strip"), TakesHits = false });
        return new(cover.SceneObject, cover.Label(At.Fill(16, 2, 16, 3), Look.Body.At(16).To(Align.MiddleCenter)));
    }

    private static Label Rating(Box line, At at) =>
        line.Add("Rating", at, new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false })
            .Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14));
}
