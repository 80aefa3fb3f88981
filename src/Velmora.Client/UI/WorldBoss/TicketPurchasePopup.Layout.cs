namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using Velmora.Engine;

public partial class TicketPurchasePopup
{
    [SetsRequiredMembers]
    private protected TicketPurchasePopup(Box board)
    {
        board.Banner("UI_TICKET_TITLE", width: 220);
        var trade = board.TicketsInLight();
        var cost = trade.Add(
            "Cost", At.Size(0, 92), new HorizontalGroup { Spacing = 8, Alignment = Align.MiddleCenter },
            new FitContent { FitsWidth = true });
        CostContainer = cost.SceneObject;
        CostIcon = cost.Image(At.Size(58, 58), "icon/coin");
        CostText = cost.Snug(Look.Hit.At(38), 60);
        cost.Image(At.Size(30, 30), "icon/next");
        TicketIcon = trade.Image(At.Size(92, 92), null);
        OwnedText = board.Label(At.Top(134, 400, 26), Look.Caption);
        ContentText = board.Parchment(At.Across(168, 84, 26, 26)).Label(At.Fill(12, 6, 12, 8), Look.Paper.At(16.5f));
        (PurchaseText, PurchaseCountText) = board.Bought(At.Along(94, 34, 26, 26));
        (ConfirmButton, CancelButton) = board.Answers();
    }

    [Template("UI/Prefabs/UI_TicketPurchasePopup")]
    private static SceneObject Create() =>
        Kit.Popup("UI_TicketPurchasePopup", MessagePieces.Width, 388, board => new TicketPurchasePopup(board));
}
