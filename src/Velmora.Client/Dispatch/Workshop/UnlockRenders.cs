namespace Velmora.Dispatch.Workshop;

internal static class UnlockRenders
{
    public static IEnumerable<Render> All => [];
}
