namespace Velmora.Dispatch.WorldBoss;

internal static class WorldBossRenders
{
    public static IEnumerable<Render> All => [];
}
