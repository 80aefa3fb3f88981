namespace Velmora.Blockchain;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Serilog;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Exceptions;
using Velmora.Game;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stake;
using Velmora.Model.State;

/// <summary>
/// The player's records at a state root, each with its own answer to a missing one. All but the last wait on their thread,
/// which must not be the main one.
/// </summary>
public static class StateGetter
{
    /// <summary>Where the letters stand in a hero's record.</summary>
    private const int MailBoxPlace = 8;

    public static IValue GetState(this IAgent agent, HashDigest<SHA256> hash, (Address Account, Address Address) place) =>
        agent.GetStateAsync(hash, place.Account, place.Address).GetAwaiter().GetResult();

    /// <summary>In the order of the node's answer; what is missing is left out.</summary>
    public static IReadOnlyList<IValue> GetStates(
        this IAgent agent, HashDigest<SHA256> hash, Address accountAddress, IEnumerable<Address> addresses) =>
        [.. agent.GetStateBulkAsync(hash, accountAddress, addresses).GetAwaiter().GetResult().Values];

    public static AgentState? GetAgentState(this IAgent agent, HashDigest<SHA256> hash, Address address) =>
        agent.GetAgentStateAsync(hash, address).GetAwaiter().GetResult();

    public static AvatarState GetAvatarState(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress) =>
        agent.GetAvatarStatesAsync(hash, [avatarAddress]).GetAwaiter().GetResult().GetValueOrDefault(avatarAddress)
            ?? throw new StateNullException(Addresses.Avatar, avatarAddress);

    public static FungibleAssetValue GetBalance(this IAgent agent, HashDigest<SHA256> hash, Address address, Currency currency) =>
        agent.GetBalanceAsync(hash, address, currency).GetAwaiter().GetResult();

    public static GoldBalanceState GetGoldBalanceState(
        this IAgent agent, HashDigest<SHA256> hash, Address address, Currency currency) =>
        new(address, agent.GetBalance(hash, address, currency));

    public static GameConfigState? GetGameConfigState(this IAgent agent, HashDigest<SHA256> hash)
    {
        var value = agent.GetState(hash, (ReservedAddresses.LegacyAccount, GameConfigState.ChainAddress));
        if (value is Null)
        {
            Log.Warning("No game config state ({GameConfigStateAddress})", GameConfigState.ChainAddress.ToHex());
            return null;
        }

        return Read(value, form => new GameConfigState((Dictionary)form), nameof(GetGameConfigState));
    }

    public static StakeState GetStakeState(this IAgent agent, HashDigest<SHA256> hash, Address address)
    {
        var value = agent.GetState(hash, ReservedAddresses.LegacyAccount, StakeState.DeriveAddress(address));
        if (value is Null)
        {
            Debug.Notice($"No stake state ({address.ToHex()})");
            throw new StateNullException(ReservedAddresses.LegacyAccount, address);
        }

        if (!StakeStateUtils.TryMigrateV1ToV2(value, agent.GetGameConfigState(hash), out var stakeState))
        {
            Log.Error("Invalid stake state ({Address}): {Serialized}", address.ToHex(), value);
            throw new FailedToInstantiateStateException<StakeState>(StakeState.DeriveAddress(address));
        }

        return new(stakeState.Contract, stakeState.StartedBlockIndex, stakeState.ReceivedBlockIndex);
    }

    public static Inventory GetInventory(this IAgent agent, HashDigest<SHA256> hash, Address inventoryAddr) =>
        new((List)agent.Existing(hash, Addresses.Inventory, inventoryAddr));

