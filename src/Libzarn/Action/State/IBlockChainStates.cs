namespace Libzarn.Action.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Blocks;

public interface IBlockChainStates
{
    IWorldState GetWorldState(BlockHash offset);

    IWorldState GetWorldState(HashDigest<SHA256>? stateRootHash);
}
