namespace Velmora.State;

using System.Collections.Concurrent;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Dispatch;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State.Subjects;

/// <summary>What the heroes wear in each kind of battle, and their places in the workshop.</summary>
public sealed partial class States
{
    private static readonly Dictionary<int, CombinationSlotState> Nothing = [];

    private static readonly BattleType[] BattleTypes = [BattleType.Adventure, BattleType.Arena, BattleType.Raid, BattleType.InfiniteTower];

    private readonly ConcurrentDictionary<Address, AllCombinationSlotState> _workshops = new();

    /// <summary>The outfits of the heroes by their slots. Those of the chosen one are also the current ones.</summary>
    public ConcurrentDictionary<int, ConcurrentDictionary<BattleType, ItemSlotState>> ItemSlotStates { get; } = new();

    /// <inheritdoc cref="ItemSlotStates"/>
    public ConcurrentDictionary<int, ConcurrentDictionary<BattleType, RuneSlotState>> RuneSlotStates { get; } = new();

    public ConcurrentDictionary<BattleType, ItemSlotState> CurrentItemSlotStates { get; private set; } = new(
        BattleTypes.ToDictionary(type => type, type => new ItemSlotState(type)));

    public ConcurrentDictionary<BattleType, RuneSlotState> CurrentRuneSlotStates { get; private set; } = new(
        BattleTypes.ToDictionary(type => type, type => new RuneSlotState(type)));

    public AllCombinationSlotState? AllCombinationSlotState { get; internal set; }

    /// <summary>All that the hero wears, in whichever fights.</summary>
    public IReadOnlySet<Guid> Worn =>
        CurrentItemSlotStates.Values.SelectMany(worn => worn.Equipments.Concat(worn.Costumes)).ToHashSet();

    /// <summary>The hammer points by recipe.</summary>
    public ConcurrentDictionary<int, HammerPointState> HammerPointStates { get; } = new();

    /// <summary>The workshop slots by index, in order; null for a hero who was never chosen.</summary>
    public IReadOnlyDictionary<int, CombinationSlotState>? GetCombinationSlotState(AvatarState avatarState) =>
        FindSlots(avatarState, _ => true);

    /// <summary>The slots in which no work can be begun at a block; null for a hero who was never chosen.</summary>
    public IReadOnlyDictionary<int, CombinationSlotState>? GetUsedCombinationSlotState(AvatarState avatarState, long blockIndex) =>
        FindSlots(avatarState, slot => !slot.ValidateV2(blockIndex));

    /// <summary>The slots in which work can be begun at a block; null for a hero who was never chosen.</summary>
    public IReadOnlyDictionary<int, CombinationSlotState>? GetAvailableCombinationSlotState(AvatarState avatarState, long blockIndex) =>
        FindSlots(avatarState, slot => slot.ValidateV2(blockIndex));

    /// <summary>The chosen hero's slots in which no work can be begun now.</summary>
    public IReadOnlyDictionary<int, CombinationSlotState> GetUsedCombinationSlotState() =>
        CurrentAvatarState is { } hero ? GetUsedCombinationSlotState(hero, Agent.BlockIndex) ?? Nothing : Nothing;

    public void UpdateCombinationSlotState(Address avatarAddress, int index, CombinationSlotState slot)
    {
        FindWorkshop(avatarAddress)?.CombinationSlots[index] = slot;
    }

    /// <inheritdoc cref="UpdateItemSlotState"/>
    public void UpdateRuneSlotState(RuneSlotState state)
    {
        KeptOutfit.Forget(CurrentAvatarState!.Address, state);
        CurrentRuneSlotStates[state.BattleType] = state;
    }

    /// <summary>Takes over an outfit as the chain has written it.</summary>
    public void UpdateItemSlotState(ItemSlotState state)
    {
        KeptOutfit.Forget(CurrentAvatarState!.Address, state);
        CurrentItemSlotStates[state.BattleType] = Verify(state, CurrentAvatarState);
    }