    public static CombinationSlotState GetCombinationSlotState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, int index) => Read(
            agent.Existing(hash, ReservedAddresses.LegacyAccount, CombinationSlotState.DeriveAddress(avatarAddress, index)),
            form => new CombinationSlotState((Dictionary)form),
            nameof(GetCombinationSlotState));

    /// <summary>Reads the workshop slots; in older states, each has a record of its own.</summary>
    public static AllCombinationSlotState GetAllCombinationSlotState(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress) =>
        agent.GetState(hash, (Addresses.CombinationSlot, avatarAddress)) is List list
            ? new(list)
            : AllCombinationSlotState.MigrationLegacySlotState(
                index => agent.GetCombinationSlotState(hash, avatarAddress, index), avatarAddress);

    public static ItemSlotState GetItemSlotState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, BattleType battleType) =>
        new(agent.ExistingList(hash, ItemSlotState.DeriveAddress(avatarAddress, battleType)));

    public static RuneSlotState GetRuneSlotState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, BattleType battleType) =>
        new(agent.ExistingList(hash, RuneSlotState.DeriveAddress(avatarAddress, battleType)));

    /// <inheritdoc cref="GetAllCombinationSlotState"/>
    public static AllRuneState GetAllRuneState(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress)
    {
        if (agent.GetState(hash, (Addresses.RuneState, avatarAddress)) is List list)
        {
            return new(list);
        }

        AllRuneState runes = new();
        var places = TableSheets.Instance.RuneListSheet.Keys.Select(id => RuneState.DeriveAddress(avatarAddress, id));
        foreach (var rune in agent.GetStates(hash, ReservedAddresses.LegacyAccount, places).OfType<List>())
        {
            runes.AddRuneState(new(rune));
        }

        return runes;
    }

    public static PetState? GetPetState(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, int petId) =>
        agent.GetState(hash, (ReservedAddresses.LegacyAccount, PetState.DeriveAddress(avatarAddress, petId))) is List list
            ? new(list)
            : null;

    /// <summary>The stars that the hero has gathered on a stage, and the buffs that were drawn for them.</summary>
    public static CrystalRandomSkillState? GetBlessing(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress)
    {
        var place = Addresses.GetSkillStateAddressFromAvatarAddress(avatarAddress);
        return agent.GetState(hash, (ReservedAddresses.LegacyAccount, place)) is List list ? new(place, list) : null;
    }

    public static CollectionState GetCollectionState(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress) =>
        agent.GetState(hash, (Addresses.Collection, avatarAddress)) is List list ? new(list) : new();

    /// <summary>The letters out of the hero's record, without the rest of it; null when there is none.</summary>
    public static MailBox? GetMailBox(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress)
    {
        switch (agent.GetState(hash, (Addresses.Avatar, avatarAddress)))
        {
            case List { Count: > MailBoxPlace } avatar when avatar[MailBoxPlace] is List mails:
                return new(mails);
            case List:
                QmDebug.LogErrorFormat("Failed to get mail box: {0}", avatarAddress);
                return null;
            case var value:
                QmDebug.LogErrorFormat("Failed to get avatar state: {0}, {1}", avatarAddress, value);
                return null;
        }
    }

    public static ArenaScore GetArenaScore(this IAgent agent, HashDigest<SHA256> hash, Address arenaScoreAddress) =>
        new(agent.ExistingList(hash, arenaScoreAddress));

    public static RedeemCodeState GetRedeemCodeState(this IAgent agent, HashDigest<SHA256> hash)
    {
        var value = agent.GetState(hash, ReservedAddresses.LegacyAccount, RedeemCodeState.ChainAddress);
        if (value is Null)
        {
            Log.Warning("RedeemCodeState is null or Null. ({RedeemCodeStateAddress})", RedeemCodeState.ChainAddress.ToHex());
            throw new StateNullException(ReservedAddresses.LegacyAccount, RedeemCodeState.ChainAddress);
        }

        return Read(value, form => new RedeemCodeState((Dictionary)form), nameof(GetRedeemCodeState));
    }

    public static async Task<long> GetPatrolRewardReceivedBlockIndex(this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress) =>
        await agent.GetStateAsync(hash, Addresses.PatrolReward, avatarAddress) is Integer index ? (long)index : 0;

    public static bool TryGetState(
        this IAgent agent, HashDigest<SHA256> hash, Address accountAddress, Address address, out IValue value) =>
        (value = agent.GetState(hash, (accountAddress, address))) is not Null;

    public static bool TryGetAvatarState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, [NotNullWhen(true)] out AvatarState? avatarState)
    {
        try
        {
            avatarState = agent.GetAvatarState(hash, avatarAddress);
            return true;
        }
        catch (StateNullException)
        {
            avatarState = null;
            return false;
        }
    }

    /// <summary>False for a character of another account, which is handed out nevertheless.</summary>
    public static bool TryGetAvatarState(
        this IAgent agent, HashDigest<SHA256> hash, Address agentAddress, Address avatarAddress, out AvatarState? avatarState) =>
        agent.TryGetAvatarState(hash, avatarAddress, out avatarState) && avatarState.AgentAddress == agentAddress;

    public static bool TryGetStakeState(this IAgent agent, HashDigest<SHA256> hash, Address address, out StakeState stakeState) =>
        Try(() => agent.GetStakeState(hash, address), out stakeState);

    /// <summary>False when the hero has never put anything on for this kind of battle.</summary>
    public static bool TryGetItemSlotState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, BattleType battleType,
        [MaybeNullWhen(false)] out ItemSlotState itemSlotState) =>
        Try(() => agent.GetItemSlotState(hash, avatarAddress, battleType), out itemSlotState);

    public static bool TryGetCombinationSlotState(
        this IAgent agent, HashDigest<SHA256> hash, Address avatarAddress, int index,
        [MaybeNullWhen(false)] out CombinationSlotState combinationSlotState) =>
        Try(() => agent.GetAllCombinationSlotState(hash, avatarAddress).GetSlot(index), out combinationSlotState);

    public static bool TryGetArenaScore(
        this IAgent agent, HashDigest<SHA256> hash, Address arenaScoreAddress, [MaybeNullWhen(false)] out ArenaScore arenaScore) =>
        Try(() => agent.GetArenaScore(hash, arenaScoreAddress), out arenaScore);

    public static bool TryGetRedeemCodeState(
        this IAgent agent, HashDigest<SHA256> hash, [MaybeNullWhen(false)] out RedeemCodeState redeemCodeState) =>
        Try(() => agent.GetRedeemCodeState(hash), out redeemCodeState);

    private static bool Try<T>(Func<T> get, [MaybeNullWhen(false)] out T state)
    {
        try
        {
            state = get();
            return true;
        }
        catch (Exception e)
        {
            QmDebug.Log($"There is no {typeof(T).Name}: {e.Message}");
            state = default;
            return false;
        }
    }

    private static IValue Existing(this IAgent agent, HashDigest<SHA256> hash, Address account, Address address) =>
        agent.GetState(hash, account, address) is var value and not Null ? value : throw new StateNullException(account, address);

    private static List ExistingList(this IAgent agent, HashDigest<SHA256> hash, Address address) =>
        agent.GetState(hash, ReservedAddresses.LegacyAccount, address) as List
            ?? throw new StateNullException(ReservedAddresses.LegacyAccount, address);

    private static T Read<T>(IValue value, Func<IValue, T> read, string operation)
    {
        try
        {
            return read(value);
        }
        catch (Exception e)
        {
            Log.Error(e, "Unexpected error occurred during {Operation}()", operation);
            throw;
        }
    }
}
