namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InviteFriendsPopup
{
    private const float Left = 246;

    [Template("UI/Prefabs/UI_InviteFriendsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_InviteFriendsPopup", 700, 400, board =>
    {
        board.Banner(width: 240).Says("UI_INVITE_FRIENDS");
        board.Image("ui/rays/won", At.BottomLeft(-70, -20, 400, 400));
        board.Image("folk/courier", At.BottomLeft(-58, 10, 284, 284));
        board.Image("folk/pup", At.BottomLeft(62, -20, 186, 186));
        var paper = board.Parchment(At.Across(148, 92, Left, 30));
        return new InviteFriendsPopup
        {
            referralRewardText = board.Label(Look.Body.At(19), At.Across(52, 84, Left, 30)),
            referralCodeText = paper.Label(Look.PaperValue.At(38).To(Align.MiddleCenter), At.Fill(24, 0, 80, 3)),
            copyReferralCodeButton = paper.RoundButton(At.Right(18, 54, 54), "icon/copy"),
            shareReferralCodeButton = board.TextButton("UI_SHARE", At.BottomRight(30, 28, 220, 60)),
            enterReferralCodeButton = board.TextButton("UI_ENTER_CODE", At.BottomRight(262, 28, 184, 60), Dye.Heather),
            enterReferralCodePopup = Enter(board),
            errorPopup = Error(board),
        };
    });

    private static EnterReferralCodePopup Enter(Box board)
    {
        var (root, sheet) = Over(board, 440, 230);
        var field = sheet.Field(At.Across(72, 52, 34, 34));
        field.Placeholder!.Says("UI_FRIENDS_CODE");
        return new(root, sheet.RoundButton(At.TopRight(-12, -12, 46, 46), "icon/cross"), sheet.TextButton("UI_OK", At.Bottom(26, 200, 56)), field);
    }

    private static ErrorPopup Error(Box board)
    {
        var (root, sheet) = Over(board, 440, 230);
        return new(root, sheet.TextButton("UI_OK", At.Bottom(24, 200, 56)), sheet.Parchment(At.Fill(26, 26, 26, 92)).Label(Look.Paper, At.Fill(18, 6, 18, 8)));
    }

    private static (SceneObject Root, Box Sheet) Over(Box board, float width, float height)
    {
        var root = board.Add("Over", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        root.SceneObject.SetActive(false);
        return (root.SceneObject, root.Panel(At.Center(width, height)));
    }
}
