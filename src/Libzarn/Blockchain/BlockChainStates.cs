namespace Libzarn.Blockchain;

using System.Diagnostics;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;

/// <summary>Opens the worlds that a store's blocks name.</summary>
public class BlockChainStates(IStore store, IStateStore stateStore) : IBlockChainStates
{
    private static readonly ActivitySource ActivitySource = new("Libzarn.Blockchain.BlockChainStates", string.Empty);

    public IWorldState GetWorldState(BlockHash offset)
    {
        using var activity = StartActivity(nameof(GetWorldState), offset);
        return new WorldBaseState(GetTrie(offset), stateStore);
    }

    public IWorldState GetWorldState(HashDigest<SHA256>? stateRootHash) => new WorldBaseState(GetTrie(stateRootHash), stateStore);

    private static Activity? StartActivity(string name, BlockHash blockHash) =>
        ActivitySource.StartActivity(name)?.AddTag("BlockHash", blockHash.ToString());

    private ITrie GetTrie(BlockHash offset)
    {
        using var activity = StartActivity(nameof(GetTrie), offset);
        if (store.GetStateRootHash(offset) is not { } stateRootHash)
        {
            activity?.SetStatus(ActivityStatusCode.Error);
            throw new ArgumentException($"Could not find block hash {offset} in {nameof(IStore)}.", nameof(offset));
        }

        activity?.SetStatus(ActivityStatusCode.Ok);
        return GetTrie((HashDigest<SHA256>?)stateRootHash);
    }

    private ITrie GetTrie(HashDigest<SHA256>? hash)
    {
        var trie = stateStore.GetStateRoot(hash);
        return trie.Recorded
            ? trie
            : throw new ArgumentException($"Could not find state root {hash} in {nameof(IStateStore)}.", nameof(hash));
    }
}
