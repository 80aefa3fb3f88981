namespace Velmora.Dispatch.Forge;

internal static class MeltingRenders
{
    public static IEnumerable<Render> All => [];
}
