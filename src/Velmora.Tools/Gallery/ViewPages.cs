namespace Velmora.Tools.Gallery;

using Velmora.Tools.Worlds;

/// <summary>All that the real game shows, and once more on a narrow screen.</summary>
internal static class ViewPages
{
    public static IEnumerable<Page> All =>
    [
        .. View.All.Select(Page.Of),
        .. View.All.Where(view => view.Size.Width == 1280)
            .Select(view => Page.Of(view with { Name = $"narrow-{view.Name}", Size = View.Narrow })),
    ];
}
