namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CraftResultPopup
{
    private const int Stats = 4;

    private const float Line = 36, Around = 252, Least = 322;

    [Template("UI/Prefabs/UI_CraftResultPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CraftResultPopup", 690, Around + (Line * (Stats + 1)), board =>
    {
        var rays = board.Rays(At.TopLeft(-6, 16, 250, 250));
        board.Banner("UI_CRAFT_RESULT", width: 290);
        var paper = board.Parchment(At.Fill(230, 126, 28, 104));
        var lines = paper.Column(At.Fill(16, 8, 14, 10), 0, Align.MiddleCenter);
        CraftResultOptionView[] options = [.. Enumerable.Range(0, Stats + 1).Select(_ => Option(lines))];
        return new CraftResultPopup
        {
            Board = board.Rect,
            ItemView = board.Cell(At.TopLeft(44, 66, 150, 150)),
            ItemNameText = board.Label(At.Across(42, 34, 236, 40), Look.Heading.At(23)),
            BaseStatText = board.Label(At.Across(78, 40, 236, 30), Look.Value.At(30)),
            OptionViews = options[..Stats],
            SkillView = options[Stats],
            ItemViewEffect = rays.Transform.Parent!.SceneObject,
            ViewEffects = [.. options.Select(option => new Box(option.SceneObject).Image(At.Left(-12, 30, 30), "icon/star").SceneObject)],
            CloseButton = board.TextButton(At.Bottom(28, 240, 60), "UI_OK"),
        };
    });

    private static CraftResultOptionView Option(Box lines)
    {
        var line = lines.Add("Option", At.Size(402, Line));
        var flag = line.Add("Rating", At.Right(0, 96, 28), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        return line.With(new CraftResultOptionView
        {
            NameText = line.Label(At.DownLeft(18, 140), Look.PaperTitle.At(17)),
            OptionCount = line.Pips(At.Left(134, 76, 20), Stats, 18, Align.MiddleRight),
            ValueText = line.Label(At.DownRight(102, 92), Look.PaperValue.To(Align.MiddleRight)),
            RatingText = flag.Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14)),
            RatingObject = flag.SceneObject,
        });
    }
}
