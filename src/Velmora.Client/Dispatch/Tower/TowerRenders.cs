namespace Velmora.Dispatch.Tower;

internal static class TowerRenders
{
    public static IEnumerable<Render> All => [];
}
