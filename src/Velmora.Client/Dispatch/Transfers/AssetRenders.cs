namespace Velmora.Dispatch.Transfers;

internal static class AssetRenders
{
    public static IEnumerable<Render> All => [];
}
