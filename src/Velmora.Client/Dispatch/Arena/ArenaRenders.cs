namespace Velmora.Dispatch.Arena;

internal static class ArenaRenders
{
    public static IEnumerable<Render> All => [];
}
