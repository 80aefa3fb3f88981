namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class EventReleaseNotePopup
{
    private const float List = 232, Top = 104, Edge = 28;

    [Template("UI/Prefabs/UI_EventReleaseNotePopup")]
    private static SceneObject Create() => Kit.Popup("UI_EventReleaseNotePopup", 880, 540, board =>
    {
        board.Banner("UI_NOTICE", width: 220);
        var tabs = board.WordTabs(At.TopLeft(Edge + 6, 44, List - 12, 46), "UI_EVENTS", "UI_NOTICES");
        var events = Page(board, tabs[0]);
        var notices = Page(board, tabs[1]);
        notices.SceneObject.SetActive(false);
        events.Scroll(At.DownLeft(0, List), out var bannerList, 12);
        notices.Scroll(At.DownLeft(0, List), out var sheetList, 8);
        return new EventReleaseNotePopup
        {
            EventTabButton = tabs[0],
            NoticeTabButton = tabs[1],
            EventView = Picture(events.Add("EventView", At.Fill(List + 24, -56, 4, 0))),
            NoticeView = Sheet(notices.Parchment(At.Fill(List + 22, -58, 0, 0))),
            EmptyObjects = [Nothing(events), Nothing(notices)],
            OriginEventNoticeItem = () => Choice(bannerList),
            OriginNoticeItem = () => Notice(sheetList),
        };
    });

    private static Box Page(Box board, WordTab tab)
    {
        var page = board.Add("Page", At.Fill(Edge, Top, Edge, Edge));
        tab.OnObject = page.SceneObject;
        return page;
    }

    private static SceneObject Nothing(Box page)
    {
        var nothing = page.Nothing(At.Center(360, 150), "icon/horn", "UI_NEWS_EMPTY").Whole;
        nothing.SetActive(false);
        return nothing;
    }

    /// <summary>A picture and the way to what it shows; the window of the partners uses it, too.</summary>
    internal static EventView Picture(Box root)
    {
        var picture = root.Framed(At.Fill());
        var foot = root.Evenly(At.Along(20, 60, 20, 20), 12); // messages pass over the upper edge
        var caption = foot.Add("Caption", At.Size(), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        caption.SceneObject.SetActive(false);
        return root.With(new EventView
        {
            EventImage = picture,
            CaptionContainer = caption.SceneObject,
            CaptionText = caption.Label(At.Fill(14, 4, 14, 5), Look.Caption.At(18) with { Wraps = true }),
            UrlButton = foot.Button(At.Size(), size: 22),
            NavigationButton = foot.Button(At.Size(), size: 22),
        });
    }

    private static NoticeView Sheet(Box paper)
    {
        var scroll = paper.Scroll(At.Fill(30, 92, 30, 24), out var words);
        return paper.With(new NoticeView
        {
            Header = paper.Label(At.Across(22, 34, 30, 30), Look.PaperTitle.At(24)),
            Date = paper.Label(At.Across(56, 20, 30, 30), Look.PaperQuiet),
            Contents = words.Words(Look.Paper.At(17).To(Align.TopLeft)),
            Scroll = scroll,
        });
    }

    internal static EventBannerItem Choice(Box list)
    {
        var root = list.Add("EventBannerItem", At.Size(null, 84), new Image { Colour = Colour.Clear });
        var picture = root.Framed(At.Fill(4));
        var title = root.Add("Title", At.Along(7, 26, 7, 7), new Image { Colour = new(0.07f, 0.05f, 0.13f, 0.72f), TakesHits = false });
        var chosen = root.Add("Select", At.Fill(0), new Image { Sprite = Assets.Load<Sprite>("ui/aim"), TakesHits = false });
        chosen.SceneObject.SetActive(false);
        return root.With(new EventBannerItem
        {
            BannerImage = picture,
            CaptionText = title.Label(At.Fill(8, 0, 8, 1), Look.Caption.At(14)),
            Button = root.With(new Button()),
            Badge = root.Badge(At.TopRight(0, 0)),
            SelectObject = chosen.SceneObject,
        });
    }

    private static NoticeItem Notice(Box list)
    {
        var strip = list.Strip(At.Size(null, 66));
        strip.Label.Margins = new(0, 0, 0, 22);
        Box root = new(strip.SceneObject);
        return root.With(new NoticeItem
        {
            Button = strip,
            HeaderText = strip.Label,
            DateText = root.Label(At.Fill(18, 34, 18, 8), Look.Quiet.At(13)),
            NotificationObject = root.Badge(At.TopRight(2, -4)),
        });
    }
}
