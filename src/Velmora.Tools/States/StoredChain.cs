namespace Velmora.Tools.States;

using System.Globalization;
using System.Reflection;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Blockchain;

/// <summary>The part of an agent that reads, for a chain in its folder: there is no player, and nobody to send anything to.</summary>
public class StoredChain : DispatchProxy
{
    private const long Newest = -1;

    private IStore _store = null!;
    private IStateStore _states = null!;

    public static IAgent Open(IStore store, IStateStore states)
    {
        var agent = Create<IAgent, StoredChain>();
        ((StoredChain)(object)agent)._store = store;
        ((StoredChain)(object)agent)._states = states;
        return agent;
    }

    /// <param name="store">Where the block is looked for.</param>
    /// <param name="block">Its number or hash; -1 is the newest.</param>
    public static BlockHash? Find(IStore store, string block)
    {
        if (long.TryParse(block, CultureInfo.InvariantCulture, out var index))
        {
            return HashOf(store, index);
        }

        try
        {
            var hash = BlockHash.FromString(block);
            return store.ContainsBlock(hash) ? hash : null;
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            return null;
        }
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => (targetMethod!.Name, args) switch
    {
        (nameof(IAgent.GetStateAsync), [Address account, Address place]) => Task.FromResult(Read(HashOf(_store, Newest), account, place)),
        (nameof(IAgent.GetStateAsync), [long block, Address account, Address place]) =>
            Task.FromResult(Read(HashOf(_store, block), account, place)),
        (nameof(IAgent.GetStateAsync), [BlockHash block, Address account, Address place]) => Task.FromResult(Read(block, account, place)),
        (nameof(IAgent.GetBalance), [Address owner, Currency currency]) => Read(HashOf(_store, Newest), owner, currency),
        (nameof(IAgent.GetBalanceAsync), [Address owner, Currency currency]) =>
            Task.FromResult(Read(HashOf(_store, Newest), owner, currency)),
        (nameof(IAgent.GetBalanceAsync), [long block, Address owner, Currency currency]) =>
            Task.FromResult(Read(HashOf(_store, block), owner, currency)),
        (nameof(IAgent.GetBalanceAsync), [BlockHash block, Address owner, Currency currency]) =>
            Task.FromResult(Read(block, owner, currency)),
        _ => throw new NotSupportedException($"Nobody can ask a stored chain for {targetMethod.Name}."),
    };

    /// <summary>
    /// The newest block is the newest that can be read: while a network runs, its heights may be read later than its blocks.
    /// </summary>
    private static BlockHash? HashOf(IStore store, long block)
    {
        if (store.GetCanonicalChainId() is not { } chain)
        {
            return null;
        }

        var hash = store.IndexBlockHash(chain, block);
        while (block < 0 && hash is { } newest && !store.ContainsBlock(newest))
        {
            block--;
            hash = store.IndexBlockHash(chain, block);
        }

        return hash;
    }

    private IWorldState? WorldAt(BlockHash? block) =>
        block is { } hash ? new BlockChainStates(_store, _states).GetWorldState(hash) : null;

    private IValue? Read(BlockHash? block, Address account, Address place) =>
        WorldAt(block)?.GetAccountState(account).GetState(place);

    /// <summary>Before the first block nobody had anything.</summary>
    private FungibleAssetValue Read(BlockHash? block, Address owner, Currency currency) =>
        WorldAt(block)?.GetBalance(owner, currency) ?? currency * 0;
}
