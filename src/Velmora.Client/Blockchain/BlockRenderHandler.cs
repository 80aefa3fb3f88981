namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.Exceptions;

/// <summary>
/// Follows the blocks. Tables, balances and the selected character are read anew once after the start, after each gap in the
/// connection or in what was read, and when the chain has taken back what was told; in between the handlers of evaluated actions keep them.
/// </summary>
public sealed class BlockRenderHandler
{
    private readonly RPCAgent _agent;
    private readonly List<IDisposable> _subscriptions = [];
    private readonly Refresh _tables;
    private readonly Refresh _balances;
    private readonly Refresh _avatar;

    public BlockRenderHandler(RPCAgent agent)
    {
        _agent = agent;
        _tables = new(() => agent.Handling.ReadTablesAsync());
        _balances = new(() => AtTip(UpdateBalancesAsync));
        _avatar = new(() =>
        {
            var hero = _agent.States.CurrentAvatarState!.Address;
            return AtTip(root => UpdateAvatarAsync(root, hero));
        });
    }

    /// <summary>The actions of a block are told right behind it, so nothing here waits for the next frame.</summary>
    public void Start()
    {
        Stop();
        _subscriptions.Add(_agent.BlockRenderer.BlockSubject.Subscribe(
            _ => UpdateWhenEveryBlockRenderBeginningAsync().Forget("Refresh after a block")));
        _subscriptions.Add(
            Observable.Merge(_agent.OnRetryStarted, _agent.OnRetryEnded, _agent.OnBranchChanged).Subscribe(_ => ReadAnew()));
    }

    public void Stop()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        _subscriptions.Clear();
    }

    private void ReadAnew()
    {
        _tables.IsDue = _balances.IsDue = _avatar.IsDue = true;
        _agent.Handling.RequestRefresh();
    }

    private async Task UpdateWhenEveryBlockRenderBeginningAsync()
    {
        if (_agent.Handling.TakeGap())
        {
            ReadAnew();
        }

        _tables.RunIfDue().Forget("The tables of the chain");
        _agent.Handling.OnBlockRendered(_agent.BlockIndex);
        // Payments made while disconnected stay subtracted from the shown balances until the client has caught up. Balances that were read
        // earlier would count them twice.
        await Task.WhenAny(_agent.CatchingUp);
        await Task.WhenAll(
            _agent.States.AgentState is null ? Task.CompletedTask : _balances.RunIfDue(),
            _agent.States.CurrentAvatarState is null ? Task.CompletedTask : _avatar.RunIfDue());
    }

    /// <summary>Reads at one state, between what was told before and after it: nothing newer can be overwritten.</summary>
    private Task AtTip(Func<HashDigest<SHA256>, Task> read)
    {
        var root = _agent.BlockTipStateRootHash;
        return _agent.Handling.InTurn(() => read(root));
    }

    private async Task UpdateBalancesAsync(HashDigest<SHA256> root)
    {
        var gold = _agent.States.GoldBalanceState?.Gold.Currency ?? throw new InvalidOperationException("There is no balance yet.");
        var amounts = await Balances(root, _agent.Address, [gold, Currencies.Crystal, Currencies.Garage]);
        _agent.States.SetGoldBalanceState(new(_agent.Address, amounts[0]));
        _agent.States.SetCrystalBalance(amounts[1]);
        _agent.States.SetGarageBalance(amounts[2]);
    }

    /// <summary>Choosing a character reads all of it anyway. One that was chosen since may be younger than the state.</summary>
    private async Task UpdateAvatarAsync(HashDigest<SHA256> root, Address hero)
    {
        if (_agent.States.CurrentAvatarState?.Address != hero)
        {
            return;
        }

        var avatars = await Workers.Run(() => _agent.GetAvatarStatesAsync(root, [hero])).Unwrap();
        var avatar = avatars.GetValueOrDefault(hero) ?? throw new StateNullException($"Given address {hero} is empty.");
        if (_agent.States.CurrentAvatarState?.Address == hero)
        {
            await _agent.States.UpdateCurrentAvatarStateAsync(avatar);
            await _agent.States.ReadBelongingsAsync(root);
        }
    }

    private Task<FungibleAssetValue[]> Balances(HashDigest<SHA256> root, Address address, IEnumerable<Currency> currencies) =>
        Task.WhenAll(currencies.Select(currency => _agent.GetBalanceAsync(root, address, currency)));

    /// <summary>Something to be read once. What fails is tried again with the next block.</summary>
    private sealed class Refresh(Func<Task> run)
    {
        public bool IsDue { get; set; } = true;

        public async Task RunIfDue()
        {
            if (!IsDue)
            {
                return;
            }

            IsDue = false;
            try
            {
                await run();
            }
            catch (Exception e)
            {
                QmDebug.LogException(e);
                IsDue = true;
            }
        }
    }
}
