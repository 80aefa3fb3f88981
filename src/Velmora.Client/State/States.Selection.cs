/*
 * Keeps the account's heroes by slot and carries out the choice of one of them. SetAgentStateAsync
 * fills the slots, and SelectAvatarAsync makes a hero current at once, then reads his worlds and,
 * if he is newly chosen, all related records, before AvatarSelected is told. Since the player can
 * choose again while a reading runs, each reading compares the current hero's address with its own
 * after waiting, and drops its result when they differ. Code that adds a reading must keep to
 * that. The outfits and workshop slots read here are stored through SetSets and _workshops, which
 * the other half of the class uses.
 */
namespace Velmora.State;

using System.Collections.Concurrent;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>The account's heroes, and the one whom the player has chosen.</summary>
public sealed partial class States
{
    private const int WorldThatAStageOpens = 10;

    private readonly ConcurrentDictionary<int, AvatarState> _avatarStates = new();
    private readonly Subject<AvatarState> _avatarSelected = new();
    /// <summary>
    /// The number of the latest reading of balances; a reading that finds a higher one here has
    /// been overtaken and stores nothing.
    /// </summary>
    private int _balanceReadings;

    /// <summary>The heroes by their slots, 0 to 2.</summary>
    public IReadOnlyDictionary<int, AvatarState> AvatarStates => _avatarStates;

    /// <summary>The slot of the chosen hero; -1 while none is chosen.</summary>
    public int CurrentAvatarKey { get; private set; } = -1;

    /// <summary>
    /// Changed through UpdateCurrentAvatarState, so that the balances and hammer points of another
    /// hero are cleared with it.
    /// </summary>
    public AvatarState? CurrentAvatarState { get; private set; }

    /// <summary>How far the chosen hero has come; 0 stands for nowhere yet.</summary>
    public int LastClearedStage => CurrentAvatarState?.WorldInformation.TryGetLastClearedStageId(out var stage) == true ? stage : 0;

    /// <summary>Another hero was chosen, and all that belongs to him is known.</summary>
    public Observable<AvatarState> AvatarSelected => _avatarSelected.OnMain();

    public ReactiveList<int> UnlockedWorldIds { get; } = new();

    /// <summary>The recipes that were unlocked.</summary>
    public ReactiveList<int> UnlockedRecipeIds { get; } = new();

    public PetStates PetStates { get; } = new();

    /// <summary>
    /// Replaced in ReadRelatedStatesAsync together with the runes and the collection. Between the
    /// choice of a hero and AvatarSelected, all three can still be those of the hero before.
    /// </summary>
    public CrystalRandomSkillState? CrystalRandomSkillState { get; private set; }

    public AllRuneState? AllRuneState { get; private set; }

    public CollectionState? CollectionState { get; private set; }

    public ReactiveList<int> ClaimedGiftIds { get; } = new();

    private static IAgent Agent => Game.Instance.Agent;

    /// <summary>Reads the heroes of an account that was not known yet.</summary>
    public async Task SetAgentStateAsync(AgentState agentState)
    {
        // Must be found out before AgentState is replaced on the next line, else each account
        // would seem known and its heroes would not be read.
        var isKnown = AgentState?.Address == agentState.Address;
        AgentState = agentState;
        if (agentState.AvatarAddresses.Count > 0)
        {
            KeyManager.Instance.NoteUse(agentState.Address); // the heroes may have been made on another computer
        }

        if (!isKnown)
        {
            // Needs the new AgentState in place, because each hero is checked against its
            // addresses before he is stored.
            await Task.WhenAll(agentState.AvatarAddresses.Select(hero => AddOrReplaceAvatarStateAsync(hero.Value, hero.Key)));
        }
    }

    /// <summary>Reads the hero afresh.</summary>
    public async Task AddOrReplaceAvatarStateAsync(Address avatarAddress, int key)
    {
        // A hero without a record at the chain's tip is passed over, and what the slot held before
        // stays.
        if ((await Agent.GetAvatarStatesAsync([avatarAddress])).GetValueOrDefault(avatarAddress) is { } avatar)
        {
            await AddOrReplaceAvatarStateAsync(avatar, key);
        }
    }

