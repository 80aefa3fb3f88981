namespace Velmora.LocalNet.Node;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;

/// <summary>Gives each new account what it begins with: somebody who pays its fees, and a purse.</summary>
internal sealed class Newcomers(NodeChain node, long purse)
{
    /// <summary>For so many moves the patron pays at a time.</summary>
    private const int Refill = 10;

    private readonly Lock _lock = new();
    private readonly Dictionary<Address, TxId> _requests = [];

    /// <summary>Whoever asks again hears of the first request, as long as the chain knows of it; so does he who has a patron.</summary>
    public TxId Welcome(Address agent)
    {
        lock (_lock)
        {
            if (!_requests.TryGetValue(agent, out var request) || node.Chain.GetStatus(request) is TxStatus.INVALID)
            {
                if (HasPledge(node.Chain.Now(), agent))
                {
                    return FindPledge(agent);
                }

                _requests[agent] = request = node.Send(Role.Patron, new RequestPledge { AgentAddress = agent, RefillZida = Refill })[0];
                Fund(agent, purse);
            }

            return request;
        }
    }

    public TxId Fund(Address agent, long amount) => node.Send(
        Role.Operator, new MintAssets([new(agent, node.Chain.Now().GetGoldCurrency() * amount, null)], null))[0];

    private static bool HasPledge(IWorldState world, Address agent) => world.GetLegacyState(agent.GetPledgeAddress()) is not null;

    /// <summary>The transaction that has brought an account its patron. A block's state is the one before its own transactions.</summary>
    private TxId FindPledge(Address agent)
    {
        var chain = node.Chain;
        var (before, after) = (0L, chain.Tip.Index + 1);
        while (after - before > 1)
        {
            var middle = (before + after) / 2;
            (before, after) = HasPledge(chain.GetWorldState(chain[middle].Hash), agent) ? (before, middle) : (middle, after);
        }

        var block = chain[before];
        return block.Transactions.Select(tx => tx.Id).First(id => chain.GetTxExecution(block.Hash, id) is { } run
            && !HasPledge(chain.GetWorldState(run.InputState), agent) && HasPledge(chain.GetWorldState(run.OutputState), agent));
    }
}
