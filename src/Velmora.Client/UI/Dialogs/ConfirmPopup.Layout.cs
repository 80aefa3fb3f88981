namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ConfirmPopup
{
    [Template("UI/Prefabs/UI_ConfirmPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ConfirmPopup", MessagePieces.Width, MessagePieces.Height, board =>
    {
        var title = board.Banner(width: 260);
        return new ConfirmPopup
        {
            title = title,
            titleBorder = title.Whole,
            content = board.Words(),
            buttonYes = board.Onward(),
            buttonNo = board.Back(),
        };
    });
}
