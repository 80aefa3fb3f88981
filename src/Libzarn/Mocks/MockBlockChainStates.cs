namespace Libzarn.Mocks;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Store;
using Libzarn.Types.Blocks;

/// <summary>Answers the world after a block without any chain: tools attach state roots to block hashes.</summary>
public class MockBlockChainStates : IBlockChainStates
{
    private readonly TrieStateStore _stateStore = MockWorldState.NewStateStore();
    private readonly Dictionary<BlockHash, HashDigest<SHA256>> _map = [];

    public IStateStore StateStore => _stateStore;

    public void AttachBlockHashToStateRootHash(BlockHash blockHash, HashDigest<SHA256> stateRootHash)
    {
        if (_map.TryGetValue(blockHash, out var attached))
        {
            throw new ArgumentException(
                $"Already contains block hash {blockHash} associated to state root hash {attached}.", nameof(blockHash));
        }

        if (!_stateStore.GetStateRoot(stateRootHash).Recorded)
        {
            throw new ArgumentException($"No state root for given state root hash {stateRootHash} found.", nameof(stateRootHash));
        }

        _map.Add(blockHash, stateRootHash);
    }

    public IWorldState GetWorldState(BlockHash offset) => _map.TryGetValue(offset, out var stateRootHash)
        ? GetWorldState(stateRootHash)
        : throw new ArgumentException($"No state root associated with given block hash {offset} found.", nameof(offset));

    public IWorldState GetWorldState(HashDigest<SHA256>? stateRootHash)
    {
        var trie = _stateStore.GetStateRoot(stateRootHash);
        return trie.Recorded
            ? new WorldBaseState(trie, _stateStore)
            : throw new ArgumentException(
                $"Could not find state root {stateRootHash} in {nameof(IStateStore)}.", nameof(stateRootHash));
    }
}