    /// <summary>
    /// Takes only heroes of the current account and throws for others, so AgentState must be set
    /// before.
    /// </summary>
    public Task<AvatarState> AddOrReplaceAvatarStateAsync(AvatarState avatarState, int key)
    {
        if (AgentState?.AvatarAddresses.Values.Contains(avatarState.Address) != true)
        {
            throw new InvalidOperationException(
                $"`AgentState` is null or not found avatar's address({avatarState.Address}) in `AgentState`");
        }

        // Laid over the same record twice, the changes would count twice.
        _avatarStates[key] = avatarState == _avatarStates.GetValueOrDefault(key) ? avatarState : LocalLayer.Instance.Modify(avatarState);
        // The chosen hero goes through SelectAvatarAsync so that his new record is told. His slot
        // is the current one, so this counts as no new choice: only the open worlds are read, and
        // AvatarSelected stays silent.
        return key == CurrentAvatarKey ? SelectAvatarAsync(key, Agent.BlockTipStateRootHash, avatarState) : Task.FromResult(avatarState);
    }

    /// <summary>Forgets the hero of a slot.</summary>
    public void RemoveAvatarState(int key)
    {
        if (!_avatarStates.TryRemove(key, out _))
        {
            throw new KeyNotFoundException($"index({key})");
        }

        // Outfits are kept by slot and not by address. Left here, they would be taken for those of
        // a hero who is later made in the same slot, until his own are read.
        ItemSlotStates.TryRemove(key, out _);
        RuneSlotStates.TryRemove(key, out _);
        if (key == CurrentAvatarKey)
        {
            DeselectAvatar();
        }
    }

    public void DeselectAvatar()
    {
        // The key goes first, so that whatever runs in the two calls below finds no slot chosen
        // any more.
        CurrentAvatarKey = -1;
        LocalLayer.Instance.InitializeCurrentAvatarState(null);
        UpdateCurrentAvatarState(null);
    }

    /// <summary>Chooses a hero, and reads what has happened to him while another one was chosen.</summary>
    public async Task<AvatarState> SelectAvatarAsync(int key, HashDigest<SHA256> stateRootHash, bool forceNewSelection = false) =>
        await SelectAvatarAsync(key, stateRootHash, await FindAvatarAsync(key, stateRootHash), forceNewSelection);

    /// <summary>The hero of a slot; one who is not chosen is read afresh.</summary>
    internal async Task<AvatarState> FindAvatarAsync(int key, HashDigest<SHA256> stateRootHash)
    {
        // Throws for an empty slot. For a hero who is not chosen, the record at the given root
        // replaces the stored one; if there is none at that root, the stored one is returned.
        var avatar = _avatarStates.TryGetValue(key, out var known) ? known : throw new KeyNotFoundException($"index({key})");
        if (key != CurrentAvatarKey
            && (await Agent.GetAvatarStatesAsync(stateRootHash, [known.Address])).GetValueOrDefault(known.Address) is { } fresh)
        {
            _avatarStates[key] = avatar = fresh;
        }

        return avatar;
    }

    /// <summary>For a hero who is chosen already, this only tells his record anew.</summary>
    public async Task<AvatarState> SelectAvatarAsync(
        int key, HashDigest<SHA256> stateRootHash, AvatarState avatarState, bool forceNewSelection = false)
    {
        // Has to be decided before the key is set on the next line. A forced choice reads the same
        // slot as completely as another one.
        var isNew = forceNewSelection || key != CurrentAvatarKey;
        // From here to the first await, all runs before the caller goes on. RxProps relies on this
        // when it starts to read the belongings right after the call, and so do the readings
        // below, which compare their hero with the current one.
        CurrentAvatarKey = key;
        LocalLayer.Instance.InitializeCurrentAvatarState(avatarState);
        UpdateCurrentAvatarState(avatarState);
        // If a new choice fails while its slot is still the chosen one, it is undone. When the
        // hero was chosen already, or another slot has been chosen since, the filter does not
        // match: the exception goes on to the caller and the current choice stands.
        try
        {
            var related = isNew ? ReadRelatedStatesAsync(stateRootHash, avatarState) : Task.FromResult(false);
            await Task.WhenAll(ReadUnlockedWorldsAsync(stateRootHash, avatarState, isNew), related);
            // Both tasks are finished here, so Result does not block. It is false for a hero who
            // was chosen already and for one who was overtaken by another choice; neither is told
            // as selected.
            if (related.Result)
            {
                _avatarSelected.OnNext(avatarState);
            }
        }
        catch when (isNew && key == CurrentAvatarKey)
        {
            DeselectAvatar(); // so that the next choice reads the hero completely
            throw;
        }

        return avatarState;
    }

