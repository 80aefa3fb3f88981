namespace Velmora.Tests;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

public static class ActionRun
{
    public static readonly TxId Transaction = new(SHA256.HashData([1]));

    /// <summary>The world after one action, as a block's evaluation would run it.</summary>
    public static IWorld Run(
        this IWorld world, IAction action, Address signer, long blockIndex = 1, int seed = 0, Address miner = default) =>
        action.Execute(new ActionContext(
            signer, Transaction, miner, blockIndex, BlockMetadata.CurrentProtocolVersion, null, world, seed, isPolicyAction: false));
}
