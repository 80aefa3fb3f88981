namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CostTwoButtonPopup
{
    [Template("UI/Prefabs/UI_CostTwoButtonPopup")]
    private static SceneObject Create() =>
        Kit.Popup("UI_CostTwoButtonPopup", 490, MessagePieces.Height - 16, board => new CostTwoButtonPopup
        {
            ContentText = board.Words(28), CostButton = board.CostButton(At.BottomRight(28, 26, 262, 58)), CancelButton = board.Back(150),
        });
}
