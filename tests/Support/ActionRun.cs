namespace Velmora.Tests;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;

public static class ActionRun
{
    /// <summary>The world after one action, as a block's evaluation would run it.</summary>
    public static IWorld Run(this IWorld world, IAction action, Address signer, long blockIndex = 1, int seed = 0, Address miner = default) =>
        action.Execute(new ActionContext(
            signer, null, miner, blockIndex, BlockMetadata.CurrentProtocolVersion, null, world, seed, isPolicyAction: false));
}
