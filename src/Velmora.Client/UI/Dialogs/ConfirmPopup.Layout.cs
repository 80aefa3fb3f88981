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
            Title = title,
            TitleBorder = title.Whole,
            Content = board.Words(),
            ButtonYes = board.Onward(),
            ButtonNo = board.Back(),
        };
    });
}
