namespace Velmora.Dispatch.Adventure;

internal static class StageRenders
{
    public static IEnumerable<Render> All => [];
}
