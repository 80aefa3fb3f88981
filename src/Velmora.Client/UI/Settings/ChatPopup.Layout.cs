namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ChatPopup
{
    [Template("UI/Prefabs/UI_ChatPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ChatPopup", 520, 300, board =>
    {
        board.Banner(width: 210, dye: Dye.Moss).Says("UI_CHAT");
        board.Image("bust/merchant", At.TopLeft(30, 62, 116, 116));
        board.Parchment(At.Fill(170, 46, 28, 104)).Text(Look.Paper.At(17.5f), At.Fill(18, 6, 18, 8), "UI_CHAT_QUESTION");
        return new ChatPopup { confirm = board.TextButton("UI_CHAT_OPEN", At.BottomRight(28, 26, 220, 58)), cancel = board.TextButton("UI_CANCEL", At.BottomLeft(28, 26, 200, 58), Dye.Heather) };
    });
}