    public void UpdateCurrentAvatarState(AvatarState? avatarState)
    {
        // Addresses are compared and not records: a newer record of the same hero must leave his
        // balances and hammer points alone, while another hero, or none, must not show them.
        if (avatarState?.Address != CurrentAvatarState?.Address)
        {
            CurrentAvatarBalances.Clear();
            HammerPointStates.Clear();
        }

        // Set before the reactive values, so that whoever is told by them already finds the new
        // hero here.
        CurrentAvatarState = avatarState;
        ReactiveAvatarState.Initialize(avatarState);
    }

    public void SetCrystalRandomSkillState(CrystalRandomSkillState? skillState) => CrystalRandomSkillState = skillState;

    public void SetAllRuneState(AllRuneState allRuneState) => AllRuneState = allRuneState;

    public void SetCollectionState(CollectionState collectionState) => CollectionState = collectionState;

    public void AddClaimedGiftId(int giftId) => ClaimedGiftIds.Add(giftId);

    /// <summary>Reads what the chosen hero has of runes and soul stones.</summary>
    public Task InitAvatarBalancesAsync(HashDigest<SHA256> stateRootHash)
    {
        // A hero must be chosen before the call; without one this throws.
        var avatar = CurrentAvatarState!.Address;
        // When readings 4 and 5 overlap, a balance that comes late from 4 finds 5 here and is
        // dropped, even though the hero is the same.
        var reading = ++_balanceReadings;
        // Each currency has a reading of its own and stores its balance when it comes, so a slow
        // one does not hold back the others.
        return Task.WhenAll(
            RuneCurrencies.Concat(TableSheets.Instance.PetSheet.Values.Select(row => PetHelper.GetSoulstoneCurrency(row.SoulStoneTicker)))
                .Select(ReadAsync));

        async Task ReadAsync(Currency currency)
        {
            // Remembered to notice a change during the wait. If 50 was shown, an action has told
            // 40 meanwhile and the reading brings 50, then 40 stays.
            var before = Shown();
            var balance = await Agent.GetBalanceAsync(stateRootHash, avatar, currency);
            // Else another hero was chosen meanwhile, or a newer state is being read, or something newer was told.
            if (CurrentAvatarState?.Address == avatar && reading == _balanceReadings && Shown() == before)
            {
                SetCurrentAvatarBalance(balance);
            }

            // Null means that no balance is known yet, which is not the same as a balance of zero.
            FungibleAssetValue? Shown() => CurrentAvatarBalances.TryGetValue(currency.Ticker, out var shown) ? shown : null;
        }
    }

    /// <summary>Reads the open worlds. Known ones of the same hero stay open, since the read state may be the older one.</summary>
    private async Task ReadUnlockedWorldsAsync(HashDigest<SHA256> root, AvatarState avatar, bool isNew)
    {
        // A hero without a record of worlds has these two open.
        var ids = await Agent.GetStateAsync(root, ReservedAddresses.LegacyAccount, avatar.Address.Derive("world_ids")) is List list
            ? list.ToList(StateExtensions.ToInteger)
            : [1, GameConfig.VeduruveredWorldId];
        if (CurrentAvatarState?.Address != avatar.Address)
        {
            return; // another hero was chosen meanwhile
        }

        // This world is not taken from the record alone: it is open as soon as a stage that
        // unlocks it is cleared. It can thus be in the list twice, which Distinct and Union below
        // put right.
        ids.AddRange(TableSheets.Instance.WorldUnlockSheet.Values
            .Where(row => row.WorldIdToUnlock == WorldThatAStageOpens && avatar.WorldInformation.IsStageCleared(row.StageId))
            .Select(row => row.WorldIdToUnlock));
        // If 1, 2 and 3 are known and an older state brings 1 and 2, all three stay open. For a
        // new hero the list is replaced, since it may hold the worlds of the one before.
        UnlockedWorldIds.Set(isNew ? ids.Distinct() : UnlockedWorldIds.Union(ids));
    }

