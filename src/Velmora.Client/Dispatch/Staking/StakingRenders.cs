namespace Velmora.Dispatch.Staking;

internal static class StakingRenders
{
    public static IEnumerable<Render> All => [];
}
