namespace Velmora.Dispatch.Account;

internal static class GiftRenders
{
    public static IEnumerable<Render> All => [];
}