    /// <summary>Reads all records at one state root. False when another hero was chosen meanwhile.</summary>
    private async Task<bool> ReadRelatedStatesAsync(HashDigest<SHA256> root, AvatarState avatar)
    {
        var agent = Agent;
        var address = avatar.Address;
        var legacy = ReservedAddresses.LegacyAccount;
        var buffAddress = Addresses.GetSkillStateAddressFromAvatarAddress(address);
        // The chain answers by address, so the pet ids are kept beside the addresses to find each
        // answer's pet again below.
        var petAddresses = TableSheets.Instance.PetSheet.Values.ToDictionary(row => row.Id, row => PetState.DeriveAddress(address, row.Id));
        // All requests are started before the first is waited for, so they run side by side.
        var pets = agent.GetStateBulkAsync(root, legacy, petAddresses.Values);
        var buff = agent.GetStateAsync(root, legacy, buffAddress);
        var collection = agent.GetStateAsync(root, Addresses.Collection, address);
        var actionPoint = agent.GetStateAsync(root, Addresses.ActionPoint, address);
        var dailyReward = agent.GetStateAsync(root, Addresses.DailyReward, address);
        var relationship = agent.GetStateAsync(root, Addresses.Relationship, address);
        var gifts = agent.GetStateAsync(root, Addresses.ClaimedGiftIds, address);
        var recipes = agent.GetStateAsync(root, legacy, address.Derive("recipe_ids"));
        var slots = Workers.Run(() => agent.GetAllCombinationSlotState(root, address));
        var runes = Workers.Run(() => agent.GetAllRuneState(root, address));
        var patrol = agent.GetPatrolRewardReceivedBlockIndex(root, address);
        var sets = ReadSetsAsync(root, avatar);
        // Nothing is stored before every record is there. If one reading fails, the fields keep
        // what they had instead of mixing two heroes.
        await Task.WhenAll(pets, buff, collection, actionPoint, dailyReward, relationship, gifts, recipes, slots, runes, patrol, sets);
        // After this check there is no more waiting, so the hero cannot change between the
        // assignments below by another choice on the same thread.
        if (CurrentAvatarState?.Address != address)
        {
            return false;
        }

        // Goes through all pets of the table and not only those found: null must overwrite the
        // state that the hero before had for the same pet.
        foreach (var (id, place) in petAddresses)
        {
            PetStates.UpdatePetState(id, pets.Result.GetValueOrDefault(place) is List pet ? new(pet) : null);
        }

        CrystalRandomSkillState = buff.Result is List skills ? new(buffAddress, skills) : null;
        CollectionState = collection.Result is List ids ? new(ids) : new();
        ClaimedGiftIds.Set(gifts.Result is List claimed ? claimed.ToList(id => (int)(Integer)id) : []);
        UnlockedRecipeIds.Set(recipes.Result is List unlocked ? unlocked.ToList(StateExtensions.ToInteger) : []);
        // Also kept by address, so that FindWorkshop can still answer for this hero when another
        // one is chosen.
        _workshops[address] = AllCombinationSlotState = slots.Result;
        AllRuneState = runes.Result;
        // As the key is that of the chosen hero, SetSets makes these outfits the current ones too.
        SetSets(CurrentAvatarKey, sets.Result);
        // Where there is no separate record for the action points or the daily reward, the value
        // in the hero's own record serves.
        ReactiveAvatarState.UpdateActionPoint(actionPoint.Result is Integer points ? points : avatar.ActionPoint);
        ReactiveAvatarState.UpdateDailyRewardReceivedIndex(dailyReward.Result is Integer index ? index : avatar.DailyRewardReceivedIndex);
        ReactiveAvatarState.UpdateRelationship(relationship.Result is Integer known ? known : 0);
        ReactiveAvatarState.UpdatePatrolRewardClaimedBlockIndex(patrol.Result);
        // Only starts a reading, and at the chain's tip instead of the given root. The points may
        // come after AvatarSelected was told, and those of a hero who is no longer chosen are
        // dropped on arrival.
        UpdateHammerPointStates(TableSheets.Instance.CrystalHammerPointSheet.Keys);
        return true;
    }
}
