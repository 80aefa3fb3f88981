namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ArenaTicketPopup
{
    [Template("UI/Prefabs/UI_ArenaTicketPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ArenaTicketPopup", MessagePieces.Width, 388, board =>
    {
        board.Banner("UI_TICKET_TITLE", width: 220);
        var tickets = board.TicketsInLight();
        tickets.Image(At.Size(92, 92), "icon/arena");
        var count = tickets.Snug(Look.Hit.At(46), 92);
        var paper = board.Parchment(At.Across(200, 58, 26, 26));
        var wait = paper.Text(At.Fill(16, 0, 16, 2), Look.PaperTitle.At(18).To(Align.MiddleCenter), "UI_ARENATICKET_ON_THEIR_WAY");
        wait.SceneObject.SetActive(false);
        var totals = paper.Add("Totals", At.Fill());
        totals.Text(At.DownLeft(20, 190, 0, 2), Look.PaperQuiet.At(15), "UI_TICKET_PURCHASE_LIMIT");
        board.Text(At.Across(264, 20, 26, 26), Look.Caption.At(14).To(Align.MiddleCenter), "UI_ARENATICKET_ROUND");
        var start = board.PriceButton(At.Bottom(28, 300, 62), "icon/coin", out var price);
        return new ArenaTicketPopup
        {
            TicketSlider = board.CountSlider(At.Across(142, 48, 34, 30), "icon/arena"),
            TicketCountText = count,
            TicketPriceText = price,
            TicketTotalText = totals.Label(At.DownRight(20, 180, 0, 2), Look.PaperValue.At(21).To(Align.MiddleRight)),
            OnTheirWay = wait.SceneObject,
            Totals = totals.SceneObject,
            StartButton = start.Says("UI_BUY"),
        };
    });
}
