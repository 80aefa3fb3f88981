namespace Velmora.Dispatch.Market;

internal static class MarketRenders
{
    public static IEnumerable<Render> All => [];
}
