namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class GrindRewardPopup
{
    private const float Size = 82;

    [Template("UI/Prefabs/UI_GrindRewardPopup")]
    private static SceneObject Create() => Kit.Popup("UI_GrindRewardPopup", 540, 344, board =>
    {
        board.Banner("UI_GRIND_RESULT", width: 270);
        var scroll = board.CellGrid(At.Fill(30, 44, 30, 108), out var content, Size, Size, 12);
        return new GrindRewardPopup
        {
            Scroll = scroll, CellTemplate = () => content.Cell(At.Size(Size, Size)),
            CloseButton = board.TextButton(At.Bottom(28, 240, 60), "UI_WORKSHOP_TAKE"),
        };
    });
}
