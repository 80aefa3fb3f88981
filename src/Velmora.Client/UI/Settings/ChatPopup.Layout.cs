namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ChatPopup
{
    [Template("UI/Prefabs/UI_ChatPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ChatPopup", 520, 300, board =>
    {
        board.Banner("UI_CHAT", width: 210);
        board.Image(At.TopLeft(30, 62, 116, 116), "bust/merchant");
        board.Parchment(At.Fill(170, 46, 28, 104)).Text(At.Fill(18, 6, 18, 8), Look.Paper.At(17.5f), "UI_CHAT_QUESTION");
        return new ChatPopup
        {
            Confirm = board.TextButton(At.BottomRight(28, 26, 220, 58), "UI_CHAT_OPEN"),
            Cancel = board.TextButton(At.BottomLeft(28, 26, 200, 58), "UI_CANCEL", Dye.Heather).TurnsBack(),
        };
    });
}
