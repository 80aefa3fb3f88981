namespace Velmora.Network;

using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Renderers;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Policy;

/// <summary>A chain under the rules of the game's network, as the local node, tests and benchmarks open it.</summary>
public static class LocalChain
{
    /// <summary>Of each player so many transactions go into a block. Nobody who plays has more, and nobody shuts out the others.</summary>
    private const int Quota = 20;

    /// <summary>
    /// A transaction's age is counted from its sender's clock, which may be wrong, and goes on while the node's computer sleeps: with less
    /// time, the moves of such players would never come into a block.
    /// </summary>
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(30);

    /// <summary>Goes on with the chain in the store; an empty store begins with the first block.</summary>
    public static BlockChain Open(IStore store, IStateStore states, Block genesis, params IEnumerable<IRenderer> renderers)
    {
        ZarnExtension.Register(Zarn.Tolmar, genesis.Hash);
        var loader = new QMDevActionLoader();
        var policy = new BlockPolicySource(loader).GetPolicy(Zarn.Tolmar);
        var evaluator = new ActionEvaluator(policy.PolicyActionsRegistry, states, loader);
        var stage = new QMStagePolicy(Lifetime, Quota, new HouseRule());
        return store.GetCanonicalChainId() is null
            ? BlockChain.Create(policy, stage, store, states, genesis, evaluator, renderers)
            : new(policy, stage, store, states, genesis, new BlockChainStates(store, states), evaluator, renderers);
    }

    /// <summary>The house sends in bursts: all tables that have changed, or patrons for a crowd.</summary>
    private sealed class HouseRule : IAccessControlService
    {
        public Task<int?> GetTxQuotaAsync(Address address) =>
            Task.FromResult<int?>(address == Operation.Operator || address == DozaRidezu.PatronAddress ? int.MaxValue : null);
    }
}
