namespace Velmora.Dispatch.Workshop;

internal static class CustomCraftRenders
{
    public static IEnumerable<Render> All => [];
}