    /// <summary>
    /// Gives an outfit in which there is nothing that for adventures. Single places may be empty on purpose: only in the tower, what the
    /// rule of an earlier floor has taken off is put on again.
    /// </summary>
    public void DressFor(BattleType battleType)
    {
        if (battleType == BattleType.InfiniteTower)
        {
            WearPutAside();
        }

        if (FindOutfit(battleType) == battleType)
        {
            return;
        }

        var usual = CurrentItemSlotStates[BattleType.Adventure];
        CurrentItemSlotStates[battleType].UpdateEquipment([.. usual.Equipments]);
        CurrentItemSlotStates[battleType].UpdateCostumes([.. usual.Costumes]);
        var sheet = TableSheets.Instance.RuneListSheet;
        KeptOutfit.Fill(CurrentRuneSlotStates[battleType], CurrentRuneSlotStates[BattleType.Adventure].GetRuneSlot()
            .Select(slot => slot.RuneId ?? 0)
            .Select(id => sheet.TryGetValue(id, out var row) && battleType.IsEquippableRune((RuneUsePlace)row.UsePlace) ? id : 0));
    }

    /// <summary>What the hero wears in such fights once he is dressed for them.</summary>
    public IEnumerable<Guid> GetOutfit(BattleType battleType) => CurrentItemSlotStates[FindOutfit(battleType)].Equipments;

    /// <inheritdoc cref="GetOutfit"/>
    public IEnumerable<int> GetRunes(BattleType battleType) =>
        CurrentRuneSlotStates[FindOutfit(battleType)].GetRuneSlot().Select(slot => slot.RuneId).OfType<int>();

    /// <summary>Removes things that an action takes away from all outfits.</summary>
    public void RemoveCurrentItemSlotStates(IEnumerable<Guid> itemIds)
    {
        var gone = itemIds.ToArray();
        var worn = 0;
        foreach (var state in CurrentItemSlotStates.Values)
        {
            worn += state.Equipments.RemoveAll(gone.Contains) + state.Costumes.RemoveAll(gone.Contains);
            if (CurrentAvatarState is { Address: var hero })
            {
                KeptOutfit.KeepLent(hero, state.BattleType, KeptOutfit.FindLent(hero, state.BattleType).Except(gone));
            }
        }

        if (worn > 0)
        {
            Event.OnDressedAnew.OnNext(default);
        }
    }

    /// <summary>Takes off a piece that lies in the forge. Each outfit gets it back when it is ready.</summary>
    public void LendToForge(Guid piece)
    {
        if (CurrentAvatarState is not { Address: var hero })
        {
            return; // outfits are read anew with the next hero
        }

        var outfits = CurrentItemSlotStates.Values.Where(outfit => outfit.Equipments.Contains(piece)).ToArray();
        RemoveCurrentItemSlotStates([piece]);
        foreach (var type in outfits.Select(outfit => outfit.BattleType))
        {
            KeptOutfit.KeepLent(hero, type, KeptOutfit.FindLent(hero, type).Append(piece));
        }
    }

    /// <summary>
    /// Puts on again what the forge has given back. During a fight the bag is not up to date; the outfit that the fight writes is looked
    /// through when it is over.
    /// </summary>
    public void WearAgain()
    {
        if (CurrentAvatarState is { } hero && !ActionRenderHandler.Instance.Battle.Pending
            && CurrentItemSlotStates.Values.Count(outfit => WearAgain(outfit, hero)) > 0)
        {
            Event.OnDressedAnew.OnNext(default);
        }
    }

    public (List<Equipment> Equipments, List<Costume> Costumes) GetEquippedItems(BattleType battleType)
    {
        var worn = CurrentItemSlotStates[battleType];
        var inventory = CurrentAvatarState!.Inventory;
        return (Find(worn.Equipments, inventory.Equipments, item => item.ItemId), Find(
            worn.Costumes, inventory.Costumes, item => item.ItemId));

        static List<T> Find<T>(IEnumerable<Guid> ids, IEnumerable<T> items, Func<T, Guid> idOf)
            where T : ItemBase => [.. ids.Select(id => items.FirstOrDefault(item => idOf(item) == id)).OfType<T>()];
    }

    public List<RuneState> GetEquippedRuneStates(BattleType battleType) => GetEquippedRuneStates(AllRuneState ?? new(), battleType);

