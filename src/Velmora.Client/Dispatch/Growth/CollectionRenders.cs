namespace Velmora.Dispatch.Growth;

internal static class CollectionRenders
{
    public static IEnumerable<Render> All => [];
}
