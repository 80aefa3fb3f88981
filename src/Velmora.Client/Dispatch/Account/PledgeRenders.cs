namespace Velmora.Dispatch.Account;

internal static class PledgeRenders
{
    public static IEnumerable<Render> All => [];
}
