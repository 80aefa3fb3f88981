namespace Velmora.Dispatch.AdventureBoss;

internal static class AdventureBossRenders
{
    public static IEnumerable<Render> All => [];
}
