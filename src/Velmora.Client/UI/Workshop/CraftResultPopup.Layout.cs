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
            itemView = board.Cell(At.TopLeft(44, 66, 150, 150)),
            itemNameText = board.Label(At.Across(42, 34, 236, 40), Look.Heading.At(23)),
            baseStatText = board.Label(At.Across(78, 40, 236, 30), Look.Value.At(30)),
            optionViews = options[..Stats],
            skillView = options[Stats],
            itemViewEffect = rays.Transform.Parent!.SceneObject,
            viewEffects = [.. options.Select(option => new Box(option.SceneObject).Image(At.Left(-12, 30, 30), "icon/star").SceneObject)],
            closeButton = board.TextButton(At.Bottom(28, 240, 60), "UI_OK"),
        };
    });

    private static CraftResultOptionView Option(Box lines)
    {
        var line = lines.Add("Option", At.Size(402, Line));
        var flag = line.Add("Rating", At.Right(0, 96, 28), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        return line.With(new CraftResultOptionView
        {
            nameText = line.Label(At.DownLeft(18, 140), Look.PaperTitle.At(17)),
            optionCount = line.Pips(At.Left(134, 76, 20), Stats, 18, Align.MiddleRight),
            valueText = line.Label(At.DownRight(102, 92), Look.PaperValue.To(Align.MiddleRight)),
            ratingText = flag.Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14)),
            ratingObject = flag.SceneObject,
        });
    }
}
