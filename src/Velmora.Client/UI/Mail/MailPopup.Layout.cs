namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MailPopup
{
    private const float Left = 204;

    [Template("UI/Prefabs/UI_MailPopup")]
    private static SceneObject Create() => Kit.Popup("UI_MailPopup", 810, 520, board =>
    {
        board.Surface(At.Fill(Left, 36, 22, 22), "ui/veil");
        board.Banner(width: 220, dye: Dye.Moss).Says("UI_MAIL_TITLE");
        var tabs = board.SideTabs(At.TopLeft(22, 50, 172, 214), string.Empty, string.Empty, string.Empty, string.Empty);
        foreach (var (tab, key) in tabs.Zip(["UI_ALL", "UI_MENU_WORKSHOP", "UI_MARKET", "UI_NOTICE"]))
        {
            tab.Label.Says(key);
        }

        board.Image(At.BottomLeft(-50, -20, 240, 240), "folk/courier");
        var scroll = board.Scroll(At.Fill(Left + 12, 48, 34, 98), out var list, 9);
        var empty = board.Nothing(At.Center(300, 150, 92, 10), "icon/mail");
        var all = board.Add("ReceiveAll", At.Along(30, 56, Left + 12, 34));
        return new MailPopup
        {
            allButton = tabs[0],
            workshopButton = tabs[1],
            marketButton = tabs[2],
            systemButton = tabs[3],
            scroll = scroll,
            cell = () => Cell(list),
            emptyImage = empty.Transform.Parent!.SceneObject,
            emptyText = empty,
            emptyTextL10nKey = "UI_MAIL_EMPTY",
            closeButton = board.Close(),
            receiveAllContainer = all.SceneObject,
            receiveAllButton = all.TextButton(At.Center(260, 56), "UI_RECEIVE_ALL"),
            loading = board.Spinner(At.Center(70, 70, 92)).SceneObject,
        };
    });

    private static MailCell Cell(Box list)
    {
        var root = list.Add("MailCell", At.Size(null, 68));
        var envelope = root.Add(new Image(), At.Fill(), null, null);
        var button = root.Button(At.Right(14, 104, 46), Dye.Heather, size: 17);
        button.Says("UI_READ");
        return root.With(new MailCell
        {
            envelope = envelope,
            iconImage = root.Image(At.Left(16, 50, 50), null),
            content = root.Label(At.Fill(80, 4, 130, 6), Look.Paper.At(16).To(Align.MiddleLeft)),
            button = button,
            IsNew = true,
        });
    }
}
