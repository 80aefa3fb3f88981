namespace Velmora.Dispatch.Transfers;

internal static class ClaimRenders
{
    public static IEnumerable<Render> All => [];
}
