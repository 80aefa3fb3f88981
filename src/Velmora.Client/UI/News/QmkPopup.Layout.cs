namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QmkPopup
{
    private const float List = 244, Edge = 28;

    [Template("UI/Prefabs/UI_QmkPopup")]
    private static SceneObject Create() => Kit.Popup("UI_QmkPopup", 816, 540, board =>
    {
        board.Banner(width: 220).Says("UI_PARTNERS_TITLE");
        var scroll = board.Scroll(At.DownLeft(Edge, List, 48, Edge), out var list, 10);
        var rail = list.Stack(At.Size(), spacing: 6);
        rail.SceneObject.Name = "ServerRail";
        var place = board.Add("EventView", At.Fill(Edge + List + 20, 48, Edge + 2, Edge));
        var view = EventReleaseNotePopup.Picture(place);
        var note = place.Surface(At.Across(16, 44, 16, 16), "ui/veil");
        note.Text(At.Fill(16, 0, 16, 1), Look.Caption, "UI_QMK_SERVER_CARD_DESC");
        return new QmkPopup
        {
            eventView = view,
            eventScrollViewport = scroll,
            closeButton = board.Close(),
            originEventNoticeItem = () => EventReleaseNotePopup.Choice(list),
            comingSoonBannerSprite = Assets.Load<Sprite>("place/stage/empty")!,
            comingSoonNoticeSprite = Assets.Load<Sprite>("place/stage/empty")!,
            qmkServerBlocks = [Server(rail), Server(rail)],
            qmkNoticeObject = note.SceneObject,
        };
    });

    private static QmkServerBlock Server(Box rail)
    {
        var strip = rail.Surface(At.Size(null, 62), "ui/strip");
        var state = strip.Add("State", At.TopLeft(14, 32, 110, 20));
        var wait = strip.Add("Asking", At.DownRight(10, 92, 9, 11));
        wait.Spinner(At.Center(32, 32));
        return strip.With(new QmkServerBlock
        {
            nameText = strip.Label(At.TopLeft(14, 8, 122, 24), Look.Heading.At(16)),
            badgeRoot = state.SceneObject,
            stateDot = state.Image(At.Left(0, 13, 13), "ui/stud/off"),
            badgeText = state.Label(At.Fill(19, 0, 0, 0), Look.Quiet),
            actionButton = strip.Button(At.Right(10, 92, 44), size: 16),
            skeletonRoot = wait.SceneObject,
        });
    }
}
