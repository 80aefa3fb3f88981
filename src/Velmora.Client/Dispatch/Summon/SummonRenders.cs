namespace Velmora.Dispatch.Summon;

internal static class SummonRenders
{
    public static IEnumerable<Render> All => [];
}