    /// <summary>A rune that the hero does not have leaves its slot.</summary>
    public List<RuneState> GetEquippedRuneStates(AllRuneState allRuneState, BattleType battleType)
    {
        var runes = new List<RuneState>();
        foreach (var slot in CurrentRuneSlotStates[battleType].GetRuneSlot())
        {
            if (slot.RuneId is { } id && !allRuneState.TryGetRuneState(id, out var rune))
            {
                QmDebug.LogError($"[States.GetEquippedRuneStates] Not found RuneState. {id}");
                slot.Unequip();
            }
            else if (slot.RuneId is { } worn)
            {
                runes.Add(allRuneState.GetRuneState(worn));
            }
        }

        return runes;
    }

    public void UpdateHammerPointStates(int recipeId, HammerPointState state)
    {
        if (CurrentAvatarState is { } avatar && state.Address == Addresses.GetHammerPointStateAddress(avatar.Address, recipeId))
        {
            HammerPointStates[recipeId] = state;
            HammerPointStatesSubject.OnNext(recipeId, state);
        }
    }

    /// <summary>Reads the points of these recipes, and tells of each.</summary>
    public void UpdateHammerPointStates(IEnumerable<int> recipeIds)
    {
        var avatar = CurrentAvatarState!.Address;
        ReadAsync([.. recipeIds.Select(id => (id, Addresses.GetHammerPointStateAddress(avatar, id)))]).Beside("The points of recipes");

        async Task ReadAsync((int Id, Address Address)[] recipes)
        {
            var states = await Agent.GetStateBulkAsync(
                Agent.BlockTipStateRootHash, ReservedAddresses.LegacyAccount, recipes.Select(recipe => recipe.Address));
            foreach (var (id, address) in recipes)
            {
                UpdateHammerPointStates(id, states.GetValueOrDefault(address) is List list ? new(address, list) : new(address, id));
            }
        }
    }

    /// <summary>Reads what the hero of a slot wears.</summary>
    public async Task InitSlotStatesAsync(int key) =>
        SetSets(key, await ReadSetsAsync(Agent.BlockTipStateRootHash, _avatarStates[key]));

    /// <summary>Reads the outfits of any hero.</summary>
    internal static async Task<(IEnumerable<ItemSlotState> Items, IEnumerable<RuneSlotState> Runes)> ReadSetsAsync(
        HashDigest<SHA256> root, AvatarState avatar)
    {
        var items = BattleTypes.ToDictionary(type => type, type => ItemSlotState.DeriveAddress(avatar.Address, type));
        var runes = BattleTypes.ToDictionary(type => type, type => RuneSlotState.DeriveAddress(avatar.Address, type));
        var states = await Agent.GetStateBulkAsync(root, ReservedAddresses.LegacyAccount, [.. items.Values, .. runes.Values]);
        var runeStates = runes.ToDictionary(
            place => place.Key, place => states.GetValueOrDefault(place.Value) is List list ? new RuneSlotState(list) : new(place.Key));
        if (states.GetValueOrDefault(runes[BattleType.InfiniteTower]) is not List)
        {
            OpenLike(runeStates[BattleType.Adventure], runeStates[BattleType.InfiniteTower]);
        }

        foreach (var state in runeStates.Values)
        {
            KeptOutfit.PutOn(avatar, state);
        }

        return (
            items.Select(place => Verify(
                KeptOutfit.PutOn(avatar, states.GetValueOrDefault(place.Value) is List list ? new ItemSlotState(list) : new(place.Key)),
                avatar))
                .ToArray(),
            runeStates.Values);
    }

    /// <summary>The outfit that serves in such fights: that for adventures while their own holds nothing that the hero has.</summary>
    private BattleType FindOutfit(BattleType battleType)
    {
        var (equipments, costumes) = GetEquippedItems(battleType);
        var runes = CurrentRuneSlotStates[battleType].GetRuneSlot();
        return equipments.Count + costumes.Count > 0 || runes.Exists(slot => slot.RuneId is not null)
            ? battleType
            : BattleType.Adventure;
    }

