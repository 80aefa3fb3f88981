namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Exceptions;

/// <summary>
/// Follows the blocks. Balances and the selected character are read anew once after the start, after each gap in the
/// connection or in what was read, and when the chain has taken back what was told; in between the handlers of evaluated actions keep them.
/// </summary>
public sealed class BlockRenderHandler
{
    /// <summary>For how many blocks the player's own actions are remembered.</summary>
    private const long ActionMemory = 1000;

    private readonly RPCAgent _agent;
    private readonly List<IDisposable> _subscriptions = [];
    private readonly Refresh _boostSchedule;
    private readonly Refresh _balances;
    private readonly Refresh _avatar;
    private readonly Refresh _belongings;

    public BlockRenderHandler(RPCAgent agent)
    {
        _agent = agent;
        _boostSchedule = new(() => agent.Handling.RefreshBoostScheduleAsync());
        _balances = new(UpdateBalancesAsync);
        _avatar = new(UpdateAvatarAsync);
        _belongings = new(UpdateBelongingsAsync);
    }

    public void Start()
    {
        Stop();
        _subscriptions.Add(_agent.BlockRenderer.BlockSubject.OnMain().Subscribe(
            _ => UpdateWhenEveryBlockRenderBeginningAsync().Forget("Refresh after a block")));
        _subscriptions.Add(_agent.OnRetryEnded.Merge(_agent.OnBranchChanged).OnMain().Subscribe(_ => ReadAnew()));
    }

    public void Stop()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        _subscriptions.Clear();
    }

    private void ReadAnew()
    {
        _balances.IsDue = _avatar.IsDue = _belongings.IsDue = _boostSchedule.IsDue = true;
        _agent.Handling.RequestRefresh();
    }

    private async Task UpdateWhenEveryBlockRenderBeginningAsync()
    {
        if (_agent.Handling.TakeGap())
        {
            ReadAnew();
        }

        _boostSchedule.RunIfDue().Forget("Boost schedule");
        _agent.Handling.OnBlockRendered(_agent.BlockIndex);
        // Payments made while disconnected stay subtracted from the shown balances until the client has caught up. Balances that were read
        // earlier would count them twice.
        await Task.WhenAny(_agent.CatchingUp);
        if (_agent.States.AgentState is not null)
        {
            await _balances.RunIfDue();
        }

        if (_agent.States.CurrentAvatarState is not null)
        {
            await _avatar.RunIfDue();
            await _belongings.RunIfDue();
        }
        else
        {
            _avatar.IsDue = _belongings.IsDue = false; // choosing a hero reads his state anyway
        }

        _agent.Handling.ForgetActionsBefore(_agent.BlockIndex - ActionMemory);
    }

    private async Task<bool> UpdateBalancesAsync()
    {
        var gold = _agent.States.GoldBalanceState?.Gold.Currency ?? throw new InvalidOperationException("There is no balance yet.");
        var amounts = await ReadNewest(root => Balances(root, _agent.Address, [gold, Currencies.Crystal, Currencies.Garage]));
        _agent.States.SetGoldBalanceState(new(_agent.Address, amounts[0]));
        _agent.States.SetCrystalBalance(amounts[1]);
        _agent.States.SetGarageBalance(amounts[2]);
        return true;
    }

    private async Task<bool> UpdateAvatarAsync()
    {
        var address = _agent.States.CurrentAvatarState!.Address;
        var (avatar, points, reward, runes) = await ReadNewest(async root =>
        {
            var avatars = Workers.Run(() => _agent.GetAvatarStatesAsync(root, [address])).Unwrap();
            var points = _agent.GetStateAsync(root, Addresses.ActionPoint, address);
            var reward = _agent.GetStateAsync(root, Addresses.DailyReward, address);
            var runes = Balances(root, address, _agent.States.RuneCurrencies);
            return (
                (await avatars).GetValueOrDefault(address) ?? throw new StateNullException($"Given address {address} is empty."),
                await points, await reward, await runes);
        });
        if (_agent.States.CurrentAvatarState?.Address != address)
        {
            return false; // another hero was chosen meanwhile
        }

        await _agent.States.UpdateCurrentAvatarStateAsync(avatar);
        _agent.States.UpdateActionPoint(points is Integer left ? left : avatar.ActionPoint);
        _agent.States.UpdateDailyRewardReceivedIndex(reward is Integer last ? last : avatar.DailyRewardReceivedIndex);
        Array.ForEach(runes, _agent.States.SetCurrentAvatarBalance);
        return true;
    }

    private Task<bool> UpdateBelongingsAsync() => ReadNewest(async root =>
    {
        await _agent.States.ReadBelongingsAsync(root);
        return true;
    });

    private Task<FungibleAssetValue[]> Balances(HashDigest<SHA256> root, Address address, IEnumerable<Currency> currencies) =>
        Task.WhenAll(currencies.Select(currency => _agent.GetBalanceAsync(root, address, currency)));

    /// <summary>Reads again when an action has brought a newer state meanwhile.</summary>
    private async Task<T> ReadNewest<T>(Func<HashDigest<SHA256>, Task<T>> read)
    {
        while (true)
        {
            var root = _agent.BlockTipStateRootHash;
            var result = await read(root);
            if (root.Equals(_agent.BlockTipStateRootHash))
            {
                return result;
            }
        }
    }

    /// <summary>Something to be read once. What fails is tried again with the next block.</summary>
    private sealed class Refresh(Func<Task<bool>> run)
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
                if (await run())
                {
                    return;
                }
            }
            catch (Exception e)
            {
                QmDebug.LogException(e);
            }

            IsDue = true;
        }
    }
}
