namespace Velmora.UI;

using Velmora.Engine;

public static class BookmarkExtensions
{
    /// <summary>Cloths that look out from behind the right edge of a board, each with a picture. Add them before the board.</summary>
    public static IReadOnlyList<SideTab> Bookmarks(this Box box, At at, params ReadOnlySpan<string> icons)
    {
        const float height = 52;
        var root = box.Add("Bookmarks", at, 78, icons.Length * (height + 8), new RadioGroup(), new VerticalGroup { Spacing = 8 });
        var group = root.SceneObject.Get<RadioGroup>()!;
        List<SideTab> tabs = [];
        foreach (var icon in icons)
        {
            var part = root.Add("Bookmark", At.Size(root.Rect.Size.X, height));
            var cloth = part.Add(new Image(), At.Fill(), null, null);
            var badge = part.Badge(At.TopRight(8, -6));
            badge.Count = 0;
            var label = new Box(cloth.SceneObject).Label(At.Fill(), Look.Flag);
            new Box(cloth.SceneObject).Image(At.Right(15, 34, 34), icon);
            tabs.Add(part.With(new SideTab { Cloth = cloth, Label = label, Badge = badge, Group = group }));
        }

        tabs[0].SetSilently(true);
        return tabs;
    }
}
