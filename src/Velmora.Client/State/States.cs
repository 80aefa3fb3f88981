namespace Velmora.State;

using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.State.Subjects;
using Velmora.TableData;

/// <summary>
/// What the screens show of the player: copies of the chain's records, with his own unconfirmed changes laid over them. The agent fills it
/// from workers while it joins; everything else writes on the main thread.
/// </summary>
public sealed partial class States : IAgentStates
{
    /// <summary>The amounts that are on their way to somebody else, by hero.</summary>
    private ImmutableList<(Address Avatar, FungibleAssetValue Amount)> _spent = [];

    public static States Instance => Game.Instance.States;

    public AgentState? AgentState { get; private set; }

    public GoldBalanceState? GoldBalanceState { get; private set; }

    public FungibleAssetValue CrystalBalance { get; private set; }

    public FungibleAssetValue StakedBalance { get; private set; }

    public StakeState? StakeStateV2 { get; private set; }

    public int StakingLevel { get; private set; }

    /// <summary>Whether a harvest of the savings would bring something now: below the first level nothing grows.</summary>
    public bool HasHarvest => StakingLevel > 0 && Game.Instance.Agent.BlockIndex >= StakeStateV2?.ClaimableBlockIndex;

    /// <summary>How often the savings were asked for: only the newest answer is shown.</summary>
    internal int StakeReadings { get; set; }

    public StakeRegularFixedRewardSheet? StakeRegularFixedRewardSheet { get; private set; }

    public StakeRegularRewardSheet? StakeRegularRewardSheet { get; private set; }

    public GameConfigState? GameConfigState { get; private set; }

    public Address? PatronAddress { get; private set; }

    public bool PledgeRequested => PatronAddress is not null;

    public bool PledgeApproved { get; private set; }

    /// <summary>What the chosen hero has of runes, soul stones and whatever else he was told to have, by the ticker of the money.</summary>
    public ConcurrentDictionary<string, FungibleAssetValue> CurrentAvatarBalances { get; } = new();

    public IEnumerable<Currency> RuneCurrencies => TableSheets.Instance.RuneSheet.Values.Select(RuneHelper.ToCurrency);

    public void SetGoldBalanceState(GoldBalanceState? goldBalanceState)
    {
        if (goldBalanceState is null)
        {
            QmDebug.LogWarning("[States.SetGoldBalanceState] goldBalanceState is null.");
            return;
        }

        GoldBalanceState = goldBalanceState;
        AgentStateSubject.OnNextGold(goldBalanceState.Gold);
    }

    public void SetCrystalBalance(FungibleAssetValue crystal)
    {
        if (crystal.Currency != Currencies.Crystal)
        {
            QmDebug.LogWarning($"Currency not matches. {crystal.Currency}");
            return;
        }

        CrystalBalance = crystal;
        AgentStateSubject.OnNextCrystal(crystal);
    }

    /// <summary>Sets a balance in any currency.</summary>
    public void SetBalance(FungibleAssetValue balance)
    {
        if (balance.Currency == Currencies.Crystal)
        {
            SetCrystalBalance(balance);
        }
        else if (balance.Currency == Currencies.Garage)
        {
            SetGarageBalance(balance);
        }
        else if (balance.Currency == GoldBalanceState?.Gold.Currency)
        {
            SetGoldBalanceState(new(AgentState!.Address, balance));
        }
        else
        {
            SetCurrentAvatarBalance(balance);
        }
    }

    public void SetGarageBalance(FungibleAssetValue garage) => AgentStateSubject.OnNextGarage(garage);

    public void SetStakeState(
        StakeState? stakeState, FungibleAssetValue staked, int level, StakeRegularFixedRewardSheet? fixedRewards,
        StakeRegularRewardSheet? regularRewards)
    {
        StakeStateV2 = stakeState;
        StakedBalance = staked;
        StakingLevel = level;
        StakeRegularFixedRewardSheet = fixedRewards;
        StakeRegularRewardSheet = regularRewards;
        StakingSubject.OnNext(this);
    }

    public void SetGameConfigState(GameConfigState gameConfigState)
    {
        GameConfigState = gameConfigState;
        GameConfigStateSubject.OnNext(gameConfigState);
    }

    public void SetPledgeStates(Address? patronAddress, bool isApproved)
    {
        PatronAddress = patronAddress;
        PledgeApproved = isApproved;
    }

    public void SetCurrentAvatarBalance(FungibleAssetValue balance)
    {
        var ticker = balance.Currency.Ticker;
        var left = WithoutSpent(balance);
        var isKnown = CurrentAvatarBalances.TryGetValue(ticker, out var before) && before == left;
        CurrentAvatarBalances[ticker] = left;
        if (!isKnown)
        {
            ReactiveAvatarState.UpdateStones(ticker);
        }
    }

    /// <summary>Lowers the hero's shown balance before the chain has confirmed it.</summary>
    public void Spend(Address avatar, FungibleAssetValue amount)
    {
        _spent = _spent.Add((avatar, amount));
        ChangeAvatarBalance(avatar, -amount);
    }

    public void TakeBackSpent(Address avatar, FungibleAssetValue amount)
    {
        _spent = _spent.Remove((avatar, amount));
        ChangeAvatarBalance(avatar, amount);
    }

    public void UpdateActionPoint(long actionPoint) => ReactiveAvatarState.UpdateActionPoint(actionPoint);

    public void UpdateDailyRewardReceivedIndex(long blockIndex) => ReactiveAvatarState.UpdateDailyRewardReceivedIndex(blockIndex);

    /// <summary>Waits for the end of a battle that is being shown.</summary>
    Task IAgentStates.UpdateCurrentAvatarStateAsync(AvatarState avatarState) =>
        Game.Instance.ActionRenderHandler.Battle.TellAsync(avatarState);

    async Task IAgentStates.ReadBelongingsAsync(HashDigest<SHA256> stateRootHash)
    {
        if (CurrentAvatarState is { } avatar && await ReadRelatedStatesAsync(stateRootHash, avatar))
        {
            await RxProps.ReadBelongingsAsync(stateRootHash);
        }
    }

    private FungibleAssetValue WithoutSpent(FungibleAssetValue balance) => _spent
        .Where(spent => spent.Avatar == CurrentAvatarState?.Address && spent.Amount.Currency == balance.Currency)
        .Aggregate(balance, (left, spent) => left - spent.Amount);

    private void ChangeAvatarBalance(Address avatar, FungibleAssetValue change)
    {
        if (CurrentAvatarState?.Address == avatar && CurrentAvatarBalances.TryGetValue(change.Currency.Ticker, out var balance))
        {
            CurrentAvatarBalances[change.Currency.Ticker] = balance + change;
        }
    }
}
