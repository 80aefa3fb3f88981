namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class EventBanner
{
    private const float Width = 138, Height = 54, Rim = 6;

    [Template("UI/Prefabs/UI_EventBanner")]
    private static SceneObject Create() => Kit.Screen("UI_EventBanner", null, page =>
    {
        var board = page.Board(At.TopRight(18, 180, Width + (2 * Rim), Height + (2 * Rim)));
        var window = board.Add("Pages", At.Fill(Rim), new Image { Colour = Colour.Clear }, new ClipRect());
        var row = window.Add("Content", At.DownLeft(0, 0), new HorizontalGroup(), new FitContent { FitsWidth = true });
        var marks = board.Row(At.Bottom(-7, 120, 14), 5);
        Image Mark(string picture) => marks.Image(At.Size(13, 13), picture);
        return new EventBanner
        {
            Content = row.Rect,
            IndexContent = marks.Rect,
            PageView = window.With(new PageView()),
            Banner = () => Poster(row),
            IndexOn = () => Mark("ui/stud/on"),
            IndexOff = () => Mark("ui/stud/off"),
        };
    });

    private static EventBannerItem Poster(Box row)
    {
        var poster = row.Add("EventBannerItem", At.Size(Width, Height));
        var picture = poster.Add(new Cover(), At.Fill(), null, null);
        return poster.With(new EventBannerItem
        {
            BannerImage = picture, Button = poster.With(new Button { Target = picture }), Badge = poster.Badge(At.TopRight(4, 4)),
        });
    }
}
