namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MailPopup
{
    private const float Left = 204;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
        [new(TutorialTargetType.MailReceiveButton, Scroll.SceneObject.GetInChildren<MailCell>()?.Button ?? (Component)Scroll)];

    [Template("UI/Prefabs/UI_MailPopup")]
    private static SceneObject Create() => Kit.Popup("UI_MailPopup", 810, 520, board =>
    {
        board.Surface(At.Fill(Left, 36, 22, 22), "ui/veil");
        board.Banner("UI_MAIL_TITLE", width: 220);
        var tabs = board.SideTabs(At.TopLeft(22, 50, 172, 214), "UI_ALL", "UI_MENU_WORKSHOP", "UI_MARKET", "UI_NOTICE");
        var empty = board.Add("Empty", At.Fill(Left + 8, 44, 30, 30));
        empty.Framed(At.Fill(), "place/heights");
        empty.Saying(At.BottomLeft(34, 44, 380, 96)).Text(At.Fill(26, 10, 22, 12), Look.Paper.At(20), "UI_MAIL_EMPTY");
        board.Image(At.BottomLeft(-50, -2, 240, 240), "folk/courier");
        var all = board.Add("ReceiveAll", At.Along(30, 56, Left + 12, 34));
        return new MailPopup
        {
            Tabs = new(
                (MailTabState.All, tabs[0]), (MailTabState.Workshop, tabs[1]), (MailTabState.Market, tabs[2]),
                (MailTabState.System, tabs[3])),
            Scroll = board.List(
                At.Fill(Left + 12, 48, 34, 98), new MailScroll { Cell = MailCell.Create, CellSize = MailCell.Height, Spacing = 9 }),
            EmptyImage = empty.SceneObject,
            ReceiveAllContainer = all.SceneObject,
            ReceiveAllButton = all.TextButton(At.Center(260, 56), "UI_RECEIVE_ALL"),
            Loading = board.Spinner(At.Center(70, 70, 92)).SceneObject,
        };
    });
}
