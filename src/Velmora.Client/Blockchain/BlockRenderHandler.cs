namespace Velmora.Blockchain;

using R3;
using Velmora.Engine;
using Velmora.Exceptions;
using Velmora.Helper;

/// <summary>
/// Follows the blocks. Balances and the selected character are read anew once after the start and after each gap in the
/// connection; in between the handlers of evaluated actions keep them.
/// </summary>
public sealed class BlockRenderHandler(RPCAgent agent)
{
    private readonly List<IDisposable> _subscriptions = [];
    private bool _balanceUpdateRequired = true;
    private bool _avatarUpdateRequired = true;

    public void Start()
    {
        Stop();
        _subscriptions.Add(agent.BlockRenderer.BlockSubject.OnMain().Subscribe(
            _ => UpdateWhenEveryBlockRenderBeginningAsync().Forget("Refresh after a block")));
        _subscriptions.Add(agent.OnRetryEnded.OnMain().Subscribe(_ =>
        {
            _balanceUpdateRequired = _avatarUpdateRequired = true;
            agent.Handling.RequestRefresh();
        }));
    }

    public void Stop()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        _subscriptions.Clear();
    }

    private async Task UpdateWhenEveryBlockRenderBeginningAsync()
    {
        agent.Handling.OnBlockRendered(agent.BlockIndex);
        if (_balanceUpdateRequired && agent.States.AgentState is not null)
        {
            await Try(UpdateBalancesAsync);
        }

        if (_avatarUpdateRequired && agent.States.CurrentAvatarState is not null)
        {
            await Try(UpdateAvatarAsync);
        }
    }

    /// <summary>What fails is tried again with the next block.</summary>
    private static async Task Try(Func<Task> update)
    {
        try
        {
            await Workers.Run(update).Unwrap();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            QmDebug.LogException(e);
        }
    }

    /// <summary>Asks the chain itself: what the agent remembers is what may be wrong.</summary>
    private async Task UpdateBalancesAsync()
    {
        var gold = agent.States.GoldBalanceState?.Gold.Currency ?? throw new InvalidOperationException("There is no balance yet.");
        var root = agent.BlockTipStateRootHash;
        var amounts = await Task.WhenAll(new[] { gold, Currencies.Crystal, Currencies.Garage }
            .Select(currency => agent.GetBalanceAsync(root, agent.Address, currency))).ConfigureAwait(false);
        foreach (var amount in amounts)
        {
            agent.Cache.SetBalance(amount.Currency, agent.Address, amount);
        }

        agent.States.SetGoldBalanceState(new(agent.Address, amounts[0]));
        agent.States.SetCrystalBalance(amounts[1]);
        agent.States.SetGarageBalance(amounts[2]);
        _balanceUpdateRequired = false;
    }

    private async Task UpdateAvatarAsync()
    {
        var address = agent.States.CurrentAvatarState!.address;
        var avatars = await agent.GetAvatarStatesAsync([address]).ConfigureAwait(false);
        await agent.States.UpdateCurrentAvatarStateAsync(
            avatars.GetValueOrDefault(address) ?? throw new StateNullException($"Given address {address} is empty.")).ConfigureAwait(false);
        _avatarUpdateRequired = false;
    }
}
