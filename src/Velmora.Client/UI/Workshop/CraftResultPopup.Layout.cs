namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CraftResultPopup
{
    private const int Stats = 4;

    [Template("UI/Prefabs/UI_CraftResultPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CraftResultPopup", 520, 474, board =>
    {
        var rays = board.Rays(At.TopLeft(2, 6, 190, 190));
        board.Banner(width: 290).Says("UI_CRAFT_RESULT");
        var paper = board.Parchment(At.Fill(28, 168, 28, 106));
        var lines = paper.Column(At.Fill(16, 8, 14, 10), 0, Align.MiddleCenter);
        CraftResultOptionView[] options = [.. Enumerable.Range(0, Stats + 1).Select(_ => Option(lines))];
        return new CraftResultPopup
        {
            itemView = board.Cell(At.TopLeft(46, 50, 102, 102)),
            itemNameText = board.Label(At.Across(58, 40, 172, 30), Look.Heading.At(23)),
            baseStatText = board.Label(At.Across(102, 44, 172, 30), Look.Value.At(30)),
            optionViews = options[..Stats],
            skillView = options[Stats],
            itemViewEffect = rays.Transform.Parent!.SceneObject,
            viewEffects = [.. options.Select(option => new Box(option.SceneObject).Image(At.Left(-12, 30, 30), "icon/star").SceneObject)],
            closeButton = board.TextButton(At.Bottom(28, 240, 60), "UI_OK"),
        };
    });

    private static CraftResultOptionView Option(Box lines)
    {
        var line = lines.Add("Option", At.Size(434, 36));
        var flag = line.Add("Rating", At.Right(0, 96, 28), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        return line.With(new CraftResultOptionView
        {
            nameText = line.Label(At.DownLeft(22, 150), Look.PaperTitle.At(17)),
            optionCount = line.Pips(At.Left(150, 76, 20), Stats, 18, Align.MiddleRight),
            valueText = line.Label(At.DownRight(108, 96), Look.PaperValue.To(Align.MiddleRight)),
            ratingText = flag.Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14)),
            ratingObject = flag.SceneObject,
        });
    }
}
