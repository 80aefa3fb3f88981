namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InviteFriendsPopup
{
    private const float Left = 246;

    [Template("UI/Prefabs/UI_InviteFriendsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_InviteFriendsPopup", 700, 352, board =>
    {
        board.Banner("UI_INVITE_FRIENDS", width: 240);
        board.Inside().Image(At.BottomLeft(-70, -20, 400, 400), "ui/rays/won");
        board.Image(At.BottomLeft(-110, 0, 265, 265), "folk/courier");
        board.Image(At.BottomLeft(88, -16, 165, 165), "folk/pup");
        var paper = board.Parchment(At.Across(148, 92, Left, 30));
        return new InviteFriendsPopup
        {
            ReferralRewardText = board.Label(At.Across(52, 84, Left, 30), Look.Body.At(19)),
            ReferralCodeText = paper.Label(At.Fill(24, 0, 80, 3), Look.PaperValue.At(38).To(Align.MiddleCenter)),
            CodePaper = paper.SceneObject,
            CopyReferralCodeButton = paper.RoundButton(At.Right(18, 54, 54), "icon/copy"),
            ShareReferralCodeButton = board.TextButton(At.BottomRight(30, 28, 220, 60), "UI_SHARE"),
            EnterReferralCodeButton = board.TextButton(At.BottomRight(262, 28, 184, 60), "UI_ENTER_CODE", Dye.Heather),
            CloseButton = board.Close(),
            CodePopup = Enter(board),
            ErrorMessage = Error(board),
        };
    });

    private static EnterReferralCodePopup Enter(Box board)
    {
        var (veil, sheet) = board.Over(440, 230);
        var field = sheet.Field(At.Across(72, 52, 34, 34));
        field.Placeholder!.Says("UI_FRIENDS_CODE");
        return new(veil.SceneObject, sheet.Close(), sheet.TextButton(At.Bottom(26, 200, 56), "UI_OK"), field);
    }

    private static ErrorPopup Error(Box board)
    {
        var (veil, sheet) = board.Over(440, 230);
        return new(
            veil.SceneObject, sheet.TextButton(At.Bottom(24, 200, 56), "UI_OK"),
            sheet.Parchment(At.Fill(26, 26, 26, 92)).Label(At.Fill(18, 6, 18, 8), Look.Paper));
    }
}