    /// <summary>What comes back is kept on this machine, for the next floor may be fought after a restart.</summary>
    private void WearPutAside()
    {
        const BattleType Tower = BattleType.InfiniteTower;
        var hero = CurrentAvatarState!;
        var things = KeptOutfit.FindPutAside(hero).ToArray();
        var runes = KeptOutfit.FindRunesPutAside(hero.Address).ToArray();
        if (things.Length + runes.Sum() == 0)
        {
            return;
        }

        var (equipments, costumes) = GetEquippedItems(Tower);
        var slots = CurrentRuneSlotStates[Tower];
        CurrentItemSlotStates[Tower].UpdateEquipment([.. Fill(equipments, things.OfType<Equipment>()).Select(item => item.ItemId)]);
        CurrentItemSlotStates[Tower].UpdateCostumes([.. Fill(costumes, things.OfType<Costume>()).Select(item => item.ItemId)]);
        KeptOutfit.Fill(slots, slots.GetRuneSlot().Zip(runes, (slot, id) => slot.RuneId ?? id));
        KeptOutfit.Keep(hero.Address, Tower);
    }

    /// <summary>Adds things of each kind until there are as many of it as in the second list.</summary>
    private static IEnumerable<T> Fill<T>(IReadOnlyCollection<T> worn, IEnumerable<T> more)
        where T : ItemBase => worn.Concat(more
            .GroupBy(item => item.ItemSubType)
            .SelectMany(kind => kind.Except(worn).Take(kind.Count() - worn.Count(item => item.ItemSubType == kind.Key))));

    /// <summary>Opens the rune slots for the tower that are open for adventures: records older than the tower lack them.</summary>
    private static void OpenLike(RuneSlotState adventure, RuneSlotState tower)
    {
        var locked = tower.GetRuneSlot().Where(slot => slot.IsLock).Select(slot => slot.Index).ToHashSet();
        foreach (var slot in adventure.GetRuneSlot().Where(slot => !slot.IsLock && locked.Contains(slot.Index)))
        {
            tower.Unlock(slot.Index);
        }
    }

    /// <summary>Removes things from an outfit that are for sale, cannot be used yet, or are in no table any more.</summary>
    private static ItemSlotState Verify(ItemSlotState state, AvatarState avatar)
    {
        var now = Agent.BlockIndex;
        state.UpdateEquipment([.. avatar.Inventory.Items
            .Where(entry => !entry.Locked && entry.ItemBase is Equipment equipment && equipment.RequiredBlockIndex <= now
                && equipment.IsInTables())
            .Select(entry => ((Equipment)entry.ItemBase).ItemId)
            .Where(state.Equipments.ToHashSet().Contains)
            .Distinct()]);
        state.UpdateCostumes([.. state.Costumes.Except(
            avatar.Inventory.Costumes.Where(costume => !costume.IsInTables()).Select(costume => costume.ItemId))]);
        WearAgain(state, avatar);
        return state;
    }

    /// <summary>Puts on again what the forge has given back, if its place is still free.</summary>
    private static bool WearAgain(ItemSlotState outfit, AvatarState hero)
    {
        if (Instance.GameConfigState is not { } config)
        {
            return false;
        }

        var before = outfit.Equipments.Count;
        foreach (var piece in KeptOutfit.FindReturned(hero, outfit.BattleType).Where(piece => !outfit.Equipments.Contains(piece.ItemId)))
        {
            var places = UnlockHelper.GetAvailableEquipmentSlots(hero.Level, config)
                .FirstOrDefault(slot => slot.Type == piece.ItemSubType).Count;
            if (hero.Inventory.Equipments.Count(
                item => item.ItemSubType == piece.ItemSubType && outfit.Equipments.Contains(item.ItemId)) < places)
            {
                outfit.Equipments.Add(piece.ItemId);
            }
        }

        return outfit.Equipments.Count > before;
    }

    private AllCombinationSlotState? FindWorkshop(Address hero) =>
        hero == CurrentAvatarState?.Address ? AllCombinationSlotState : _workshops.GetValueOrDefault(hero);

    private Dictionary<int, CombinationSlotState>? FindSlots(AvatarState hero, Func<CombinationSlotState, bool> isMeant) =>
        FindWorkshop(hero.Address)?.Where(isMeant).ToDictionary(slot => slot.Index);

    private void SetSets(int key, (IEnumerable<ItemSlotState> Items, IEnumerable<RuneSlotState> Runes) sets)
    {
        ItemSlotStates[key] = new(sets.Items.ToDictionary(state => state.BattleType));
        RuneSlotStates[key] = new(sets.Runes.ToDictionary(state => state.BattleType));
        if (key == CurrentAvatarKey)
        {
            (CurrentItemSlotStates, CurrentRuneSlotStates) = (ItemSlotStates[key], RuneSlotStates[key]);
        }
    }
}
