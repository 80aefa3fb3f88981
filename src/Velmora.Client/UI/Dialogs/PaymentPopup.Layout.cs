namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PaymentPopup
{
    [Template("UI/Prefabs/UI_PaymentPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PaymentPopup", MessagePieces.Width, 362, board =>
    {
        var title = board.Banner(width: 270);
        var cost = board.Row(At.Top(36, 400, 86), 10);
        board.Image(At.Top(-44, 250, 250), "ui/rays/won").Transform.SiblingIndex = 0;
        var icon = cost.Image(At.Size(86, 86), null);
        var amount = cost.Snug(Look.Hit.At(46).To(Align.MiddleLeft), 86, widest: 300);
        var (yes, no) = board.Answers();
        return new PaymentPopup
        {
            TitleText = title,
            TitleBorder = title.Whole,
            CostIcon = icon,
            CostText = amount,
            ContentText = board.Words(158),
            ButtonYes = yes,
            YesLock = yes.Lock(),
            ButtonNo = no,
            OwnedText = board.Label(At.Top(122, 400, 26), Look.Caption),
            ButtonClose = board.Close(),
        };
    });
}
