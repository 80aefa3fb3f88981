namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerTicketPurchasePopup
{
    [Template("UI/Prefabs/UI_InfiniteTowerTicketPurchasePopup")]
    private static SceneObject Create() => Kit.Popup("UI_InfiniteTowerTicketPurchasePopup", 560, 300, board =>
    {
        board.Banner("UI_TICKET_TITLE", width: 220);
        var ticket = board.TicketsInLight().Image(At.Size(108, 108), "icon/lantern");
        var (text, count) = board.Bought(At.Across(150, 40, 26, 26));
        return new InfiniteTowerTicketPurchasePopup
        {
            TicketIcon = ticket,
            PurchaseText = text,
            PurchaseCountText = count,
            QmzPurchaseButton = board.CostButton(At.BottomRight(28, 28, 242, 60)),
            MaterialPurchaseButton = board.CostButton(At.BottomLeft(28, 28, 242, 60)),
        };
    });
}
