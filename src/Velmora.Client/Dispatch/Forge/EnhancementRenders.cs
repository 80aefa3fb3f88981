namespace Velmora.Dispatch.Forge;

internal static class EnhancementRenders
{
    public static IEnumerable<Render> All => [];
}
