namespace Velmora.State;

using System.Collections.Concurrent;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.State.Subjects;
using Velmora.TableData;

/// <summary>
/// What the screens show of the player: copies of the chain's records, with his own unconfirmed changes laid over them. The agent fills it from workers
/// while it joins; everything else writes on the main thread.
/// </summary>
public sealed partial class States : IAgentStates
{
    private readonly ConcurrentDictionary<int, AvatarState> _avatarStates = new();

    public static States Instance => Game.instance.States;

    public AgentState? AgentState { get; private set; }

    public GoldBalanceState? GoldBalanceState { get; private set; }

    public FungibleAssetValue CrystalBalance { get; private set; }

    public FungibleAssetValue StakedBalance { get; private set; }

    public StakeState? StakeStateV2 { get; private set; }

    public int StakingLevel { get; private set; }

    public StakeRegularFixedRewardSheet? StakeRegularFixedRewardSheet { get; private set; }

    public StakeRegularRewardSheet? StakeRegularRewardSheet { get; private set; }

    public GameConfigState? GameConfigState { get; private set; }

    public Address? PatronAddress { get; private set; }

    public bool PledgeApproved { get; private set; }

    /// <summary>The heroes by their slots, 0 to 2.</summary>
    public IReadOnlyDictionary<int, AvatarState> AvatarStates => _avatarStates;

    /// <summary>-1 while none is chosen.</summary>
    public int CurrentAvatarKey { get; private set; } = -1;

    public AvatarState? CurrentAvatarState { get; private set; }

    public ReactiveList<int> UnlockedWorldIds { get; } = new();

    /// <summary>By the ticker of the money.</summary>
    public ConcurrentDictionary<string, FungibleAssetValue> CurrentAvatarBalances { get; } = new();

    public CrystalRandomSkillState? CrystalRandomSkillState { get; private set; }

    public AllRuneState? AllRuneState { get; private set; }

    public AllCombinationSlotState? AllCombinationSlotState { get; private set; }

    public ConcurrentDictionary<BattleType, ItemSlotState> CurrentItemSlotStates { get; } = new();

    public ConcurrentDictionary<BattleType, RuneSlotState> CurrentRuneSlotStates { get; } = new();

    public ConcurrentDictionary<int, HammerPointState> HammerPointStates { get; } = new();

    public CollectionState? CollectionState { get; private set; }

    public IReadOnlyList<int> ClaimedGiftIds { get; private set; } = [];

    public IEnumerable<Currency> RuneCurrencies => [];

    public Task SetAgentStateAsync(AgentState agentState)
    {
        AgentState = agentState;
        return Task.CompletedTask;
    }

    public void SetGoldBalanceState(GoldBalanceState? goldBalanceState)
    {
        if (goldBalanceState is null)
        {
            QmDebug.LogWarning("[States.SetGoldBalanceState] goldBalanceState is null.");
            return;
        }

        GoldBalanceState = LocalLayer.Instance.Modify(goldBalanceState);
        AgentStateSubject.OnNextGold(GoldBalanceState.Gold);
    }

    public void SetCrystalBalance(FungibleAssetValue crystal)
    {
        if (crystal.Currency != Currencies.Crystal)
        {
            QmDebug.LogWarning($"Currency not matches. {crystal.Currency}");
            return;
        }

        CrystalBalance = LocalLayer.Instance.ModifyCrystal(crystal);
        AgentStateSubject.OnNextCrystal(CrystalBalance);
    }

    public void SetGarageBalance(FungibleAssetValue garage) => AgentStateSubject.OnNextGarage(garage);

    public void SetGameConfigState(GameConfigState gameConfigState) => GameConfigState = gameConfigState;

    public void SetPledgeStates(Address? patronAddress, bool isApproved) => (PatronAddress, PledgeApproved) = (patronAddress, isApproved);

    public void SetCurrentAvatarBalance(FungibleAssetValue balance) => CurrentAvatarBalances[balance.Currency.Ticker] = balance;

    public void UpdateActionPoint(long actionPoint) => ReactiveAvatarState.UpdateActionPoint(actionPoint);

    public void UpdateDailyRewardReceivedIndex(long blockIndex) => ReactiveAvatarState.UpdateDailyRewardReceivedIndex(blockIndex);

    /// <summary>Waits for the end of a battle that is being shown.</summary>
    Task IAgentStates.UpdateCurrentAvatarStateAsync(AvatarState avatarState) => Game.instance.ActionRenderHandler.Battle.TellAsync(avatarState);

    public void UpdateCurrentAvatarState(AvatarState? avatarState)
    {
        CurrentAvatarState = avatarState;
        ReactiveAvatarState.Initialize(avatarState);
    }
}
