namespace Velmora.Dispatch.Growth;

internal static class RuneRenders
{
    public static IEnumerable<Render> All => [];
}
