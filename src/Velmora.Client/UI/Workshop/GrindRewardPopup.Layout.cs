namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class GrindRewardPopup
{
    private const float Width = 234, Height = 76;

    [Template("UI/Prefabs/UI_GrindRewardPopup")]
    private static SceneObject Create() => Kit.Popup("UI_GrindRewardPopup", 540, 344, board =>
    {
        board.Banner("UI_GRIND_RESULT", width: 270);
        var scroll = board.CellGrid(At.Fill(30, 44, 30, 108), out var content, Width, Height, 10);
        return new GrindRewardPopup
        {
            Scroll = scroll, CellTemplate = () => Reward(content),
            CloseButton = board.TextButton(At.Bottom(28, 240, 60), "UI_WORKSHOP_TAKE"),
        };
    });

    private static GrindRewardCell Reward(Box list)
    {
        var root = list.Add("GrindRewardCell", At.Size(Width, Height), new Image { Sprite = Assets.Load<Sprite>("ui/strip") });
        return root.With(new GrindRewardCell
        {
            Reward = root.Cell(At.Left(8, 60, 60)),
            NameText = root.Label(At.Fill(78, 4, 10, 6), Look.Heading.At(16) with { Wraps = true }),
        });
    }
}
