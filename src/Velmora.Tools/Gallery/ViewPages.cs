namespace Velmora.Tools.Gallery;

using Velmora.Tools.Worlds;

/// <summary>All that the real game shows.</summary>
internal static class ViewPages
{
    public static IEnumerable<Page> All => View.All.Select(
        view => Page.Of(Pages.AreNarrow && view.Size == View.Usual ? view with { Size = View.Narrow } : view));
}
