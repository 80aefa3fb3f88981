namespace Velmora.Tools.States;

using System.Reflection;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Store;
using Tagvex.Types;
using Velmora.Blockchain;

/// <summary>The part of an agent that reads, for a chain in its folder: there is no player, and nobody to send anything to.</summary>
public class StoredChain : DispatchProxy
{
    private IStore _store = null!;
    private IStateStore _states = null!;

    public static IAgent Open(IStore store, IStateStore states)
    {
        var agent = Create<IAgent, StoredChain>();
        ((StoredChain)(object)agent)._store = store;
        ((StoredChain)(object)agent)._states = states;
        return agent;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => (targetMethod!.Name, args) switch
    {
        (nameof(IAgent.GetStateAsync), [long block, Address account, Address place]) => Task.FromResult(Read(block, account, place)),
        _ => throw new NotSupportedException($"Nobody can ask a stored chain for {targetMethod.Name}."),
    };

    private IValue? Read(long block, Address account, Address place) =>
        _store.GetCanonicalChainId() is { } chain && _store.IndexBlockHash(chain, block) is { } hash
            ? new BlockChainStates(_store, _states).GetWorldState(hash).GetAccountState(account).GetState(place)
            : null;
}
