namespace Velmora.LocalNet.Node;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;

/// <summary>Gives each new account what it begins with: somebody who pays its fees, and a purse.</summary>
internal sealed class Newcomers(NodeChain node, long purse)
{
    /// <summary>For how many moves the patron pays at a time.</summary>
    private const int Refill = 10;

    private readonly Lock _lock = new();
    private readonly Dictionary<Address, TxId> _requests = [];

    /// <summary>Whoever asks again hears of the first request, as long as the chain knows of it.</summary>
    public TxId Welcome(Address agent)
    {
        lock (_lock)
        {
            if (!_requests.TryGetValue(agent, out var request) || node.Chain.GetStatus(request) is TxStatus.INVALID)
            {
                var isKnown = node.Chain.Now().GetLegacyState(agent.GetPledgeAddress()) is not null;
                _requests[agent] = request = node.Send(Role.Patron, new RequestPledge { AgentAddress = agent, RefillZida = Refill })[0];
                if (!isKnown)
                {
                    Fund(agent, purse);
                }
            }

            return request;
        }
    }

    public TxId Fund(Address agent, long amount) => node.Send(
        Role.Operator, new MintAssets([new(agent, node.Chain.Now().GetGoldCurrency() * amount, null)], null))[0];
}
