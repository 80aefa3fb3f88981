namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using Velmora.Engine;

public sealed partial class ArenaTicketPurchasePopup
{
    [SetsRequiredMembers]
    private ArenaTicketPurchasePopup(Box board)
        : base(board)
    {
        var time = board.Add("Remaining", At.Across(238, 30, 40, 40));
        time.Image(At.Left(0, 30, 30), "icon/clock");
        (remainingContainer, remainingSlider) = (time.SceneObject, time.ProgressBar(At.Fill(44, 5, 6, 5)));
        remainingText = time.Label(At.Fill(44, 0, 6, 1), Look.Caption.At(15));
    }

    [Template("UI/Prefabs/UI_ArenaTicketPurchasePopup")]
    private static SceneObject Create() =>
        Kit.Popup("UI_ArenaTicketPurchasePopup", MessagePieces.Width, 404, board => new ArenaTicketPurchasePopup(board));
}
