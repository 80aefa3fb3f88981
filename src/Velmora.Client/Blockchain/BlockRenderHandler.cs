namespace Velmora.Blockchain;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Exceptions;

/// <summary>
/// Follows the blocks. Balances and the selected character are read anew once after the start, after each gap in the
/// connection, and when the chain has taken back what was told; in between the handlers of evaluated actions keep them.
/// </summary>
public sealed class BlockRenderHandler
{
    /// <summary>For so many blocks the player's own actions are remembered.</summary>
    private const long ActionMemory = 1000;

    private readonly RPCAgent _agent;
    private readonly List<IDisposable> _subscriptions = [];
    private readonly Refresh _boostSchedule;
    private readonly Refresh _balances;
    private readonly Refresh _avatar;
    private readonly Refresh _belongings;
    private long _lastOwnAction = -1;

    public BlockRenderHandler(RPCAgent agent)
    {
        _agent = agent;
        _boostSchedule = new(() => agent.Handling.RefreshBoostScheduleAsync());
        _balances = new(UpdateBalancesAsync);
        _avatar = new(UpdateAvatarAsync);
        _belongings = new(UpdateBelongingsAsync) { IsDue = false }; // whoever chooses a hero reads them
    }

    public void Start()
    {
        Stop();
        _subscriptions.Add(_agent.BlockRenderer.BlockSubject.OnMain().Subscribe(
            _ => UpdateWhenEveryBlockRenderBeginningAsync().Forget("Refresh after a block")));
        _subscriptions.Add(_agent.ActionRenderer.ActionRenderSubject
            .Where(evaluation => evaluation.Signer == _agent.Address)
            .Subscribe(evaluation => _lastOwnAction = evaluation.BlockIndex));
        _subscriptions.Add(_agent.OnRetryEnded.Merge(_agent.OnBranchChanged).OnMain().Subscribe(_ =>
        {
            _balances.IsDue = _avatar.IsDue = _belongings.IsDue = _boostSchedule.IsDue = true;
            _agent.Handling.RequestRefresh();
        }));
    }

    public void Stop()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        _subscriptions.Clear();
    }

    public void RequestBoostScheduleSheetRefresh() => _boostSchedule.IsDue = true;

    private async Task UpdateWhenEveryBlockRenderBeginningAsync()
    {
        _boostSchedule.RunIfDue().Forget("Boost schedule");
        _agent.Handling.OnBlockRendered(_agent.BlockIndex);
        await Task.WhenAny(_agent.CatchingUp); // what was paid unseen is still hidden until then, and would be missing twice
        if (_agent.States.AgentState is not null)
        {
            await _balances.RunIfDue();
        }

        if (_agent.States.CurrentAvatarState is not null)
        {
            await _avatar.RunIfDue();
            await _belongings.RunIfDue();
        }

        _agent.Handling.ForgetActionsBefore(_agent.BlockIndex - ActionMemory);
    }

    /// <summary>
    /// A block's state is the one before its own actions. Whoever has heard of an action of this block knows better than what
    /// was read; the next block will tell it too.
    /// </summary>
    private bool IsOutdated(long blockIndex) => _lastOwnAction >= blockIndex;

    /// <summary>Asks the chain itself: what the agent remembers is what may be wrong.</summary>
    private async Task<bool> UpdateBalancesAsync()
    {
        var gold = _agent.States.GoldBalanceState?.Gold.Currency ?? throw new InvalidOperationException("There is no balance yet.");
        var index = _agent.BlockIndex;
        var amounts = await Balances(_agent.Address, [gold, Currencies.Crystal, Currencies.Garage]);
        if (IsOutdated(index))
        {
            return false;
        }

        foreach (var amount in amounts)
        {
            _agent.Cache.SetBalance(amount.Currency, _agent.Address, amount);
        }

        _agent.States.SetGoldBalanceState(new(_agent.Address, amounts[0]));
        _agent.States.SetCrystalBalance(amounts[1]);
        _agent.States.SetGarageBalance(amounts[2]);
        return true;
    }

    private async Task<bool> UpdateAvatarAsync()
    {
        var known = _agent.States.CurrentAvatarState!;
        var address = known.address;
        var (index, root) = (_agent.BlockIndex, _agent.BlockTipStateRootHash);
        var avatars = Workers.Run(() => _agent.GetAvatarStatesAsync(root, [address])).Unwrap();
        var points = _agent.GetStateAsync(root, Addresses.ActionPoint, address);
        var reward = _agent.GetStateAsync(root, Addresses.DailyReward, address);
        var runes = Balances(address, _agent.States.RuneCurrencies);
        await Task.WhenAll(avatars, points, reward, runes);
        var avatar = avatars.Result.GetValueOrDefault(address) ?? throw new StateNullException($"Given address {address} is empty.");
        if (IsOutdated(index) || !ReferenceEquals(_agent.States.CurrentAvatarState, known))
        {
            return false; // somebody else's gift may have changed him meanwhile
        }

        await _agent.States.UpdateCurrentAvatarStateAsync(avatar);
        _agent.States.UpdateActionPoint(points.Result is Integer left ? left : avatar.actionPoint);
        _agent.States.UpdateDailyRewardReceivedIndex(reward.Result is Integer last ? last : avatar.dailyRewardReceivedIndex);
        Array.ForEach(runes.Result, _agent.States.SetCurrentAvatarBalance);
        return true;
    }

    /// <summary>What was read while an action came in may be older than what that has told; then the next block tells it.</summary>
    private async Task<bool> UpdateBelongingsAsync()
    {
        var index = _agent.BlockIndex;
        await _agent.States.ReadBelongingsAsync(_agent.BlockTipStateRootHash);
        return !IsOutdated(index);
    }

    private Task<FungibleAssetValue[]> Balances(
        Address address, IEnumerable<Currency> currencies)
    {
        var root = _agent.BlockTipStateRootHash;
        return Task.WhenAll(currencies.Select(currency => _agent.GetBalanceAsync(root, address, currency)));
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
