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
            EventView = EventReleaseNotePopup.Picture(board.Add("EventView", At.Fill(Edge + List + 20, 48, Edge + 2, Edge))),
            OriginEventNoticeItem = () => EventReleaseNotePopup.Choice(list),
            ComingSoonBannerSprite = Assets.Load<Sprite>("place/stage/empty")!,
            ComingSoonNoticeSprite = Assets.Load<Sprite>("place/stage/empty")!,
            QmkServerBlock = Server(list),
        };
    });

    private static QmkServerBlock Server(Box list)
    {
        var strip = list.Surface(At.Size(null, 62), "ui/strip");
        var wait = strip.Add("Asking", At.DownRight(10, 92, 9, 11));
        wait.Spinner(At.Center(32, 32));
        return strip.With(new QmkServerBlock
        {
            NameText = strip.Label(At.TopLeft(14, 8, 122, 24), Look.Heading.At(16)),
            StateDot = strip.Image(At.TopLeft(14, 35, 13, 13), "ui/stud/off"),
            BadgeText = strip.Label(At.TopLeft(33, 32, 91, 20), Look.Quiet),
            ActionButton = strip.Button(At.Right(10, 92, 44), size: 16),
            SkeletonRoot = wait.SceneObject,
        });
    }
}
