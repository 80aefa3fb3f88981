namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PaymentPopup
{
    [Template("UI/Prefabs/UI_PaymentPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PaymentPopup", MessagePieces.Width, 350, board =>
    {
        var title = board.Banner(width: 270);
        var cost = board.Row(At.Top(44, 400, 92), 10);
        board.Image(At.Top(-34, 250, 250), "ui/rays/won").Transform.SiblingIndex = 0;
        var icon = cost.Image(At.Size(86, 86), null);
        var amount = cost.Label(At.Size(60, 86), Look.Hit.At(46).To(Align.MiddleLeft));
        amount.Shrinks = false;
        amount.SceneObject.Add(new FitContent { FitsWidth = true });
        var (yes, no) = board.Answers();
        return new PaymentPopup
        {
            titleText = title,
            titleBorder = title.Transform.Parent!.SceneObject,
            costIcon = icon,
            costText = amount,
            contentText = board.Words(146),
            buttonYes = yes,
            buttonNo = no,
            attractArrowObject = Arrow(yes),
            buttonClose = board.Close(),
        };
    });

    private static SceneObject Arrow(PushButton yes)
    {
        var arrow = new Box(yes.SceneObject).Image(At.Left(-64, 54, 54), "ui/pointer");
        (arrow.Rect.Pivot, arrow.Rect.AnchoredPosition, arrow.Rect.LocalEulerAngles) = (new(0.5f, 0.5f), new(-38, 2), new(0, 0, 90));
        return arrow.SceneObject;
    }
}
