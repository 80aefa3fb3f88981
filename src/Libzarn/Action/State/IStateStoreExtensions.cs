namespace Libzarn.Action.State;

using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>Opens, commits and migrates worlds.</summary>
public static class IStateStoreExtensions
{
    private static readonly KeyBytes TotalSupplyPrefix = new("__");
    private static readonly KeyBytes FungibleAssetPrefix = new("_");

    public static IWorld GetWorld(this IStateStore stateStore, HashDigest<SHA256>? stateRootHash) =>
        stateStore.OpenWorld(stateStore.GetStateRoot(stateRootHash));

    /// <summary>Stores the changed accounts and the world's trie.</summary>
    public static IWorld CommitWorld(this IStateStore stateStore, IWorld world) => stateStore.OpenWorld(world.Legacy
        ? stateStore.Commit(world.GetAccount(ReservedAddresses.LegacyAccount).Trie)
        : stateStore.Commit(
            world.Trie, world.Delta.Accounts.Select(account => (KeyConverters.ToStateKey(account.Key), account.Value.Trie))));

    /// <summary>
    /// Brings a world that was just opened into the layout of a newer protocol version. All nodes must get the same
    /// tries out of it, bit for bit.
    /// </summary>
    public static IWorld MigrateWorld(this IStateStore stateStore, IWorld world, int targetVersion)
    {
        if (targetVersion < world.Version)
        {
            throw new ApplicationException(
                $"Given {nameof(world)} with version {world.Version} cannot be migrated to a lower version {targetVersion}.");
        }

        if (targetVersion < BlockMetadata.WorldStateProtocolVersion)
        {
            return world;
        }

        if (world.Legacy)
        {
            world = stateStore.MoveToLegacyAccount(world);
        }

        if (NeedsStep(BlockMetadata.ValidatorSetAccountProtocolVersion))
        {
            world = stateStore.MoveValidatorSet(
                stateStore.SetVersion(world, BlockMetadata.ValidatorSetAccountProtocolVersion));
        }

        if (NeedsStep(BlockMetadata.CurrencyAccountProtocolVersion))
        {
            world = stateStore.MoveBalances(stateStore.SetVersion(world, BlockMetadata.CurrencyAccountProtocolVersion));
        }

        return world.Version < targetVersion ? stateStore.SetVersion(world, targetVersion) : world;

        bool NeedsStep(int version) => world.Version < version && version <= targetVersion;
    }

    private static IWorld OpenWorld(this IStateStore stateStore, ITrie trie) => new World(new WorldBaseState(trie, stateStore));

    private static ITrie Link(this ITrie worldTrie, KeyBytes accountKey, ITrie account) =>
        worldTrie.Set(accountKey, new Binary(account.Hash.ByteArray));

    private static IWorld SetVersion(this IStateStore stateStore, IWorld world, int version) =>
        stateStore.OpenWorld(stateStore.Commit(world.Trie.SetMetadata(new TrieMetadata(version))));

    private static IWorld MoveToLegacyAccount(this IStateStore stateStore, IWorld world) =>
        stateStore.OpenWorld(stateStore.Commit(stateStore.GetStateRoot(null)
            .SetMetadata(new TrieMetadata(BlockMetadata.WorldStateProtocolVersion))
            .Link(KeyConverters.ToStateKey(ReservedAddresses.LegacyAccount), world.Trie)));

    private static IWorld MoveValidatorSet(this IStateStore stateStore, IWorld world)
    {
        var legacy = world.GetAccount(ReservedAddresses.LegacyAccount).Trie;
        if (legacy.Get(KeyConverters.ValidatorSetKey) is not { } validatorSet)
        {
            return world;
        }

        var owner = world.GetAccount(ReservedAddresses.ValidatorSetAccount).Trie
            .Set(KeyConverters.ToStateKey(ValidatorSetAccount.ValidatorSetAddress), validatorSet);
        return stateStore.OpenWorld(stateStore.Commit(world.Trie
            .Link(
                KeyConverters.ToStateKey(ReservedAddresses.LegacyAccount),
                stateStore.Commit(legacy.Remove(KeyConverters.ValidatorSetKey)))
            .Link(KeyConverters.ToStateKey(ReservedAddresses.ValidatorSetAccount), stateStore.Commit(owner))));
    }

    /// <summary>The old total supplies are dropped: the new ones are the sums of the balances.</summary>
    private static IWorld MoveBalances(this IStateStore stateStore, IWorld world)
    {
        var legacy = world.GetAccount(ReservedAddresses.LegacyAccount).Trie;
        foreach ((var key, _) in legacy.ValuesUnder(TotalSupplyPrefix, KeyConverters.TotalSupplyKeyLength))
        {
            legacy = legacy.Remove(key);
        }

        legacy = stateStore.Commit(legacy);
        (KeyBytes Key, IValue Value)[] balances = [.. legacy.ValuesUnder(FungibleAssetPrefix, KeyConverters.FungibleAssetKeyLength)];
        foreach ((var key, _) in balances)
        {
            legacy = legacy.Remove(key);
        }

        var worldTrie = world.Trie.Link(KeyConverters.ToStateKey(ReservedAddresses.LegacyAccount), stateStore.Commit(legacy));
        foreach (var currency in balances.GroupBy(balance => Slice(balance.Key, KeyConverters.StateKeyLength + 2)))
        {
            var account = stateStore.GetStateRoot(
                worldTrie.Get(currency.Key) is Binary hash ? new HashDigest<SHA256>(hash.ByteArray) : null);
            account = currency.Aggregate(account, (trie, balance) => AddBalance(trie, Slice(balance.Key, 1), (Integer)balance.Value));
            worldTrie = worldTrie.Link(currency.Key, stateStore.Commit(account));
        }

        return stateStore.OpenWorld(stateStore.Commit(worldTrie));
    }

    private static KeyBytes Slice(KeyBytes key, int start) => new(key.ByteArray.Slice(start, KeyConverters.StateKeyLength));

    private static ITrie AddBalance(ITrie account, KeyBytes owner, Integer amount)
    {
        var totalSupplyKey = KeyConverters.ToStateKey(CurrencyAccount.TotalSupplyAddress);
        var totalSupply = account.Get(totalSupplyKey) is Integer raw ? raw.Value : BigInteger.Zero;
        return account.Set(owner, amount).Set(totalSupplyKey, new Integer(totalSupply + amount.Value));
    }

    /// <summary>A walk starts at a node exactly at its prefix; a null put there, in a copy, makes sure that there is one.</summary>
    private static IEnumerable<(KeyBytes Key, IValue Value)> ValuesUnder(this ITrie trie, KeyBytes prefix, int keyLength) =>
        ((MerkleTrie)trie.Set(prefix, Null.Value)).IterateSubTrieValues(prefix).Where(entry => entry.Path.Length == keyLength);
}
