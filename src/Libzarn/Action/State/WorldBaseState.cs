namespace Libzarn.Action.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>
/// A committed world. Since version 5 its trie links every account's own trie by root hash; before, the whole trie is
/// the one legacy account.
/// </summary>
public class WorldBaseState(ITrie trie, IStateStore stateStore) : IWorldState
{
    public ITrie Trie => trie;

    public bool Legacy => Version < BlockMetadata.WorldStateProtocolVersion;

    public int Version { get; } = trie.GetMetadata()?.Version ?? 0;

    public IAccountState GetAccountState(Address address)
    {
        if (Legacy)
        {
            return new AccountState(address == ReservedAddresses.LegacyAccount ? trie : stateStore.GetStateRoot(null));
        }

        HashDigest<SHA256>? root = trie.Get(KeyConverters.ToStateKey(address)) is Binary hash
            ? new HashDigest<SHA256>(hash.ByteArray)
            : null;
        return new AccountState(stateStore.GetStateRoot(root));
    }
}
