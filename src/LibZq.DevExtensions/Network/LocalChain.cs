namespace Velmora.Network;

using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Blockchain.Renderers;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Policy;

/// <summary>A chain under the rules of the game's network, as the local node, tests and benchmarks open it.</summary>
public static class LocalChain
{
    /// <summary>Goes on with the chain in the store; an empty store begins with the first block.</summary>
    public static BlockChain Open(IStore store, IStateStore states, Block genesis, params IEnumerable<IRenderer> renderers)
    {
        ZarnExtension.Register(Zarn.Tolmar, genesis.Hash);
        var loader = new QMDevActionLoader();
        var policy = new BlockPolicySource(loader).GetPolicy(Zarn.Tolmar);
        var evaluator = new ActionEvaluator(policy.PolicyActionsRegistry, states, loader);
        var stage = new VolatileStagePolicy();
        return store.GetCanonicalChainId() is null
            ? BlockChain.Create(policy, stage, store, states, genesis, evaluator, renderers)
            : new(policy, stage, store, states, genesis, new BlockChainStates(store, states), evaluator, renderers);
    }
}
