namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QmkPopup
{
    private const float List = 244, Edge = 28;

    [Template("UI/Prefabs/UI_QmkPopup")]
    private static SceneObject Create() => Kit.Popup("UI_QmkPopup", 816, 540, board =>
    {
        board.Banner("UI_PARTNERS_TITLE", width: 220);
        board.Scroll(At.DownLeft(Edge, List, 48, Edge), out var list, 10);
        return new QmkPopup
        {
            eventView = EventReleaseNotePopup.Picture(board.Add("EventView", At.Fill(Edge + List + 20, 48, Edge + 2, Edge))),
            closeButton = board.Close(),
            originEventNoticeItem = () => EventReleaseNotePopup.Choice(list),
            comingSoonBannerSprite = Assets.Load<Sprite>("place/stage/empty")!,
            comingSoonNoticeSprite = Assets.Load<Sprite>("place/stage/empty")!,
            qmkServerBlock = Server(list),
        };
    });

    private static QmkServerBlock Server(Box list)
    {
        var strip = list.Surface(At.Size(null, 62), "ui/strip");
        var wait = strip.Add("Asking", At.DownRight(10, 92, 9, 11));
        wait.Spinner(At.Center(32, 32));
        return strip.With(new QmkServerBlock
        {
            nameText = strip.Label(At.TopLeft(14, 8, 122, 24), Look.Heading.At(16)),
            stateDot = strip.Image(At.TopLeft(14, 35, 13, 13), "ui/stud/off"),
            badgeText = strip.Label(At.TopLeft(33, 32, 91, 20), Look.Quiet),
            actionButton = strip.Button(At.Right(10, 92, 44), size: 16),
            skeletonRoot = wait.SceneObject,
        });
    }
}
